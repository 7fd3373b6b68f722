/*
 * Plays purchases, summons, exchanges and subscriptions on a served game and checks what the
 * player sees and owns. A typical test gives resources with Receive, clicks in a window or calls a
 * module, and lets time pass until the result can be read. Balances are mostly read before and
 * after, so expectations are differences rather than fixed sums. LateClock serves the one test
 * that sets the device's time apart from the server's.
 */
using System.Globalization;
using Tactorix.Config.Currencies;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop;
using Tactorix.Economy.Shop.Lots;
using Tactorix.Economy.Shop.Screens;
using Tactorix.Economy.Shop.Screens.Summons;
using Tactorix.Economy.Shop.Subscriptions;
using Tactorix.Economy.Shop.Tables;
using Tactorix.Meta.Customization.Screens;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Heroes;
using Tactorix.Net;
using Tactorix.Player.Army;
using Tactorix.Player.Items;
using Tactorix.Player.Summons;
using Tactorix.Player.Wallet;
using Tactorix.Serialization.Tables;
using Tactorix.Tests.Battle;
using Tactorix.Tools.Tours;
using Tactorix.Ui.Framework.Counters;
using Tactorix.Ui.Framework.Windows;
using static Tactorix.Economy.Shop.BankVisualUtils;

namespace Tactorix.Screens.Tests.Shop;

public sealed class BankTests : ShopTest
{
    [Theory]
    [InlineData(Page.Gold, "Pages/Resources/Lots/Grid/X1/Body/Buy", "X1")]
    [InlineData(Page.Gold, "Pages/Resources/Lots/Grid/X4/Body/Buy", "X4")]
    [InlineData(Page.Gems, "Pages/Resources/Lots/Grid/X11/Body/Buy", "X11")]
    [InlineData(Page.Gems, "Pages/Resources/Sign/Board/Lot/Buy", "X10")]
    [InlineData(Page.SummonMonsters, "Pages/Summons/Cards/First/One/Buy", "U1")]
    [InlineData(Page.Subscription, "Pages/Subscriptions/Cards/Base/Buy", "S1")]
    public void Hasty_clicks_buy_once(Page page, string button, string lot)
    {
        Game.OpenBank(page);
        // The place is looked up once, before the first click, so the four clicks hit the same
        // spot even when a purchase has changed or covered the button.
        var place = ServedGame.PlaceOf(BankWindow.instance.Transform.Child(button)!.Owner);
        for (var i = 0; i < 4; i++)
            Game.Click(place);
        Game.Rest(2);
        Assert.Equal(1, BankModule.instance.GetPurchasedTimes(lot));
        Game.CheckAgreement();
    }

    [Fact]
    public void What_is_bought_while_the_cards_of_a_match_lie_open_reaches_the_server()
    {
        Game.OpenBank(Page.Gems);
        var profile = Locator.Require<IProfileHandler>();
        // The purchase happens while syncing is locked. Unlocking is followed by a Sync action,
        // begun and finished at once, so that what was held back has an occasion to be sent before
        // the check.
        profile.SetSyncLockedState(true);
        Game.Click("Pages/Resources/Lots/Grid/X11/Body/Buy");
        Game.Rest(2);
        profile.SetSyncLockedState(false);
        profile.FinishAction(profile.InitAction(UpdateActionType.Sync));
        Game.CheckAgreement();
    }

    [Fact]
    public void A_summon_whose_window_is_covered_brings_it_up_again()
    {
        Game.Receive("resource gems 2900");
        Game.OpenBank(Page.SummonMonsters);
        Game.Click("First/One/Buy");
        Game.WatchSummon();
        // The summon window is covered rather than closed by the test: it has to be inactive
        // below, yet still there for the next summon.
        WindowManager.ShowWindow(CustomizationWindow.NAME, hide_other_windows: false, showFade: false);
        Game.Rest();
        Assert.False(SummonRewardWindow.instance.Owner.ActiveInHierarchy);
        Game.OpenBank(Page.SummonMonsters);
        Game.Click("First/One/Buy");
        Game.WatchSummon();
        Game.CloseSummon();
        Game.CheckAgreement();
    }

