/*
 * Turns one row of the rarity table into an object that can't be reassigned afterwards. The table
 * is stored by columns, so the index i picks the same row from each of them. Conversion happens
 * wholly in the constructor, which means that a bad cell shows up while the table is read and not
 * when a value is used.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Presets;
using Tactorix.Serialization.Tables;

namespace Tactorix.Config.Monsters;

/// <summary>What all monsters of one rarity have in common.</summary>
public sealed class MonsterRarityPattern
{
    internal MonsterRarityPattern(MonsterRarityPatternConfigData table, int i)
    {
        coinsCost = Cells.Int(table.coins_cost[i]);
        sellDiscount = Cells.Float(table.sell_discount[i]);
        promotesNumber = Cells.Int(table.promotes_number[i]);
        startMight = Cells.Int(table.start_might[i]);
        // Both buff lists take their stats from the same column and differ just in the amounts, so
        // a stat added there needs an amount in both value columns.
        foilBuff = ReadBuffs(table.foil_buff_stats[i], table.foil_buff_value[i]);
        pveFoilBuff = ReadBuffs(table.foil_buff_stats[i], table.pve_foil_buff_value[i]);
        foilMight = Cells.Float(table.foil_might[i]);
        // The percent sign is optional: "15%" and "15" both become 15 and then about 0.15. The
        // product is a float that is widened to double, so don't compare it exactly.
        statsStartIncrease = Cells.Int(table.stats_start_increase[i].Replace("%", "")) * 0.01f;
        statsFinalInflation = Cells.Int(table.stats_final_inflation[i]);
        soulsCostPreset = new(table.souls_cost[i]);
        goldCostPreset = new(table.gold_cost[i]);
        warlordDamage = Cells.Int(table.warlord_damage[i]);
    }

    /// <summary>Coins for one unit in the battle shop.</summary>
    public int coinsCost { get; }

    public double sellDiscount { get; }

    public int promotesNumber { get; }

    public int startMight { get; }

    public List<IPromoteEntity<float>> foilBuff { get; }

    public List<IPromoteEntity<float>> pveFoilBuff { get; }

    public float foilMight { get; }

    public double statsStartIncrease { get; }

    public int statsFinalInflation { get; }

    /// <summary>Souls for each promotion.</summary>
    public PresetInfo soulsCostPreset { get; }

    /// <summary>Gold for each promotion.</summary>
    public PresetInfo goldCostPreset { get; }

    public int warlordDamage { get; }

    private static List<IPromoteEntity<float>> ReadBuffs(string stats, string values)
    {
        // Stats and amounts are paired by position: "a,b" with "5,10" gives a 5 and b 10. Surplus
        // amounts are ignored, while a missing one throws an IndexOutOfRangeException. Blanks
        // after a comma stay part of the piece.
        var amounts = values.Split(',');
        return [.. stats.Split(',').Select((stat, i) =>
            PromoteEntityFabric.CreatePromoteStat(MonsterDataUtils.GetStatByString(stat.ToUpperInvariant()), amounts[i]))];
    }
}
