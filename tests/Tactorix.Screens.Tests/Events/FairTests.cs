/*
 * Plays the live events window as a player would and compares what is shown with the data
 * controllers, the player's gems and the server's answers. A test of a page opens the fair, waits
 * or skips to a day on which the event runs, and then goes from window to section to event page.
 * Game drives clicks and time, while Line makes named server calls fail until it is mended.
 * OpenWheel walks that path for the tests of event 21, and the letter tests go to the news
 * controller for their state.
 */
using Enginekit.Platform.Headless;
using Tactorix.Economy.Offers;
using Tactorix.Economy.Offers.Views;
using Tactorix.Events;
using Tactorix.Events.MiniEvents;
using Tactorix.Events.News;
using Tactorix.Events.Timers;
using Tactorix.Events.Views;
using Tactorix.Events.Views.Roulette;
using Tactorix.Meta.Hub.Home;
using Tactorix.Player.Items;
using Tactorix.Player.Wallet;
using Tactorix.Screens.Tests.Shop;
using Tactorix.Serialization.Tables;
using Tactorix.Tools.Tours;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Screens.Tests.Events;

/// <summary>The window of the live events, as the player clicks through it.</summary>
public sealed class FairTests : ShopTest
{
    /// <summary>
    /// Read anew at each use, so after a restart or a reopening the tests talk to the current
    /// instance and not to an earlier one.
    /// </summary>
    private static MiniEventsMainWindow Window => MiniEventsMainWindow.instance;

    /// <summary>As the player sees it, with all that it lies in.</summary>
    private static float Opacity(Transform? part) => part == null ? 1 : (part.Owner.Get<CanvasGroup>()?.Alpha ?? 1) * Opacity(part.Parent);

    [Fact]
    public void A_code_pays_once_and_each_refusal_says_why()
    {
        // The four codes share one reward, so a code that is wrongly accepted shows up as 50 gems
        // too many.
        object[] gems = [new { type = "resource", id = "gems", count = 50 }];
        // PICNIC has no condition. STALE ended a day ago, RARE has no uses left from the start,
        // and FAMOUS asks for league 99, so each of these three has its own ground for refusal.
        Game.WriteOperatorFile(new
        {
            codes = new object[]
            {
                new { code = "PICNIC", rewards = gems }, new { code = "STALE", rewards = gems, to = Game.Now.AddDays(-1) },
                new { code = "RARE", rewards = gems, uses = 0 }, new { code = "FAMOUS", rewards = gems, league = 99 },
            },
        });
        Game.OpenFair();
        Game.EnterFair();
        Game.OpenEvent(0);
        // Taken once and compared again after the restart: however often PICNIC is tried, the
        // total may rise by 50 and no more.
        var before = Gems;
        var codes = Locator.Require<IExchangeRewardsController>();
        // Goes to the controller instead of the input field, so that no frame passes between the
        // two calls and the second one comes while the first is unanswered. Paying both would give
        // 100 gems.
        codes.ApplyExchangeReward("PICNIC", null);
        codes.ApplyExchangeReward("PICNIC", null); // before the response
        Game.DismissRewards();
        Game.Rest();
        Assert.Equal(before + 50, Gems);
        Game.CheckAgreement();

        // Add returns false for a text that is already in the set, so five refused codes need five
        // different texts.
        var refusals = new HashSet<string>();
        // SOUP was never written to the operator file and PICNIC is used up by now, which adds two
        // more grounds to the three above.
        foreach (var code in new[] { "STALE", "RARE", "FAMOUS", "SOUP", "PICNIC" })
        {
            Redeem(code);
            Game.UntilShown<InfoWindow>();
            Game.Rest();
            List<LabelWidget> words = [];
            InfoWindow.instance.GetAllInChildren(words, inactive: false);
            Assert.True(
                refusals.Add(string.Join(' ', words.Select(label => label.Text))),
                $"{code} is refused like another: {string.Join(' ', words.Select(label => label.Text))}");
            // The message must be closed before the next code, or UntilShown would be satisfied by
            // the old one and the same text would be read twice.
            Game.Back();
            Game.Rest();
        }
        Game.Restart();
        Game.EnterFair();
        Game.OpenEvent(0);
        Redeem("PICNIC"); // the server remembers it
        Game.UntilShown<InfoWindow>();
        // This is the fourth attempt at PICNIC: two at the controller, one in the loop and one
        // after the restart.
        Assert.Equal(before + 50, Gems);

        // Does not wait for the answer. The callers do, by waiting for the InfoWindow.
        void Redeem(string code)
        {
            Game.Click("Field");
            Game.Type(code);
            Game.Rest(0.3f);
            Game.Click("Redeem");
        }
    }

