using System.Globalization;
using Tactorix.Economy.Shop;
using Tactorix.Net.Players;
using Tactorix.Serialization;

namespace Tactorix.Net.Payments;

/// <summary>Has the server verify store purchases. Receipts are secrets and are never logged.</summary>
public sealed partial class PaymentsHandler : MvlHandler<PaymentsHandler>
{
    private const string GoogleInitPath = "payments/google_init_txn";
    private const string AppleInitPath = "payments/apple_init_txn";
    private const string GoogleReceiptPath = "payments/process_googleplay_receipt";
    private const string AppleReceiptPath = "payments/process_apple_receipt";
    private const string CheckPath = "payments/check_purchase";
    private const string ListPath = "payments/list_payments";
    private const string PricesPath = "payments/save_prices";

    private const int CheckAttempts = 3;

    // Where payments have a host of their own, its name differs in this word.
    private const string GameHostWord = "tactorix-game";
    private const string PaymentsHostWord = "tactorix-payments";

    /// <summary>Whether the list of purchases is loaded.</summary>
    public bool IsPaymentsLoaded { get; private set; }

    protected override IReadOnlyDictionary<string, CallRules> Calls { get; } = new Dictionary<string, CallRules>
    {
        [GoogleInitPath] = CallRules.Awaited,
        [AppleInitPath] = CallRules.Awaited,
        [GoogleReceiptPath] = CallRules.Awaited,
        [AppleReceiptPath] = CallRules.Awaited,
        [CheckPath] = CallRules.Retry | CallRules.Awaited,
        [ListPath] = CallRules.Retry | CallRules.IgnoreErrors | CallRules.Awaited,
        [WebShopPath] = CallRules.Retry,
        [PortalInitPath] = CallRules.Awaited,
    };

    private static IPurchases? Purchases => Locator.GetService<IPurchases>();

    public override void Init(string gameServerUrl, string cachedContentUrl) =>
        base.Init(gameServerUrl.Replace(GameHostWord, PaymentsHostWord), cachedContentUrl);

    /// <summary>Announces a purchase before the store opens. Without an announcement the receipt is worth nothing.</summary>
    /// <param name="product">The store's name for it.</param>
    public void InitTransaction(PlatformKind runtimePlatform, string product, string lotStringId, Action<bool> callback) =>
        Post<PreparePurchaseRequest, PaymentResponse>(
            runtimePlatform switch
            {
                PlatformKind.Ios => AppleInitPath,
                PlatformKind.Android => GoogleInitPath,
                _ => throw new NotSupportedException($"{runtimePlatform} not implemented"),
            },
            new(lotStringId, product), (error, _) => callback(error.noError));

    /// <param name="callback">Gets whether the receipt is good, and the profile that it counts for. Does not run after a failure.</param>
    public void gpPurchaseCheck(string receipt, string tr_id, string currencyCode, Action<bool, string>? callback = null) =>
        Post<PurchaseReceipt, ProcessPurchaseResponse>(
            GoogleReceiptPath, new(receipt, tr_id, currencyCode), (error, answer) => OnPurchaseCheck(error, answer?.result, callback));

    /// <inheritdoc cref="gpPurchaseCheck"/>
    /// <param name="onEnded">Runs last, also after a failure.</param>
    public void iosPurchaseCheck(
        string receipt, string tr_id, string currencyCode, decimal price, Action<bool, string>? callback = null, Action? onEnded = null) =>
        Post<ApplePurchaseReceipt, ProcessPurchaseResponse>(
            AppleReceiptPath, new(receipt, tr_id, currencyCode, price.ToString(CultureInfo.InvariantCulture)),
            (error, answer) =>
            {
                OnPurchaseCheck(error, answer?.result, callback);
                onEnded?.Invoke();
            });

    /// <summary>Checks whether a transaction of the portal exists, and notifies the shop.</summary>
    /// <param name="attempt">Starts at 1; the request is sent three times at most.</param>
    public void PurchaseCheck(string transactionId, int attempt) =>
        Post<PurchaseTransaction, PurchaseCheckResponse>(CheckPath, new(transactionId, SocialHandler.getPlayPlayingArea), (error, answer) =>
        {
            var found = answer?.result?.exists.Equals("true", StringComparison.OrdinalIgnoreCase) == true;
            if (error.noError && !found && attempt < CheckAttempts)
                PurchaseCheck(transactionId, attempt + 1);
            else if (answer?.result is { } purchase)
                Purchases?.OnPaymentVerified(found, purchase.transaction_id, purchase.purchase_datetime, purchase.price);
            else
                Purchases?.OnPaymentVerified(false, "", DateTime.MinValue, 0);
        });

    /// <summary>Delivers purchases that were paid for but not received.</summary>
    /// <param name="onPurchasesUpdated">Always runs, and gets whether the list was loaded.</param>
    public void PurchaseList(Action<bool>? onPurchasesUpdated = null) =>
        Post<EmptyRequest, PurchaseListResponse>(ListPath, new(), (_, answer) =>
        {
            if (answer?.result is { } list)
            {
                Purchases?.RestorePurchases(list.purchases);
                IsPaymentsLoaded = true;
            }
            onPurchasesUpdated?.Invoke(answer?.result != null);
        });

    /// <summary>Sends the server the store's prices in the player's country.</summary>
    public void SendPrices(IReadOnlyList<StoreProduct> products)
    {
        if (products.FirstOrDefault(product => product.IsoCurrencyCode.Length > 0)?.IsoCurrencyCode is not { } currency)
        {
            Log.Error("SendPrices error: " + (products.Count == 0 ? "No products to send prices" : "No product has a currency"));
            return;
        }
        var prices = products.Select(product => new PriceItem(product.IsoCurrencyCode, product.Id, product.LocalizedPrice));
        Post<PriceList, PaymentResponse>(PricesPath, new([.. prices], currency, SocialHandler.getPlayPlayingArea), (_, _) => { });
    }

    private void OnPurchaseCheck(MvlError error, ProcessedPurchase? purchase, Action<bool, string>? callback)
    {
        if (purchase == null)
        {
            Log.Error($"A purchase was not checked: {error}");
            Purchases?.OnPaymentVerified(false, "", DateTime.MinValue, 0);
            return;
        }
        var success = purchase.result == "success";
        Log.Info($"Purchase {purchase.transaction_id}: {purchase.result}");
        if (Purchases is { IsWaitingVerification: true } shop)
        {
            shop.OnPaymentVerified(success, purchase.transaction_id, purchase.purchase_datetime, purchase.price);
        }
        else
        {
            if (success)
                Purchases?.ApplyPayment(purchase.price, purchase.purchase_datetime);
            PurchaseList();
        }
        callback?.Invoke(success, purchase.profile_id);
    }
}
