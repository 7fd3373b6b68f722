/*
 * Keeps purchases and payment totals in the profile; since StartsAnewWhenBroken stays false here,
 * an unreadable record throws on loading instead of starting again from zero.
 */
namespace Tactorix.Player.SaveBits;

/// <summary>The player's purchases and payments.</summary>
public sealed class OffersBit : UserDataSaveBit
{
    public override string name => "OffersBit";

    public Dictionary<string, LotSaveData> LotInfo { get; set; } = [];
    public List<string> SeenLots { get; set; } = [];
    public int PaymentsCount { get; set; }
    public decimal TotalPayment { get; set; }
    public decimal MaxPayment { get; set; }

    /// <summary>The largest average there ever was.</summary>
    public decimal MaxAveragePayment { get; set; }
    /// <summary>
    /// DateTime.MinValue as long as no payment has been recorded.
    /// </summary>
    public DateTime LastPayment { get; set; }
}

public sealed class LotSaveData
{
    public int boughtTimes { get; set; }
    public DateTime lastBuyTime { get; set; }
}