    /// <summary>
    /// Each round fulfils one quest of event 41, collects it and returns to the hub, so the next
    /// quest is met in a freshly entered window.
    /// </summary>
    [Fact]
    public void Each_errand_of_a_chain_gets_a_stamp_that_can_be_seen()
    {
        Game.OpenFair();
        Game.WaitForEvent(41);
        for (var errand = 0; errand < 3; errand++)
        {
            var quest = Locator.Require<IMiniEventDataController>().ActiveQuestDatas[41].ActualQuestsData[errand];
            Game.Advance((Meta.Quests.IQuestData)quest);
            Game.EnterFair();
            Game.OpenSection("fair");
            Game.OpenEvent(41);
            List<MiniEventQuestVisual> rows = [];
            Window.GetAllInChildren(rows, inactive: false);
            // Opacity multiplies the alphas up to the root: a note at 0.5 in a group at 0.5 counts
            // as 0.25, so 1 means that nothing around it is faded either. An empty list would pass
            // here, but the use of the row found below would then fail.
            Assert.All(rows, shown => Assert.Equal(1, Opacity(shown.Transform.Child("Note")!)));
            var row = rows.Find(row => row.QuestData.Id == quest.Id)!;
            Game.Click(row.Transform.Child("Note/Button")!.Owner);
            // The stamp needs time to appear, and it is checked before the rewards are dismissed
            // and the page is left.
            Game.Rest(0.5f);
            Assert.True(row.Transform.Child("Note/Done")!.Owner.ActiveSelf);
            Assert.Equal(1, Opacity(row.Transform.Child("Note/Done/Stamp")!));
            Game.DismissRewards();
            Game.Rest(2);
            Game.Back();
            Game.UntilShown<MainWindow>();
            Game.Rest();
        }
    }

    [Fact]
    public void The_wheel_stops_on_what_was_won_and_a_spin_that_fails_costs_nothing()
    {
        OpenWheel(beans: 20);
        var wheel = Locator.Require<IMiniEventDataController>().ActiveRouletteDatas[21];
        Game.Click("SpinOnce");
        // The result is known to the data before the wheel has come to rest, so the winning lot
        // can be read here and compared with the picture later.
        Game.Until(() => wheel.Lot.LotsCollected.Count == 1);
        var won = wheel.Lot.LotsCollected[0];
        Game.ClaimRewards(untilGone: false);
        List<RouletteLotContainer> slices = [];
        Window.GetAllInChildren(slices, inactive: true);
        // The number of the lot is part of the slice's name: if lot 3 was won, the slice with the
        // greatest height must be Slice3.
        Assert.Equal($"Slice{won}", slices.MaxBy(slice => slice.Transform.Position.Y)!.Owner.Name); // the pointer is at the top
        Game.Rest(4);

        // Noted after the single spin, so that its cost and progress do not blur the comparison
        // with the failed one.
        var (beans, points) = (BeansLeft, wheel.RouletteSaveData.progress);
        // The refused call is expected to raise errors, so they are tolerated from here until the
        // line is mended and the message is closed.
        Game.AllowsErrors = true;
        Line.Break("cached_roulette_spin", LineFault.Refused);
        Game.Click("SpinTen");
        // Waiting for the failure itself makes sure that the call was really made; otherwise
        // unchanged beans would prove nothing.
        Game.Until(() => Line.HasFailed);
        Game.Rest(5);
        Assert.Equal(beans, BeansLeft);
        Assert.Equal(points, wheel.RouletteSaveData.progress);
        Line.Mend();
        Assert.NotEqual(MiniEventsMainWindow.NAME, ServedGame.TopWindow!.Name); // it says so
        Game.Back();
        Game.Rest();
        AssertNothingIsLocked();
        Game.AllowsErrors = false;
        Game.Click("SpinTen");
        Game.DismissRewards();
        // Ten spins at once cost nine beans. As the count dates from before the failed attempt,
        // this also shows that the attempt was not charged afterwards.
        Assert.Equal(beans - 9, BeansLeft);
    }

    [Fact]
    public void A_wheel_without_free_spins_counts_down_to_none()
    {
        OpenWheel(beans: 0);
        var wheel = Locator.Require<IMiniEventDataController>().ActiveRouletteDatas[21];
        // A cooldown of "0" stands for a wheel that never gives a free spin. The columns hold one
        // entry apiece, which is the row with index 0 used below.
        var paid = new EventRouletteConfigData
        {
            roulette_id = ["x"], free_spin_cooldown = ["0"], progress_step = ["1"],
            essence_type = [Beans], essence_value = ["1"], essence_value_x10 = ["9"], visual_type = [""],
        };
        var button = Window.GetInChildren<MiniEventRouletteButton>()!;
        // The button on the open page is initialised a second time, with the wheel's own save data
        // but the row made above. No countdown may be visible then.
        button.Init(
            new(wheel.MiniEventRouletteConfigData, new(paid, 0), wheel.RouletteSaveData),
            UserResourceModule.instance, () => { }, new TimerModel());
        Assert.False(button.Transform.Child("Wait")!.Owner.ActiveSelf);
    }

