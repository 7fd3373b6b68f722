/*
 * Purchases whose delivery comes late, repeatedly, unannounced or over a broken line are played
 * through here, together with what must then hold for gems, callbacks and open windows. Several
 * tests call UseSlowStore, which puts a SlowStore between InAppManager and the device's store:
 * Bank.BuyLot then only adds an entry to Orders, and Pay passes that entry on when the test
 * chooses. It has to be in place before the purchase starts, or there is no order to hold back.
 * The portals' payments are written straight into the server's database by LeavePayment, and
 * PaymentsHandler fetches them from there.
 */
using System.Globalization;
using Tactorix.Economy.Offers;
using Tactorix.Economy.Offers.Views;
using Tactorix.Economy.Shop;
using Tactorix.Economy.Shop.Payments;
using Tactorix.Economy.Shop.Screens;
using Tactorix.Events.Views;
using Tactorix.Journey.GemFund;
using Tactorix.Journey.Trophies;
using Tactorix.Net;
using Tactorix.Net.Payments;
using Tactorix.Server.Http;
using Tactorix.Server.Storage;
using Tactorix.Tools.Tours;

namespace Tactorix.Screens.Tests.Shop;

/// <summary>Stores and portals that don't deliver at once.</summary>
public sealed class StoreTests : ShopTest
{
    private static BankModule Bank => BankModule.instance;

    [Fact]
    public void A_delivery_of_another_lot_is_not_taken_for_the_running_purchase()
    {
        var store = UseSlowStore();
        var gems = Gems;
        Bank.StartBuyLot(null, Lot("X11"));
        Game.Until(() => store.Orders.Count == 1);
        // The cancellation is reported by hand and reaches only the manager. The order stays in
        // the slow store's list, so Pay(0) can still deliver it while the next purchase is
        // running.
        InAppManager.instance.OnPurchaseFailed(store.Orders[0].Product, PurchaseFailureReason.UserCancelled);
        Game.UntilShown<BankErrorWindow>();
        Game.Rest();
        AssertNothingIsLocked();
        Game.Back();
        Game.Rest();

        // Null stands for a callback that hasn't come yet, which a plain bool couldn't tell from a
        // refusal.
        bool? isGranted = null;
        Bank.BuyLot(Lot("X13"), paymentVerifiedCallback: result => isGranted = result);
        Game.Until(() => store.Orders.Count == 2);
        store.Pay(0); // the first one was only deferred
        Game.Rest(2);
        Assert.Null(isGranted);
        // The late X11 brings its 100 gems, although the callback of the running X13 has kept
        // silent.
        Assert.Equal(gems + 100, Gems);

        store.Pay(1);
        Game.Until(() => isGranted == true);
        PaymentsHandler.Instance.PurchaseList(); // overtakes the action that reports the delivery
        Game.Rest(2);
        // X11 gives 100 gems and X13 gives 1200. If the list granted X13 a second time, the
        // balance would be 1200 higher.
        Assert.Equal(gems + 100 + 1200, Gems);
        Game.CheckAgreement();
    }

    [Fact]
    public void A_late_delivery_changes_the_shop_that_is_open()
    {
        Game.OpenOffers();
        var (store, groups) = (UseSlowStore(), Locator.Require<IBundleGroupsController>());
        // Order 0 is the lot X17 and order 1 the monthly bundle; the calls of Pay below rely on
        // this sequence.
        BuyAndCancel(store, Lot("X17"));
        BuyAndCancel(store, groups.ActualGroups["monthly"].BundlesForShow[0]);

        // The page is opened before the payment, so the card has to vanish from a window that is
        // already built.
        Game.OpenBank(BankVisualUtils.Page.Gems);
        var cards = BankWindow.instance.Transform.Child("Pages/Resources/Lots/Grid")!;
        Assert.NotNull(cards.Child("X17"));
        store.Pay(0);
        Game.Rest(2);
        Assert.Null(cards.Child("X17")); // it is sold once

        BundleWindow.ShowBundleWindow(groups, "monthly");
        Game.UntilShown<BundleWindow>();
        Game.Rest();
        Assert.Contains("monthly", Tabs());
        store.Pay(1);
        Game.Rest(3);
        Assert.DoesNotContain("monthly", Tabs());

        // Reads the types of the groups behind the visible tabs. One button can stand for several
        // groups, hence the flattening.
        static IEnumerable<string> Tabs()
        {
            var tabs = new List<MiniEventPageButton>();
            BundleWindow.instance.GetAllInChildren(tabs, inactive: false);
            return tabs.SelectMany(tab => ((BundleButtonData)tab.ButtonData).BundleGroupData).Select(group => group.StaticData.Type);
        }
    }

