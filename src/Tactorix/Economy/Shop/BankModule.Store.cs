using Tactorix.Analytics;
using Tactorix.Economy.Shop.Payments;
using Tactorix.Net;
using Tactorix.Net.Payments;

namespace Tactorix.Economy.Shop;

// A purchase for money: connection, payment, verification. Only one runs at a time.
public sealed partial class BankModule
{
    private readonly List<Action<bool>> _paymentVerifiedCallbacks = [];

    private StorePurchase? _purchase;

    /// <summary>Whether the store has taken the payment, and the server's verdict is awaited.</summary>
    public bool IsWaitingVerification => _purchase?.Transaction != null;

    public bool LastVerificationResult { get; private set; }

    /// <summary>Whether no purchase waits for the store, so that whatever it delivers now was bought earlier.</summary>
    public bool isStartRestoreItem => _purchase is not { IsStarted: true, Transaction: null };

    /// <summary>Whether this delivery of the store is the purchase that the player waits for.</summary>
    /// <param name="lotStringId">From the receipt; null when the store doesn't return the payload.</param>
    public bool IsAwaitedDelivery(string productId, string? lotStringId) =>
        !isStartRestoreItem && _purchase!.Lot is var lot && lot.SKU == productId && (lotStringId ?? lot.StringID) == lot.StringID;

    public void AddPaymentVerifiedCallback(Action<bool> action) => _paymentVerifiedCallbacks.Add(action);

    /// <summary>The store's word on the running payment.</summary>
    public void OnPaymentComplete(bool success, TransactionIdentifier transId)
    {
        if (_purchase is not { Transaction: null } purchase)
            return;
        if (success)
        {
            purchase.Transaction = transId;
            purchase.OnPaymentComplete?.Invoke();
            return;
        }
        _purchase = null;
        _paymentVerifiedCallbacks.Clear();
        purchase.OnFailure?.Invoke();
    }

    /// <summary>The server's verdict. One on another transaction than the awaited leaves the running purchase alone.</summary>
    /// <param name="transId">Has an empty id when the check itself has failed.</param>
    public void OnPaymentVerified(bool success, TransactionIdentifier transId, DateTime purchaseTime, decimal serverPrice)
    {
        Log.Info($"PaymentVerificaton result: {success}");
        if (!success)
            Log.Error("Payment verification failed by server");
        if (_purchase is not { Transaction: { } awaited } purchase || (transId != awaited && !string.IsNullOrEmpty(transId.ID)))
        {
            if (!success)
                return;
            ApplyPayment(serverPrice, purchaseTime);
            PaymentsHandler.Instance.PurchaseList(); // the server knows which lot it was
            return;
        }

        _purchase = null;
        var callbacks = _paymentVerifiedCallbacks.ToList();
        _paymentVerifiedCallbacks.Clear();
        if (success)
            Deliver(purchase.Lot, awaited, purchaseTime, serverPrice);
        callbacks.ForEach(callback => callback(success));
        LastVerificationResult = success;
        VerifiedLot?.Invoke();
    }

    void IPurchases.OnPaymentVerified(bool success, string transactionId, DateTime purchaseTime, decimal serverPrice) =>
        OnPaymentVerified(success, new TransactionIdentifier(transactionId), purchaseTime, serverPrice);

    private void BuyInStore(StorePurchase purchase, Action<bool>? onVerified)
    {
        Log.Info("Start buy lot " + purchase.Lot.StringID);
        if (_purchase != null)
        {
            purchase.OnFailure?.Invoke();
            return;
        }
        _purchase = purchase;
        if (onVerified != null)
            AddPaymentVerifiedCallback(onVerified);
        MvlClient.instance.CheckInternetConnection().Done(StartPayment).Fail(() =>
        {
            OnPaymentComplete(false, TransactionIdentifier.None);
            MvlClient.instance.HandleError(MvlError.MobileNetworkError);
        });

        void StartPayment()
        {
            Log.Info("Processing buy lot " + purchase.Lot.StringID);
            purchase.IsStarted = true;
            if (ExternalPaymentHandler.InitPayment(purchase.Lot))
                return;
            OnPaymentComplete(false, TransactionIdentifier.None);
            Locator.GetService<INetworkErrorWindow>()?.ShowError(MvlError.PaymentNotInited);
        }
    }

    private void Deliver(IPurchaseLotData lot, TransactionIdentifier transaction, DateTime purchaseTime, decimal serverPrice)
    {
        var id = transaction.ID ?? "";
        _deliveredTransactions.Add(id);
        var action = Profile.InitAction(UpdateActionType.BuyExternalLot);
        Profile.AddInfo(action, "transactionId", id);
        lot.TransactionId = transaction;
        ApplyPayment(serverPrice, purchaseTime);
        lot.Apply(action);
        ThirdStatisticHandler.SendPayment(id, GetPrice(lot), GetCurrency(lot), lot.SKU);
    }

    private sealed record StorePurchase(IPurchaseLotData Lot, Action? OnPaymentComplete, Action? OnFailure)
    {
        /// <summary>The connection is checked, and the handler has been asked for the payment.</summary>
        public bool IsStarted { get; set; }

        /// <summary>Set once it is paid.</summary>
        public TransactionIdentifier? Transaction { get; set; }
    }
}
