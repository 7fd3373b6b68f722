/*
 * Checks what the hub gives away or announces: the daily gift, playtime rewards, the inbox, the
 * rating prompt and the maintenance notice. Most tests play a served game and move its clock with
 * Skip, then compare gold or statuses from before and after. Two of them build a
 * DailyBonusController on a Loader that counts its calls, to pin down when a track is loaded
 * again. Calls to the server pass through _line, where the rating test looks for the feedback it
 * sent.
 */
using System.Numerics;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Currencies;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Texts;
using Tactorix.Economy.Rewards.Pictures;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Economy.Shop.Screens;
using Tactorix.Journey.IdleRewards;
using Tactorix.Meta.Heroes;
using Tactorix.Meta.Hub.DailyBonus;
using Tactorix.Meta.Hub.DailyBonus.Windows;
using Tactorix.Meta.Hub.Home;
using Tactorix.Meta.Hub.Maintenance;
using Tactorix.Meta.Hub.PopUps;
using Tactorix.Meta.Hub.RateUs;
using Tactorix.Net.Maintenance;
using Tactorix.Player.Army;
using Tactorix.Player.Identity;
using Tactorix.Player.Rewards;
using Tactorix.Player.SaveBits;
using Tactorix.Player.Wallet;
using Tactorix.Screens.Tests.Results;
using Tactorix.Tools.Tours;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Dialogs;
using static Tactorix.Tools.Tours.GiftShortcuts;

namespace Tactorix.Screens.Tests;

public sealed class GiftTests : ScreenTest
{
    /// <summary>
    /// A click here on the gift window hits no button, yet collects the gift.
    /// </summary>
    private static readonly Vector2 Corner = new(10, 10);

    /// <summary>
    /// Field initializers run before the base constructor, so the line exists even if NewGame is
    /// called from there.
    /// </summary>
    private readonly FaultyLine _line = new();

    private static long Gold => UserResourceModule.instance[ResourceType.gold];

    [Fact]
    public void The_postman_gives_once_a_day_and_his_window_follows_midnight()
    {
        Game.OpenGifts();
        // The balance and the size of the first day's gift are both read before the claim; days
        // are numbered from 1.
        var (gold, gift) = (Gold, RunningTrack!.Days[1].Reward.Rewards[0].Quantity);
        Game.Click("Interface/TopLeft/LeftColumn/DailyBonus");
        Game.UntilShown<ShortDailyBonusWindow>();
        Game.Click(Corner);
        Game.Click(Corner);
        Game.DismissRewards();
        Game.UntilShown<MainWindow>();
        Assert.Equal(gold + gift, Gold);
        Game.CheckAgreement();

        Game.Click("Interface/TopLeft/LeftColumn/DailyBonus");
        // A second visit on the same day opens the window but offers nothing.
        var window = Game.UntilShown<ShortDailyBonusWindow>();
        Assert.False(window.DailyBonus!.CanCollect);
        // The window stays open over midnight and has to move on to day 2 by itself.
        Game.Skip(TimeSpan.FromDays(1));
        Game.Until(() => window.DailyBonus is { CurrentDay: 2, CanCollect: true });
        Assert.Equal(
            [RewardStatus.Applied, RewardStatus.NotApplied, RewardStatus.Upcoming],
            RunningTrack!.Days.Values.Take(3).Select(day => day.Reward.RewardStatus));

        Game.Click(Corner);
        Game.UntilShown<BankRewardWindow>();
        Game.Rest(2);
        // By a tap on a card of the gift.
        Locator.Require<IMonsterInfoWindowController>()
            .ShowWindow(UserArmyModule.instance.GetMonstersForShowInMeta()[0], MonsterInfoState.Promote);
        // The friend's page takes the place of the gift window. When the reward is hidden as well,
        // a single step back has to end in the hub, without the gift window coming up again.
        Game.Until(() => !window.Owner.ActiveSelf);
        WindowManager.HideWindow(BankRewardWindow.NAME);
        Game.Rest(3);
        Game.Back();
        Game.Rest(3);
        Assert.IsType<MainWindow>(ServedGame.TopWindow);
    }

