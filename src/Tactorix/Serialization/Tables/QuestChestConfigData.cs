using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>A chest that opens at a number of quest points.</summary>
[Table("QuestChests")]
public sealed class QuestChestConfigData
{
    [Cell(Required = true)] public List<string> id { get; set; } = null!;
    [Cell(Required = true), OneOf("Daily Weekly")] public List<string> type { get; set; } = null!;
    [Cell(Integer, Required = true)] public List<string> value { get; set; } = null!; // quest points of that group needed to open the chest
    [Cell(Required = true)] public List<string> icon { get; set; } = null!;
    [Cell(List = ',')] public List<string> reward_type { get; set; } = null!;
    [Cell(List = ',')] public List<string> reward_id { get; set; } = null!;
    [Cell(Quantity, List = ',')] public List<string> reward_qty { get; set; } = null!;
    [Cell(List = ',')] public List<string> unlock_type { get; set; } = null!;
    [Cell(List = ',')] public List<string> unlock_value { get; set; } = null!;
}
