using Tactorix.Net;

namespace Tactorix.Economy.Shop;

/// <summary>What the player has bought, and what lots cost.</summary>
public interface IBankModule
{
    /// <summary>Raised after a purchase that was delivered late: no window waits for it any more, but one may still offer it.</summary>
    event Action? RestoredLot;

    /// <summary>The smallest date for a lot that was never bought.</summary>
    DateTime LastBuyTime(IPurchaseLotData lot);

    DateTime LastPaymentDataTime { get; }

    int GetPurchasedTimes(string stringId);

    /// <param name="prev">Asks for the former price.</param>
    string GetPriceString(IPurchaseLotData lot, bool prev = false);

    /// <summary>Gives the player what a lot holds, finishes the action and records the purchase.</summary>
    /// <param name="source">Where it was bought; like <paramref name="additionalInfo"/> for the statistics.</param>
    /// <param name="callback">Runs when the server has answered the action.</param>
    void ApplyLot(
        IPurchaseLotData data, string source, IReadOnlyDictionary<string, string>? additionalInfo,
        ProfileUpdateData updateData, Action? callback = null);
}

/// <summary>Sells lots to features that have windows of their own.</summary>
public interface IPurchaseModule
{
    /// <summary>Charges for a lot and applies it. Shows no reward.</summary>
    /// <param name="onPaymentComplete">The lot is paid. A store's payment is not verified yet, and nothing has been granted for it.</param>
    /// <param name="failureCallback">The player can't pay, has cancelled, or the store can't be reached.</param>
    /// <param name="notEnoughCallback">Follows the failure when resources are missing.</param>
    /// <param name="paymentVerifiedCallback">Gets whether the lot has been granted. Does not run after a store payment has failed.</param>
    void BuyLot(
        IPurchaseLotData data, Action? onPaymentComplete = null, Action? failureCallback = null, Action? notEnoughCallback = null,
        Action<bool>? paymentVerifiedCallback = null);

    void SetPurchased(IPurchaseLotData lot);

    /// <inheritdoc cref="IBankModule.GetPriceString"/>
    string GetPriceString(IPurchaseLotData lot, bool prev = false);

    /// <summary>Whether the server's list of undelivered purchases has come.</summary>
    bool IsPaymentsLoaded { get; }

    bool CanRestorePurchase { get; }

    int GetPurchasedTimes(string stringId);
}

/// <summary>Shows the player that a purchase has failed.</summary>
public interface IBankErrorVisualization
{
    void ShowBankErrorWindow(Action? onHideAction);
}