    [Fact]
    public void A_friend_who_comes_several_times_in_a_summon_is_counted_up_from_each_time_to_the_next()
    {
        const int Friend = 1, Invitations = 10;
        Game.Receive($"monster {Friend} {10 * Invitations}");
        var lot = SummonModule.GetCurrentSummons(Page.SummonMonsters).Cast<BankSummonLot>().First();
        var rewards = Enumerable.Repeat(0, 10).Select(_ => RewardFactory.CreateReward("monster", $"{Friend}", $"{Invitations}"));
        SummonRewardWindow.ShowSummonRewardWindow(Page.SummonMonsters, lot, [.. rewards], null, null);

        var shown = new List<string>();
        // Ten cards take two pages, and Close on the first turns to the second. Asking for active
        // bars keeps those of a hidden page out of the list.
        for (var page = 0; page < 2; page++)
        {
            Game.WatchSummon();
            Game.Rest(3);
            List<MonsterPromoteBar> bars = [];
            SummonRewardWindow.instance.GetAllInChildren(bars, inactive: false);
            shown.AddRange(bars.Select(bar => bar.Transform.Child("Count")!.Owner.Get<CanvasText>()!.Text.Split('/')[0]));
            if (page == 0)
                Game.Click("Buttons/Close");
        }
        var now = UserArmyModule.instance.GetMonster(Friend)!.souls;
        // The bars are reckoned backwards from the final number: with 100 souls now, the first
        // shows 100 - 9 * 10 = 10 and the tenth 100.
        Assert.Equal(Enumerable.Range(1, 10).Select(time => $"{now - (10 - time) * Invitations}"), shown);
    }

    [Fact]
    public void Free_things_come_back_by_the_servers_clock_alone()
    {
        Game.OpenBank(Page.SummonMonsters);
        Game.Click("First/One/Buy");
        Game.WatchSummon();
        Game.CloseSummon();
        BankModule.instance.BuyLot(Lot("X4"));
        Game.Settle();

        // The device is set three days ahead before the restart, so the new game starts under the
        // wrong time. Neither the lot nor the free summon may come back from that.
        DateTimeModule.Device = new LateClock(Game.Now.AddDays(3));
        Game.Restart();
        var gold = Gold;
        BankModule.instance.BuyLot(Lot("X4"));
        Assert.Equal(gold, Gold);
        Assert.False(SummonModule.instance.FreeSummonAvailable(Page.SummonMonsters));

        Game.Skip(TimeSpan.FromDays(1));
        Game.Step();
        Assert.True(BankModule.instance.CanBuy(Lot("X4")));
        Assert.True(SummonModule.instance.FreeSummonAvailable(Page.SummonMonsters));
        Game.CheckAgreement();
    }

    [Fact]
    public void A_summon_is_free_then_takes_recipes_then_gems()
    {
        Game.OpenBank(Page.SummonMonsters);
        var lot = SummonMonstersDataHelper.SummonData[0];
        var paid = new List<string>();
        for (var i = 0; i < 7; i++)
        {
            var before = (Gems, Recipes: Recipes());
            Game.Click(i == 0 ? "First/One/Buy" : "Again/Buy");
            Game.WatchSummon();
            // An entry reads recipes spent/gems spent. The first summon costs nothing, the next
            // five take a recipe each, and the seventh, with the recipes gone, takes 30 gems.
            paid.Add($"{before.Recipes - Recipes()}/{before.Gems - Gems}");
        }
        Assert.Equal(["0/0", "1/0", "1/0", "1/0", "1/0", "1/0", "0/30"], paid);
        Assert.Equal(7 * lot.SummonBarPoints, SummonModule.instance.GetSummonBarPoints(Page.SummonMonsters));
        Game.CheckAgreement();

        static int Recipes() => UserResourceModule.instance[ResourceType.scroll_common];
    }

