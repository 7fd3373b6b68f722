/*
 * Plays live events from start to end and checks what they give, what they take away, and what
 * happens when one ends at a bad moment. Most tests set the scene with Visit or OpenFair, then end
 * events by skipping time or directly with FinishFeatures. Spins go through a
 * RoulettePurchaseModule made by NewPurchases. Events, Calendar, EventQuests and Wheel look up the
 * running game at each use, so they stay right after Kill and Start.
 */
using Tactorix.Config.Activities;
using Tactorix.Config.Currencies;
using Tactorix.Config.Unlocks;
using Tactorix.Economy.Shop;
using Tactorix.Events;
using Tactorix.Events.MiniEvents;
using Tactorix.Events.MiniEvents.LoginBonus;
using Tactorix.Events.Views;
using Tactorix.Events.Views.Roulette;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Quests;
using Tactorix.Net;
using Tactorix.Player.Items;
using Tactorix.Player.Wallet;
using Tactorix.Screens.Tests.Shop;
using Tactorix.Tools.Tours;

namespace Tactorix.Screens.Tests.Events;

/// <summary>Live events. From 2 March 2026 on, each week has another one: the wheel, the ladder, the lanterns, errands.</summary>
public sealed class EventTests : ShopTest
{
    private const string Lanterns = "event_shop_new_year";

    private static MiniEventDataController Events => (MiniEventDataController)Locator.Require<IMiniEventDataController>();

    private static IActivitiesController Calendar => Locator.Require<IActivitiesController>();

    private static IReadOnlyList<IQuestData> EventQuests => QuestUtils.QuestModule!.GetActiveQuestsByMetatype(QuestMetatype.MiniEvents);

    /// <summary>
    /// Throws unless exactly one wheel is running, so a test that ends the wheel must keep its own
    /// reference.
    /// </summary>
    private static MiniEventRouletteData Wheel => Events.ActiveRouletteDatas.Values.Single();

    [Fact]
    public void An_event_that_ended_while_the_game_was_closed_takes_its_errands_and_its_money_along()
    {
        Visit(week: 0);
        Assert.Equal(["welcome", "wheel"], Calendar.ActiveActivities);
        Assert.Equal(5, EventQuests.Count); // four for the wheel, the first of the welcome chain
        Game.Grant("item", Beans, 3);

        // The game must be down before the clock moves, so that it meets the end of the event only
        // at its next start. Eight days lead from the first week into the second, that of the
        // ladder.
        Game.Kill();
        Game.Skip(TimeSpan.FromDays(8));
        Game.Start();
        Calendar.UpdateActivities();
        Assert.Equal(["ladder"], Calendar.ActiveActivities);
        Assert.Empty(Events.ActiveRouletteDatas);
        Assert.Empty(EventQuests);
        Assert.Equal(0, BeansLeft);
        Game.CheckAgreement();

        Game.Start(); // the server's record of them is cleared, too
        Game.CheckAgreement();
        // Searches the saved quests themselves, because the list of active ones would not show a
        // quest that is merely left behind.
        Assert.DoesNotContain(QuestUtils.QuestModule!.QuestBit.quests.Values, quest => quest.metatype == QuestMetatype.MiniEvents);
    }

    [Fact]
    public void A_new_weekend_event_removes_the_quests_of_the_last_one()
    {
        Game.OpenFair();
        Game.WaitForEvent(51);
        for (var weekend = 0; weekend < 3; weekend++)
        {
            Game.Kill();
            // Seven days lead to the same weekday, and so to the next weekend.
            Game.Skip(TimeSpan.FromDays(7));
            Game.Start();
            Calendar.UpdateActivities(); // ends the last one, and begins the next
            Game.Settle();
            Game.Start();
            var drawn = Events.ActiveQuestDatas[51].ActualQuestsData.Select(quest => quest.Id);
            // A quest left from the last weekend would be one id too many here, and one that was
            // not added would be missing.
            Assert.Equal(drawn.Order(), EventQuests.Where(quest => quest.Category == "weekend").Select(quest => quest.Id).Order());
            Game.CheckAgreement();
        }
    }

