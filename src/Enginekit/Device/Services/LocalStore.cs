/*
 * Plays the part of a shop without leaving the machine. Buy records a purchase as open, saves it
 * and hands it to the listener given to Initialize, which therefore has to be called first. The
 * purchase stays open until Confirm removes it, and whatever is still open is delivered again by
 * Initialize and Restore.
 */
using System.Security.Cryptography;
using System.Text.Json;

namespace Enginekit;

/// <summary>
/// A store without money: every id is on sale, and every purchase succeeds in the next frame. Open purchases are kept in a file.
/// </summary>
internal sealed class LocalStore : IStore
{
    private readonly List<StoreProduct> _products = [];
    private List<StoreProduct> _open = [];
    private IStoreListener? _listener;

    public IReadOnlyList<StoreProduct> Products => _products;

    public bool TakesMoney => false;

    private const string OpenFile = "open-purchases.json";

    public void Initialize(IReadOnlyList<StoreItem> catalogue, IStoreListener listener)
    {
        _listener = listener;
        _products.Clear();
        // Of several items with the same id the first one counts.
        _products.AddRange(catalogue.DistinctBy(i => i.Id)
            .Select(i => OnSale(i.Id, i.Kind, i.Price) with { StoreSpecificId = i.StoreSpecificId ?? i.Id }));
        _open = Read();
        DeviceServices.Later(() =>
        {
            listener.OnInitialized(this);
            // Loops over a copy, because Deliver may confirm a purchase and so remove it from the
            // list during the loop.
            foreach (var purchase in _open.ToArray())
                Deliver(purchase);
        });
    }

    /// <summary>
    /// An id outside the catalogue gets a consumable at price 0, made for this call and not added
    /// to the products, so the result isn't null.
    /// </summary>
    public StoreProduct? Find(string id) => _products.Find(p => p.Id == id) ?? OnSale(id, ProductKind.Consumable, 0);

    public void Buy(StoreProduct product, string payload) => DeviceServices.Later(() =>
    {
        var transaction = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));
        var purchase = product with { TransactionId = transaction, Receipt = MakeReceipt(product.Id, transaction, payload) };
        _open.Add(purchase);
        Write(); // before the callbacks, so that a crash loses no paid purchase
        Deliver(purchase);
    });

    public void Confirm(StoreProduct purchase)
    {
        // Compares transactions and not product ids, so two open purchases of one product are
        // confirmed separately.
        if (_open.RemoveAll(p => p.TransactionId == purchase.TransactionId) > 0)
            Write();
    }

    public void Restore(Action<bool> done) => DeviceServices.Later(() =>
    {
        foreach (var purchase in _open.ToArray())
            Deliver(purchase);
        done(true);
    });

    private static StoreProduct OnSale(string id, ProductKind kind, decimal price) => new(id, id, kind, AvailableToPurchase: true)
    {
        LocalizedPrice = price,
        LocalizedPriceText = string.Create(Device.Culture, $"${price:0.00}"),
        LocalizedTitle = id,
    };

    /// <summary>The shape of a real receipt: texts inside texts.</summary>
    private static string MakeReceipt(string id, string transaction, string payload)
    {
        // The payload ends up four layers deep: a reader parses the receipt, its Payload, the json
        // in that, and the developerPayload in that.
        var developer = JsonSerializer.Serialize(
            new { developerPayload = payload, is_free_trial = false, has_introductory_price_trial = false });
        var json = JsonSerializer.Serialize(new { orderId = transaction, productId = id, developerPayload = developer });
        return JsonSerializer.Serialize(
            new { Store = "GooglePlay", TransactionID = transaction, Payload = JsonSerializer.Serialize(new { json, signature = "" }) });
    }

    private static List<StoreProduct> Read()
    {
        try
        {
            return KeptFile.Read(OpenFile) is { } text ? JsonSerializer.Deserialize<List<StoreProduct>>(text) ?? [] : [];
        }
        catch (JsonException)
        {
            // Text that can't be parsed doesn't stop the start: the store goes on with no open
            // purchases.
            KeptFile.SetAside(OpenFile, "Purchases that were under way are left out.");
            return [];
        }
    }

    private void Deliver(StoreProduct purchase)
    {
        // With any other answer the purchase stays open until the listener calls Confirm itself.
        if (_listener!.ProcessPurchase(purchase) == PurchaseProcessing.Complete)
            Confirm(purchase);
    }

    private void Write() => KeptFile.Write(OpenFile, JsonSerializer.Serialize(_open));
}
