/*
 * Checks leagues as the player meets them: the fame counter after a match, the league-up window,
 * the chests of day and season, and the ranking and reward lists. Most tests drive a running game
 * by clicks and compare what windows show with what the wallet and army modules hold. Open brings
 * up the league window, and the Lists and Chest paths lead to nodes within it. Some tests skip
 * time or start the game again midway, and then look their windows up anew.
 */
using Tactorix.Config.Chests;
using Tactorix.Config.Currencies;
using Tactorix.Config.Presets;
using Tactorix.Config.Texts;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Journey.IdleRewards;
using Tactorix.Meta.Hub.Home;
using Tactorix.Meta.Results;
using Tactorix.Meta.Results.Leagues;
using Tactorix.Net;
using Tactorix.Net.Players;
using Tactorix.Net.Rewards;
using Tactorix.Player;
using Tactorix.Player.Army;
using Tactorix.Player.Leagues;
using Tactorix.Player.Wallet;
using Tactorix.Server.Http;
using Tactorix.Server.Rewards;
using Tactorix.Server.Storage;
using Tactorix.Tools.Tours;
using Tactorix.Ui.Tooltips;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Screens.Tests.Results;

public sealed class LeagueTests : ScreenTest
{
    private const string Lists = "RankingTab/Lists/", Chest = "TopLeft/DailyChest/";

    /// <summary>
    /// Read from the wallet at each use, so tests keep an earlier amount in a local and compare the
    /// two.
    /// </summary>
    private static int Gold => UserResourceModule.instance[ResourceType.gold];

    /// <summary>
    /// Fame goes from the threshold of league "from" plus "over" to that of "to" plus "newOver". In
    /// the first row it rises from 5 below league 7 to 20 above, which is +25, pausing at 0/44. In
    /// the last it falls from the threshold itself to 12 below, so it pauses at the full 42/42 of
    /// the league beneath and ends at 30/42.
    /// </summary>
    [Theory]
    [InlineData(7, -5, 7, 20, "0/44", "20/44", "(+25)")] // only the league's number changes
    [InlineData(11, -5, 11, 20, "0/52", "20/52", "(+25)")] // its badge does, too
    [InlineData(7, 0, 7, -12, "42/42", "30/42", "(-12)")]
    public void The_counter_waits_at_a_leagues_boundary_for_the_badge(
        int from, int over, int to, int newOver, string atBoundary, string atEnd, string delta)
    {
        Game.Settle();
        Game.ReachFame(FameFor(from) + over);
        // Only the new fame is passed in, so ReachFame has to set the starting fame first.
        var change = new FameChangeData(FameFor(to) + newOver);
        var hidden = LevelCompletedWindow.ShowLevelCompletedWindow(1, victoryState: true, change);
        var window = Game.UntilShown<LevelCompletedWindow>();
        var counted = new List<string>();
        for (var frame = 0; frame < 150; frame++)
        {
            Game.Step();
            counted.Add(window.TextAt("Sheet/Applause/Two/Fame"));
        }

        // The boundary text must stay for 20 to 60 of the 150 frames: long enough to be noticed,
        // without the counter getting stuck.
        Assert.InRange(counted.Count(text => text == atBoundary), 20, 60);
        Assert.Equal(atEnd, counted[^1]);
        Assert.Equal(delta, window.TextAt("Sheet/Applause/Two/Delta"));
        // The whole part of the progress is dropped, because the bar shows only the fraction
        // reached within a league.
        Assert.Equal(change.LeagueProgressChange.New % 1, window.Shown<PlayerGradeElement>()[0].BarFill, 0.001f);
        Assert.Equal(LeagueDataHelper.GetLeagueByFame(change.NewFame)!.GetDescription(), window.TextAt("Sheet/League/Label"));
        Game.Click("Tap");
        Game.Await(hidden);
    }

