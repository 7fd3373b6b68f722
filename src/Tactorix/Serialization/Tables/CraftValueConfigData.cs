using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>The worth of one equipment grade in the forge.</summary>
[Table("CraftValues", Key = "rarity inner_id")]
public sealed class CraftValueConfigData
{
    [Cell(Required = true), OneOf(CellWords.ItemRarities)] public List<string> rarity { get; set; } = null!;
    [Cell(Integer, Required = true)] public List<string> inner_id { get; set; } = null!;
    [Cell(Integer, Required = true)] public List<string> craft_value { get; set; } = null!; // the grade's craft value, a 64-bit integer
    [Cell(Integer, List = ',')] public List<string> required_level { get; set; } = null!;
}
