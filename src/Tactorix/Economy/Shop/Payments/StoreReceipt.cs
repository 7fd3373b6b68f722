using System.Text.Json;
using System.Text.Json.Nodes;

namespace Tactorix.Economy.Shop.Payments;

/// <summary>Reads a store's receipt, which is JSON texts inside JSON texts. The server reads receipts with it, too.</summary>
public sealed class StoreReceipt
{
    private readonly JsonObject? _receipt;
    private readonly JsonObject? _order;
    private readonly JsonObject? _developerPayload;

    public StoreReceipt(string receipt)
    {
        _receipt = Parse(receipt);
        _order = Inner(Inner(_receipt, "Payload"), "json");
        _developerPayload = Inner(_order, "developerPayload");
    }

    /// <summary>The lot that the purchase was started for. Null when the store doesn't return the payload.</summary>
    public string? LotStringId => Text(Inner(_developerPayload, "developerPayload"), "lot_string_id");

    /// <summary>Why the store can't check a subscription with this receipt; null when it can.</summary>
    public string? SubscriptionFault
    {
        get
        {
            const string Lacking = "The product receipt does not contain enough information";
            if (Text(_receipt, "Store") is not { } store || !_receipt!.ContainsKey("Payload"))
                return Lacking;
            if (store != "GooglePlay")
                return store is "AppleAppStore" or "AmazonApps" or "MacAppStore" ? null : $"The store {store} is unknown";
            if (_order == null)
                return Lacking + ", the 'json' field is missing";
            if (_developerPayload == null)
                return Lacking + ", the 'developerPayload' field is missing";
            return _developerPayload.ContainsKey("is_free_trial") && _developerPayload.ContainsKey("has_introductory_price_trial")
                ? null
                : Lacking + ", the product is not purchased using 1.19 or later";
        }
    }

    /// <summary>What a purchase of this lot carries through the store.</summary>
    public static string PayloadFor(string lotStringId) => new JsonObject { ["lot_string_id"] = lotStringId }.ToJsonString();

    private static string? Text(JsonObject? outer, string key) =>
        outer?[key] is JsonValue value && value.TryGetValue<string>(out var text) ? text : null;

    private static JsonObject? Inner(JsonObject? outer, string key) => Text(outer, key) is { } text ? Parse(text) : null;

    private static JsonObject? Parse(string text)
    {
        try
        {
            return JsonNode.Parse(text, documentOptions: new() { AllowDuplicateProperties = false }) as JsonObject;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
