/*
 * Buys a product and restarts the engine on the same data folder to see whether the purchase is
 * offered again. The test is itself the store's listener: it notes each callback in order and
 * answers purchases with a field that the test changes on the way.
 */
using Enginekit.Platform.Headless;

namespace Enginekit.Tests;

public class LocalStoreTests : EngineTest, IStoreListener
{
    private readonly List<string> _heard = [];
    /// <summary>
    /// Pending leaves a purchase open, so the store has to bring it again; Complete closes it.
    /// </summary>
    private PurchaseProcessing _answer = PurchaseProcessing.Pending;

    protected override EngineSettings Settings => new() { DataFolder = DataFolder };

    [Fact]
    public void An_open_purchase_comes_again_at_the_next_start_until_it_is_confirmed()
    {
        var store = Begin();
        store.Buy(store.Find("gems_1")!, "payload");
        Frames(1);
        Assert.Equal(["ready 1", "gems_1"], _heard);

        Engine.Shutdown();
        Engine.Start(new HeadlessHost(), Settings);
        _answer = PurchaseProcessing.Complete;
        Begin();
        Begin();
        // The second start brings the purchase once more and gets it confirmed, so the last call
        // of Begin hears nothing but the ready message.
        Assert.Equal(["ready 1", "gems_1", "ready 1", "gems_1", "ready 1"], _heard);
    }

    void IStoreListener.OnInitialized(IStore store) => _heard.Add($"ready {store.Products.Count}");

    void IStoreListener.OnInitializeFailed(string reason) => _heard.Add(reason);

    PurchaseProcessing IStoreListener.ProcessPurchase(StoreProduct purchase)
    {
        // This holds after the restart too, so the payload has to be stored with the open
        // purchase.
        Assert.Contains("payload", purchase.Receipt);
        _heard.Add(purchase.Id);
        return _answer;
    }

    void IStoreListener.OnPurchaseFailed(StoreProduct product, PurchaseFailureReason reason) => _heard.Add(reason.ToString());

    private IStore Begin()
    {
        // The same id is given twice on purpose; the listener is told of one product.
        DeviceServices.Store.Initialize([new("gems_1", ProductKind.Consumable), new("gems_1", ProductKind.Consumable)], this);
        Frames(1);
        return DeviceServices.Store;
    }
}
