/*
 * Decides whether the player can afford a lot that is priced in resources or essence, and formats
 * its price; it takes no payment itself.
 */
using System.Globalization;
using Tactorix.Config.Texts;
using Tactorix.Player.Wallet;

namespace Tactorix.Economy.Shop.Payments;

/// <summary>Prices lots that are paid with resources or essence.</summary>
public sealed class InternalPaymentHandler
{
    public bool CanBuy(IPurchaseLotData lot)
    {
        if (lot.Handler != PaymentHandler.Internal)
            return false;
        // A price of 0 alone is not enough: a summon that is only ever free can cost 0 between its
        // free turns, and is refused then.
        if (lot.Price <= 0)
            return lot.IsFreeNow;
        return lot.Price <= UserResourceModule.instance[lot.CurrentResourceForBuy] || lot.HaveEssenceForBuy;
    }

    /// <summary>
    /// Fractions are rounded up, so 4.2 is shown as 5.
    /// </summary>
    public string GetCurrencyString(IPurchaseLotData lot, bool prev) => lot.IsFreeNow
        ? Localization.Localize("#bank_price_free")
        : ((int)MathF.Ceiling(prev ? lot.PrevPrice : lot.Price)).ToString(CultureInfo.InvariantCulture);

    public string GetCurrency(IPurchaseLotData lot) => BankModule.DefaultCurrency;

    public float GetPrice(IPurchaseLotData lot) => lot.Price;
}
