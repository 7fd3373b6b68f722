using Tactorix.Economy.Rewards;
using Tactorix.Player;
using Tactorix.Player.SaveBits;

namespace Tactorix.Economy.Shop;

// TODO: a beginning: what the player has paid. The shop adds its lots and purchases.

/// <summary>What the player has bought.</summary>
public sealed partial class BankModule : PlayerModule<BankModule>, IPaymentStatistics
{
    private readonly OffersBit _offersBit = new();

    public int PaymentsCount => _offersBit.PaymentsCount;

    public decimal GetTotalPayments => _offersBit.TotalPayment;

    public decimal GetMaxPayment => _offersBit.MaxPayment;

    public decimal AvgPayment => PaymentsCount == 0 ? 0 : Cut(GetTotalPayments / PaymentsCount);

    public decimal MaxAvgPayment => Math.Max(_offersBit.MaxAveragePayment, AvgPayment);

    public DateTime LastPaymentDataTime => _offersBit.LastPayment;

    public float LastPaymentDays => (float)(DateTimeModule.ServerNow - LastPaymentDataTime).TotalDays;

    /// <summary>Counts a payment that has been verified.</summary>
    public void ApplyPayment(decimal price, DateTime purchaseTime)
    {
        _offersBit.TotalPayment += Cut(price);
        _offersBit.MaxPayment = Math.Max(GetMaxPayment, Cut(price));
        _offersBit.PaymentsCount++;
        _offersBit.LastPayment = purchaseTime;
        _offersBit.MaxAveragePayment = MaxAvgPayment;
    }

    protected override void Init() => _offersBit.Load();

    /// <summary>Whole hundredths.</summary>
    private static decimal Cut(decimal price) => decimal.Truncate(price * 100) / 100;
}
