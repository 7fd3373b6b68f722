using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One rule that prints or hides lines of the client log.</summary>
[Table("ClientLogsFilters", Key = "state order")]
public sealed class MvlLogFilterConfigData
{
    [Cell(Required = true), OneOf("Dev Stage Release")] public List<string> state = null!;
    [Cell(Flag)] public List<string> print = null!; // "1" prints the lines that match, else they are hidden
    [Cell(Flag)] public List<string> break_check = null!; // "1" stops at this filter when it matches
    [Cell(Integer, Default = "0")] public List<string> order = null!; // the filter's place in the checking order
    [Cell(Required = true), OneOf("loglevel startswith contains")] public List<string> filter_type = null!;
    public List<string> filter_value = null!; // a level name, or the text to look for
}
