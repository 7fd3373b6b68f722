/*
 * Follows the groups of offers through drawing, sale, end and display, and compares the state in
 * the game with that of the server. Most tests call Begin for a common starting point, then let
 * time pass with Game.Skip, buy with Buy or open a window, and look at the result through Groups
 * and State. Offers gives the keys of the drawn offers, so that two equal lists mean nothing was
 * drawn in between. CountPushes and VisitShop serve the test of offers that open by themselves.
 */
using Tactorix.Config.Currencies;
using Tactorix.Economy.Offers;
using Tactorix.Economy.Offers.Views;
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Economy.Shop;
using Tactorix.Economy.Shop.Screens;
using Tactorix.Events.Views;
using Tactorix.Meta.Customization.Screens;
using Tactorix.Meta.Hub.DailyBonus.Windows;
using Tactorix.Meta.Hub.Home;
using Tactorix.Net;
using Tactorix.Tools.Tours;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Screens.Tests.Shop;

/// <summary>The player's groups of offers, from the tables to the server.</summary>
public sealed class OfferTests : ShopTest
{
    /// <summary>
    /// Looked up at each use and not kept, so after a restart the tests see the controller that is
    /// registered then.
    /// </summary>
    private static IBundleGroupsController Groups => Locator.Require<IBundleGroupsController>();

    private static IBundleServerDataController State => Locator.Require<IBundleServerDataController>();

    [Fact]
    public void Groups_begin_end_and_follow_each_other()
    {
        Begin();
        Assert.Equal(
            ["starterPack", "recharge", "daily", "teatime", "weekly", "monthly", "league", "hosts", "season"], Groups.GroupsForShow.Keys);
        Assert.True(Groups.ShouldShowBundlesPimp(checkActivitiesBundles: false));
        var offers = Offers();

        Game.Restart();
        Assert.Equal(offers, Offers()); // nothing is drawn again
        Game.CheckAgreement();

        Assert.False(BundleUtils.IsSoldOut(Offer("hosts", 60)));
        Buy("starterPack", 1);
        Game.Settle();
        Assert.True(BundleUtils.IsSoldOut(Offer("hosts", 60))); // the pack held that host, too
        // ActualGroups holds the following pack at once, but GroupsForShow must not, as the check
        // two lines below shows. The pack is drawn already and waits to be shown.
        Assert.Equal(2, Groups.ActualGroups["starterPack"].StaticData.Id);
        Assert.Equal(4, Groups.ActualGroups["recharge"].StaticData.Id); // the first payment has brought the present
        Assert.False(Groups.GroupsForShow.ContainsKey("starterPack"));
        // Kept before it is bought, because its group is gone afterwards and Offer would throw.
        var present = Offer("recharge", 5);
        Buy("recharge", 5);
        Game.Settle();
        // Starts as true, so the check fails also if the callback is never called.
        var isGrantedAgain = true;
        // By a click on a screen that is closing.
        BankModule.instance.BuyLot(present, paymentVerifiedCallback: granted => isGrantedAgain = granted);
        Assert.False(isGrantedAgain);
        Assert.False(Groups.ActualGroups.ContainsKey("recharge"));
        Game.CheckAgreement();

        Game.Skip(TimeSpan.FromHours(1));
        Game.Start();
        Game.Settle();
        Assert.False(Groups.GroupsForShow.ContainsKey("starterPack")); // a start brings it no earlier
        // Together with the hour before this makes a full day since the purchase, after which the
        // next pack may be shown and "daily" has been drawn a second time.
        Game.Skip(TimeSpan.FromHours(23));
        Game.Settle();
        Assert.True(Groups.GroupsForShow.ContainsKey("starterPack"));
        Assert.Equal(2, State.GetGenerateGroupTimes("daily"));
        Game.CheckAgreement();
    }

    [Theory]
    [InlineData(20)]
    [InlineData(11)] // a new season begins lower
    public void The_bonus_holds_what_was_announced_in_whichever_league_it_is_earned(int league)
    {
        Begin();
        // Begin has put the player in league 14, so 20 is a rise and 11 a fall. Offer 4 announces
        // the bonus, and offer 5 is the one that is there once a payment has been made.
        var before = Contents(4);
        Game.ReachLeague(league);
        Game.Settle();
        var announced = Contents(4);
        // Without a change here the test would prove nothing, since the contents of both leagues
        // would be the same.
        Assert.NotEqual(before, announced);
        Buy("starterPack", 1);
        Assert.Equal(announced, Contents(5));
        Game.CheckAgreement();

        static List<(string, int)> Contents(int id) =>
            Offer("recharge", id).Rewards.Select(reward => (reward.GetID(), reward.Quantity)).ToList();
    }

