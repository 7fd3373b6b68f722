using Tactorix.Meta.Quests;
using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One quest; the four quest tables share this layout.</summary>
[Table("DailyQuests")]
[Table("EpicQuests")]
[Table("WeeklyQuests")]
[Table("MiniEventsQuests")]
public sealed class QuestConfigData
{
    [Cell(Integer, Required = true)] public List<string> id = null!;
    [Cell(Required = true)] public List<string> category = null!;
    [Cell(Integer, List = ',')] public List<string> next_quest = null!;
    [Cell(Required = true), OneOf(typeof(QuestType))] public List<string> type = null!;
    [Cell(Quantity, Required = true)] public List<string> value = null!;
    [Cell(List = ',')] public List<string> modulation = null!;
    [Cell(List = ',')] public List<string> modulation_str = null!; // the values of each modulation, several joined by "|"
    [Cell(List = ',')] public List<string> reward_type = null!;
    [Cell(List = ',')] public List<string> reward_id = null!;
    [Cell(Quantity, List = ',')] public List<string> reward_qty = null!;
    [Cell(List = ',')] public List<string> unlock_type = null!;
    [Cell(List = ',')] public List<string> unlock_value = null!;
    [Cell(YesNo, Default = "false")] public List<string> show_locked = null!; // shown before it is unlocked
    [Cell(YesNo, Default = "false")]
    public List<string> next_on_collected = null!; // the next quest starts when this one is collected, not when it is done
}
