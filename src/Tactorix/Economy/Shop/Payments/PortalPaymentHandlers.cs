using System.Globalization;
using Tactorix.Config.Texts;
using Tactorix.Net.Payments;

namespace Tactorix.Economy.Shop.Payments;

// The handlers of builds for portals. A portal's bridge confirms the payment: it has the server verify it, and notifies the bank.

public interface IKongregateShop
{
    void PurchaseItem(string sku);
}

public interface IArmorShop
{
    void PurchaseItem(string sku, string lotStringId);
}

/// <summary>A portal has no price list: lots cost what their tables say.</summary>
/// <remarks>Not used yet. For builds that run in a portal, as its kinds below.</remarks>
public abstract class PortalPaymentHandler : IPaymentHandler
{
    public bool InitPayment(IPurchaseLotData lot) => lot is { Handler: PaymentHandler.External, SKU.Length: > 0 } && Start(lot);

    public virtual string GetCurrencyString(IPurchaseLotData lot, bool prev) =>
        Localization.DollarsToString((decimal)(prev ? lot.PrevPrice : lot.Price));

    public virtual string GetCurrency(IPurchaseLotData lot) => BankModule.DefaultCurrency;

    public float GetPrice(IPurchaseLotData lot) => lot.Price;

    /// <summary>False when the portal is not there.</summary>
    protected virtual bool Start(IPurchaseLotData lot) => true;
}

public sealed class KongregatePaymentHandler : PortalPaymentHandler
{
    private const int CoinsPerDollar = 10;

    public override string GetCurrencyString(IPurchaseLotData lot, bool prev) =>
        string.Create(CultureInfo.InvariantCulture, $"{(int)((prev ? lot.PrevPrice : lot.Price) * CoinsPerDollar)}[kong]");

    public override string GetCurrency(IPurchaseLotData lot) => "kong";

    protected override bool Start(IPurchaseLotData lot)
    {
        if (Locator.GetService<IKongregateShop>() is not { } shop)
            return false;
        PaymentsHandler.Instance.InitKongTransaction(lot.SKU, lot.StringID, () => shop.PurchaseItem(lot.SKU));
        return true;
    }
}

public sealed class ArmorPaymentHandler : PortalPaymentHandler
{
    protected override bool Start(IPurchaseLotData lot)
    {
        var shop = Locator.GetService<IArmorShop>();
        shop?.PurchaseItem(lot.SKU, lot.StringID);
        return shop != null;
    }
}

/// <summary>Starts nothing: the platform's own overlay reports to the bank.</summary>
public sealed class SteamPaymentHandler : PortalPaymentHandler;

/// <inheritdoc cref="SteamPaymentHandler"/>
public sealed class FbPaymentHandler : PortalPaymentHandler
{
    /// <summary>The player's currency, as the page reports it.</summary>
    public sealed record CurrencyData(string user_currency, float usd_exchange, int currency_offset, float usd_exchange_inverse);
}

/// <summary>Accepts every lot and starts nothing.</summary>
public sealed class DummyPaymentHandler : IPaymentHandler
{
    public bool InitPayment(IPurchaseLotData lot) => true;

    public string GetCurrencyString(IPurchaseLotData lot, bool prev) => BankModule.DefaultCurrency;

    public string GetCurrency(IPurchaseLotData lot) => BankModule.DefaultCurrency;

    public float GetPrice(IPurchaseLotData lot) => 99.99f;
}
