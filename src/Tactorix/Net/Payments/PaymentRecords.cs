using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop.Payments;
using Tactorix.Serialization;

namespace Tactorix.Net.Payments;

/// <summary>Something that was paid for and not delivered yet.</summary>
public sealed class PurchaseRecord
{
    /// <summary>The store's name for it.</summary>
    public string lot_id { get; set; } = "";

    /// <summary>Our own.</summary>
    public string lot_string_id { get; set; } = "";
    public string transaction_id { get; set; } = "";

    /// <summary>By this the server learns that it has been delivered.</summary>
    public string datastore_id { get; set; } = "";
    public DateTime purchased_time { get; set; }
    public decimal price { get; set; }
    public List<RewardSaveData> rewards { get; set; } = [];
}

/// <summary>Identifies a purchase.</summary>
/// <param name="LotSKU">The store's id of the product.</param>
/// <param name="LotStringID">The game's id of the lot.</param>
/// <remarks>Not used yet. For stores that report a purchase by these three ids.</remarks>
public sealed record PurchaseData(string TranscationId, string LotSKU, string LotStringID);

/// <summary>A subscription that the store renews.</summary>
public sealed record SubscriptionDataElement(string lot_id, string transaction_id, DateTime next_consume_on, DateTime expire_on)
{
    public SubscriptionData ConvertToClient() => new(lot_id, new(transaction_id), expire_on, next_consume_on);
}

/// <param name="lot_string_id">The game's id of the lot.</param>
/// <param name="lot_id">The store's id of the product.</param>
internal sealed record PreparePurchaseRequest(string lot_string_id, string lot_id);

internal sealed record PurchaseReceipt(string receipt, string transaction_id, string currency_code);

internal sealed record ApplePurchaseReceipt(string receipt, string transaction_id, string currency_code, string price);

internal sealed record PurchaseTransaction(string transaction_id, string environment)
{
    public string? datastore_id { get; init; }
}

internal sealed record PriceItem(string currency_code, string lot_id, decimal price);

internal sealed record PriceList(IReadOnlyList<PriceItem> lots, string currency_code, string environment);

internal sealed class PaymentResponse : MvlResponseError;

internal sealed class ProcessPurchaseResponse : MvlResponseError
{
    public ProcessedPurchase? result { get; set; }
}

internal sealed class ProcessedPurchase
{
    public string transaction_id { get; set; } = "";

    /// <summary>"success" for a good receipt.</summary>
    public string result { get; set; } = "";
    public string profile_id { get; set; } = "";
    public DateTime purchase_datetime { get; set; }
    public decimal price { get; set; }
}

internal sealed class PurchaseCheckResponse : MvlResponseError
{
    public CheckedPurchase? result { get; set; }
}

internal sealed class CheckedPurchase
{
    /// <summary>"true" or "false".</summary>
    public string exists { get; set; } = "";
    public string transaction_id { get; set; } = "";
    public DateTime purchase_datetime { get; set; }
    public decimal price { get; set; }
}

internal sealed class PurchaseListResponse : MvlResponseError
{
    public PurchaseList? result { get; set; }
}

internal sealed class PurchaseList
{
    public List<PurchaseRecord> purchases { get; set; } = [];
    public List<SubscriptionDataElement> subscriptions { get; set; } = [];
}