    [Fact]
    public void An_event_that_ends_during_a_spin_or_a_purchase_takes_nothing_and_breaks_nothing()
    {
        Visit(week: 0);
        Game.Grant("item", Beans, 20);
        Spin(Wheel.Lot); // the free one
        Assert.Equal(20, BeansLeft);
        // Taken before the event ends, since Wheel finds nothing afterwards.
        var (wheel, gold) = (Wheel, Gold);
        var purchases = NewPurchases(wheel);
        var verdict = "";
        purchases.SummonRoulette(wheel.Id, wheel.Lot.GetMultipliedLot(), wheel.RouletteSaveData)
            .Done(() => verdict = "won")
            .Fail(() => verdict = "failed");
        // The spin has been asked for but has no verdict yet, so the event ends between the two.
        Events.FinishFeatures([wheel.Id]);
        Game.Until(() => verdict.Length > 0);
        Assert.Equal("failed", verdict);
        Assert.Equal(gold, Gold);
        // The beans go with the event and not as the price of the spin.
        Assert.Equal(0, BeansLeft);
        Assert.False(purchases.BuyingInProgress);
        AssertNothingIsLocked();

        var shop = Events.ActiveShopDatas.Values.Single();
        var present = shop.MiniEventShopLotDatas.First(lot => lot.IsFreeNow);
        // The shop and its lot are still in hand after this. The four calls that follow only have
        // to return without an exception.
        Events.FinishFeatures([shop.Id]);
        BankModule.instance.BuyLot(present); // a page that is still open
        Events.OnBuyLotFinish($"{shop.Id}", present);
        Events.RefreshEvent(MiniEventType.ShopMiniEvent, shop.Id, DateTimeModule.ServerNow);
        Events.SetEventShown(MiniEventType.ShopMiniEvent, shop.Id);

        var module = Locator.Require<IUniversalModuleController>().GetModule(MiniEventType.LoginBonus)!;
        var gifts = module.Events[1];
        module.TrySetSeen(1);
        // Being seen does not clear the mark, since a gift is still waiting; the end of the event
        // does, even on this object fetched earlier.
        Assert.True(gifts.ShowPimp);
        Events.FinishFeatures([1]);
        Assert.False(gifts.ShowPimp);
        Assert.Equal(0, ((ILoginBonusModule)module).GetCurrentDay(1));
        Game.CheckAgreement();
    }

    [Fact]
    public void Hasty_clicks_on_a_free_rung_buy_none_for_gems()
    {
        Visit(week: 1);
        Game.Grant("resource", "gems", 1000);
        var gems = UserResourceModule.instance.GetResourceCount(ResourceType.gems);
        Game.EnterFair();
        Game.OpenSection("fair");
        Game.OpenEvent(31);
        var rungs = new List<MiniEventChainLot>();
        MiniEventsMainWindow.instance.GetAllInChildren(rungs, inactive: false);
        // The place is measured once, so that the later clicks hit the same spot even if another
        // rung has moved there.
        var firstButton = ServedGame.PlaceOf(rungs[0].Transform.Child("Card/Buy")!.Owner);

        for (var i = 0; i < 12; i++) // who clicks on for longer means it
        {
            Game.Click(firstButton);
            Game.Rest(0.2f);
        }

        // Twelve clicks within about 2.4 seconds take the free rung and no other.
        Assert.Equal(1, Events.ActiveChainDatas[31].ActualChain.Count(rung => rung.IsSoldOut));
        Assert.Equal(gems, UserResourceModule.instance.GetResourceCount(ResourceType.gems));
        Assert.False(Events.ActiveChainDatas[31].ShowPimp); // the next free rung is above one for gems
    }

