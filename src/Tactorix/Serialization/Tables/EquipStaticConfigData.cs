using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One piece of equipment at one inner grade.</summary>
[Table("Equip", Key = "id inner_id")]
public sealed class EquipStaticConfigData
{
    [Cell(Required = true)] public List<string> id = null!;
    [Cell(Integer, Required = true)] public List<string> inner_id = null!;
    [Cell(Required = true), OneOf(CellWords.ItemRarities)] public List<string> rarity = null!;
    [Cell(Integer, Required = true)] public List<string> slot_id = null!; // the number of the equipment slot that the item goes into
    [Cell(List = ',', Required = true), OneOf(CellWords.Stats)] public List<string> stats = null!; // the stats that it raises
    [Cell(Percent, List = ',', Required = true)] public List<string> values = null!;
    [Cell(Required = true), SpriteName] public List<string> sprite_name = null!;
    public List<string> unlock_type = null!;
    public List<string> unlock_value = null!;
    [Cell(Integer, List = ',')] public List<string> required_level = null!;
    [Cell(Default = "no"), OneOf("no melee range")] public List<string> attack_type = null!;
}
