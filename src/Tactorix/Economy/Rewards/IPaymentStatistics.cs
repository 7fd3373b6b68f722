namespace Tactorix.Economy.Rewards;

/// <summary>What the player has paid so far.</summary>
public interface IPaymentStatistics
{
    decimal GetTotalPayments { get; }
    decimal GetMaxPayment { get; }
    decimal AvgPayment { get; }

    /// <summary>The largest average there ever was.</summary>
    decimal MaxAvgPayment { get; }

    /// <summary>Days since the last payment, with their fraction.</summary>
    float LastPaymentDays { get; }
}
