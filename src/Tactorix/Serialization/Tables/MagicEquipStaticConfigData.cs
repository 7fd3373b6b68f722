using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One magic item, made for one monster, at one rarity.</summary>
[Table("MagicEquip", Key = "id rarity")]
public sealed class MagicEquipStaticConfigData
{
    [Cell(Required = true)] public List<string> id = null!;
    [Cell(Required = true), OneOf(CellWords.ItemRarities)] public List<string> rarity = null!;
    [Cell(Integer, Required = true)] public List<string> slot_id = null!;
    [Cell(List = ',', Required = true), OneOf(CellWords.Stats)] public List<string> stats = null!; // the stats that it raises
    [Cell(Percent, List = ',', Required = true)] public List<string> values = null!;
    [Cell(Percent, List = ',', Required = true)] public List<string> values_step = null!; // the increase of each stat per star above 1
    [Cell(Required = true), SpriteName] public List<string> sprite_name = null!;
    [Cell(List = ';'), RefersTo("Skills")] public List<string> skill_ids_star_1 = null!;
    [Cell(List = ';'), RefersTo("Skills")] public List<string> skill_ids_star_2 = null!;
    [Cell(List = ';'), RefersTo("Skills")] public List<string> skill_ids_star_3 = null!;
    [Cell(List = ';'), RefersTo("Skills")] public List<string> skill_ids_star_4 = null!;
    [Cell(List = ';')] public List<string> skill_values_star_1 = null!;
    [Cell(List = ';')] public List<string> skill_values_star_2 = null!;
    [Cell(List = ';')] public List<string> skill_values_star_3 = null!;
    [Cell(List = ';')] public List<string> skill_values_star_4 = null!;
    [SpriteName] public List<string> skill_icon = null!;
    [Cell(Integer), RefersTo("Monsters")] public List<string> monster_id = null!; // the id of the monster that the item is made for
}
