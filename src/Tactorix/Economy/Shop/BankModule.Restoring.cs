using Tactorix.Analytics;
using Tactorix.Economy.Rewards;
using Tactorix.Meta.Quests;
using Tactorix.Net;
using Tactorix.Net.Payments;
using Tactorix.Player.Identity;

namespace Tactorix.Economy.Shop;

// Purchases that were paid for but not delivered, because the game or the connection ended.
public sealed partial class BankModule
{
    private const string ProcessedTransactionsKey = "ProcessedTransactions";
    private const char OfferPrefix = 'B';

    // Kept after the server's response: a list that was requested earlier may arrive later, and still contain them.
    private readonly HashSet<string> _restoredPurchases = [];
    private readonly HashSet<string> _deliveredTransactions = [];

    private List<string>? _processedTransactions;

    /// <summary>Raised with the string id of a restored offer, while the action that restores it is open.</summary>
    public event Action<string, ProfileUpdateData>? OfferRestored;

    /// <inheritdoc/>
    public event Action? RestoredLot;

    public bool CanRestorePurchase => true;

    public bool IsPaymentsLoaded => PaymentsHandler.Instance.IsPaymentsLoaded;

    /// <summary>The store transactions of this device that the server has refused.</summary>
    public IReadOnlyList<string> ProcessedTransactions =>
        _processedTransactions ??= MyUtil.JsonStringToObject<List<string>>(Preferences.GetString(ProcessedTransactionsKey, "[]")) ?? [];

    public bool CheckTransactionProcessed(string transactionID) => ProcessedTransactions.Contains(transactionID);

    public void AddProcessedTransaction(string transactionId)
    {
        if (CheckTransactionProcessed(transactionId))
        {
            Log.Error("Processed transactions already contains " + transactionId);
            return;
        }
        Log.Error($"Add {transactionId} to processed transactions");
        _processedTransactions!.Add(transactionId);
        Preferences.SetString(ProcessedTransactionsKey, MyUtil.ToJson(_processedTransactions));
        Preferences.Save();
    }

    public void RestorePurchases(IReadOnlyList<PurchaseRecord> purchases)
    {
        foreach (var purchase in purchases)
        {
            if (_deliveredTransactions.Contains(purchase.transaction_id) || _purchase?.Transaction?.ID == purchase.transaction_id)
                continue;
            if (purchase.rewards is not { Count: > 0 })
                ReportEmpty(purchase); // it stays on the server's list, for the support
            else if (_restoredPurchases.Add(purchase.datastore_id))
                Restore(purchase);
        }
    }

    private static void ReportEmpty(PurchaseRecord purchase) => Locator.GetService<IErrorReports>()?.SendReportLogs(
        "RestorePurchases failed " + NameModule.MyProfileId, "RestorePurchases failed",
        $"Have no rewards! profile: {NameModule.MyProfileId} datastore_id:{purchase.datastore_id}", sendToBugsnag: true, checkTime: false);

    private void Restore(PurchaseRecord purchase)
    {
        var rewards = purchase.rewards.ConvertAll(reward => RewardFactory.CreateReward(reward));
        var action = Profile.InitAction(UpdateActionType.RestoreLot);
        SetPurchased(purchase.lot_string_id, purchase.purchased_time);
        ApplyPayment(purchase.price, purchase.purchased_time); // not counted yet if the game ended before the delivery
        Profile.AddInfo(action, "datastore_id", purchase.datastore_id);
        rewards.ForEach(reward => reward.ApplyReward(action));
        if (purchase.lot_string_id.StartsWith(OfferPrefix))
        {
            OfferRestored?.Invoke(purchase.lot_string_id, action);
            Signal(QuestType.BuyBundle, action, 1);
        }
        Profile.SyncPaymentInfo(action);
        Profile.FinishAction(action);
        AppliedLot?.Invoke();
        VerifiedLot?.Invoke();
        RestoredLot?.Invoke();
    }
}
