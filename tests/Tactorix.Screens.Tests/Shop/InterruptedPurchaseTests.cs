/*
 * Interrupts purchases of gems, a subscription and summons, either by a crash of the game or
 * server or by a fault on the line for one named call. WatchLog has to run before a purchase,
 * because HasLogged searches what was collected since then to find the step at which to break off.
 * ComeBack then starts the player again, and the tests compare gems, purchase counts, payment
 * totals and summon points with the values noted before. Crash allows errors from that moment on;
 * the tests that break a call allow them themselves.
 */
using Tactorix.Economy.Shop;
using Tactorix.Economy.Shop.Screens;
using Tactorix.Economy.Shop.Screens.Summons;
using Tactorix.Economy.Shop.Subscriptions;
using Tactorix.Player.Summons;
using Tactorix.Tools.Tours;
using Tactorix.Ui.Framework.Windows.Dialogs;
using static Tactorix.Economy.Shop.BankVisualUtils;

namespace Tactorix.Screens.Tests.Shop;

/// <summary>Whatever is interrupted, and whenever: paid purchases are delivered exactly once, unpaid ones never.</summary>
public sealed class InterruptedPurchaseTests : ShopTest
{
    private const int GemsOfLot = 550;
    private const int PriceOfTen = 270, PointsOfTen = 40;
    private const string Paid = "ProcessPurchase";

    private readonly List<string> _log = [];

    /// <summary>
    /// A summon of ten adds PointsOfTen here, which gives a second witness beside the gems.
    /// </summary>
    private static int BarPoints => SummonModule.instance.GetSummonBarPoints(Page.SummonMonsters);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_purchase_survives_a_crash_at_each_step(bool ofServer)
    {
        Game.Settle();
        foreach (var step in (string[])["google_init_txn", Paid, "PaymentVerificaton", "BuyExternalLot"])
        {
            var (gems, bought) = (Gems, BankModule.instance.GetPurchasedTimes("X12"));
            BuyGems();
            Game.Until(() => HasLogged(step));
            Crash(ofServer);
            // Read after Crash and not before, since a game that loses its server runs on for
            // another second and may still log the payment.
            var paid = HasLogged(Paid) ? 1 : 0;
            ComeBack();

            Assert.Equal(gems + paid * GemsOfLot, Gems);
            Assert.Equal(bought + paid, BankModule.instance.GetPurchasedTimes("X12"));
            Assert.Equal(bought + paid, BankModule.instance.PaymentsCount);
            // X12 is the one lot bought here, so count and total follow from each other: three
            // paid rounds make 3 and 14.97.
            Assert.Equal(4.99m * (bought + paid), BankModule.instance.GetTotalPayments);
        }
    }

    [Theory]
    [InlineData("sping", nameof(LineFault.Stopped), false)]
    [InlineData("google_init_txn", nameof(LineFault.Ignored), false)]
    [InlineData("process_googleplay_receipt", nameof(LineFault.Ignored), true)]
    [InlineData("profile/update", nameof(LineFault.Stopped), true)]
    public void A_failed_call_leaves_a_way_out_and_loses_nothing(string call, string fault, bool isPaid)
    {
        Game.Settle();
        var gems = Gems;
        Game.AllowsErrors = true;
        Line.Break(call, Enum.Parse<LineFault>(fault));
        BuyGems();
        // Either error window will do as the way out; which one comes depends on the call and the
        // fault.
        Game.Until(() => NetworkErrorWindow.IsInstantiatedAndShown() || BankErrorWindow.IsInstantiatedAndShown(), frame: 0.2f);
        Game.Rest(2);
        // The check for locks is left out while the network window is up, and made if the player
        // can go on in the game.
        if (!NetworkErrorWindow.IsInstantiatedAndShown())
            AssertNothingIsLocked();

        ComeBack();
        Assert.Equal(gems + (isPaid ? GemsOfLot : 0), Gems);
    }

    [Fact]
    public void A_subscription_whose_receipt_came_late_is_restored_with_its_chest()
    {
        Game.Settle();
        var gems = Gems;
        Game.AllowsErrors = true;
        Line.Break("process_googleplay_receipt", LineFault.Stopped);
        BankModule.instance.BuyLot(Locator.Require<ISubscriptionsModule>().GetBaseLot());
        // Waits until the receipt has really failed; killing the server earlier would test another
        // case.
        Game.Until(() => Line.HasFailed);
        Game.KillServer();
        ComeBack();

        // Single does two things: it fails unless exactly one subscription is active, and it
        // returns that one, whose reward gives the expected gems.
        var lot = Assert.Single(Locator.Require<ISubscriptionsModule>().GetActiveSubscriptions());
        Assert.Equal(gems + lot.InstantReward.Quantity, Gems);
        Assert.Equal(2.99m, BankModule.instance.GetTotalPayments);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_summon_is_paid_and_received_together_after_a_crash(bool ofServer)
    {
        // Enough for a summon in each of the three rounds, which cost 810 together.
        Game.Receive("resource gems 900");
        foreach (var step in (string[])["", "cached_summon", "SummonApply"])
        {
            var (gems, points) = (Gems, BarPoints);
            Game.OpenBank(Page.SummonMonsters);
            WatchLog();
            Game.Click("First/Many/Buy");
            Game.Until(() => step.Length == 0 || HasLogged(step));
            Crash(ofServer);
            ComeBack();

            // Counts the summons from the gems spent: 270 fewer make 1, none fewer make 0.
            var summons = (gems - Gems) / PriceOfTen;
            // Up to "cached_summon" both outcomes are fine, but once "SummonApply" is logged the
            // summon must have been kept.
            Assert.InRange(summons, step == "SummonApply" ? 1 : 0, 1);
            Assert.Equal(points + summons * PointsOfTen, BarPoints);
        }
    }

    [Theory]
    [InlineData(nameof(LineFault.Refused))]
    [InlineData(nameof(LineFault.Ignored))]
    public void A_summon_that_is_not_drawn_costs_nothing_and_can_be_tried_again(string fault)
    {
        Game.Receive("resource gems 500");
        Game.OpenBank(Page.SummonMonsters);
        var gems = Gems;
        Game.AllowsErrors = true;
        Line.Break("cached_summon", Enum.Parse<LineFault>(fault));
        Game.Click("First/Many/Buy");
        Game.UntilShown<InfoWindow>();
        Game.Rest();
        // Closes the message, so that the bank with the same button is on top again for the second
        // try.
        Game.Back();
        Game.Rest();
        Assert.Equal(gems, Gems);
        AssertNothingIsLocked();

        // The second try succeeds only if the first left neither a lock nor a half-made summon
        // behind. It costs 270, counted from the gems before both tries.
        Line.Mend();
        Game.Click("First/Many/Buy");
        Game.UntilShown<SummonRewardWindow>();
        Assert.Equal(gems - PriceOfTen, Gems);
    }

    private void WatchLog()
    {
        // Emptied first, so HasLogged answers for the purchase that follows and not for the one
        // before.
        _log.Clear();
        Log.Received += (text, _, _) => _log.Add(text);
    }

    private bool HasLogged(string text) => _log.Exists(line => line.Contains(text, StringComparison.Ordinal));

    private void BuyGems()
    {
        WatchLog();
        BankModule.instance.StartBuyLot(null, Lot("X12"));
    }

    private void Crash(bool ofServer)
    {
        Game.AllowsErrors = true;
        if (!ofServer)
            return; // the next start kills the game
        Game.KillServer();
        // Gives the game a second to notice that its server is gone, and to go on as far as it
        // can.
        Game.Rest(1);
    }
}