    [Fact]
    public void A_failed_load_is_repeated_after_a_minute_and_a_loaded_track_when_its_day_is_over()
    {
        var (clock, loader) = (new DateTimeProviderMock(Game.Now), new Loader());
        var controller = new DailyBonusController(loader, clock);
        // The answer is still null, which counts as a failed load. Exactly at the retry time there
        // is one load; the second comes a second later.
        Assert.Equal(1, LoadsAfter(Constants.retry_daily_bonus_time_sec));
        // Both ends are reckoned from the clock at this moment, one second before the load that
        // fetches them.
        loader.Answer = [Ending(DailyBonusType.Novice, 100), Ending(DailyBonusType.Main, 200)];
        Assert.Equal(2, LoadsAfter(1));
        Assert.Equal(DailyBonusType.Main, controller.GetCurrentDailyBonus(isShort: false)!.Type);
        // 151 seconds after the tracks were made, the novice one is over but the main one is not,
        // so nothing is loaded. Fifty more make 201, past the main track's 200, and the third load
        // follows.
        Assert.Equal(2, LoadsAfter(150));
        Assert.Equal(3, LoadsAfter(50));

        IDailyBonus Ending(DailyBonusType type, int seconds) =>
            new DailyBonusData(type, clock.Now.AddSeconds(seconds), 1, new Dictionary<int, IDailyBonusDay>());

        // Moves the clock first and checks afterwards. The result is the total since the start,
        // not the loads of this step.
        int LoadsAfter(int seconds)
        {
            clock.PassTime(TimeSpan.FromSeconds(seconds));
            controller.CheckRefresh();
            return loader.Loads;
        }
    }

    [Fact]
    public void A_gift_taken_while_its_track_loads_is_not_offered_again()
    {
        Game.OpenGifts();
        // Starts a load and takes the gift without waiting for it, so an answer from before the
        // claim may arrive after it.
        Postman.DailyBonusRefreshController.LoadDailyBonus();
        Game.MeetPostman();
        Game.Rest();
        Assert.False(RunningTrack!.CanCollect);
        // The label shows the time left instead.
        Assert.NotEqual(
            Localization.Localize("#main_window_daily_bonus"), MainWindow.instance.TextAt("Interface/TopLeft/LeftColumn/DailyBonus/Label"));
    }

    [Fact]
    public void A_time_that_has_passed_reloads_with_pauses()
    {
        var earlier = Game.Now.AddHours(-1);
        // The loader keeps handing out this same track with its time an hour ago, so a reload
        // never cures it and the next one is due at once.
        var past = (DailyBonusData)RunningTrack! with { NextRewardTime = earlier };
        var loader = new Loader { Answer = [past] };
        var controller = new DailyBonusController(loader, new DateTimeModuleAdapter());
        // The window finds its controller through the locator, so the root is replaced before the
        // window is shown.
        Locator.Register<IDailyBonusRoot>(new Root(controller, controller, new DailyBonusClaimControllerDummy(), loader));
        ShortDailyBonusWindow.ShowDailyBonus(past, null);
        Game.Rest(12);
        // Four loads in twelve seconds, and not one for each frame.
        Assert.Equal(1 + 3, loader.Loads);
    }

    [Fact]
    public void Playtime_counts_from_the_last_claim_outlasts_a_restart_and_begins_anew_with_the_draw()
    {
        Game.Rest();
        Assert.Null(Playtime);
        Game.OpenGifts();
        var rewards = Playtime!.GetCurrentRewards();
        // The ids are kept for comparison after the restart and have to be copied while this draw
        // is still current.
        var drawn = rewards.Select(reward => reward.Reward.GetID()).ToList();
        var gold = Gold;
        // Claimed too early, so it must give nothing.
        Playtime.ClaimReward(rewards[0]);
        Game.Skip(TimeSpan.FromHours(1)); // a pause is no play
        Game.Rest();
        Assert.Equal(gold, Gold);
        Assert.Equal(IdleRewardStatus.NotEnoughTime, Playtime.GetRewardStatus(rewards[0]));

        Game.PlayUntilNextGift();
        // Plays 90 seconds beyond the due time, in coarse frames to save steps.
        Game.Rest(90, frame: 0.9f);
        Game.Click("Interface/BottomLeft/Tiles/IdleRewards");
        Game.DismissRewards();
        Assert.Equal(gold + rewards[0].Reward.Quantity, Gold);
        // The count begins again from the claim: the 90 surplus seconds are not carried over, as
        // they would exceed 30.
        Assert.InRange(Playtime.CurrentPlaytime, 0, 30);

        Game.Rest(100, frame: 0.9f);
        var played = Playtime.CurrentPlaytime;
        Game.CheckAgreement();
        Game.Restart();
        // Playtime is saved only at intervals, so a restart may lose up to one interval and a
        // little more. The upper bound leaves room for time that passes while the game starts.
        Assert.InRange(Playtime.CurrentPlaytime, played - InfraConstants.IdleRewardsLocalTimeUpdateInterval - 2, played + 30);
        Assert.Equal(drawn, Playtime.GetCurrentRewards().Select(reward => reward.Reward.GetID()));
        // Claims what is left, one by one, until there is no next reward.
        while (Playtime.NextReward() is { } next)
        {
            Game.PlayUntilNextGift();
            Playtime.ClaimReward(next);
            Game.CheckAgreement();
        }

        Game.Skip(TimeSpan.FromDays(1));
        Game.Rest();
        // On the new day even the rewards claimed yesterday are waiting for their time again.
        Assert.All(Playtime.GetCurrentRewards(), reward => Assert.Equal(IdleRewardStatus.NotEnoughTime, Playtime.GetRewardStatus(reward)));
        Game.CheckAgreement();
    }

