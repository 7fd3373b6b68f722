/*
 * Checks the windows that sum up a round, in a normal match and in the campaign, and the coins
 * that fly off when they close. Each test passes a stub participant with the earned coins to
 * ShowSessionInfo, lets some frames pass and reads the visible rows. Closing with
 * HideInfoAndDoTrails is checked through a counter of coins in flight and through the deferred it
 * returns.
 */
using Tactorix.Battle.Screens.Hud;
using Tactorix.Battle.Screens.Rounds;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.View;
using Tactorix.Match;

namespace Tactorix.Tests.Battle.Screens;

public sealed class SessionWindowTests : MatchScreenTest
{
    /// <summary>
    /// Goes up when an effect is taken and down when it is given back, so 0 means that all coins
    /// have arrived.
    /// </summary>
    private int _coinsInFlight;

    /// <summary>
    /// Runs after the base constructor, so this effect manager is registered after the plain one
    /// made there.
    /// </summary>
    public SessionWindowTests() => Locator.Register(Stub.Of<IEffectManager>(
        ("LoadEffect", _ => new Deferred().Resolve()),
        ("GetEffect", _ =>
        {
            _coinsInFlight++;
            return new SceneItem("coin");
        }),
        ("PushEffect", _ => --_coinsInFlight)));

    /// <summary>
    /// Parts worth 0 get no row. The coins for a win show only after a win, and a draw shows
    /// neither these nor a streak, even though both are given. The streak line depends on the tier:
    /// with tier 0 it is missing.
    /// </summary>
    [Theory]
    [InlineData(BattleResultEnum.WIN, 1, 0, 2, 4, 2, "victory", "base 5, win 1, win_streak 2", "win")]
    [InlineData(BattleResultEnum.LOSE, 1, 3, 0, 4, 1, "defeat", "base 5, interest 3", "lose")] // what a victory pays is no income
    [InlineData(BattleResultEnum.WIN, 1, 0, 0, 1, 0, "victory", "base 5, win 1", "")]
    [InlineData(BattleResultEnum.LOSE, 0, 0, 4, 9, 7, "defeat", "base 5, lose_streak 4", "lose")] // more tiers than lines
    [InlineData(BattleResultEnum.DRAW, 1, 3, 2, 4, 2, "draw", "base 5, interest 3", "")]
    public void A_round_is_summed_up(
        BattleResultEnum result, int win, int interest, int streak, int battles, int tier, string title, string rows, string streakLine)
    {
        var series = new StreakSeries(result);
        series.SetStreak(battles);
        // The streak coins are the same for wins and losses, so the label of the row must come
        // from the result.
        var coins = new BattleCoinsInfo
        {
            coinsForRound = 5,
            coinsForWin = win,
            incomeCoins = interest,
            coinsForWinStreak = streak,
            coinsForLoseStreak = streak,
        };
        SessionWindow.ShowSessionInfo(
            Stub.Of<IParticipantController>(
                ("GetSessionBattleCoinsInfo", coins),
                ("GetParticipant", Stub.Of<IParticipant>(("GetStreakSeries", series))), ("GetStreakUpgradeStep", tier)),
            3, result);
        Frames(30);

        var window = SessionWindow.instance;
        // Single fails unless exactly one title is visible, and returns that one.
        var shown = Assert.Single(
            [window.victoryTitleElement, window.defeatTitleElement, window.drawTitleElement], element => element.Owner.ActiveSelf);
        Assert.Equal("#session_" + title, shown.sessionResultTitle.Text);
        // The texts of all visible streak lines are joined, so a second visible line would make
        // the comparison fail.
        Assert.Equal(
            streakLine.Length == 0 ? "" : $"#session_window_{streakLine}_streak",
            string.Concat(shown.streakElements.Where(element => element.Owner.ActiveSelf).Select(element => element.streakText.Text)));
        var income = window.sessionIncomeInfoElement;
        IncomeItem[] items = [income.baseItem, income.winItem, income.interestItem, income.streakItem];
        // The rows are sorted from top to bottom by their place on the screen, so their order is
        // checked as well. The common start of the title key is cut off: "#session_coins_win"
        // becomes "win".
        Assert.Equal(
            rows, string.Join(", ", items.Where(item => item.Owner.ActiveSelf).OrderByDescending(item => item.Transform.LocalPosition.Y)
                .Select(item => $"{item.titleLabel.Text["#session_coins_".Length..]} {item.numericLabel.Text}")));

        var arrived = false;
        SessionWindow.HideInfoAndDoTrails(window.Transform.Parent!, window.Transform.Parent!).Done(() => arrived = true);
        // One coin flies for each visible row: "base 5, win 1" has two parts, so two coins.
        Assert.Equal(rows.Split(',').Length, _coinsInFlight);
        // The deferred must wait for the coins; it is done only after they have all been given
        // back.
        Assert.False(arrived);
        Frames(90);
        Assert.Equal(0, _coinsInFlight);
        Assert.True(arrived);
        Assert.False(SessionWindow.IsInstantiatedAndShown());
    }

    [Fact]
    public void A_lost_link_takes_the_sum_away()
    {
        // No tier is given here, as the test only needs the window to be open.
        SessionWindow.ShowSessionInfo(
            Stub.Of<IParticipantController>(
                ("GetSessionBattleCoinsInfo", new BattleCoinsInfo()),
                ("GetParticipant", Stub.Of<IParticipant>(("GetStreakSeries", new StreakSeries(BattleResultEnum.DRAW))))),
            3, BattleResultEnum.DRAW);
        Frames(30);
        // Clearing the queue must close the window by itself, without a call to hide it.
        BattlefieldWindow.ClearVisualQueue();
        Frames(30);
        Assert.False(SessionWindow.IsInstantiatedAndShown());
    }

    /// <summary>
    /// A count of 0 gets no row, so the last case opens a window without rows.
    /// </summary>
    [Theory]
    [InlineData(5, 1)]
    [InlineData(0, 2)]
    [InlineData(0, 0)]
    public void A_round_of_the_campaign_brings_coins_and_places(int coins, int places)
    {
        // The 9 coins for the win must not appear: the rows are compared with coinsForRound and
        // the places only.
        PVESessionWindow.ShowSessionInfo(
            Stub.Of<IParticipantController>(
                ("GetSessionBattleCoinsInfo", new BattleCoinsInfo { coinsForRound = coins, coinsForWin = 9 }),
                ("GetSlotsCountAfterPVEBattle", places)),
            1, BattleResultEnum.WIN);
        Frames(30);
        var window = PVESessionWindow.instance;
        var rows = new List<IncomeItemCNVS>();
        // Collects only active rows, so hidden ones count neither as text nor as coins.
        window.Owner.GetAllInChildren(rows, inactive: false);
        Assert.Equal(
            new[] { coins, places }.Where(count => count > 0).Select(count => $"+{count}"), rows.Select(row => row.numericLabel.Text));

        var arrived = false;
        var parent = window.Transform.Parent!;
        PVESessionWindow.HideInfoAndDoTrails(parent, parent, parent, parent).Done(() => arrived = true);
        Assert.Equal(rows.Count, _coinsInFlight);
        // Without rows nothing flies, so the deferred is done at once, before any frame has
        // passed.
        Assert.Equal(rows.Count == 0, arrived);
        Frames(90);
        Assert.Equal(0, _coinsInFlight);
        Assert.True(arrived);
        Assert.False(PVESessionWindow.IsInstantiatedAndShown());
    }
}
