/*
 * Clicks again and again on one fixed spot of the running game and counts how many purchases come
 * of it, in the shops and in the window after a summon. Open brings the game to a shop and returns
 * the screen position of a buy button, and from then on the clicks go to that position whatever
 * lies there. The shop test counts reward windows in _bought, two of the summon tests count
 * applied lots in it, and the remaining one compares gems. The Click helpers let the game run on
 * between two clicks, so the pace of the player is part of what is tested.
 */
using System.Numerics;
using Tactorix.Economy.Offers;
using Tactorix.Economy.Offers.Views;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Economy.Shop;
using Tactorix.Economy.Shop.Screens;
using Tactorix.Economy.Shop.Screens.Summons;
using Tactorix.Events.Views;
using Tactorix.Journey.FastRewards;
using Tactorix.Meta.Heroes;
using Tactorix.Tools.Tours;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Screens.Tests.Shop;

/// <summary>A player clicks on the same spot to buy, to dismiss the reward, and a few times more.</summary>
public sealed class HastyClickTests : ShopTest
{
    /// <summary>
    /// xUnit makes a new instance for each case, so this starts at zero every time.
    /// </summary>
    private int _bought;

    [Theory]
    [InlineData("bank", 2)]
    [InlineData("bank", 2, 0.25f)]
    [InlineData("stall", 2)]
    [InlineData("presents", 5)] // something dearer comes up there
    [InlineData("ladder", 5)]
    [InlineData("ladder", 5, 0.25f)]
    [InlineData("offers", 5)]
    [InlineData("hosts", 5)]
    [InlineData("quick helping", 5)]
    public void Clicks_that_dismiss_a_reward_buy_nothing_and_the_next_one_does(string shop, float patience, float between = 0.9f)
    {
        var at = Open(shop);
        // The event belongs to the type and not to this instance, so Count is taken off again at
        // the end.
        BankRewardWindow.OnBankRewardsWindowShow += Count;
        Game.Click(at);
        Game.UntilShown<BankRewardWindow>();
        while (BankRewardWindow.IsInstantiatedAndShown())
            Click(at, between);
        // Goes on clicking after the reward has gone, until the patience is used up. With patience
        // 2 and 0.9 between clicks that makes two clicks (0.9 and 1.8), with 0.25 it makes seven.
        for (var passed = between; passed < patience; passed += between)
            Click(at, between);
        Assert.Equal(1, _bought);

        // After a pause of 1.1 the same spot must sell again, so the block on hasty clicks may not
        // outlast it.
        Game.Rest(1.1f);
        Game.Click(at);
        Game.Rest();
        Assert.Equal(2, _bought);

        if (shop == "bank")
            Click(at, until: () => _bought == 3); // who never stops gets what is clicked on
        BankRewardWindow.OnBankRewardsWindowShow -= Count;

        void Count() => _bought++;
    }

    [Theory]
    [InlineData(0.25f)]
    [InlineData(1)]
    public void Clicks_that_open_all_of_a_summon_do_not_buy_the_next_one(float between)
    {
        Game.Grant("resource", "gems", 5000);
        Game.OpenBank(BankVisualUtils.Page.SummonMonsters);
        Game.Click("First/Many/Buy");
        Game.WatchSummon();
        // Gems are read once the first summon is on screen and paid, so a later difference could
        // come only from a second purchase.
        var (gems, buttons) = (Gems, SummonRewardWindow.instance.Transform.Child("Buttons/Again")!);
        var (at, again) = (ServedGame.PlaceOf(buttons.Child("OpenAll")!.Owner), buttons.Child("Buy")!.Owner);
        // The clicks aim at OpenAll, but the loop ends when the Buy button appears. From there on
        // the same clicks could buy.
        while (!again.ActiveInHierarchy)
            Click(at, between);
        // Five more seconds of clicks: 20 of them at 0.25, 5 at 1.
        for (var passed = 0f; passed < 5; passed += between)
            Click(at, between);
        Assert.Equal(gems, Gems);
    }

    [Fact]
    public void Who_waits_for_the_end_of_a_summon_can_buy_the_next_one_at_once()
    {
        Game.Grant("resource", "gems", 5000);
        Game.MeetAllFriends(); // the shortest show
        Game.OpenBank(BankVisualUtils.Page.SummonMonsters);
        Game.Click("First/One/Buy");
        Game.WatchSummon();
        var again = SummonRewardWindow.instance.Transform.Child("Buttons/Again/Buy")!.Owner;
        var at = ServedGame.PlaceOf(again);
        var gems = Gems;
        // Subscribed after the first summon, so _bought counts only the repeated ones and equals i
        // in each round.
        BankModule.instance.AppliedLot += () => _bought++;
        for (var i = 1; i <= 7; i++)
        {
            Click(at, 0.2f);
            Assert.Equal(i, _bought);
            // The button is away while the summon is shown. Its return ends the wait, and after a
            // rest of 0.1 the next click must already count.
            Game.Until(() => again.ActiveInHierarchy);
            Game.Rest(0.1f, ServedGame.Frame);
        }
        // Seven repeats cost 60 gems in all, since just two of them are paid with gems at 30 each.
        Assert.Equal(gems - 2 * 30, Gems); // after the recipes
    }

