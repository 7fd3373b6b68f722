using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>What one star of a magic item costs.</summary>
[Table("MagicEquipCraftValues", Key = "rarity inner_id")]
public sealed class MagicEquipCraftValueConfigData
{
    [Cell(Required = true), OneOf(CellWords.ItemRarities)] public List<string> rarity = null!;
    [Cell(Integer, Required = true)] public List<string> inner_id = null!; // the star of the magic item
    [Cell(List = ',', Required = true)] public List<string> craft_resources = null!; // the resources that crafting costs
    [Cell(Integer, List = ',', Required = true)] public List<string> craft_resources_counts = null!;
}