    [Fact]
    public void Each_day_draws_its_random_gifts_anew()
    {
        Game.Rest();
        Game.MeetAllFriends();
        Game.OpenGifts();
        // A set keeps each id once, so two different friends in six days are enough and repeats do
        // no harm.
        var friends = new HashSet<string>();
        for (var day = 0; day < 6; day++)
        {
            friends.Add(Playtime!.GetCurrentRewards()[1].Reward.GetID());
            Game.Skip(TimeSpan.FromDays(1));
            Game.Rest();
        }
        Assert.True(friends.Count > 1);
        Game.CheckAgreement();
    }

    [Fact]
    public void The_inbox_gives_each_parcel_once()
    {
        Game.Rest();
        Game.SendGifts(("resource", "gold", 30), ("resource", "gold", 4));
        var gold = Gold;
        Game.OpenInbox();
        var page = BankWindow.instance.GetInChildren<InboxPage>()!;
        Assert.Equal(3, page.LastRewards.Count); // with a new server's welcome
        // The amounts are copied before any claim because the page's list shrinks with each one.
        var amounts = page.LastRewards.Select(parcel => parcel.Reward!.Quantity).ToList();

        Game.Click(page.GetInChildren<ServerRewardItemVisual>()!.Transform.Child("Body/Claim")!);
        Game.DismissRewards();
        // Takes the first card on the page to be the first parcel in the list.
        Assert.Equal(gold + amounts[0], Gold);
        Assert.Equal(2, page.LastRewards.Count);
        Game.Click("Full/ClaimAll");
        Game.DismissRewards();
        // Measured from the balance before both claims, so a parcel paid twice or left out would
        // show.
        Assert.Equal(gold + amounts.Sum(), Gold);
        Assert.Empty(page.LastRewards);
        Game.CheckAgreement();

        Game.Restart();
        Assert.Empty(ServerRewardModule.instance.GetRewardsForShow());
    }

    [Fact]
    public void Many_parcels_begin_on_the_left_at_each_visit()
    {
        Game.Rest();
        // Eight parcels, so that the row has room to be scrolled.
        Game.SendGifts([.. Enumerable.Range(1, 8).Select(gold => ("resource", "gold", gold))]);
        Game.OpenInbox();
        var first = BankWindow.instance.GetInChildren<ServerRewardItemVisual>()!.Transform;
        var place = first.Position.X;
        Game.Back();
        Game.Rest(2);
        Game.OpenBank(Economy.Shop.BankVisualUtils.Page.Inbox);
        // Compares the same card's position on both visits, so a scroll position left over from
        // the first would move it.
        Assert.Equal(place, first.Position.X, 0.01f);
    }

    [Fact]
    public void A_parcel_shows_what_it_holds()
    {
        Game.Rest();
        Game.SendGifts(("resource", "enchanting_stone_epic", 5));
        Game.OpenInbox();
        var pictures = new List<DefaultRewardItem>();
        // Only active pictures are gathered, and there must be exactly one.
        BankWindow.instance.GetInChildren<InboxPage>()!.GetAllInChildren(pictures, inactive: false);
        Assert.Equal(
            UserResourcesUtil.GetResourceSprite(ResourceType.enchanting_stone_epic),
            Assert.Single(pictures).GetInChildren<SpriteWidget>()!.SpriteName);
    }