    [Fact]
    public void A_late_delivery_ends_the_offer_in_the_window_that_is_open()
    {
        Game.WinWithTrophy(35);
        Game.GiveStamps(250);
        var store = UseSlowStore();
        // The four purchases become orders 0 to 3 in this sequence: the subscription, the gem
        // fund, the trophy offer and the battle pass bundle. Each is paid below while the window
        // that offers it is open.
        BuyAndCancel(store, Sold("S1"));
        BuyAndCancel(store, Sold("G1"));
        BuyAndCancel(store, Sold("T104"));
        BuyAndCancel(store, Locator.Require<IBundleGroupsController>().GroupsForShow.Values
            .Single(group => group.StaticData.isBattlePassBundle).BundlesForShow[0]);

        Game.OpenBank(BankVisualUtils.Page.Subscription);
        Deliver(0, "Cards/Base/Inactive");

        Game.OpenMap();
        Game.Open<GemFundView>("GemFund");
        Deliver(1, "Sale");
        Game.Press("Step1/Action");
        Game.ClaimRewards();
        Game.Back();
        Game.Rest();

        var trophy = Game.Open<TrophyView>("Trophies");
        Game.Open<TrophyPremiumView>("Buy");
        // Deliver doesn't fit here, because the window on top is itself the offer and has to
        // close. The trophy view beneath it must come to the top again, as the same instance and
        // not a new one.
        store.Pay(2);
        Game.Rest(4);
        Assert.Same(trophy, ServedGame.TopWindow);
        Assert.False(IsShown("/Buy"));
        Game.Press("Step4/Claim/Collect");
        Game.ClaimRewards();

        Game.OpenMenu(rest: 6);
        Deliver(3, "BattlePass/Buy");
        Game.Press("Collect");
        Game.ClaimRewards();
        Assert.Empty(MenuShortcuts.Pass.GetUnclaimedLots());
        Game.CheckAgreement();

        // Checks the offer on both sides of the payment; without the first check, a wrong path
        // would pass as an offer that has ended.
        void Deliver(int order, string offer)
        {
            Assert.True(IsShown(offer));
            store.Pay(order);
            Game.Rest(2);
            Assert.False(IsShown(offer));
        }

        // Looks only at active objects of the top window and compares the end of their paths. A
        // short item such as "Sale" therefore matches any path that ends in these letters, while
        // the slash in "/Buy" demands the whole name.
        static bool IsShown(string item)
        {
            var all = new List<Transform>();
            ServedGame.TopWindow!.GetAllInChildren(all, inactive: false);
            return all.Exists(shown => ServedGame.PathOf(shown.Owner).EndsWith(item, StringComparison.Ordinal));
        }
    }

    [Fact]
    public void A_receipt_that_nobody_announced_grants_nothing_and_is_dropped_at_the_second_refusal()
    {
        Game.Allow("to processed transactions");
        var gems = Gems;
        // Buying at the device's store directly goes past the bank, so no purchase is running when
        // the receipt arrives.
        DeviceServices.Store.Buy(DeviceServices.Store.Find("gems_6")!, StoreReceipt.PayloadFor("X16"));
        Game.Rest(2);
        for (var start = 0; start < 2; start++)
            ComeBack();
        Assert.Equal(gems, Gems);
        // The receipt has three occasions to be sent: the purchase and the two starts. Two calls
        // in all show that it is gone after the second refusal.
        Assert.Equal(2, Line.Calls.Count(call => call.Contains("process_googleplay_receipt")));
    }