    [Fact]
    public void The_chest_of_a_season_pays_five_times_the_leagues_income()
    {
        _ = Game;
        var income = new PresetInfo("pay_gold:5");
        foreach (var league in Enumerable.Range(1, 50))
        {
            var gold = Locator.Require<IRewardDataHelper>().GetChestByName($"season_{league}")!.GetGuaranteedRewards()[0].Quantity;
            // The unit is the place of the second digit. For 12000 the logarithm rounds down to 4,
            // so the unit is 1000 and the chest may differ from the income by up to 500.
            var unit = Math.Pow(10, Math.Floor(Math.Log10(gold)) - 1); // the table has two digits that count
            Assert.True(Math.Abs(gold - income.GetValueRoundedDown(league)) <= unit / 2, $"League {league}: {gold}");
        }
    }

    [Fact]
    public void A_new_league_shows_what_was_granted_and_nothing_of_the_time_before()
    {
        Game.Settle();
        var leagues = LeagueModule.instance;
        // This window is never clicked away. The next one has to take its place, complete its
        // deferred and show none of its content.
        var abandoned = LeagueUpWindow.ShowLeagueUpWindow(LeagueDataHelper.GetLeague(30)!, 30, 22);
        Game.UntilShown<LeagueUpWindow>();
        // Gold and souls are noted before the league is updated, so the differences below are
        // exactly what the update granted.
        var gold = Gold;
        var souls = UserArmyModule.instance.GetCollection().ToDictionary(friend => friend.monsterId, friend => friend.souls);
        leagues.UpdateCurLeague(new() { league = 3, fame = FameFor(3), last_rewarded_league = 1 });

        var hidden = LeagueUpWindow.ShowLeagueUpWindow(leagues.GetCurrentLeague()!, -1, -1);
        Game.Await(abandoned);
        var shown = Game.UntilShown<LeagueUpWindow>().Shown<RewardItemVisualWdgt>().ConvertAll(cell => cell.CurrentReward!);
        Assert.Equal(Gold - gold, shown[0].Quantity);
        // A friend missing from the earlier collection counts as having had 0 souls, so all souls
        // of a new friend are a gain. Both sides are sorted, as the order of the cells does not
        // matter here.
        Assert.Equal(
            UserArmyModule.instance.GetCollection().Select(friend =>
                (friend.monsterId, Gain: friend.souls - souls.GetValueOrDefault(friend.monsterId))).Where(gain => gain.Gain > 0).Order(),
            shown.Where(reward => reward.RewardType == RewardType.monster).Select(reward => (reward.MonsterId, reward.Quantity)).Order());
        // There must be just one cell of coupons, and it has to be the last.
        Assert.Same(shown[^1], Assert.Single(shown, reward => reward.ResourceType == ResourceType.coupons));
        Game.Rest(2);
        // By now the cells' entrance has to be over, with each at its full size.
        Assert.All(LeagueUpWindow.instance.Shown<RewardItemVisualWdgt>(), cell =>
            Assert.Equal(1, cell.At("Scale").Transform.LocalScale.X, 0.01f));
        Game.Click("Tap");
        Game.Await(hidden);
    }

    [Fact]
    public void The_days_chest_pays_once_and_is_to_be_won_again_when_the_countdown_ends()
    {
        Game.WinDailyChest();
        var gold = Gold;
        var window = Open();
        // The place is kept because the second click must hit the same point after the first has
        // changed what is there.
        var button = ServedGame.PlaceOf(window.At(Chest + "Open"));
        Game.Click(Chest + "Open");
        // Taken between the two clicks, so that a second payment would show as a difference from
        // gold + paid.
        var paid = Gold - gold;
        Game.Click(button);
        Game.ClaimRewards();
        Assert.True(paid > 0);
        Assert.True(window.Shows(Chest + "Wait"));
        Assert.Equal(gold + paid, Gold);
        Game.CheckAgreement();

        // A new start must neither pay again nor forget that the chest was opened.
        Game.Start();
        Game.AskForDailyChest();
        window = Open();
        Assert.Equal(gold + paid, Gold);
        Assert.True(window.Shows(Chest + "Wait"));
        // Skips to one minute past the next reward time, reckoned from the server's clock, so that
        // the countdown has surely ended.
        Game.Skip(RewardsHandler.Instance.DailyRewardInfo!.NextRewardTime - DateTimeModule.ServerNow + TimeSpan.FromMinutes(1));
        Game.Rest();
        Assert.Equal(RewardState.FightToGet, RewardsHandler.Instance.DailyRewardInfo!.State);
        Assert.True(window.Shows(Chest + "Fight"));
        Assert.False(window.Shows(Chest + "Wait"));
    }

