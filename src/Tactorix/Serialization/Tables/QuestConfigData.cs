using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One quest; the four quest tables share this layout.</summary>
[Table("DailyQuests")]
[Table("EpicQuests")]
[Table("WeeklyQuests")]
[Table("MiniEventsQuests")]
public sealed class QuestConfigData
{
    [Cell(Integer, Required = true)] public List<string> id { get; set; } = null!;
    [Cell(Required = true)] public List<string> category { get; set; } = null!;
    [Cell(Integer, List = ',')] public List<string> next_quest { get; set; } = null!;
    [Cell(Required = true)] public List<string> type { get; set; } = null!;
    [Cell(Quantity, Required = true)] public List<string> value { get; set; } = null!;
    [Cell(List = ',')] public List<string> modulation { get; set; } = null!;
    [Cell(List = ',')] public List<string> modulation_str { get; set; } = null!; // the values of each modulation, several joined by "|"
    [Cell(List = ',')] public List<string> reward_type { get; set; } = null!;
    [Cell(List = ',')] public List<string> reward_id { get; set; } = null!;
    [Cell(Quantity, List = ',')] public List<string> reward_qty { get; set; } = null!;
    [Cell(List = ',')] public List<string> unlock_type { get; set; } = null!;
    [Cell(List = ',')] public List<string> unlock_value { get; set; } = null!;
    [Cell(YesNo, Default = "false")] public List<string> show_locked { get; set; } = null!; // shown before it is unlocked
    [Cell(YesNo, Default = "false")] public List<string> next_on_collected { get; set; } = null!; // the next quest starts when this one is collected, not when it is done
}