    [Theory]
    [InlineData("X17")]
    [InlineData("T101")]
    [InlineData("G1")]
    public void A_lot_that_is_sold_once_is_not_sold_again_while_its_receipt_waits_to_be_checked(string id)
    {
        var store = UseSlowStore();
        // Collects the answers of all attempts in order, so its length also tells how many
        // callbacks have come.
        var log = new List<bool>();
        Game.AllowsErrors = true;
        // With the check of receipts broken, the paid order ends in a first "false" and its
        // receipt is left waiting.
        Line.Break("process_googleplay_receipt", LineFault.Ignored);
        Buy();
        Game.Until(() => store.Orders.Count == 1);
        store.Pay(0);
        Game.Until(() => log.Count == 1);
        Line.Mend();
        Buy();
        Game.Rest(2);
        Assert.Equal([false, false], log);
        // The second attempt was refused before it reached the store, since no second order was
        // added.
        Assert.Single(store.Orders);

        ComeBack();
        Assert.Equal(1, Bank.GetPurchasedTimes(id));
        // No wait follows, so the answer to this third attempt has to come within the call itself.
        Buy();
        Assert.Equal(3, log.Count);

        void Buy() => Bank.BuyLot(Sold(id), paymentVerifiedCallback: log.Add);
    }

    [Fact]
    public void A_subscription_that_the_store_repeats_is_confirmed_only_by_a_check()
    {
        Game.Settle();
        Game.Allow("to processed transactions");
        // One delivery with a fixed transaction id is handed to the manager three times, as a
        // store does that keeps repeating an unconfirmed purchase.
        var delivery = new StoreProduct("visit", "visit", ProductKind.Subscription, true)
        {
            TransactionId = "s1",
            Receipt = """{"Store":"GooglePlay","TransactionID":"s1","Payload":"{}"}""",
        };
        Assert.Equal(PurchaseProcessing.Pending, InAppManager.instance.ProcessPurchase(delivery));
        Assert.Equal(PurchaseProcessing.Pending, InAppManager.instance.ProcessPurchase(delivery)); // while the first check runs
        Game.Rest(2);
        // The first two deliveries share a single check, because the second came while that check
        // was running.
        Assert.Equal(1, Checks());
        Game.Rest(10);
        // Once the first check is over, a repetition isn't waved through: it stays pending and
        // causes a second check.
        Assert.Equal(PurchaseProcessing.Pending, InAppManager.instance.ProcessPurchase(delivery));
        Game.Rest(2);
        Assert.Equal(2, Checks());

        int Checks() => Line.Calls.Count(call => call.Contains("process_googleplay_receipt"));
    }

    [Fact]
    public void A_purchase_without_rewards_stays_on_the_servers_list()
    {
        Game.Settle();
        // The entry names a lot and a transaction but carries no rewards, so it must not count as
        // a purchase of X11.
        Bank.RestorePurchases([new() { lot_string_id = "X11", datastore_id = "7", transaction_id = "t" }]);
        Assert.Equal(0, Bank.GetPurchasedTimes("X11"));
        Game.CheckAgreement();
    }

    [Fact]
    public void The_app_store_buys_and_restores_by_its_own_calls()
    {
        var store = UseSlowStore();
        InAppManager.instance.Platform = PlatformKind.Ios;
        var gems = Gems;
        Game.AllowsErrors = true;
        // The first check of the receipt fails, so the paid lot is still owed when the line is
        // mended.
        Line.Break("process_apple_receipt", LineFault.Ignored);
        bool? isGranted = null;
        Bank.BuyLot(Lot("X11"), paymentVerifiedCallback: result => isGranted = result);
        Game.Until(() => store.Orders.Count == 1);
        store.Pay(0);
        Game.Until(() => isGranted == false);

        Line.Mend();
        // Restoring within the same session has to bring the 100 gems exactly once, without a new
        // start of the game.
        InAppManager.instance.RestorePurchases();
        Game.Rest(2);
        Assert.Equal(gems + 100, Gems);
        Assert.DoesNotContain(Line.Calls, call => call.Contains("google"));
    }