    [Fact]
    public void An_event_that_ends_while_its_page_is_open_gives_way_to_another()
    {
        Game.OpenFair();
        var window = Game.EnterFair();
        Game.OpenSection("fair");
        Game.OpenEvent(21);
        Game.Click("Skip");
        Game.OpenEvent(22);
        // The choice to skip was made on the page of the wheel and must outlast the change to
        // another page.
        Assert.True(Wheel.RouletteSaveData.skip_animation);
        Game.CheckAgreement();

        Game.OpenEvent(21);
        Game.Skip(TimeSpan.FromDays(6));
        // No update of the calendar is asked for here: the open window has to notice the end by
        // itself.
        Game.Rest(3);
        Assert.True(window.isShown);
        // The tabs may still exist, but they must not be visible.
        Assert.DoesNotContain(window.Tabs, tab => tab.Owner.ActiveInHierarchy && tab.DataId is 21 or 22);
        Assert.Empty(Events.ActiveRouletteDatas);
        Game.CheckAgreement();

        Game.Skip(TimeSpan.FromDays(2)); // the first week is over, too
        Game.Rest(3);
        Game.CheckAgreement();
        Game.Back();
        Game.Rest();
        // The window must also open again with what is left of the fair.
        Game.EnterFair();
    }

    [Fact]
    public void A_spin_that_fails_costs_nothing_and_is_drawn_once()
    {
        Visit(week: 0);
        Game.Grant("item", Beans, 9);
        Game.Settle();
        var lot = Wheel.Lot.GetMultipliedLot();
        Game.AllowsErrors = true;
        // Makes the request for the spin fail, which is also why errors are allowed above.
        Line.Break("cached_roulette_spin", LineFault.Ignored);
        var failed = false;
        NewPurchases(Wheel).SummonRoulette(Wheel.Id, lot, Wheel.RouletteSaveData).Fail(() => failed = true);
        Game.Until(() => failed, frame: 0.2f);
        Assert.Equal(9, BeansLeft);
        Assert.Equal(0, Wheel.RouletteSaveData.spin_count);

        ComeBack();
        Spin(Wheel.Lot.GetMultipliedLot());
        // Nine beans pay for ten spins. The counts of 10 show that the failed try was not added to
        // the second one.
        Assert.Equal(0, BeansLeft);
        Assert.Equal(10, Wheel.RouletteSaveData.spin_count);
        Assert.Equal(10, Wheel.RouletteSaveData.progress);
        // Ten points of progress reach the first two chests, and their rewards are already
        // collected.
        Assert.Equal(["1", "2"], Wheel.RouletteSaveData.chests_rewards.Where(chest => chest.Value.is_collected).Select(chest => chest.Key));
        Game.CheckAgreement();
    }

    [Fact]
    public void The_money_of_an_event_stays_while_another_takes_it()
    {
        Visit(week: 2);
        var first = Events.ActiveShopDatas.Values.Single(shop => shop.MiniEventShopConfigData.GroupType == "fair").Id;
        var second = Events.ConfigShopData.Values.Single(shop => shop.Name == "lanterns" && shop.Id != first).Id;
        // Started by hand, so that two events which use the same money overlap.
        Events.StartFeatures([second]);
        Game.Grant("item", Lanterns, 7);
        Events.FinishFeatures([first]);
        // The second event still takes the lanterns, so the end of the first leaves all 7. Only
        // the end of the last one clears them.
        Assert.Equal(7, UserResourceModule.instance[ResourceType.event_shop_new_year]);
        Events.FinishFeatures([second]);
        Assert.Equal(0, UserResourceModule.instance[ResourceType.event_shop_new_year]);
        Game.CheckAgreement();
    }

    [Fact]
    public void A_day_pays_once_and_not_before_it_has_come()
    {
        Visit(week: 0);
        var module = (ILoginBonusModule)Locator.Require<IUniversalModuleController>().GetModule(MiniEventType.LoginBonus)!;
        var gold = Gold;
        module.TryApplyRewards(1, 1, null);
        Game.ClaimRewards();
        Assert.True(Gold > gold);
        gold = Gold;
        // The next three calls must be refused: a day already paid, a day still to come and one
        // that does not exist. Errors are forbidden again before the states are compared.
        Game.AllowsErrors = true;
        module.TryApplyRewards(1, 1, null); // again
        module.TryApplyRewards(1, 5, null); // gold, too, but on the fifth day
        module.TryApplyRewards(1, 99, null);
        Assert.Equal(gold, Gold);
        Game.AllowsErrors = false;
        Game.CheckAgreement();

        // The extra minute carries the clock safely past the full day.
        Game.Skip(TimeSpan.FromDays(1) + TimeSpan.FromMinutes(1));
        Assert.Equal(2, module.GetCurrentDay(1));
        // Writes the claim for day 7 straight into the profile, past the module that would refuse
        // it on day 2. So it is the comparison that has to object.
        Game.Change(UpdateActionType.ClaimLoginBonusReward, action =>
        {
            ProfileHandler.Instance.AddData(action, "event_id", 1);
            ProfileHandler.Instance.AddData(action, "reward_id", 7);
        });
        Assert.Contains("a login bonus of a day that has not come", Assert.Throws<InvalidOperationException>(Game.CheckAgreement).Message);
    }

