/*
 * Registers the lots sold for money with the platform's store and starts their purchases.
 * InitializePurchasing needs an initialised bank and hands over the catalogue; the store answers
 * through OnInitialized, and until then every purchase fails. BuyProductID announces a purchase to
 * the game server on mobile platforms and then opens it in the store, whose deliveries arrive in
 * ProcessPurchase. Failures go through Fail to the bank. After Reset, callbacks that compare
 * themselves with the static instance do nothing in the old manager.
 */
using Tactorix.Analytics;
using Tactorix.Config.GameConstants;
using Tactorix.Net.Payments;
using Tactorix.Player.Identity;
using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Economy.Shop.Payments;

/// <summary>
/// Connects the bank to the platform's store. Whatever the store delivers is checked by the game server, and confirmed to the store only
/// after that: until then the store delivers it again at every start.
/// </summary>
public sealed partial class InAppManager : IStoreListener
{
    private const string StoreIdPrefix = "com.moravel.tactorix.";

    private static InAppManager? _instance;

    /// <summary>
    /// Null until OnInitialized, which is also how IsInitialized knows.
    /// </summary>
    private IStore? _store;

    /// <summary>
    /// Created on first use, also after Reset; a new manager has no store until
    /// InitializePurchasing has run and the store has answered.
    /// </summary>
    public static InAppManager instance => _instance ??= new();

    /// <summary>
    /// Tells whether a manager exists without creating one, as reading the instance would.
    /// </summary>
    public static bool HasInstance => _instance != null;

    /// <summary>Decides which of the server's calls are used.</summary>
    internal PlatformKind Platform { get; set; } = Device.Platform;

    private bool IsMobile => Platform is PlatformKind.Android or PlatformKind.Ios;

    /// <summary>For a restart of the game. What the store says to the old manager from now on stays open for the next.</summary>
    public static void Reset() => _instance = null;

    public bool IsInitialized() => _store != null;

    /// <summary>Registers every lot that is sold for money as a product.</summary>
    public void InitializePurchasing(bool isReload)
    {
        // A reload registers the catalogue again although a store is already there.
        if (IsInitialized() && !isReload)
        {
            Log.Warning("Try init payment: already inited");
            return;
        }
        if (!BankModule.Inited)
        {
            Log.Warning("Try init payment: can't init payment now");
            return;
        }
        Log.Info("Try init payment: payment init started");
        // Lots may share a SKU, but the store gets one product for each: the first lot with that
        // SKU supplies its type and price.
        var catalogue = BankModule.instance.GetExternalPaymentHandlerLots().DistinctBy(lot => lot.SKU)
            .Select(lot =>
                new StoreItem(lot.SKU, lot.ProductType) { StoreSpecificId = StoreIdPrefix + lot.SKU, Price = (decimal)lot.Price });
        DeviceServices.Store.Initialize([.. catalogue], this);
    }

    public void OnInitialized(IStore store)
    {
        Log.Info($"Init payment completed, products count: {store.Products.Count}");
        _store = store;
        foreach (var product in store.Products.Where(product => product.HasReceipt))
            CheckSubscription(product);
        // Android may sell subscriptions from here on. On iOS this waits for a successful
        // RestorePurchases, so that earlier subscriptions can be delivered first.
        if (Platform == PlatformKind.Android)
            _canBuySubscription = true;
        if (IsMobile && _instance == this && Constants.save_prices_request_is_enabled)
            PaymentsHandler.Instance.SendPrices(store.Products);
    }

    public void OnInitializeFailed(string reason) => Log.Info("***OnInitializeFailed InitializationFailureReason:" + reason);

    /// <summary>Starts a purchase. Every failure is reported to the bank.</summary>
    public void BuyProductID(string productId, string lotStringId)
    {
        // Covers a store that isn't initialised, an unknown product and one that can't be bought
        // now.
        if (_store?.Find(productId) is not { AvailableToPurchase: true } product)
        {
            Fail(IsInitialized()
                ? "BuyProductID: FAIL. Not purchasing product, either is not found or is not available for purchase " + productId
                : "BuyProductID FAIL. Not initialized.");
            return;
        }
        Log.Info($"Purchasing product asychronously: '{product.Id}'");
        // On mobile the store is opened only once the server has accepted the transaction.
        // Elsewhere there is no announcement, and the purchase goes on within this call.
        if (IsMobile)
            PaymentsHandler.Instance.InitTransaction(Platform, product.Id, lotStringId, OnAnnounced);
        else
            OnAnnounced(true);

        void OnAnnounced(bool isAccepted)
        {
            if (!isAccepted)
            {
                Fail("BuyProductID: FAIL. The server has not accepted the transaction for " + productId);
                if (UiServices.HasScreens)
                    InfoWindow.ShowWindow(InfoWindow.Situation.payment_failed);
                return;
            }
            try
            {
                // The payload carries the lot's id through the store, so that ProcessPurchase can
                // match the receipt with the purchase the bank awaits.
                _store.Buy(product, StoreReceipt.PayloadFor(lotStringId));
            }
            catch (Exception e) when (e is InvalidOperationException or IOException)
            {
                Fail($"BuyProductID: FAIL. Exception during purchase. {e} {productId}");
            }
        }
    }

    public void OnPurchaseFailed(StoreProduct product, PurchaseFailureReason reason)
    {
        // A failure that arrives after Reset must not end a purchase that belongs to the new run.
        if (_instance != this)
            return;
        Fail($"OnPurchaseFailed: FAIL. Product: '{product.StoreSpecificId}', PurchaseFailureReason: {reason}");
        // Cancelling ends the purchase for the bank like any failure, but is no error worth a
        // report.
        if (reason != PurchaseFailureReason.UserCancelled)
        {
            Locator.GetService<IErrorReports>()?.SendReportLogs(
                $"Enginekit IAP purchase failure {NameModule.MyProfileId}_{reason}", "Enginekit IAP purchase failure", reason.ToString(),
                sendToBugsnag: true, checkTime: false);
        }
    }

    /// <summary>Asks the App Store to deliver earlier transactions again. Other stores do that by themselves.</summary>
    public void RestorePurchases()
    {
        if (_store == null)
        {
            Log.Info("RestorePurchases FAIL. Not initialized.");
            // The request is only postponed: the method calls itself again once the store is
            // initialised.
            Initializer.WaitForCondition(IsInitialized, RestorePurchases);
            return;
        }
        if (Platform != PlatformKind.Ios)
        {
            Log.Info($"RestorePurchases FAIL. Not supported on this platform. Current = {Platform}");
            return;
        }
        Log.Info("RestorePurchases started ...");
        _store.Restore(result =>
        {
            Log.Info($"RestorePurchases continuing: {result}. If no further messages, no purchases available to restore.");
            PaymentsHandler.Instance.PurchaseList();
            // Or-assignment keeps the permission from an earlier success when a later restore
            // fails.
            _canBuySubscription |= result;
        });
    }

    /// <summary>
    /// The bank waits for an outcome after each start, so every path that gives up has to come
    /// through here. No transaction exists to name.
    /// </summary>
    private static void Fail(string reason)
    {
        Log.Info(reason);
        BankModule.instance.OnPaymentComplete(false, TransactionIdentifier.None);
    }
}
