using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>A span of time that starts on a schedule and carries live events.</summary>
[Table("Activities")]
public sealed class ActivitiesConfigData
{
    [Cell(Required = true)] public List<string> id { get; set; } = null!;
    [Cell(Required = true)] public List<string> group { get; set; } = null!;
    [Cell(Integer)] public List<string> repeatable { get; set; } = null!; // how many times the activity may start
    [Cell(Integer, Required = true)] public List<string> duration { get; set; } = null!; // run time after the start, in seconds
    [Cell(Default = "00:00:00")] public List<string> start_time { get; set; } = null!; // "HH:mm:ss"
    [Cell(Default = "always"), OneOf("always date dow dow_num")] public List<string> start_day_type { get; set; } = null!;
    public List<string> start_day_value { get; set; } = null!; // the date, or days of the week
    public List<string> cooldown { get; set; } = null!; // least time between two starts: a number and m, h or d
    [Cell(List = ',')] public List<string> unlock_type { get; set; } = null!;
    [Cell(List = ',')] public List<string> unlock_value { get; set; } = null!;
    public List<string> dow_num { get; set; } = null!;
    [Cell(Date)] public List<string> regenerate_date { get; set; } = null!; // an activity that started earlier is started anew after this date
    [Cell(List = ',')] public List<string> notification_name { get; set; } = null!; // local notifications of the activity
}
