using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>A span of time that starts on a schedule and carries live events.</summary>
[Table("Activities")]
public sealed class ActivitiesConfigData
{
    [Cell(Required = true)] public List<string> id = null!;
    [Cell(Required = true)] public List<string> group = null!;
    [Cell(Integer)] public List<string> repeatable = null!; // how many times the activity may start
    [Cell(Integer, Required = true)] public List<string> duration = null!; // run time after the start, in seconds
    [Cell(Default = "00:00:00")] public List<string> start_time = null!; // "HH:mm:ss"
    [Cell(Default = "always"), OneOf("always date dow dow_num")] public List<string> start_day_type = null!;
    public List<string> start_day_value = null!; // the date, or days of the week
    public List<string> cooldown = null!; // least time between two starts: a number and m, h or d
    [Cell(List = ',')] public List<string> unlock_type = null!;
    [Cell(List = ',')] public List<string> unlock_value = null!;
    public List<string> dow_num = null!;
    [Cell(Date)] public List<string> regenerate_date = null!; // an activity that started earlier is restarted after this date
    [Cell(List = ',')] public List<string> notification_name = null!; // local notifications of the activity
}
