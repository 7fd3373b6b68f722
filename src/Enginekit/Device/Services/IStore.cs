namespace Enginekit;

public enum ProductKind
{
    Consumable = 0,
    NonConsumable = 1,
    Subscription = 2,
}

/// <summary>Returned by the listener for a delivered purchase.</summary>
public enum PurchaseProcessing
{
    /// <summary>The store finishes the transaction.</summary>
    Complete = 0,

    /// <summary>It stays open until it is confirmed, and is delivered again at the next start if it never was.</summary>
    Pending = 1,
}

public enum PurchaseFailureReason
{
    PurchasingUnavailable = 0,
    ExistingPurchasePending = 1,
    ProductUnavailable = 2,
    SignatureInvalid = 3,
    UserCancelled = 4,
    PaymentDeclined = 5,
    DuplicateTransaction = 6,
    Unknown = 7,
}

/// <summary>Something to be sold for money.</summary>
public sealed record StoreItem(string Id, ProductKind Kind)
{
    /// <summary>What a store without prices of its own shows.</summary>
    public decimal Price { get; init; }

    /// <summary>What the store calls it; without one, its id.</summary>
    public string? StoreSpecificId { get; init; }
}

/// <summary>What a store knows of a subscription that it renews by itself.</summary>
public sealed record SubscriptionInfo(DateTime PurchaseDate, DateTime NextBillingDate, bool IsSubscribed, bool IsExpired)
{
    public bool IsCancelled { get; init; }
    public bool IsFreeTrial { get; init; }
    public bool IsAutoRenewing { get; init; }
    public bool IsIntroductoryPricePeriod { get; init; }
    public string IntroductoryPrice { get; init; } = "";
    public TimeSpan IntroductoryPricePeriod { get; init; }
    public int IntroductoryPricePeriodCycles { get; init; }
}

/// <summary>A product as the store knows it; with a transaction and a receipt when it was bought.</summary>
public sealed record StoreProduct(string Id, string StoreSpecificId, ProductKind Kind, bool AvailableToPurchase)
{
    public string LocalizedPriceText { get; init; } = "";
    public decimal LocalizedPrice { get; init; }
    public string IsoCurrencyCode { get; init; } = "USD";
    public string LocalizedTitle { get; init; } = "";
    public string LocalizedDescription { get; init; } = "";
    public string TransactionId { get; init; } = "";

    /// <summary>JSON text with "Store", "TransactionID" and "Payload"; empty without a purchase.</summary>
    public string Receipt { get; init; } = "";

    public SubscriptionInfo? Subscription { get; init; }

    public bool HasReceipt => Receipt.Length > 0;
}

/// <summary>Sells the catalogue's products. All results are passed to the listener, on the main thread in a later frame.</summary>
public interface IStore
{
    IReadOnlyList<StoreProduct> Products { get; }

    /// <summary>False for a store that only pretends to charge.</summary>
    bool TakesMoney { get; }

    void Initialize(IReadOnlyList<StoreItem> catalogue, IStoreListener listener);

    StoreProduct? Find(string id);

    /// <summary>Starts a purchase. The receipt contains the payload.</summary>
    void Buy(StoreProduct product, string payload);

    /// <summary>Finishes a purchase that was answered with <see cref="PurchaseProcessing.Pending"/>.</summary>
    void Confirm(StoreProduct purchase);

    /// <summary>Delivers earlier purchases again. The callback receives whether that succeeded.</summary>
    void Restore(Action<bool> done);
}

public interface IStoreListener
{
    void OnInitialized(IStore store);
    void OnInitializeFailed(string reason);
    PurchaseProcessing ProcessPurchase(StoreProduct purchase);
    void OnPurchaseFailed(StoreProduct product, PurchaseFailureReason reason);
}