    [Fact]
    public void One_offer_pushes_itself_in_a_start_of_the_game_after_a_visit_to_the_shop()
    {
        Game.ShowsPopups = true;
        Begin();
        // The three counts together make the rule: no push before the shop was visited, one after
        // the first visit, none after the second. The start further down allows one more.
        Assert.Equal(0, CountPushes());
        Assert.Equal(1, VisitShop());
        Assert.Equal(0, VisitShop());
        Game.CheckAgreement();
        Game.Start();
        Assert.Equal(0, CountPushes());
        Assert.Equal(1, VisitShop());
        Game.CheckAgreement();
    }

    [Theory]
    [InlineData("monster", "999")]
    [InlineData("chest", "lost")]
    public void An_offer_gets_new_contents_when_the_tables_have_lost_them(string type, string id)
    {
        Begin();
        // Changes the saved profile so that the first reward of offer 10 points to something the
        // tables don't know. The keys begin with "B", the Id and "_", hence "B10_".
        Game.EditProfile(profile =>
        {
            var offers = profile.Bits["BundleBit"]!["actual_bundle_groups"]!["daily"]!["bundles"]!.AsObject();
            var reward = offers.First(offer => offer.Key.StartsWith("B10_")).Value!["rewards"]![0]!;
            reward["type"] = type;
            reward["id"] = id;
        });
        var gold = Gold;
        Buy("daily", 10);
        // The purchase has to go through and bring gold in place of the unknown reward.
        Assert.True(Gold > gold);
        Game.CheckAgreement();
    }

    [Fact]
    public void Groups_are_drawn_anew_only_when_time_has_passed()
    {
        Begin();
        var seen = new HashSet<string>();
        // 45 steps of 17 hours make 765 hours, nearly 32 days. As 17 doesn't divide a day, the
        // steps fall on changing hours.
        for (var i = 0; i < 45; i++) // a season and its end
        {
            Game.Skip(TimeSpan.FromHours(17));
            Groups.UpdateActualGroups();
            Game.Settle();
            var offers = Offers();
            // A second update without any time in between must leave the offers as they are.
            Groups.UpdateActualGroups();
            Game.Settle();
            Assert.Equal(offers, Offers());
            // Groups come and go during the month, so they are gathered over all steps; at no
            // single step need they be there together.
            seen.UnionWith(Groups.GroupsForShow.Keys);
        }
        Assert.Equal(["daily", "hosts", "league", "monthly", "recharge", "season", "starterPack", "teatime", "weekly"], seen.Order());
        Game.CheckAgreement();
    }

    [Fact]
    public void The_server_follows_changes_that_no_table_needs_yet()
    {
        Begin();
        var (free, profile) = (Offer("daily", 10), Locator.Require<IProfileHandler>());
        State.RegenerateRewards(free.Unique_Id, BundleData.RollRewards("offer_few_buttons"));
        Game.Settle();
        Game.CheckAgreement();
        var gold = Gold;
        Buy("daily", 10);
        // The new contents bring more than 100 gold. The server must have taken them over as well,
        // or the agreement checked next would fail.
        Assert.True(Gold > gold + 100); // and not what it held at first
        Game.CheckAgreement();

        // The removal has to lie between InitAction and FinishAction, with SyncBundles after it,
        // so that the action carries the changed groups to the server.
        var action = profile.InitAction(UpdateActionType.GenerateBundleGroups);
        State.RemoveNotActual([State.ActualBundleGroups["daily"]], ["daily"], () => { }, action); // as if the type was gone
        profile.SyncBundles(action);
        profile.FinishAction(action);
        // With the group its counters go, too: the purchase made above no longer counts.
        Assert.Equal(0, State.GetGenerateGroupTimes("daily"));
        Assert.Equal(0, State.GetBundleGroupPurchasedTimes("daily"));
        Game.Settle();
        Game.CheckAgreement();
    }

    [Fact]
    public void The_window_of_a_missing_resource_leads_to_an_offer_with_it()
    {
        Game.OpenFair();
        NotEnoughWindow.ShowNotEnoughWindow(ResourceType.scroll_common, 3);
        Game.Rest();
        Game.Click("Frame/Ok");
        Game.UntilShown<BundleWindow>();
        Game.Rest();
        Game.Back();
        Game.Rest();

        Game.WaitForEvent(42);
        Game.EnterFair();
        Game.OpenSection("fair");
        Game.OpenEvent(42);
        var lots = new List<MiniEventShopLot>();
        MiniEventsMainWindow.instance.GetAllInChildren(lots, inactive: false);
        // No currency of the event was granted, so a click on Buy leads to the offers 82 and 83
        // instead of a purchase.
        Game.Click(lots[0].Transform.Child("Card/Buy")!.Owner);
        Game.Rest();
        Assert.Equal([82, 83], SceneItem.FindNode<BundleHorizontalPage>()!.Lots().Select(lot => lot.BundleData.Id));
    }