    [Fact]
    public void The_instant_buy_offers_the_smallest_lots_that_cover_the_deficit()
    {
        Game.Settle();
        // A deficit of 50 starts with X11; 101 leaves X11 out and lets X17 in at the end; for
        // 99999 the offer still holds three lots instead of being empty.
        Assert.Equal("X11 X12 X13", Offered(50));
        Assert.Equal("X12 X13 X17", Offered(101));
        Assert.Equal("X17 X15 X16", Offered(99999));
        BankModule.instance.SetPurchased("X17_first", DateTimeModule.ServerNow); // sold out: the next lot of its position takes its place
        Assert.Equal("X14 X15 X16", Offered(99999));
        Assert.Empty(BankModule.ResourceLotsForInstantBuy(ResourceType.elixir, 1));

        static string Offered(int deficit) =>
            string.Join(' ', BankModule.ResourceLotsForInstantBuy(ResourceType.gems, deficit).Select(lot => lot.StringID));
    }

    [Fact]
    public void An_exchange_that_lacked_gems_still_runs_its_purchase()
    {
        Game.Rest(2);
        var (gold, log) = (Gold, new List<string>());
        // A gem buys 60 gold, and a started gem counts in full. With 5 gems the lack is 15 * 60 -
        // 59 = 841 gold, which takes 15 gems, so the player is 10 short.
        NotEnoughWindow.ShowNotEnoughWindow(
            ResourceType.gold, (Gems + 10) * 60 - 59, () => log.Add("hidden"), buyAction: () => log.Add("bought"));
        Game.Rest();
        Game.Click("Frame/Exchange"); // asks for gems
        Game.Click("Frame/Close"); // back to the gold
        // Going to the gems and back must not end the exchange: a callback here would let the
        // caller go on without its gold.
        Assert.Empty(log);

        // Ten more gems cover the price exactly. In the example, 15 gems bring 900 gold, more than
        // the 841 that was lacking, and no gem is left.
        Game.Receive("resource gems 10");
        var gems = Gems;
        Game.Click("Frame/Exchange");
        Game.Rest();
        Assert.Equal(["hidden", "bought"], log);
        Assert.Equal(0, Gems);
        Assert.Equal(gold + gems * 60, Gold);
        Game.CheckAgreement();
    }

    [Fact]
    public void An_item_that_is_missing_is_really_exchanged_for_gems()
    {
        Game.Rest(2);
        Game.Receive("resource gems 50");
        // The row is written by hand, so the price is known: three at 7 gems cost 21, which the 50
        // received cover.
        var bell = new ConsumableData(Rows.Of<ConsumableConfigData>(
            new { id = "summon_key_common", rarity = "common", sprite_name = "i_summon_key_common", gem_cost = 7 }), 0);
        var (gems, bells, log) = (Gems, ItemModule.instance.GetAvailableConsumableCount(bell.ID), new List<string>());
        NotEnoughWindow.ShowNotEnoughWindow(bell, 3, () => log.Add("hidden"), () => log.Add("bought"));
        Game.Rest();
        Game.Click("Frame/Exchange");
        Game.Rest();
        Assert.Equal(["hidden", "bought"], log);
        Assert.Equal(gems - 21, Gems);
        Assert.Equal(bells + 3, ItemModule.instance.GetAvailableConsumableCount(bell.ID));
        Game.CheckAgreement();
    }

    [Fact]
    public void The_bar_of_summons_fills_visibly_however_many_points_there_were()
    {
        Game.Settle();
        // 250 points are more than twice the 100 that the label names, so the bar is past full
        // before the summon adds to it.
        Game.EditProfile(profile => profile.Bit("SummonBit", "")["MonsterSummonBarPoints"] = 250);
        Game.OpenBank(Page.SummonMonsters);
        Game.Click("First/One/Buy");
        Game.WatchSummon();
        Game.CloseSummon();
        var bar = BankWindow.instance.GetInChildren<BankSummonBarController>()!;
        // Small frames keep a short effect from being stepped over. It has to show up, still be
        // there after a further rest of 0.1, and then go out.
        Game.Until(() => bar.GetBarEffectTransform().Owner.ActiveInHierarchy, frame: ServedGame.Frame);
        Game.Rest(0.1f, ServedGame.Frame);
        Assert.True(bar.GetBarEffectTransform().Owner.ActiveInHierarchy);
        Game.Until(() => !bar.GetBarEffectTransform().Owner.ActiveInHierarchy, frame: ServedGame.Frame);
        Assert.Equal(
            $"{SummonModule.instance.GetSummonBarPoints(Page.SummonMonsters)} of 100",
            bar.Transform.Child("Board/Progress")!.Get<LabelWidget>()!.Text);
    }

