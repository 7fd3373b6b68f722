using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>Shop chances and income of one round of a match.</summary>
[Table("Rounds", Key = "mode_subtype round")]
public sealed class RoundConfigData
{
    [Cell(Integer, Required = true)] public List<string> round = null!;
    [Cell(Integer, Required = true)]
    public List<string> common_shop_chance = null!; // the shop's chance, in whole percent, to offer a common monster in this round
    [Cell(Integer, Default = "0")] public List<string> uncommon_shop_chance = null!;
    [Cell(Integer, Default = "0")] public List<string> rare_shop_chance = null!;
    [Cell(Integer, Default = "0")] public List<string> epic_shop_chance = null!;
    [Cell(Integer, Default = "0")] public List<string> legendary_shop_chance = null!;
    [Cell(Integer, Default = "1")] public List<string> coins_per_win = null!; // coins paid for winning the round
    [Cell(Integer, Required = true)] public List<string> coins_per_round = null!; // coins paid for the round itself
    [Cell(Integer, Default = "0")]
    public List<string> coins_slot_discount = null!; // coins taken off the price of the next board slot during the round
    [Cell(Default = "default")] public List<string> mode_subtype = null!;
}