    [Fact]
    public void Groups_that_end_below_another_window_are_gone_afterwards()
    {
        Begin();
        BundleWindow.ShowBundleWindow(Groups, "starterPack");
        Game.UntilShown<BundleWindow>();
        Game.Rest();
        // The other windows are not hidden, so the offers stay open below while their groups end.
        WindowManager.ShowWindow(CustomizationWindow.NAME, hide_other_windows: false, showFade: false);
        Game.Rest(2);
        Game.Skip(TimeSpan.FromDays(4));
        Game.Step();
        Groups.UpdateActualGroups();
        Game.Rest(2);
        // Closes the upper window. What lies below must by now show the groups that are left.
        Game.Back();
        Game.Rest(2);

        var tabs = new List<MiniEventPageButton>();
        BundleWindow.instance.GetAllInChildren(tabs, inactive: false);
        // Groups for activities and the battle pass are taken out, as they get no tab in this
        // window. A tab can hold several groups, so the Ids are flattened, and both sides are
        // sorted because the order doesn't matter here.
        Assert.Equal(
            Groups.GroupsForShow.Values
                .Select(group => group.StaticData)
                .Where(group => group is { isActivitiesBundle: false, isBattlePassBundle: false })
                .Select(group => group.Id).Order(),
            tabs.SelectMany(tab => ((BundleButtonData)tab.ButtonData).BundleGroupData).Select(group => group.StaticData.Id).Order());
    }

    [Fact]
    public void A_window_whose_last_offer_ends_while_it_opens_closes_again()
    {
        Begin();
        var left = Groups.GroupsForShow;
        // The stub reads the variable at each call, so the new dictionary assigned below is what
        // the window gets from then on.
        BundleWindow.ShowBundleWindow(Stub.Of<IBundleGroupsController>(("GroupsForShow", _ => left)), "");
        Game.Step();
        left = new Dictionary<string, IBundleGroupData>();
        // The view is told directly, as the stub reports no changes. It is searched among inactive
        // objects too, because after one step the window is still opening.
        BundleWindow.instance.Owner.GetInChildren<BundleViewController>(inactive: true)!.BundleGroupsChanged(left);
        Game.Rest(2);
        Assert.False(BundleWindow.IsInstantiatedAndShown());
    }

    [Fact]
    public void Each_visit_marks_its_tab_also_after_a_hasty_one()
    {
        Begin();
        BundleWindow.ShowBundleWindow(Groups, ""); // the first visit is slower
        Game.Rest(3);
        Game.Back();
        Game.Rest(3);
        BundleWindow.ShowBundleWindow(Groups, "");
        // Half a second is too short for the window to finish opening; the visit after it must
        // still mark its tab.
        Game.Rest(0.5f);
        Game.Back();
        Game.Rest(3);
        BundleWindow.ShowBundleWindow(Groups, "");
        Game.Rest(3);
        AssertFirstTabIsChosen();

        BundleWindow.ShowBundleWindow(Groups, ""); // from a window above it
        Game.Rest(3);
        AssertFirstTabIsChosen();

        static void AssertFirstTabIsChosen()
        {
            var tabs = new List<MiniEventPageButton>();
            BundleWindow.instance.GetAllInChildren(tabs, inactive: false);
            // Expects the first tab by Order to be marked and no other: true, false, false for
            // three tabs. Without any tab Repeat gets -1 and throws, so an empty window fails as
            // well.
            Assert.Equal(
                [true, .. Enumerable.Repeat(false, tabs.Count - 1)],
                tabs.OrderBy(tab => tab.Order).Select(tab => tab.Transform.Child("Sheet/Chosen")!.Owner.ActiveSelf));
        }
    }

    [Fact]
    public void Offers_that_are_compared_keep_their_places_when_one_is_sold_out()
    {
        Begin();
        // Bought before the window opens, so that the window has to place a sold-out offer beside
        // one for sale.
        Buy("weekly", 30);
        BundleWindow.ShowBundleWindow(Groups, "weekly");
        Game.UntilShown<BundleWindow>();
        Game.Rest();
        var large = SceneItem.FindNode<BundleDoubleViewBig>()!;
        Assert.Equal(30, SceneItem.FindNode<BundleDoubleViewSmall>()!.BundleData.Id);
        Assert.Equal(31, large.BundleData.Id);
        // The large view must show a card for each reward, so the sale of its neighbour takes
        // nothing from it.
        Assert.Equal(large.BundleData.Rewards.Count, Cards(large));
    }