    [Fact]
    public void The_rating_prompt_keeps_its_distance_sends_feedback_and_takes_a_yes_as_final()
    {
        Game.Rest();
        var service = Locator.Require<IRateUsService>();
        Assert.False(service.CanBeShown());
        Game.ReachLeague(14);
        // Asked for anew after the change of league.
        service = Locator.Require<IRateUsService>();
        var constants = Locator.Require<IRateUsConstants>();
        Assert.True(service.CanBeShown());
        Answer("Frame/Buttons/No", "Frame/Buttons/Yes", "Frame/Close"); // an empty note is refused
        Assert.Equal(CloseWindowState.NewAttempt, AttributeModule.instance.LastWindowCloseState);
        // A minute short of the waiting time the prompt is still held back; the next 60 seconds
        // complete it.
        Game.Skip(TimeSpan.FromSeconds(constants.NewAttemptRefreshTime - 60));
        Assert.False(service.CanBeShown());
        Game.Skip(TimeSpan.FromSeconds(60));
        Assert.True(service.CanBeShown());

        Game.Restart();
        service = Locator.Require<IRateUsService>();
        Answer("Frame/Buttons/No", "Frame/Page/Feedback");
        Game.Type("More jam");
        // No rest here, so the next press follows at once like the second half of a double click.
        Game.Click("Frame/Buttons/Yes");
        Press("Frame/Buttons/Yes"); // a double click leaves the thanks to be read
        Assert.True(RateUsWindow.IsInstantiatedAndShown());
        Press("Frame/Buttons/Yes");
        Assert.Equal(CloseWindowState.BadFeedback, AttributeModule.instance.LastWindowCloseState);
        // The feedback travels on its own time, so the test waits until the call has passed
        // through the line.
        Game.Until(() => _line.Calls.Any(call => call.Contains("rate_us_feedback")));

        Answer("Frame/Buttons/Yes", "Frame/Buttons/Yes"); // there is no store page to open, so the thanks come at once
        Assert.False(RateUsWindow.IsInstantiatedAndShown());
        Assert.Equal(CloseWindowState.GoodFeedback, AttributeModule.instance.LastWindowCloseState);
        Game.CheckAgreement();

        // Uses the variable and not a copy, so after the restart it shows the prompt of the newly
        // fetched service. Show is called whether or not the prompt is due.
        void Answer(params string[] buttons)
        {
            service.Show(null);
            Game.Rest();
            Press(buttons);
        }

        void Press(params string[] buttons)
        {
            foreach (var button in buttons)
            {
                Game.Click(button);
                Game.Rest();
            }
        }
    }

    [Fact]
    public void The_hub_counts_down_to_a_maintenance_and_tells_of_it_once()
    {
        // Searched among inactive items too, since the element is hidden until something is
        // announced.
        var element = Game.UntilShown<MainWindow>().GetInChildren<MaintenanceElement>(inactive: true)!;
        Assert.False(element.Owner.ActiveSelf);
        Game.AnnounceMaintenance(TimeSpan.FromMinutes(10), TimeSpan.FromMinutes(30));
        Game.UntilShown<InfoWindow>();
        // The notice has been shown and no second one waits in the queue.
        Assert.False(WindowQueueHelper.HasMaintenanceWindow());
        Game.Back();
        Game.Rest();
        // Rests have used a few of the ten minutes' seconds, and the label may come with or
        // without hours.
        Assert.Contains(Texts(), text => text.StartsWith("00:09:5") || text.StartsWith("09:5"));

        Game.WriteOperatorFile(new { maintenance_start = Game.Now.AddYears(1) });
        Locator.Require<IMaintenanceController>().ResetTimer(); // the hub caches the last announcement
        // Eleven minutes on, the ten are over and the maintenance has begun; 30 more make 41, past
        // its end at 40, and the element goes away.
        Game.Skip(TimeSpan.FromMinutes(11));
        Game.Rest();
        Assert.Contains("Back soon", Texts());
        Game.Skip(TimeSpan.FromMinutes(30));
        Game.Rest();
        Assert.False(element.Owner.ActiveSelf);

        // Inactive labels are left out, so a text counts only if it can be seen.
        List<string> Texts()
        {
            List<LabelWidget> labels = [];
            element.GetAllInChildren(labels, inactive: false);
            return labels.ConvertAll(label => label.Text);
        }
    }

    /// <summary>
    /// Sends the game's calls through the line, which records them.
    /// </summary>
    private protected override ServedGame NewGame() => new() { Detour = _line.LeadTo };

    private sealed class Loader : IDailyBonusLoader
    {
        /// <summary>
        /// Stays null until a test sets it, which stands for a load that brought nothing.
        /// </summary>
        public IReadOnlyList<IDailyBonus>? Answer { get; set; }

        public int Loads { get; private set; }

        /// <summary>
        /// Resolves before it returns, so a controller has its answer without any time passing.
        /// </summary>
        public IPromise<IReadOnlyList<IDailyBonus>?> LoadDailyBonus()
        {
            Loads++;
            var loaded = new Deferred<IReadOnlyList<IDailyBonus>?>();
            loaded.Resolve(Answer);
            return loaded;
        }
    }

    /// <summary>
    /// Bundles the four parts that the locator hands out as one root; a test may pass the same
    /// controller for two of them.
    /// </summary>
    private sealed record Root(
        IDailyBonusProvider DailyBonusProvider, IDailyBonusRefreshController DailyBonusRefreshController,
        IDailyBonusClaimController DailyBonusClaimController, IDailyBonusLoader DailyBonusLoader) : IDailyBonusRoot;
}