    [Fact]
    public void Each_portal_prices_a_lot_sells_it_takes_a_refusal_and_restores()
    {
        Game.Settle();
        Game.AllowsErrors = true; // the game's own server doesn't know the portal's calls
        var portal = new Portal();
        var lot = Lot("X12");
        Assert.Equal("49[kong]", new KongregatePaymentHandler().GetCurrencyString(lot, prev: false));
        Assert.False(new KongregatePaymentHandler().InitPayment(lot)); // there is no such portal yet
        // One object serves both interfaces, so its list shows the requests of both handlers in
        // the order they came.
        Locator.Register<IKongregateShop>(portal);
        Locator.Register<IArmorShop>(portal);
        foreach (var handler in (IPaymentHandler[])[
            new KongregatePaymentHandler(), new ArmorPaymentHandler(),
            new SteamPaymentHandler(), new FbPaymentHandler(), new DummyPaymentHandler()])
        {
            // Only the dummy handler accepts X1. The others turn it down without asking the
            // portal, as the list checked at the end has no entry for it.
            Assert.Equal(handler is DummyPaymentHandler, handler.InitPayment(Lot("X1")));
            Bank.ExternalPaymentHandler = handler;
            var (gems, failures) = (Gems, 0);
            // The refused round comes first, to show that it leaves the bank able to sell the same
            // lot again. Together the rounds must give one failure and 550 gems.
            foreach (var isPaid in (bool[])[false, true])
            {
                var transaction = handler.GetType().Name;
                Bank.BuyLot(lot, failureCallback: () => failures++);
                Game.Until(() => !Bank.isStartRestoreItem);
                if (isPaid)
                    PayOnPortal(lot, transaction);
                Bank.OnPaymentComplete(isPaid, new(transaction));
                Game.Rest();
            }
            Assert.Equal(1, failures);
            Assert.Equal(gems + 550, Gems);

            // This payment has a transaction id of its own and no purchase running for it, so only
            // the server's list can bring its 550 gems.
            LeavePayment(lot, handler.GetType().Name + " of an earlier game");
            PaymentsHandler.Instance.PurchaseList();
            Game.Rest();
            Assert.Equal(gems + 550 + 550, Gems);
            Game.CheckAgreement();
        }
        // Two handlers ask the portal once per round, which makes four requests: the first names
        // the product alone, the second adds the lot.
        Assert.Equal(["gems_2", "gems_2", "gems_2 X12", "gems_2 X12"], portal.Asked);
        // Five handlers with one paid and one restored payment each make ten; refused rounds
        // aren't counted.
        Assert.Equal(10, Bank.PaymentsCount);
    }

    [Fact]
    public void Store_prices_are_shown_with_the_former_price_in_proportion()
    {
        Game.Settle();
        Assert.Equal("$4.99", Bank.GetPriceString(Lot("X12")));
        // The former price is the current one times the coefficient: 2 × 4.99 = 9.98.
        Assert.Equal("$9.98", InAppManager.instance.GetProductCurrencyString("gems_2", prevPriceCoeff: 2));
        Assert.Equal("$200", InAppManager.instance.GetProductCurrencyString("gems_6", prevPriceCoeff: 2));
    }

    /// <summary>What is shown follows the machine; what the server and the statistics read is the same everywhere.</summary>
    [Theory]
    [InlineData("de-DE", "$4,99", "4,99 $")]
    [InlineData("ru-RU", "$4,99", "4,99 $")]
    [InlineData("en-GB", "$4.99", "$4.99")]
    [InlineData("en-JP", "$4.99", "$4.99")]
    [InlineData("sv-SE", "$4.99", "$4.99")] // a language that the game lacks
    public void Prices_are_written_as_the_machine_writes_them(string culture, string inStore, string inPortal)
    {
        Game.Settle();
        // The culture is static and would leak into other tests, so it is put back in the finally
        // block even when an assertion fails.
        var device = Device.Culture;
        Device.Culture = CultureInfo.GetCultureInfo(culture);
        try
        {
            Assert.Equal(inStore, Bank.GetPriceString(Lot("X12")));
            // Some cultures put a no-break space before the currency sign; it is replaced so that
            // the expected text can hold an ordinary one.
            Assert.Equal(inPortal, new SteamPaymentHandler().GetCurrencyString(Lot("X12"), prev: false).Replace('\u00a0', ' '));
            // The number itself keeps its point even for "de-DE", as the device's culture must not
            // become that of the program.
            Assert.Equal("4.99", Bank.GetPrice(Lot("X12")).ToString(CultureInfo.CurrentCulture));
        }
        finally
        {
            Device.Culture = device;
        }
    }

