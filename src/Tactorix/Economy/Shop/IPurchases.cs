using Tactorix.Net.Payments;

namespace Tactorix.Economy.Shop;

/// <summary>Delivers the player's purchases.</summary>
public interface IPurchases
{
    /// <summary>Whether a recent purchase is waiting for its receipt to be verified.</summary>
    bool IsWaitingVerification { get; }

    /// <summary>The check of that purchase has ended.</summary>
    /// <param name="transactionId">Empty when it failed.</param>
    void OnPaymentVerified(bool success, string transactionId, DateTime purchaseTime, decimal serverPrice);

    /// <summary>Counts a payment of an earlier game.</summary>
    void ApplyPayment(decimal price, DateTime purchaseTime);

    /// <summary>Gives the player what was paid for and never delivered.</summary>
    void RestorePurchases(IReadOnlyList<PurchaseRecord> purchases);
}
