using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>The worth of one equipment grade in the forge.</summary>
[Table("CraftValues", Key = "rarity inner_id")]
public sealed class CraftValueConfigData
{
    [Cell(Required = true), OneOf(CellWords.ItemRarities)] public List<string> rarity = null!;
    [Cell(Integer, Required = true)] public List<string> inner_id = null!;
    [Cell(Integer, Required = true)] public List<string> craft_value = null!; // the grade's craft value, a 64-bit integer
    [Cell(Integer, List = ',')] public List<string> required_level = null!;
}