    [Fact]
    public void The_days_chest_holds_what_its_tooltip_has_shown_since_before_it_was_won()
    {
        Game.AskForDailyChest();
        var promised = Contents();
        // Makes sure that something was read; otherwise two empty texts would agree as well.
        Assert.Contains("monster", promised);
        Game.Start();
        Game.AskForDailyChest();
        Assert.Equal(promised, Contents());
        Game.WinDailyChest();
        Assert.Equal(promised, Contents());

        Open();
        Game.Click(Chest + "Open");
        var given = Game.UntilShown<BankRewardWindow>();
        Game.Rest(4);
        Assert.Equal(promised, Text(given.Shown<RewardVisualContainer>().Select(cell => cell.CurrentReward!)));

        // Reads the chest's tooltip and then closes both tooltip and window, so that it can be
        // called again at each stage.
        string Contents()
        {
            Open();
            Game.Click(Chest + "Chest/Tap");
            Game.Rest();
            var contents = Text(Hint.Instance.Shown<RewardItemVisualWdgt>().Select(cell => cell.CurrentReward!));
            Hint.Hide();
            Game.Rest();
            Game.Back();
            Game.Rest();
            return contents;
        }

        // The parts are sorted, so the tooltip and the reward window may list the same rewards in
        // different orders.
        static string Text(IEnumerable<IReward> rewards) =>
            string.Join(' ', rewards.Select(reward => $"{reward.RewardType}:{reward.GetID()}:{reward.Quantity}").Order());
    }

    [Fact]
    public void A_seasons_end_pays_what_its_list_has_promised_once()
    {
        const int Extra = 40;
        Game.Settle();
        Game.ReachFame(FameFor(12) + 7);
        // The promise is read while the season still runs, as its end changes the player's league.
        var promised = LeagueModule.instance.GetCurrentLeague()!.GetSeasonRewards()
            .Single(reward => reward.ResourceType == ResourceType.gold).Quantity;
        var gold = Gold;
        var window = Open();
        // The window stays open past the season's end, so its label has to cope with a countdown
        // that has run out.
        Game.Skip(LeagueModule.instance.GetTimeUntilSeasonEnd() + TimeSpan.FromHours(1));
        Game.Rest(2);
        Assert.Equal("any moment now", window.TextAt("RankingTab/Season/Left"));
        // The extra reward is written straight into the server's database under the number of the
        // season that is ending, so this must happen before the hub begins the next one. The using
        // block closes the database before the game goes on.
        using (var db = new Db(Path.Combine(Game.ServerFolder, "server.db")))
            ServerRewards.Add(
                db, MvlClient.instance.ProfileId, "season_end", "resource", "gold", Extra,
                Answers.Date(Game.Now), new() { ["season"] = LeagueModule.instance.CurSeasonNumber });
        // The first visit to the hub pays. The second, after a new start, must find nothing more
        // to take and the same amount of gold.
        for (var visits = 0; visits < 2; visits++)
        {
            if (visits == 0)
                Game.Back(); // to the hub, where the next season begins
            else
                Game.Start();
            Game.Rest(2);
            // The new season puts the player, who was in league 12, into league 9.
            Assert.Equal(9, LeagueModule.instance.CurLeagueNum);
            Assert.True(LeagueModule.instance.GetTimeUntilSeasonEnd() > TimeSpan.Zero);
            // The tile on the hub has to show the idle reward as it stands in the new season, not
            // a number left from the old one.
            Assert.Equal(
                $"{Locator.Require<IIdleRewardController>().NextReward()!.Reward.Quantity}",
                MainWindow.instance.TextAt("Interface/BottomLeft/Tiles/IdleRewards/Gift/Cell/Scale/Number"));
            Assert.Equal(visits == 0, Game.TakeSeasonRewards());
            Game.CheckAgreement();
            Assert.Equal(gold + promised + Extra, Gold);
        }
    }