    /// <summary>
    /// Searches the lots of the payment handler, which include offers besides the bank's resource
    /// lots. Single throws if the id is missing or occurs twice.
    /// </summary>
    private static IPurchaseLotData Sold(string id) => Bank.GetExternalPaymentHandlerLots().Single(lot => lot.StringID == id);

    /// <summary>Orders a lot that the store can deliver after the player has given up.</summary>
    private void BuyAndCancel(SlowStore store, IPurchaseLotData lot)
    {
        // The number of orders before the purchase is also the index of the order it will add.
        var count = store.Orders.Count;
        Bank.BuyLot(lot);
        Game.Until(() => store.Orders.Count > count);
        InAppManager.instance.OnPurchaseFailed(store.Orders[count].Product, PurchaseFailureReason.UserCancelled);
    }

    /// <summary>Leaves a payment with the server, as a portal's own service would.</summary>
    private void LeavePayment(IPurchaseLotData lot, string transaction)
    {
        using var db = new Db(Path.Combine(Game.ServerFolder, "server.db"));
        // The transaction id fills two columns, as $1 is used twice. The reward is fixed at 550
        // gems whatever the lot, and the portal test counts on this sum.
        db.Run("INSERT INTO purchase VALUES ($1, $2, $1, $3, $4, 4.99, $5, $6, NULL)",
            transaction, MvlClient.instance.ProfileId, lot.SKU, lot.StringID,
            """[{"type":"resource","id":"gems","quantity":550}]""", Answers.Date(Game.Now));
    }

    /// <summary>Has the payment checked, as a portal's bridge does.</summary>
    private void PayOnPortal(IPurchaseLotData lot, string transaction)
    {
        LeavePayment(lot, transaction);
        PaymentsHandler.Instance.PurchaseCheck(transaction, attempt: 3);
    }

    private SlowStore UseSlowStore()
    {
        // The game has to settle first, so that the manager has finished with the device's store
        // before it is given the slow one.
        Game.Settle();
        var store = new SlowStore(DeviceServices.Store);
        InAppManager.instance.OnInitialized(store);
        return store;
    }

    private sealed class Portal : IKongregateShop, IArmorShop
    {
        public List<string> Asked { get; } = [];

        public void PurchaseItem(string sku) => Asked.Add(sku);

        public void PurchaseItem(string sku, string lotStringId) => Asked.Add($"{sku} {lotStringId}");
    }

    /// <summary>Takes orders, and passes one on to the local store when the test says so.</summary>
    private sealed class SlowStore(IStore local) : IStore
    {
        public List<(StoreProduct Product, string Payload)> Orders { get; } = [];

        public IReadOnlyList<StoreProduct> Products => local.Products;

        public bool TakesMoney => false;

        /// <summary>
        /// The order stays in the list after payment, so the indexes of later orders don't shift.
        /// </summary>
        public void Pay(int order) => local.Buy(Orders[order].Product, Orders[order].Payload);

        public void Buy(StoreProduct product, string payload) => Orders.Add((product, payload));

        /// <summary>
        /// The listener goes to the local store, which therefore reports deliveries to it directly
        /// and not through this class.
        /// </summary>
        public void Initialize(IReadOnlyList<StoreItem> catalogue, IStoreListener listener) => local.Initialize(catalogue, listener);

        public StoreProduct? Find(string id) => local.Find(id);

        public void Confirm(StoreProduct purchase) => local.Confirm(purchase);

        public void Restore(Action<bool> done) => local.Restore(done);
    }
}
