using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>What one star of a magic item costs.</summary>
[Table("MagicEquipCraftValues", Key = "rarity inner_id")]
public sealed class MagicEquipCraftValueConfigData
{
    [Cell(Required = true), OneOf(CellWords.ItemRarities)] public List<string> rarity { get; set; } = null!;
    [Cell(Integer, Required = true)] public List<string> inner_id { get; set; } = null!; // the star of the magic item
    [Cell(List = ',', Required = true)] public List<string> craft_resources { get; set; } = null!; // the resources that crafting costs
    [Cell(Integer, List = ',', Required = true)] public List<string> craft_resources_counts { get; set; } = null!;
}
