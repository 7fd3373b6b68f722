using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One piece of equipment at one inner grade.</summary>
[Table("Equip", Key = "id inner_id")]
public sealed class EquipStaticConfigData
{
    [Cell(Required = true)] public List<string> id { get; set; } = null!;
    [Cell(Integer, Required = true)] public List<string> inner_id { get; set; } = null!;
    [Cell(Required = true), OneOf(CellWords.ItemRarities)] public List<string> rarity { get; set; } = null!;
    [Cell(Integer, Required = true)] public List<string> slot_id { get; set; } = null!; // the number of the equipment slot that the item goes into
    [Cell(List = ',', Required = true), OneOf(CellWords.Stats)] public List<string> stats { get; set; } = null!; // the stats that it raises
    [Cell(Percent, List = ',', Required = true)] public List<string> values { get; set; } = null!;
    [Cell(Required = true)] public List<string> sprite_name { get; set; } = null!;
    public List<string> unlock_type { get; set; } = null!;
    public List<string> unlock_value { get; set; } = null!;
    [Cell(Integer, List = ',')] public List<string> required_level { get; set; } = null!;
    [Cell(Default = "no"), OneOf("no melee range")] public List<string> attack_type { get; set; } = null!;
}