    [Fact]
    public void After_the_last_ladle_no_further_summon_is_offered()
    {
        Game.ReachLeague(4);
        Game.Receive("item major_summon_resource 2");
        Game.OpenBank(Page.MajorSummon);
        // Two ladles allow two summons. After the first, one is left and the buttons for another
        // are shown; after the second they are hidden, and the click below the loop ends in
        // NotEnoughWindow.
        foreach (var isLeft in (bool[])[true, false])
        {
            Game.Click("Buttons/One/Buy");
            Game.WatchSummon();
            // Inactive objects are searched too, otherwise the hidden buttons of the second round
            // would not be found.
            Assert.Equal(
                isLeft, SummonRewardWindow.instance.GetInChildren<SummonRewardButtonsController>(inactive: true)!.Owner.ActiveInHierarchy);
            Game.CloseSummon();
            Game.Rest(2);
        }
        Game.Click("Buttons/One/Buy");
        Game.UntilShown<NotEnoughWindow>();
        Game.CheckAgreement();
    }

    [Fact]
    public void The_ring_of_major_summons_skips_none_at_its_ends()
    {
        Game.ReachLeague(4);
        Game.OpenBank(Page.MajorSummon);
        var page = BankWindow.instance.GetInChildren<MajorSummonPage>()!;
        List<MajorSummonLotVisual> cards = [];
        page.GetAllInChildren(cards, inactive: false);
        var seen = new List<string>();
        // From lots[0] the steps lead to the last lot, the last but one, the last, the first and
        // the second, so the seam is crossed in both directions.
        foreach (var step in (int[])[-1, -1, 1, 1, 1])
        {
            page.Turn(step);
            Game.Rest(2);
            seen.Add(Middle());
        }
        // Fifteen pulls of -5 add up to -75, a quarter of the 300 at which the next test looks for
        // a neighbour. After EndDrag the ring has to finish the turn to lots[2] by itself.
        for (var slow = 0; slow < 15; slow++)
        {
            page.Drag(-5);
            Game.Step(0.1f);
        }
        page.EndDrag();
        Game.Rest(2);
        var lots = SummonMonstersDataHelper.MajorSummonData.Select(lot => lot.StringID).ToList();
        Assert.Equal([lots[^1], lots[^2], lots[^1], lots[0], lots[1]], seen);
        Assert.Equal(lots[2], Middle()); // a ring that is pushed a little goes on that way
        // The lot has no weights.
        Assert.All(
            SummonUtils.GetSumChance(SummonMonstersDataHelper.MajorSummonData[0].GetMultipliedLot()), percent => Assert.Equal(0, percent));

        // The card nearest to zero counts as the middle one, so small remainders of a movement do
        // no harm. Its name is compared with a lot's StringID.
        string Middle() => cards.MinBy(card => Math.Abs(card.Transform.LocalPosition.X))!.Name;
    }

    [Fact]
    public void A_card_that_the_ring_was_dragged_by_is_not_tapped()
    {
        Game.ReachLeague(4);
        Game.OpenBank(Page.MajorSummon);
        List<MajorSummonLotVisual> cards = [];
        BankWindow.instance.GetInChildren<MajorSummonPage>()!.GetAllInChildren(cards, inactive: false);
        // A drag also presses on a card and lets go. If that counted as a tap on the dragged card,
        // the ring would bring it back to the middle.
        var dragged = At(0);
        Game.Drag(dragged.Owner, At(300).Owner);
        Game.Rest(2);
        Assert.NotSame(dragged, At(0));
        var tapped = At(300);
        Game.Click(tapped);
        Game.Rest(2);
        Assert.Same(tapped, At(0));

        MajorSummonLotVisual At(float x) => cards.MinBy(card => Math.Abs(card.Transform.LocalPosition.X - x))!;
    }

    [Fact]
    public void The_counter_of_the_major_summons_shows_what_is_left()
    {
        Game.ReachLeague(4);
        Game.Receive("resource major_summon_resource 3");
        Game.OpenBank(Page.MajorSummon);
        var counter = BankWindow.instance.GetInChildren<MajorSummonPage>()!.GetInChildren<AutoResourceContainer>()!;
        var before = UserResourceModule.instance[ResourceType.major_summon_resource];
        Assert.Equal($"{before}", counter.ResourceCount_TF.Text);
        Game.Click("Buttons/One/Buy");
        Game.WatchSummon();
        Game.CloseSummon();
        Assert.Equal($"{before - 1}", counter.ResourceCount_TF.Text);
    }

