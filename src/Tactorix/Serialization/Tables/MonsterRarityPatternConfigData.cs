using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>What all monsters of one rarity share.</summary>
[Table("RarityPatterns")]
public sealed class MonsterRarityPatternConfigData
{
    [Cell(Required = true), OneOf(CellWords.Rarities)] public List<string> rarity { get; set; } = null!;
    [Cell(Integer, Required = true)] public List<string> coins_cost { get; set; } = null!;
    [Cell(Number, Required = true)] public List<string> sell_discount { get; set; } = null!; // discount applied when such a unit is sold
    [Cell(Integer, Required = true)] public List<string> promotes_number { get; set; } = null!;
    [Cell(Integer, Required = true)] public List<string> start_might { get; set; } = null!;
    [Cell(Percent, Required = true)] public List<string> stats_start_increase { get; set; } = null!; // stat increase of a promotion in whole percent
    [Cell(Integer, Required = true)] public List<string> stats_final_inflation { get; set; } = null!;
    [Cell(PresetReference, Required = true)] public List<string> souls_cost { get; set; } = null!;
    [Cell(PresetReference, Required = true)] public List<string> gold_cost { get; set; } = null!;
    [Cell(Integer, Required = true)] public List<string> warlord_damage { get; set; } = null!; // damage dealt to a warlord by a unit of this rarity
    [Cell(List = ',', Required = true), OneOf(CellWords.Stats)] public List<string> foil_buff_stats { get; set; } = null!;
    [Cell(Percent, List = ',', Required = true)] public List<string> foil_buff_value { get; set; } = null!; // one value for each stat, in battles between players
    [Cell(Number, Required = true)] public List<string> foil_might { get; set; } = null!;
    [Cell(Percent, List = ',', Required = true)] public List<string> pve_foil_buff_value { get; set; } = null!; // one value for each stat, in the campaign
}
