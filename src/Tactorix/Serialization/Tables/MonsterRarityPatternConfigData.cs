using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>What all monsters of one rarity share.</summary>
[Table("RarityPatterns")]
public sealed class MonsterRarityPatternConfigData
{
    [Cell(Required = true), OneOf(CellWords.Rarities)] public List<string> rarity = null!;
    [Cell(Integer, Required = true)] public List<string> coins_cost = null!;
    [Cell(Number, Required = true)] public List<string> sell_discount = null!; // discount applied when such a unit is sold
    [Cell(Integer, Required = true)] public List<string> promotes_number = null!;
    [Cell(Integer, Required = true)] public List<string> start_might = null!;
    [Cell(Percent, Required = true)] public List<string> stats_start_increase = null!; // stat increase of a promotion in whole percent
    [Cell(Integer, Required = true)] public List<string> stats_final_inflation = null!;
    [Cell(PresetReference, Required = true)] public List<string> souls_cost = null!;
    [Cell(PresetReference, Required = true)] public List<string> gold_cost = null!;
    [Cell(Integer, Required = true)] public List<string> warlord_damage = null!; // damage dealt to a warlord by a unit of this rarity
    [Cell(List = ',', Required = true), OneOf(CellWords.Stats)] public List<string> foil_buff_stats = null!;
    [Cell(Percent, List = ',', Required = true)]
    public List<string> foil_buff_value = null!; // one value for each stat, in battles between players
    [Cell(Number, Required = true)] public List<string> foil_might = null!;
    [Cell(Percent, List = ',', Required = true)]
    public List<string> pve_foil_buff_value = null!; // one value for each stat, in the campaign
}