    [Fact]
    public void Missing_gems_lead_to_the_bank_and_the_caller_waits_until_it_closes()
    {
        Game.Rest(2);
        var hasEnded = false;
        NotEnoughWindow.ShowNotEnoughWindow(ResourceType.gems, 500, () => hasEnded = true);
        Game.Rest();
        Game.Click("Frame/Ok");
        Game.UntilShown<BankWindow>();
        Game.Rest(2);
        Assert.True(BankWindow.instance.PageIsActive(Page.Gems));
        // The callback belongs to the whole detour: Ok ends the question, but the caller hears of
        // it when the bank is closed.
        Assert.False(hasEnded);
        Game.Back();
        Game.Rest();
        Assert.True(hasEnded);
    }

    [Fact]
    public void Missing_gems_bring_the_bank_up_from_below_another_window()
    {
        Game.Rest(2);
        var ends = new List<string>();
        WindowSwitcher.GoToBank(Page.SummonMonsters, () => ends.Add("bank"));
        Game.Rest(2);
        WindowManager.ShowWindow(CustomizationWindow.NAME, hide_other_windows: false, showFade: false);
        Game.Rest(2);
        NotEnoughWindow.ShowNotEnoughWindow(ResourceType.gems, 500, () => ends.Add("gems"));
        Game.Rest();
        Game.Click("Frame/Ok");
        Game.Rest(3);
        Game.Click("Pages/Resources/Lots/Grid/X11/Body/Buy");
        Game.ClaimRewards();
        // Neither callback may run when the bank is raised or something is bought. One Back closes
        // it and runs both, in the order in which they were given, while CustomizationWindow stays
        // open.
        Assert.Empty(ends);

        Game.Back();
        Game.Rest(2);
        Assert.Equal(["bank", "gems"], ends);
        Assert.Equal(CustomizationWindow.NAME, ServedGame.TopWindow!.Name);
    }

    [Fact]
    public void The_instant_buy_turns_to_gems_and_back()
    {
        Game.Rest(2);
        var hasClosed = false;
        WindowSwitcher.TryToOpenInstantBuy(ResourceType.gold, 99999, "Test", () => hasClosed = true);
        Game.Rest();
        Game.Click("Lots/First/Body/Buy"); // costs more gems than the player has
        Game.Rest(2);
        // The same path names the first lot of whatever is offered: here one with gems, and after
        // Close again one with gold.
        Game.Click("Lots/First/Body/Buy");
        Game.ClaimRewards();
        Game.Click("Frame/Close");
        Game.Rest(2);
        var gold = Gold;
        Game.Click("Lots/First/Body/Buy");
        Game.ClaimRewards();
        Assert.True(Gold > gold);
        Assert.False(hasClosed);
        Game.Click("Frame/Close");
        Game.Rest();
        Assert.True(hasClosed);
        Game.CheckAgreement();
    }

    [Fact]
    public void The_instant_buy_says_what_is_still_missing()
    {
        Game.Rest(2);
        WindowSwitcher.TryToOpenInstantBuy(ResourceType.gems, 342, "Test");
        Game.Rest();
        Assert.Contains("342", Words());
        // 342 less the 300 received and the 10 from X10 leaves 32. A text that was not refreshed
        // would fail the check, for 342 does not contain 32.
        Game.Receive("resource gems 300");
        BankModule.instance.BuyLot(Lot("X10"));
        Assert.Contains("32", Words());
        Game.Click("Lots/First/Body/Buy");
        Game.ClaimRewards();
        Assert.False(InstantBuyWindow.instance.Transform.Child("Frame/Bubble")!.Owner.ActiveSelf);

        static string Words() => InstantBuyWindow.instance.Transform.Child("Frame/Bubble/Words")!.Owner.Get<LabelWidget>()!.Text;
    }