    [Fact]
    public void An_event_that_ends_during_a_purchase_gives_way_to_another()
    {
        Game.OpenFair();
        Game.WaitForEvent(51);
        Game.Grant("resource", "gems", 500);
        var window = Game.EnterFair();
        Game.OpenSection("weekend");
        // The tab is chosen by the type of its data, and First throws if the weekend has no offer,
        // so the test cannot pass without one.
        Game.Click(window.Tabs.First(tab => tab.ButtonData is BundleButtonData));
        Game.Rest(2);
        Game.Click("Face/Buy");
        Game.Rest();
        // The clock jumps while the purchase is still being shown, so the weekend is over by the
        // time the rewards are dismissed.
        Game.Skip(TimeSpan.FromHours(40));
        Game.DismissRewards();
        Game.Rest(3);
        Assert.DoesNotContain(window.Sections, section => section.SectionType == "weekend");
        // Losing its section must not leave the window empty: a page of some other event has to
        // take the place.
        Assert.NotNull(window.GetInChildren<MiniEventPage>());
        Game.CheckAgreement();
    }

    [Fact]
    public void Sections_follow_the_events_while_the_window_is_open()
    {
        Game.OpenFair();
        Game.EnterFair();
        Game.OpenSection("fair");
        Game.OpenSection("welcome");
        Game.Skip(TimeSpan.FromDays(5)); // from Monday to Saturday
        // Asks for the fair after it has ended. The window must answer with the sections now in
        // force, in this order, and still show a page.
        Game.OpenSection("fair");
        Assert.Equal(["welcome", "weekend", "news"], Window.Sections.Select(section => section.SectionType));
        Assert.NotNull(Window.GetInChildren<MiniEventPage>());
    }

    [Fact]
    public void The_weeks_event_is_there_for_a_player_who_has_slept_in_the_hub()
    {
        Game.OpenFair();
        Game.Skip(TimeSpan.FromDays(11)); // to a Friday
        Game.Restart();
        Game.Rest();
        // From Friday to Monday without a restart, so the new week's event has to reach a game
        // that was already running.
        Game.Skip(TimeSpan.FromDays(3));
        Game.EnterFair();
        Assert.Equal("fair", Window.Sections[0].SectionType);
    }

    [Fact]
    public void An_events_offers_appear_beside_its_open_page_as_soon_as_the_server_has_them()
    {
        Game.OpenFair();
        Game.Skip(TimeSpan.FromDays(11)); // to a Friday
        Game.Restart();
        Game.Rest();
        Game.Skip(TimeSpan.FromDays(1));
        // Broken before the update is requested, so the answer stays out and the window is entered
        // without the day's offers.
        Line.Break("profile/update", LineFault.Ignored);
        Locator.Require<IBundleGroupsController>().UpdateActualGroups(); // the day's offers are on their way
        Game.EnterFair();
        Game.OpenSection("weekend");
        Assert.DoesNotContain(Window.Tabs, tab => tab.ButtonData is BundleButtonData);
        Line.Mend();
        // The window is neither closed nor reopened, so the tab has to be added to the list that
        // is already on screen.
        Game.Rest(10);
        Assert.Contains(Window.Tabs, tab => tab.ButtonData is BundleButtonData);
    }

    [Fact]
    public void An_open_stall_is_renewed_also_when_the_list_beside_it_has_changed()
    {
        Game.OpenFair();
        Game.WaitForEvent(42);
        Game.EnterFair();
        Game.OpenSection("fair");
        Game.OpenEvent(42);
        // This object is kept across the change of day, so the renewal has to be written into it
        // and not just into a new copy.
        var stall = Locator.Require<IMiniEventDataController>().ActiveShopDatas[42].EventShopSaveData;
        var renewed = stall.refresh;
        // Rebuilds the list while the stall's page stays open, which must not cut the page off
        // from its renewal.
        Window.RefreshPageList();
        Game.Skip(TimeSpan.FromDays(1));
        Game.Rest();
        Assert.NotEqual(renewed, stall.refresh);
    }