    [Fact]
    public void What_the_player_has_already_is_not_offered_again()
    {
        Begin();
        Game.Receive(
            "avatar thimblewick 1", "magic_equip lidda_drumstick_epic_1_m 1",
            "magic_equip camomile_strainer_epic_1_m 1", "magic_equip quilthorn_bell_epic_1_m 1");
        BundleWindow.ShowBundleWindow(Groups, "starterPack");
        Game.UntilShown<BundleWindow>();
        Game.Rest();
        var pack = SceneItem.FindNode<BundleBigView>()!;
        // The offer's data still names the avatar the player owns; it is the cards that are fewer.
        // A pack of six rewards would show four.
        Assert.Contains(pack.BundleData.Rewards, reward => reward.GetID() == "thimblewick");
        Assert.Equal(pack.BundleData.Rewards.Count - 2, Cards(pack)); // the friend stands in her place

        // Four new months in a row, each of which may bring offer 43 alone, since a chance draw
        // could look right once.
        for (var month = 0; month < 4; month++)
        {
            Game.Skip(TimeSpan.FromDays(31));
            Groups.UpdateActualGroups();
            Game.Settle();
            Assert.Equal(43, Assert.Single(Groups.ActualGroups["monthly"].BundlesForShow).Id);
        }
    }

    [Fact]
    public void An_offer_that_ends_while_it_is_shown_says_so()
    {
        Begin();
        BundleForceShowWindow.ShowBundleForceShowWindow(Groups.ActualGroups["starterPack"], null);
        Game.UntilShown<BundleForceShowWindow>();
        Game.Rest();
        // Four days outlast the pack, whose window stays open meanwhile and has to change its own
        // text.
        Game.Skip(TimeSpan.FromDays(4));
        Game.Rest();
        var countdown = SceneItem.Find("Countdown")!.Transform;
        Assert.Equal("This offer is over", Text("Caption"));
        Assert.Equal("", Text("Time"));

        string Text(string label) => countdown.Child(label)!.Owner.Get<CanvasText>()!.Text;
    }

    /// <summary>
    /// The keys belong to one drawing of an offer, so the same offer drawn again gives another
    /// list.
    /// </summary>
    private static List<string> Offers() => [.. Groups.ActualGroups.Values.SelectMany(group => group.SaveData.bundles.Keys)];

    /// <summary>
    /// Single throws if the offer is missing or there twice, so a wrong Id stops the test here.
    /// </summary>
    private static IBundleData Offer(string type, int id) => Groups.ActualGroups[type].BundlesForShow.Single(offer => offer.Id == id);

    private void Begin()
    {
        Game.ReachLeague(14);
        Game.WinCampaign(10);
        Game.Settle();
    }

    private static int Cards(BundleCore offer)
    {
        var cards = new List<RewardVisualContainer>();
        // Inactive cards are left out, so this counts what the player can see.
        offer.GetAllInChildren(cards, inactive: false);
        return cards.Count;
    }

    private int VisitShop()
    {
        Game.OpenBank(BankVisualUtils.Page.Gems);
        Game.Back();
        return CountPushes();
    }

    /// <summary>Closes all windows that open by themselves on the hub.</summary>
    private int CountPushes()
    {
        var pushes = 0;
        // Ends when the hub has been on top at two looks in a row, 1.5 seconds apart, because
        // another window may still follow the last. A single offer gives one look with a push and
        // two calm ones. After 40 looks it gives up and returns what it has counted.
        for (var (calm, left) = (0, 40); calm < 2 && left > 0; left--)
        {
            Game.Rest(1.5f);
            calm = ServedGame.TopWindow is MainWindow ? calm + 1 : 0;
            if (calm > 0)
                continue;
            pushes += ServedGame.TopWindow is BundleForceShowWindow ? 1 : 0;
            // Rewards and the daily bonus are closed in their own ways and don't count as pushes;
            // other windows go with Back.
            if (ServedGame.TopWindow is BankRewardWindow)
                Game.DismissRewards();
            else if (ServedGame.TopWindow is ShortDailyBonusWindow)
                Game.Click("Day1/Body/Claim");
            else
                Game.Back();
        }
        return pushes;
    }

    private void Buy(string type, int id)
    {
        var isGranted = false;
        BankModule.instance.StartBuyLot(null, Offer(type, id), granted => isGranted = granted);
        // Waits for the grant and then for the reward window, which Back closes. Without that it
        // would lie above whatever the test opens next.
        Game.Until(() => isGranted);
        Game.UntilShown<BankRewardWindow>();
        Game.Rest();
        Game.Back();
        Game.Settle();
    }
}
