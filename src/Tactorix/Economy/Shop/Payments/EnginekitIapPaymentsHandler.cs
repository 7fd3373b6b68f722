/*
 * Passes money purchases on to InAppManager and shows the store's prices, with the lot's own price
 * as the fallback.
 */
using System.Globalization;

namespace Tactorix.Economy.Shop.Payments;

/// <summary>Pays in the platform's store. A lot that the store doesn't know shows its own price.</summary>
public sealed class EnginekitIapPaymentsHandler : IPaymentHandler
{
    public bool InitPayment(IPurchaseLotData lot)
    {
        if (lot is not { Handler: PaymentHandler.External, SKU.Length: > 0 })
            return false;
        InAppManager.instance.BuyProductID(lot.SKU, lot.StringID);
        return true;
    }

    public string GetCurrencyString(IPurchaseLotData lot, bool prev)
    {
        var hasOwnProduct = prev && !string.IsNullOrEmpty(lot.PrevSKU);
        // Without a product for the former price, the store's current price is scaled by the lot's
        // own ratio: PrevPrice 20 and Price 10 give 2, so a store price of 9 is shown as 18. The
        // check for a positive Price avoids dividing by zero.
        float? coefficient = prev && !hasOwnProduct && lot.Price > 0 ? lot.PrevPrice / lot.Price : null;
        var text = InAppManager.instance.GetProductCurrencyString(hasOwnProduct ? lot.PrevSKU : lot.SKU, coefficient);
        return text.Length > 0 ? text : (prev ? lot.PrevPrice : lot.Price).ToString("C", CultureInfo.InvariantCulture);
    }

    public string GetCurrency(IPurchaseLotData lot) => InAppManager.instance.GetProductCurrency(lot.SKU);

    /// <summary>
    /// An unknown product is priced -1, which fails the test and leaves the lot's price.
    /// </summary>
    public float GetPrice(IPurchaseLotData lot) => InAppManager.instance.GetProductPrice(lot.SKU) is > 0 and var price ? price : lot.Price;
}
