/*
 * Checks how the tables of modes and rounds are read and asked. Modes stores the given rows,
 * builds a ModeDataHelper from them and returns its static list, so a case must call it before it
 * uses ModeDataHelper.instance. The cases concentrate on the borders: values beyond the end of a
 * list, rows that are still closed, and cells that cannot be parsed.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Serialization.Tables;
using Tactorix.Tests.Config;

namespace Tactorix.Tests.Battle.Data;

public class ModeTests : TableTest
{
    /// <summary>
    /// The income text pairs a streak length with coins, and its empty entry is skipped. A streak
    /// of 3 has passed 2 but not 4, so it pays 1 at step 1; a streak of 9 stays at the last pair. A
    /// draw has no step, whatever the streak.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 0, true)]
    [InlineData(3, 1, 1, true)]
    [InlineData(9, 3, 3, true)]
    [InlineData(0, 0, 0, false)]
    public void Streaks_pay_by_the_longest_length_reached(int streak, int coins, int step, bool next)
    {
        var mode = Modes(
            new { id = 7, mode_type = "RANKED", streak_income = "2:1,,4:2,6:3", card_pool_amounts = "Common:1;rare:0.5" }).Single();

        Assert.Equal(coins, mode.GetCoinsForWinStreak(streak));
        Assert.Equal(step, mode.GetStreakUpgradeStep(BattleResultEnum.WIN, streak));
        Assert.Equal(next, mode.IsActiveNextStreak(BattleResultEnum.WIN, streak));
        Assert.Equal(0, mode.GetStreakUpgradeStep(BattleResultEnum.DRAW, streak));
        Assert.Equal([Rarity.RARE], mode.CardPoolAmount.Keys); // words count only as written
    }

    /// <summary>
    /// Slots count from 0, so index 3 is the first one beyond the three prices and repeats the 20.
    /// </summary>
    [Fact]
    public void Slots_beyond_the_price_list_cost_its_last_price()
    {
        var mode = Modes(new { id = 1, mode_type = "3", slot_cost = "5,10,20" }).Single();

        Assert.Equal([5, 10, 20, 20], Enumerable.Range(0, 4).Select(mode.SlotConfigCost));
    }

    /// <summary>Left out, it would move the later prices up to the wrong slots.</summary>
    [Fact]
    public void A_mistyped_price_of_a_slot_stops_the_table() =>
        Assert.Contains(
            "'x' is no whole number",
            Assert.Throws<InvalidDataException>(() => Modes(new { id = 1, mode_type = "3", slot_cost = "5,x,20" })).Message);

    /// <summary>
    /// Mode 9 has the higher id but is still to come, so it is found only when the flag admits
    /// closed modes. A type without rows gives null rather than an error.
    /// </summary>
    [Fact]
    public void The_newest_open_mode_of_a_type_counts()
    {
        Modes(
            new { id = 7, mode_type = "Ranked" },
            new { id = 9, mode_type = "Ranked", mode_unlock_type = "coming_soon", mode_unlock_value = "0" });
        var modes = ModeDataHelper.instance!;

        Assert.Equal(7, modes.GetModeDataByTypeLast(ModeType.Ranked, false)!.Id);
        Assert.Equal(9, modes.GetModeDataByTypeLast(ModeType.Ranked, true)!.Id);
        Assert.Null(modes.GetModeDataByTypeLast(ModeType.Rush, true));
        Assert.Equal(ModeType.Ranked, modes.GetFirstUnlockedMode());
    }

    [Fact]
    public void After_the_last_round_its_row_holds_on()
    {
        Store("Rounds", Rows.Of<RoundConfigData>(
            [.. Enumerable.Range(1, 3).Select(round => new { round, common_shop_chance = 100, coins_per_round = round })]));
        var rounds = new RoundsDataHelper(read_xml: true);

        // Round 25 lies past the three rows and uses the last one. Only the upper end is open:
        // round 0 throws, and so does "Default", because the key is compared by case.
        Assert.Equal([1, 3, 3], new[] { 1, 3, 25 }.Select(round => rounds.GetDataForRounds(round, "default").coinsForRound));
        Assert.Throws<KeyNotFoundException>(() => rounds.GetDataForRounds(0, "default"));
        Assert.Throws<KeyNotFoundException>(() => rounds.GetDataForRounds(1, "Default"));
    }

    /// <summary>
    /// The rows must be stored before the helper is created, as it reads them in its constructor.
    /// </summary>
    private static IReadOnlyList<ModeData> Modes(params object[] rows)
    {
        Store("ModesConfiguration", Rows.Of<ModeConfigData>(rows));
        _ = new ModeDataHelper(read_xml: true);
        return ModeDataHelper.ModesConfigurations;
    }
}