    [Fact]
    public void A_subscription_shows_what_a_day_brings_also_when_it_has_been_collected()
    {
        Game.OpenBank(Page.Subscription);
        var daily = Daily();
        Game.Click("Cards/Base/Buy");
        Game.ClaimRewards();
        Game.Click("Cards/Base/Chest");
        Game.ClaimRewards();
        Game.Rest(2);
        Assert.Equal(daily, Daily());

        // Two days pass after the chest was emptied, so two are owed and the card shows twice the
        // daily sum.
        Game.Skip(TimeSpan.FromDays(2));
        Game.Rest();
        Assert.Equal(2 * int.Parse(daily, CultureInfo.InvariantCulture), int.Parse(Daily(), CultureInfo.InvariantCulture));

        static string Daily() =>
            BankWindow.instance.Transform.Child("Pages/Subscriptions/Cards/Base/Daily/Amount/Label")!.Owner.Get<LabelWidget>()!.Text;
    }

    [Fact]
    public void A_subscription_owes_a_chest_for_each_purchase_and_each_midnight()
    {
        Game.Settle();
        // The purchase owes one chest at once, and the midnight within the next 23 hours a second.
        // Collecting takes what is owed in one go, so a repeat brings nothing.
        Buy();
        Game.Skip(TimeSpan.FromHours(23));
        Assert.Equal(2, Collect());
        Assert.Equal(0, Collect());

        Buy(); // extends it to 60 days
        Assert.Equal(
            new DateTime(2026, 4, 28), SubscriptionNotificationModule.GetEndSoonTime(DateTime.MaxValue, daysCount: 3).Single().Date);
        Game.Skip(TimeSpan.FromDays(70));
        ComeBack();
        Assert.Empty(Subscriptions().GetActiveSubscriptions());
        Buy(); // a new period keeps what the old one owes
        // One chest is for the second purchase, 59 are for the midnights left of the 60 days, one
        // having been collected, and the last is for the new purchase: 61.
        Assert.Equal(1 + 59 + 1, Collect());

        // Forty days outlast the new period, which owes its 30 midnights and no more. Once they
        // are collected, the ended subscription is gone from the profile.
        Game.Skip(TimeSpan.FromDays(40));
        ComeBack();
        Assert.Equal(30, Collect());
        Assert.False(Locator.Require<ISubscriptionBit>().ContainsSubscription(1));

        static ISubscriptionsModule Subscriptions() => Locator.Require<ISubscriptionsModule>();

        void Buy()
        {
            Game.Await(Subscriptions().BuyLot(Subscriptions().GetBaseLot()));
            Game.CheckAgreement();
        }

        int Collect()
        {
            // Step lets the game take note of the passed time before the gems are read. Their
            // growth divided by the daily quantity is the number of chests.
            Game.Step();
            var gems = Gems;
            Subscriptions().TryCollectSubscription(1);
            Game.CheckAgreement();
            return (Gems - gems) / Subscriptions().GetBaseLot().DailyReward.Quantity;
        }
    }

    [Fact]
    public void Chests_of_subscriptions_work_after_one_reward_has_replaced_another()
    {
        Game.OpenBank(Page.Subscription);
        Game.Click("Cards/Base/Buy");
        Game.ClaimRewards();
        Game.Click("Cards/Base/Chest");
        // The rest is short and nothing is claimed, so the premium purchase brings its reward
        // right after that of the chest.
        Game.Rest(0.3f);
        Game.Click("Cards/Premium/Buy");
        Game.ClaimRewards();

        Game.Skip(TimeSpan.FromDays(1));
        Game.Rest();
        foreach (var chest in (string[])["Cards/Base/Chest", "Cards/Premium/Chest"])
        {
            // Gems are read anew for each chest, so one that opens cannot hide one that stays
            // shut. Claiming then clears the way for the next click.
            var gems = Gems;
            Game.Click(chest);
            Assert.True(Gems > gems, $"{chest} stays closed");
            Game.ClaimRewards();
        }
    }

    /// <summary>
    /// Stands still at the given moment, however far the server's time moves. The DateTime becomes
    /// a DateTimeOffset implicitly: with kind Utc its offset is zero, otherwise it is taken as
    /// local time.
    /// </summary>
    private sealed class LateClock(DateTime now) : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => now;
    }
}
