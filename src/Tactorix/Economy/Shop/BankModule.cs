using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Economy.Shop.Lots;
using Tactorix.Economy.Shop.Payments;
using Tactorix.Net;
using Tactorix.Player;
using Tactorix.Player.SaveBits;

namespace Tactorix.Economy.Shop;

/// <summary>Sells every lot of the game, and keeps what the player has bought, seen and paid.</summary>
public sealed partial class BankModule : PlayerModule<BankModule>, IBankModule, IPurchaseModule, IPurchases, IPaymentStatistics
{
    public const string DefaultCurrency = "USD";

    private readonly OffersBit _offersBit = new();
    private readonly HashSet<DateTime> _countedPayments = [];

    public InternalPaymentHandler InternalPaymentHandler { get; } = new();

    /// <summary>The platform's store. A build for a portal puts its own handler here.</summary>
    public IPaymentHandler ExternalPaymentHandler { get; set; } = new EnginekitIapPaymentsHandler();

    public int PaymentsCount => _offersBit.PaymentsCount;

    public decimal GetTotalPayments => _offersBit.TotalPayment;

    public decimal GetMaxPayment => _offersBit.MaxPayment;

    public decimal AvgPayment => PaymentsCount == 0 ? 0 : Cut(GetTotalPayments / PaymentsCount);

    public decimal MaxAvgPayment => Math.Max(_offersBit.MaxAveragePayment, AvgPayment);

    public DateTime LastPaymentDataTime => _offersBit.LastPayment;

    public float LastPaymentDays => (float)(DateTimeModule.ServerNow - LastPaymentDataTime).TotalDays;

    /// <summary>Counts a payment that has been verified, once: a store may bring its receipt again.</summary>
    public void ApplyPayment(decimal price, DateTime purchaseTime)
    {
        if (!_countedPayments.Add(purchaseTime))
            return;
        _offersBit.TotalPayment += Cut(price);
        _offersBit.MaxPayment = Math.Max(GetMaxPayment, Cut(price));
        _offersBit.PaymentsCount++;
        _offersBit.LastPayment = purchaseTime;
        _offersBit.MaxAveragePayment = MaxAvgPayment;
    }

    /// <summary>Only the client's record: the server learns of a purchase from the action that applies or restores it.</summary>
    public void SetPurchased(string stringID, DateTime buyTime)
    {
        if (RecordOf(stringID) is not { } record)
            _offersBit.LotInfo[KeyOf(stringID)] = record = new();
        record.boughtTimes++;
        record.lastBuyTime = buyTime;
    }

    public void SetPurchased(IPurchaseLotData lot) => SetPurchased(lot.StringID, DateTimeModule.ServerNow);

    public int GetPurchasedTimes(string stringId) => RecordOf(stringId)?.boughtTimes ?? 0;

    public DateTime LastBuyTime(IPurchaseLotData lot) => RecordOf(lot.StringID)?.lastBuyTime ?? DateTime.MinValue;

    /// <summary>Whether the lot's period has passed, and the player can pay for it.</summary>
    public bool CanBuy(BankLotData lot)
    {
        if (lot.IsPeriodicForBuy && LastBuyTime(lot).AddSeconds(lot.CanBuyPeriod) > DateTimeModule.ServerNow)
            return false;
        return lot.Handler != PaymentHandler.Internal || InternalPaymentHandler.CanBuy(lot);
    }

    public bool IsSeenLot(string stringId) => _offersBit.SeenLots.Contains(stringId);

    public bool IsSeenLot(IPurchaseLotData lot) => IsSeenLot(lot.StringID);

    public void SetSeen(IReadOnlyList<string> lotIds)
    {
        if (lotIds.Count == 0)
            return;
        var unseen = lotIds.Except(_offersBit.SeenLots).ToList();
        _offersBit.SeenLots.AddRange(unseen);
        var action = Profile.InitAction(UpdateActionType.SetLotSeen);
        Profile.AddInfo(action, "banklot_ids", unseen);
        Profile.FinishAction(action);
    }

    public string GetPriceString(IPurchaseLotData lot, bool prev = false) =>
        lot.Handler == PaymentHandler.Internal
            ? InternalPaymentHandler.GetCurrencyString(lot, prev)
            : ExternalPaymentHandler.GetCurrencyString(lot, prev);

    public string GetCurrency(IPurchaseLotData lot) =>
        lot.Handler == PaymentHandler.Internal ? InternalPaymentHandler.GetCurrency(lot) : ExternalPaymentHandler.GetCurrency(lot);

    public float GetPrice(IPurchaseLotData lot) =>
        lot.Handler == PaymentHandler.Internal ? InternalPaymentHandler.GetPrice(lot) : ExternalPaymentHandler.GetPrice(lot);

    protected override void Init()
    {
        _offersBit.Load();
        BankRewardWindow.OnBankRewardsWindowHide += _pauseAfterReward.Begin;
    }

    protected override void OnReset() => BankRewardWindow.OnBankRewardsWindowHide -= _pauseAfterReward.Begin;

    /// <summary>Whole hundredths.</summary>
    private static decimal Cut(decimal price) => decimal.Truncate(price * 100) / 100;

    /// <summary>The part after "_" distinguishes instances of one lot; they share a record, here and on the server.</summary>
    private static string KeyOf(string stringId) => stringId.IndexOf('_') is >= 0 and var end ? stringId[..end] : stringId;

    private LotSaveData? RecordOf(string stringId) => _offersBit.LotInfo.GetValueOrDefault(KeyOf(stringId));
}
