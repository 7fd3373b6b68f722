/*
 * Takes in the store's deliveries, has the game server check them and settles each transaction by
 * the answer. ProcessPurchase notes the transaction as open, tells the bank if it was waiting for
 * it, and starts the check: through a queue on iOS, directly elsewhere. Both ways end in
 * OnChecked, which confirms the purchase or leaves it open, and records active subscriptions.
 * ProcessPurchase itself returns Pending on every path, so a purchase is confirmed only in
 * ProcessPendingPurchase.
 */
using System.Collections;
using Tactorix.Config.GameConstants;
using Tactorix.Economy.Shop.Screens;
using Tactorix.Net.Payments;
using Tactorix.Player.Identity;
using Tactorix.Ui.Framework;

namespace Tactorix.Economy.Shop.Payments;

// What the store delivers: a purchase just made, a deferred one, or one that an earlier run left open.
public sealed partial class InAppManager
{
    /// <summary>A store may repeat a subscription while its first check still runs.</summary>
    private const double RepeatMilliseconds = 10_000;

    /// <summary>
    /// Product ids that CanBuySubscription refuses. They come from receipts at initialisation and
    /// from server checks, and stay for the life of this manager.
    /// </summary>
    private readonly HashSet<string> _activeSubscriptions = [];
    /// <summary>
    /// For each transaction, the time in milliseconds when it was last let through to a check.
    /// </summary>
    private readonly Dictionary<string, double> subscriptionRetriesTimer = [];
    /// <summary>
    /// The purchase being checked stays at the head until its check has ended, so an empty queue
    /// means that no StartRestore is running.
    /// </summary>
    private readonly Queue<StoreProduct> PurchasesQueue = [];

    /// <summary>
    /// Keyed by transaction, so one that is delivered again is not counted twice.
    /// </summary>
    private readonly Dictionary<string, string> _openPurchases = []; // product by transaction

    private bool _canBuySubscription;

    public bool CanBuySubscription(string productID) => IsInitialized() && _canBuySubscription && !_activeSubscriptions.Contains(productID);

    /// <summary>How many of the product are paid for and not yet delivered.</summary>
    public int OpenPurchases(string productId) => _openPurchases.Values.Count(product => product == productId);

    public PurchaseProcessing ProcessPurchase(StoreProduct purchase)
    {
        if (_instance != this || !BankModule.Inited)
            return PurchaseProcessing.Pending; // the game is restarting
        Log.Info($"ProcessPurchase: PASS. Product: '{purchase.Id}' tr_id: '{purchase.TransactionId}'");
        _openPurchases[purchase.TransactionId] = purchase.Id;
        // A delivery counts as a restore unless the bank awaits this very product for the lot
        // named in the receipt.
        var isRestore = !BankModule.instance.IsAwaitedDelivery(purchase.Id, new StoreReceipt(purchase.Receipt).LotStringId);
        if (!isRestore)
        {
            // Ends the bank's wait. A restored delivery skips this, as no purchase is waiting for
            // it.
            BankModule.instance.OnPaymentComplete(true, new(purchase.TransactionId));
            if (!DeviceServices.Store.TakesMoney && UiServices.HasScreens)
                TestStoreNote.Announce();
        }
        if (isRestore && purchase.Kind == ProductKind.Subscription && IsRepeated(purchase.TransactionId))
            return PurchaseProcessing.Pending;

        Log.Info("Validate purchase on server " + purchase.TransactionId);
        if (Platform == PlatformKind.Ios)
        {
            PurchasesQueue.Enqueue(purchase);
            // A count of 1 means the queue was empty before, so a routine has to be started. With
            // more, the running one gets to this purchase by itself; a second routine would check
            // the same head twice.
            if (PurchasesQueue.Count == 1)
                Initializer.instance.RunRoutine(StartRestore());
        }
        else
        {
            PaymentsHandler.Instance.gpPurchaseCheck(
                purchase.Receipt, purchase.TransactionId, purchase.IsoCurrencyCode,
                (success, profileId) => OnChecked(purchase, success, profileId));
        }
        return PurchaseProcessing.Pending;
    }

    /// <summary>Has the App Store's deliveries checked, strictly one at a time.</summary>
    private IEnumerator StartRestore()
    {
        while (PurchasesQueue.TryPeek(out var purchase))
        {
            var hasEnded = false;
            PaymentsHandler.Instance.iosPurchaseCheck(
                purchase.Receipt, purchase.TransactionId, purchase.IsoCurrencyCode, purchase.LocalizedPrice,
                (success, profileId) => OnChecked(purchase, success, profileId), onEnded: () => hasEnded = true);
            // Waits for onEnded and not for the result, so the next check starts only once this
            // one is completely over.
            while (!hasEnded)
                yield return null;
            PurchasesQueue.Dequeue();
        }
    }

    private bool IsRepeated(string transactionId)
    {
        var now = DateTimeModule.GetTicksCount();
        // A repeat does not renew the time: of deliveries at 0, 6,000 and 12,000 ms the second is
        // dropped, while the third is checked, being 12,000 ms after the first.
        if (subscriptionRetriesTimer.TryGetValue(transactionId, out var last) && now - last <= RepeatMilliseconds)
            return true;
        subscriptionRetriesTimer[transactionId] = now;
        return false;
    }

    private void OnChecked(StoreProduct purchase, bool success, string profileId)
    {
        ProcessPendingPurchase(success, purchase);
        if (purchase.Kind == ProductKind.Subscription && (success || profileId != NameModule.MyProfileId))
            _activeSubscriptions.Add(purchase.Id); // this account has it, or another one on this device
    }

    /// <summary>A refused transaction stays open and is checked once more at the next start. Only the second refusal is final.</summary>
    private void ProcessPendingPurchase(bool success, StoreProduct purchase)
    {
        // Read before the transaction is added below, or the first refusal would already count as
        // the second.
        var wasRefused = BankModule.instance.CheckTransactionProcessed(purchase.TransactionId);
        Log.Info($"{(success ? "Confirm" : "Reject")} pending purchase {purchase.TransactionId}");
        // A second refusal closes the transaction only while CheckProcessedTransactions is on;
        // otherwise it stays open, and only a success confirms it.
        if (success || (wasRefused && InfraConstants.CheckProcessedTransactions))
        {
            _openPurchases.Remove(purchase.TransactionId);
            DeviceServices.Store.Confirm(purchase);
        }
        else if (!wasRefused)
            BankModule.instance.AddProcessedTransaction(purchase.TransactionId);
    }

    private void CheckSubscription(StoreProduct product)
    {
        if (product.Kind != ProductKind.Subscription)
            return;
        if (new StoreReceipt(product.Receipt).SubscriptionFault is { } fault)
        {
            Log.Info(fault);
            return;
        }
        Log.Info($"Subscription {product.Id}: {product.Subscription}");
        // A product without subscription details matches neither condition and is not marked
        // active.
        if (product.Subscription is { IsSubscribed: true, IsExpired: false })
            _activeSubscriptions.Add(product.Id);
    }
}
