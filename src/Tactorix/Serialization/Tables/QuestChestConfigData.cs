using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>A chest that opens at a number of quest points.</summary>
[Table("QuestChests")]
public sealed class QuestChestConfigData
{
    [Cell(Required = true)] public List<string> id = null!;
    [Cell(Required = true), OneOf("Daily Weekly")] public List<string> type = null!;
    [Cell(Integer, Required = true)] public List<string> value = null!; // quest points of that group needed to open the chest
    [Cell(Required = true)] public List<string> icon = null!;
    [Cell(List = ',')] public List<string> reward_type = null!;
    [Cell(List = ',')] public List<string> reward_id = null!;
    [Cell(Quantity, List = ',')] public List<string> reward_qty = null!;
    [Cell(List = ',')] public List<string> unlock_type = null!;
    [Cell(List = ',')] public List<string> unlock_value = null!;
}
