namespace Tactorix.Economy.Shop.Payments;

/// <summary>One way of paying money.</summary>
public interface IPaymentHandler
{
    /// <summary>
    /// Starts the payment, whose outcome reaches <see cref="BankModule.OnPaymentComplete"/>. False when nothing was started.
    /// </summary>
    bool InitPayment(IPurchaseLotData lot);

    /// <summary>The price as it is shown.</summary>
    /// <param name="prev">Asks for the former price.</param>
    string GetCurrencyString(IPurchaseLotData lot, bool prev);

    /// <summary>The currency's code, for the statistics.</summary>
    string GetCurrency(IPurchaseLotData lot);

    float GetPrice(IPurchaseLotData lot);
}

/// <summary>A transaction of a store or a portal.</summary>
public sealed record TransactionIdentifier(string? ID)
{
    public static TransactionIdentifier None { get; } = new("");
}
