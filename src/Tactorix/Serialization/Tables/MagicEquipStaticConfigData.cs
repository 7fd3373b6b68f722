using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One magic item, made for one monster, at one rarity.</summary>
[Table("MagicEquip", Key = "id rarity")]
public sealed class MagicEquipStaticConfigData
{
    [Cell(Required = true)] public List<string> id { get; set; } = null!;
    [Cell(Required = true), OneOf(CellWords.ItemRarities)] public List<string> rarity { get; set; } = null!;
    [Cell(Integer, Required = true)] public List<string> slot_id { get; set; } = null!;
    [Cell(List = ',', Required = true), OneOf(CellWords.Stats)] public List<string> stats { get; set; } = null!; // the stats that it raises
    [Cell(Percent, List = ',', Required = true)] public List<string> values { get; set; } = null!;
    [Cell(Percent, List = ',', Required = true)] public List<string> values_step { get; set; } = null!; // the increase of each stat per star above 1
    [Cell(Required = true)] public List<string> sprite_name { get; set; } = null!;
    [Cell(List = ';'), RefersTo("Skills")] public List<string> skill_ids_star_1 { get; set; } = null!;
    [Cell(List = ';'), RefersTo("Skills")] public List<string> skill_ids_star_2 { get; set; } = null!;
    [Cell(List = ';'), RefersTo("Skills")] public List<string> skill_ids_star_3 { get; set; } = null!;
    [Cell(List = ';'), RefersTo("Skills")] public List<string> skill_ids_star_4 { get; set; } = null!;
    [Cell(List = ';')] public List<string> skill_values_star_1 { get; set; } = null!;
    [Cell(List = ';')] public List<string> skill_values_star_2 { get; set; } = null!;
    [Cell(List = ';')] public List<string> skill_values_star_3 { get; set; } = null!;
    [Cell(List = ';')] public List<string> skill_values_star_4 { get; set; } = null!;
    public List<string> skill_icon { get; set; } = null!;
    [Cell(Integer), RefersTo("Monsters")] public List<string> monster_id { get; set; } = null!; // the id of the monster that the item is made for
}