    [Fact]
    public void Running_events_are_found_by_id_name_and_category()
    {
        Visit(week: 0);
        var events = Locator.Require<IMiniEventModule>();
        Assert.True(events.HasActiveMiniEvent(2));
        Assert.True(events.HasActiveMiniEvent(3));
        Assert.True(events.HasActiveMiniEventByName("wheel"));
        Assert.True(events.HasActiveMiniEventByCategory("beans"));
        Assert.False(events.HasActiveMiniEvent(42));
        // Names must match in case, too: "wheel" is found above, "Wheel" is not.
        Assert.False(events.HasActiveMiniEventByName("Wheel"));
        Assert.False(events.HasActiveMiniEventByCategory("pies"));
        Assert.False(events.HasActiveMiniEvent(Wheel.Id)); // by id only errands and stalls are found
        Assert.Equal(7, events.GetTimeLeftEventsShop(ResourceType.event_shop_novice).TotalDays, tolerance: 0.01);
        // Without a running shop for this money the time left is zero, not an error.
        Assert.Equal(TimeSpan.Zero, events.GetTimeLeftEventsShop(ResourceType.event_shop_new_year));
        Assert.True(events.ShouldShowMainWindowPimp());

        var extras = Locator.Require<IAdditionalRewardsGenerator>();
        // Nothing extra on a weekday; on Saturday the same call yields 5 gems, but only for the
        // PvP chest.
        Assert.False(extras.TryGetRewards(ActivityRewardModulation.PvpChest, out _));
        Game.Skip(TimeSpan.FromDays(5)); // until Saturday
        Calendar.UpdateActivities();
        Assert.True(extras.TryGetRewards(ActivityRewardModulation.PvpChest, out var gems));
        Assert.False(extras.TryGetRewards(ActivityRewardModulation.IdleChest, out _));
        Assert.Equal(ResourceType.gems, Assert.Single(gems).ResourceType);
        Assert.Equal(5, gems[0].Quantity);
    }

    /// <summary>Starts in the middle of a week of the fair, with everything unlocked.</summary>
    private void Visit(int week)
    {
        Game.WinCampaign(9);
        if (week > 0)
        {
            // The new start lets the game load at the later date, instead of living through the
            // skipped weeks.
            Game.Skip(TimeSpan.FromDays(7 * week));
            Game.Start();
        }
        Assert.True(HubFeatures.IsOpen(FeatureUnlockData.FeatureType.activities));
        // The order matters: the chains are asked for, Settle gives the answer time to arrive, and
        // only then does the calendar act on them.
        Calendar.UpdateChainActivitiesDataFromServer();
        Game.Settle();
        Calendar.UpdateActivities();
        Game.CheckAgreement();
    }

    /// <summary>
    /// A new module for each purchase, tied to the given wheel by Init before it can be used.
    /// </summary>
    private static RoulettePurchaseModule NewPurchases(MiniEventRouletteData wheel)
    {
        var purchases = new RoulettePurchaseModule(Locator.Require<ILoadingVisualization>(), () => null);
        purchases.Init(wheel);
        return purchases;
    }

    /// <summary>
    /// Waits until the purchase is over, so that callers can check the beans and the counts at
    /// once.
    /// </summary>
    private void Spin(MiniEventRouletteLotData lot) =>
        Game.Await(NewPurchases(Wheel).SummonRoulette(Wheel.Id, lot, Wheel.RouletteSaveData));
}