    [Fact]
    public void Each_header_stands_over_its_own_list()
    {
        Game.ReachLeague(5);
        var window = Open();
        var world = Rows(window);
        Game.Click(Lists + "Country");
        Assert.True(window.Shows(Lists + "Spinner"));
        // The country list is still loading when the player goes back, so its late response must
        // not replace the rows of the world list.
        Game.Click(Lists + "World"); // before the response is shown
        Game.Rest(2);
        Assert.Equal(world, Rows(window));

        Game.Click(Lists + "Friends");
        Game.Rest(2);
        Assert.Equal(1, Rows(window)); // nobody else plays here
        Assert.False(window.Shows(Lists + "Spinner"));

        Game.Click("TopLeft/Tabs/Rewards");
        Game.Rest();
        Assert.Equal(
            LeagueModule.GetLocalizedLeague(5), Assert.Single(window.Shown<SeasonRewardsItem>(), row => row.isCurrent).TextAt("Name"));
        // Opened again, the window must start on the world ranking rather than on the rewards tab
        // it was closed with.
        Game.Back();
        Game.Rest();
        Open();
        Assert.False(window.Shows("SeasonRewardsTab"));
        Assert.True(window.At(Lists + "World").Get<ChangeStateButton>()!.chosenState);
        Assert.Equal(world, Rows(window));
    }

    [Fact]
    public void A_locked_list_stays_closed()
    {
        Game.Settle();
        var window = Open();
        // Without the higher league that the test above reaches first, the click must leave the
        // world list chosen and filled.
        Game.Click(Lists + "Country");
        Assert.True(window.At(Lists + "World").Get<ChangeStateButton>()!.chosenState);
        Assert.True(Rows(window) > 0);
    }

    [Fact]
    public void After_a_change_of_language_the_whole_list_reads_in_the_new_one()
    {
        Game.Settle();
        // Opening the list once in the old language fills the cached rankings, whose rows must not
        // keep their old league names after the change.
        Open();
        Game.Back();
        Game.Rest();
        Localization.instance.currentLanguage = Language.German;
        Game.Rest();
        Open();
        var rows = RankingsHandler.Instance.GetCachedRankings(RankingType.PvpWorld)!.top.OfType<OnlinePlayerRankingData>().ToList();
        Assert.All(rows, row => Assert.Equal(RankingRowLook.Of(row).League!.GetDescription(), RankingRowLook.Of(row).LeagueName));
    }

    [Theory]
    [InlineData("Ranking", Lists + "List/View")]
    [InlineData("Rewards", "SeasonRewardsTab/Sheet/List/View")]
    public void The_lists_scroll_without_allocating(string tab, string view)
    {
        Game.Settle();
        var window = Open();
        Game.Click("TopLeft/Tabs/" + tab);
        Game.Rest();
        var scroll = window.At(view).Get<WidgetScrollView>()!;
        ScrollThrough(); // makes the rows, and sizes the labels' buffers
        var frames = ScrollThrough();
        // The session pings now and then.
        Assert.True(frames.Order().ElementAt(frames.Length * 9 / 10) == 0, $"Bytes in each frame: {string.Join(' ', frames)}");

        // Drags the list from top to end in 101 equal positions and notes the bytes this thread
        // allocates in each. The array is made before the first measurement, so it is not counted.
        long[] ScrollThrough()
        {
            var bytes = new long[101];
            for (var frame = 0; frame < bytes.Length; frame++)
            {
                var before = GC.GetAllocatedBytesForCurrentThread();
                scroll.DragAmount = new(0, frame / 100f);
                Engine.Step(0.001f);
                bytes[frame] = GC.GetAllocatedBytesForCurrentThread() - before;
            }
            return bytes;
        }
    }

    /// <summary>
    /// The least fame that belongs to a league; tests add to it or subtract from it to land just
    /// above or below the boundary.
    /// </summary>
    private static int FameFor(int league) => LeagueDataHelper.GetLeague(league)!.GetFameNeeded();

    private static int Rows(LeagueWindow window) => window.Shown<LeagueRankingItemAdapter>().Count;

    /// <summary>
    /// Other windows are left open, so that Back returns to them. The rest gives the lists time to
    /// fill before a test reads their rows.
    /// </summary>
    private LeagueWindow Open()
    {
        WindowManager.ShowWindow(LeagueWindow.NAME, hide_other_windows: false, showFade: false);
        var window = Game.UntilShown<LeagueWindow>();
        Game.Rest(2);
        return window;
    }
}