    [Fact]
    public void The_stalls_rows_fit_the_screen_when_its_shape_changes()
    {
        Game.OpenFair();
        Game.EnterFair();
        Game.OpenSection("welcome");
        Game.OpenEvent(3);
        var rows = Window.GetInChildren<MiniEventShopPage>()!.GetInChildren<GridLayout>()!;
        Assert.Equal(12, rows.Spacing.Y);
        // The shape changes to 4:3, and a single step must be enough for the same grid to widen
        // its spacing from 12 to 40.
        var screen = (HeadlessHost)Game.Host;
        (screen.Width, screen.Height) = (960, 720);
        Game.Step();
        Assert.Equal(40, rows.Spacing.Y);
    }

    [Fact]
    public void An_event_that_ends_while_its_page_is_open_ends_cleanly()
    {
        OpenWheel(beans: 20);
        Game.Click("SpinOnce");
        Game.Rest(2); // the wheel turns
        // The event ends in mid-spin with its prize unclaimed. The prize must still be claimable,
        // and the window must then drop the tab, keep others and stay usable.
        Game.Skip(TimeSpan.FromDays(6));
        Game.Rest(3);
        Game.ClaimRewards();
        Game.Rest(3);
        Assert.DoesNotContain(Window.Tabs, tab => tab.DataId == 21);
        AssertNothingIsLocked();
        Assert.NotEmpty(Window.Tabs);
        Game.Back();
        Game.UntilShown<MainWindow>();
        Game.CheckAgreement();
    }

    [Fact]
    public void A_letter_comes_each_month_and_pays_those_who_were_there()
    {
        Game.OpenFair();
        var news = Locator.GetService<INewsDataController>() as NewsDataController;
        Assert.NotNull(news);
        // Sorted, so only the months count and not the order in which the controller lists them.
        Assert.Equal([1, 2], news.ActiveNewsArticles.Select(letter => letter.NewsArticleConfigData.StartDate.Month).Order());
        // Letters from before the account was made are listed, but they must not call for
        // attention.
        Assert.All(news.ActiveNewsArticles, letter => Assert.True(letter.OlderThanAccount));
        Assert.False(news.HasAnyPimps());

        Game.Skip(TimeSpan.FromDays(14));
        var march = news.ActiveNewsArticles.MaxBy(letter => letter.NewsArticleConfigData.StartDate)!;
        Assert.Equal(new DateTime(2026, 3, 15), march.NewsArticleConfigData.StartDate.Date);
        Assert.True(march.ShowPimp);
        var gems = Gems;
        // Claimed twice with no step in between: 10 gems must come of it, not 20.
        news.ClaimNewsRewards(march);
        news.ClaimNewsRewards(march);
        news.MarkArticleAsSeen(march.Id);
        Assert.Equal(gems + 10, Gems);
        Assert.False(march.ShowPimp);
        Game.CheckAgreement();
        Game.Restart();
        // Fetched again because the restart makes a new game; the claim has to be known there too.
        news = (NewsDataController)Locator.Require<INewsDataController>();
        Assert.True(news.RewardsHasBeenClaimed(march.Id));
    }

    [Fact]
    public void The_hub_opens_a_new_letter_by_itself_but_not_to_newcomers()
    {
        Game.OpenFair();
        // Set before the restart, since the windows that open by themselves do so on arrival in
        // the hub.
        Game.ShowsPopups = true;
        Game.Restart();
        Assert.False(FairOpens());

        Game.Skip(TimeSpan.FromDays(22));
        Game.Restart();
        Assert.True(FairOpens());
        Game.Rest(2);
        Assert.Equal(1, Window.GetInChildren<CanvasGroup>()!.Alpha);
        var news = (NewsDataController)Locator.Require<INewsDataController>();
        Assert.Single(news.SeenNews);
        Game.Back();
        Game.Rest(2);
        Assert.False(news.HasNewsToPush);
        Game.CheckAgreement();

        // Closes whatever lies over the hub and waits, for up to 12 rounds of 3 seconds. It stops
        // as soon as the events window is shown, so false means that the full wait brought
        // nothing.
        bool FairOpens()
        {
            for (var i = 0; i < 12 && !MiniEventsMainWindow.IsInstantiatedAndShown(); i++)
            {
                if (ServedGame.TopWindow.Live() is { } other && other.Name != MainWindow.NAME)
                    WindowManager.HideWindow(other.Name); // the postman and others come first
                Game.Rest(3);
            }
            return MiniEventsMainWindow.IsInstantiatedAndShown();
        }
    }

    /// <summary>
    /// Ends on the page of event 21. The event must be running before its page can be opened, and
    /// the beans are granted before the window is entered so that the page starts with them.
    /// </summary>
    private void OpenWheel(int beans)
    {
        Game.OpenFair();
        Game.WaitForEvent(21);
        Game.Grant("item", Beans, beans);
        Game.EnterFair();
        Game.OpenSection("fair");
        Game.OpenEvent(21);
    }
}
