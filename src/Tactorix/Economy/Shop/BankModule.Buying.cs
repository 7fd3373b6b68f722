using Tactorix.Analytics;
using Tactorix.Economy.Offers;
using Tactorix.Economy.Shop.Lots;
using Tactorix.Economy.Shop.Payments;
using Tactorix.Journey.GemFund;
using Tactorix.Net;
using Tactorix.Player.Wallet;

namespace Tactorix.Economy.Shop;

// Charging for a lot and giving it to the player.
public sealed partial class BankModule
{
    /// <summary>Raised after every lot that was given.</summary>
    public event Action? AppliedLot;

    /// <summary>Raised after every attempt to buy that has come to a verdict. The offers update their groups by it.</summary>
    public event Action? VerifiedLot;

    /// <summary>Applies the rewards of a lot, then its extra rewards.</summary>
    public static void ApplyRewards(IPurchaseLotData data, ProfileUpdateData updateData)
    {
        foreach (var reward in data.Rewards.Concat(data.GetExtraRewards()))
            reward.ApplyReward(updateData);
    }

    public void BuyLot(
        IPurchaseLotData data, Action? onPaymentComplete = null, Action? failureCallback = null, Action? notEnoughCallback = null,
        Action<bool>? paymentVerifiedCallback = null)
    {
        if (data.Handler is not (PaymentHandler.Internal or PaymentHandler.External))
            throw new ArgumentOutOfRangeException(nameof(data), $"Unknown PaymentHandler {data.Handler}");

        var isForMoney = data.Handler == PaymentHandler.External;
        var canBuy = !IsUsedUp(data)
            && (data is BankResourceLot pack ? pack.IsAvailable && CanBuy(pack) : isForMoney || InternalPaymentHandler.CanBuy(data));
        if (canBuy && isForMoney)
        {
            BuyInStore(new(data, onPaymentComplete, failureCallback), paymentVerifiedCallback);
            return;
        }
        if (canBuy)
        {
            ChargeAndApply(data);
            onPaymentComplete?.Invoke();
        }
        else
        {
            failureCallback?.Invoke();
            notEnoughCallback?.Invoke();
        }
        paymentVerifiedCallback?.Invoke(canBuy);
        VerifiedLot?.Invoke();
    }

    public void ApplyLot(
        IPurchaseLotData data, string source, IReadOnlyDictionary<string, string>? additionalInfo,
        ProfileUpdateData updateData, Action? callback = null)
    {
        ThirdStatisticHandler.statisticsHandler?.SendLotApplied(data, source, additionalInfo);
        ApplyRewards(data, updateData);
        if (data.Handler == PaymentHandler.External)
            Profile.SyncPaymentInfo(updateData);
        Profile.FinishAction(updateData);

        // A finished action leaves in a later frame, with all that was added until then.
        var now = DateTimeModule.ServerNow;
        Profile.AddInfo(updateData, "banklot_id", data.StringID);
        Profile.AddInfo(updateData, "buyTime", now);
        SetPurchased(data.StringID, now);
        if (callback != null)
            updateData.AddCompleteCallback(callback);
        AppliedLot?.Invoke();
    }

    /// <summary>Whether the purchase limit is reached, counting purchases that are paid for but not yet verified.</summary>
    private static bool IsUsedUp(IPurchaseLotData lot)
    {
        var (limit, bought) = lot switch
        {
            BankResourceLot pack => (pack.BuyTimes, instance.GetPurchasedTimes(pack.StringID)),
            TrophyBankLot or GemFundBankLot => (1, instance.GetPurchasedTimes(lot.StringID)),
            // A screen may still show an offer that has ended by its purchase.
            IBundleData { SaveData: { } saved } offer => (offer.CanBuyTimes, saved.buy_times),
            _ => default,
        };
        return limit > 0 && bought + (lot.Handler == PaymentHandler.External ? InAppManager.instance.OpenPurchases(lot.SKU) : 0) >= limit;
    }

    private static void ChargeAndApply(IPurchaseLotData lot)
    {
        var action = Profile.InitAction(lot switch
        {
            BankSummonLot => UpdateActionType.SummonApply,
            IRouletteSpinLot => UpdateActionType.ApplyRouletteSpinRewards,
            _ => UpdateActionType.BuyInternalLot,
        });
        var cost = (int)MathF.Ceiling(lot.Price);
        var paysWithEssence = cost >= 1 && lot.HaveEssenceForBuy;
        if (paysWithEssence)
            lot.SpendEssence(action);
        else if (cost >= 1)
            UserResourceModule.instance.SpendResource(lot.CurrentResourceForBuy, cost, action);
        lot.Apply(action);
        if (paysWithEssence)
            lot.ResetMultiBuyDiscount();
    }
}

/// <summary>Marks the lots that buy spins of an event's wheel: they are recorded in an update action of their own type.</summary>
public interface IRouletteSpinLot : IPurchaseLotData;