    [Fact]
    public void Who_clicks_once_a_second_need_not_pause_before_the_next_recipe()
    {
        Game.MeetAllFriends();
        Game.OpenBank(BankVisualUtils.Page.SummonMonsters);
        Game.Click("First/One/Buy");
        Game.WatchSummon();
        var again = SummonRewardWindow.instance.Transform.Child("Buttons/Again/Buy")!.Owner;
        var at = ServedGame.PlaceOf(again);
        BankModule.instance.AppliedLot += () => _bought++;
        for (var i = 1; i <= 3; i++)
        {
            // Clicks once a second through the show until the button is back. The one click after
            // the loop must then buy, without a longer pause.
            while (!again.ActiveInHierarchy)
                Click(at, 1);
            Click(at, 1);
            Assert.Equal(i, _bought);
        }
    }

    private Vector2 Open(string shop)
    {
        Game.OpenFair();
        Game.Grant("resource", "gems", 5000);
        if (shop == "quick helping")
        {
            Game.WinCampaign(7);
            Game.OpenMap();
            Game.SeeThrough();
            Game.Open<FastRewardsView>("FastRewards");
            return ServedGame.PlaceOf(Game.Find("Take"));
        }
        // "offers" stands for the group "daily", while "hosts" is itself the name of a group.
        if (shop is "offers" or "hosts")
        {
            BundleWindow.ShowBundleWindow(Locator.Require<IBundleGroupsController>(), shop == "offers" ? "daily" : shop);
            Game.UntilShown<BundleWindow>();
            Game.Rest(2);
            return Place<BundleHorizontalLot>(
                lot => lot.BundleData.Handler == PaymentHandler.Internal && !lot.BundleData.IsFreeNow, "Face/Buy");
        }
        if (shop == "bank")
        {
            Game.OpenBank(BankVisualUtils.Page.Gold);
            return Place<BankLotItemVisual>(
                lot => lot.BankResourceLot is { Handler: PaymentHandler.Internal, IsFreeNow: false }, "Body/Buy");
        }

        // "stall" and "presents" are the same event 3 and differ in the lot, 7 or 1. "ladder" is
        // event 31, where the lot that is free now is taken.
        var isStall = shop != "ladder";
        Game.WaitForEvent(isStall ? 3 : 31);
        Game.Grant("resource", "event_shop_novice", 500);
        Game.EnterFair();
        Game.OpenSection(isStall ? "welcome" : "fair");
        Game.OpenEvent(isStall ? 3 : 31);
        return isStall
            ? Place<MiniEventShopLot>(lot => lot.CurrentEventShopLot.MiniEventShopLotConfigData.Id == (shop == "stall" ? 7 : 1), "Card/Buy")
            : Place<MiniEventChainLot>(lot => lot.CurrentChainLot!.IsFreeNow, "Card/Buy");
    }

    /// <summary>Not in the middle, where the reward's card would lie and explain itself.</summary>
    private static Vector2 Place<T>(Predicate<T> isMeant, string button)
        where T : SceneNode
    {
        var lots = new List<T>();
        SceneItem.FindNodes(lots);
        // Takes the first active lot that fits, is left of the screen's right edge and over 100
        // from its middle. At a width of 1000, x = 450 is passed over and x = 300 is taken. First
        // throws if no lot is left.
        return lots
            .Where(lot => lot.Owner.ActiveInHierarchy && isMeant(lot))
            .Select(lot => ServedGame.PlaceOf(lot.Transform.Child(button)!.Owner))
            .First(at => at.X < Screen.Width && Math.Abs(at.X - Screen.Width / 2) > 100);
    }

    private void Click(Vector2 at, Func<bool> until)
    {
        // The condition is asked before each click, so none is made if it holds already. After 40
        // clicks, about ten seconds, the test fails and names the window on top.
        for (var i = 0; !until(); i++)
        {
            Assert.True(i < 40, $"{ServedGame.TopWindow} doesn't listen");
            Click(at);
        }
    }

    /// <summary>Four in a second by default. The window of a new friend, which only its own button closes, goes at once.</summary>
    private void Click(Vector2 at, float between = 0.25f)
    {
        Game.Hand.Click(at);
        // Time passes frame by frame, so the game handles the click and its animations before the
        // next one.
        for (var passed = 0f; passed < between; passed += ServedGame.Frame)
            Game.Step();
        if (UnlockMonsterWindow.IsInstantiatedAndShown())
            WindowManager.HideWindow(UnlockMonsterWindow.NAME);
    }
}
