/*
 * Runs the purchase of a subscription and writes the bought time into the save data.
 * BuySubscription guards the interface and hands the lot to BankModule. ApplyLot, which
 * SubscriptionLotData.Apply calls, sets the lot's rewards and passes them to the bank.
 * ApplyReward, reached through SubscriptionsModule, starts or extends the period and records it in
 * the profile update.
 */
using System.Globalization;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop.Screens;
using Tactorix.Meta.Hub;
using Tactorix.Net;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Economy.Shop.Subscriptions;

/// <summary>Buys subscriptions, and records the time that was bought.</summary>
public interface IPurchaseSubscriptionModule
{
    /// <inheritdoc cref="ISubscriptionsModule.BuyLot"/>
    IPromise BuySubscription(SubscriptionLotData lot);

    void ApplyLot(ProfileUpdateData updateData, SubscriptionLotData lotData);

    /// <param name="qty">Seconds.</param>
    void ApplyReward(int qty, SubscriptionLotData lot, ProfileUpdateData updateData);
}

/// <inheritdoc cref="IPurchaseSubscriptionModule"/>
public sealed class PurchaseSubscriptionModule(ISubscriptionBit bit, ICollectSubscriptionModule collectModule) : IPurchaseSubscriptionModule
{
    private const float LoadingDelay = 0.4f;

    /// <summary>
    /// One purchase at a time: a second call is rejected at once, without an error window, until
    /// End clears this.
    /// </summary>
    private bool _buyingInProgress;

    public IPromise BuySubscription(SubscriptionLotData lot)
    {
        var bought = new Deferred();
        if (_buyingInProgress)
            return bought.Reject();
        _buyingInProgress = true;
        ButtonListener.SetAllButtonsInteractive(false);
        LoadingWindow.instance.ShowLoading(LoadingDelay);
        var hasEnded = false; // a lot that can't be paid reports both a failure and a verdict
        BankModule.instance.BuyLot(lot, failureCallback: () => End(false), paymentVerifiedCallback: End);
        return bought;

        // Releases the flag, the loading window and the buttons before it settles the promise, so
        // that callers can act at once. After a failure the promise stays open until the error
        // window is closed.
        void End(bool isGranted)
        {
            if (hasEnded)
                return;
            hasEnded = true;
            _buyingInProgress = false;
            LoadingWindow.instance.HideLoading();
            ButtonListener.SetAllButtonsInteractive(true);
            if (isGranted)
                bought.Resolve();
            else
                BankErrorWindow.ShowBankErrorWindow(() => bought.Reject());
        }
    }

    public void ApplyLot(ProfileUpdateData updateData, SubscriptionLotData lotData)
    {
        // The chest for the purchase itself comes first, then the period.
        lotData.Rewards = [RewardFactory.CreateReward(RewardType.chest, lotData.StaticData.InstantRewardId, 1), lotData.Reward];
        BankModule.instance.ApplyLot(lotData, BankLotUtils.GetBankLotWindowName(), null, updateData);
    }

    /// <summary>
    /// A running period is moved on and owes one more chest. Otherwise a new one begins, and since
    /// that resets the collection time, uncollected days are counted first and carried over: 2 such
    /// days, the 1 new chest and 1 already stored make 4. Without save data the comparison with
    /// null is false, so a new period begins.
    /// </summary>
    public void ApplyReward(int qty, SubscriptionLotData lot, ProfileUpdateData updateData)
    {
        if (bit.GetSubscriptionSaveData(lot.Id)?.FinishTimeSubscription >= DateTimeModule.ServerNow)
            bit.ExtendSubscription(lot.Id, qty);
        else
            bit.NewSubscription(lot.Id, qty, collectModule.GetCountNotCollectedRewards(lot) + 1);

        var profile = Locator.GetService<IProfileHandler>()
            ?? throw new InvalidOperationException("There is no profile to record a subscription in");
        var id = lot.Id.ToString(CultureInfo.InvariantCulture);
        profile.AddReward(updateData, new(RewardType.subscription, id, qty));
        profile.SyncSubscriptionReward(updateData, id);
    }
}
