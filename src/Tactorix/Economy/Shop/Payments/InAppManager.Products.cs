using Tactorix.Config.Texts;

namespace Tactorix.Economy.Shop.Payments;

// What the store says of its products. Before it is initialised it knows none.
public sealed partial class InAppManager
{
    public StoreProduct? GetProduct(string productId) => _store?.Find(productId);

    public bool ProductIsAvailableToPurchase(string productId) => GetProduct(productId) is { AvailableToPurchase: true };

    /// <summary>-1 for an unknown product.</summary>
    public float GetProductPrice(string productId) => (float)(GetProduct(productId)?.LocalizedPrice ?? -1);

    public string GetProductCurrency(string productId) => GetProduct(productId)?.IsoCurrencyCode ?? BankModule.DefaultCurrency;

    /// <summary>The price as it is shown; empty for a product whose price the store doesn't know.</summary>
    /// <param name="prevPriceCoeff">Makes the former price of the current one.</param>
    public string GetProductCurrencyString(string productId, float? prevPriceCoeff = null)
    {
        if (GetProduct(productId) is not { LocalizedPrice: > 0 } product)
            return "";
        var price = product.LocalizedPrice * (decimal)(prevPriceCoeff ?? 1);
        var value = Localization.MoneyToString(decimal.Round(price, price < 100 ? 2 : 0));
        var key = "#bank_lot_price_" + product.IsoCurrencyCode;
        if (Localization.instance.HasKey(key))
            return Localization.Localize(key).Replace("%price%", value);
        if (product.IsoCurrencyCode == BankModule.DefaultCurrency)
            return prevPriceCoeff == null ? product.LocalizedPriceText : "$" + value;
        return $"{value} {product.IsoCurrencyCode}";
    }
}
