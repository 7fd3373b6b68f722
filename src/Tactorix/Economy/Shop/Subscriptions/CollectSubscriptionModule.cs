/*
 * Works out how many daily chests a subscription owes and grants them. The debt has two parts:
 * refresh times passed since the last collection, which are counted afresh on each call, and a
 * stored number of extra chests in the save data. GetNotCollectedRewards turns the sum into a
 * reward to display, while TryCollect grants that many chests and resets both parts through the
 * bit.
 */
using System.Globalization;
using Tactorix.Economy.Rewards;
using Tactorix.Net;

namespace Tactorix.Economy.Shop.Subscriptions;

/// <summary>Counts and pays the daily chests that a subscription owes.</summary>
public interface ICollectSubscriptionModule
{
    /// <inheritdoc cref="ISubscriptionsModule.GetNotCollectedReward"/>
    IReward GetNotCollectedRewards(SubscriptionLotData lotData, out bool canClaim);

    /// <summary>The refresh times since the last collection, up to now or to the subscription's end.</summary>
    int GetCountNotCollectedRewards(SubscriptionLotData lotData);

    /// <summary>
    /// The whole days of the period times the daily quantity: 2592000 seconds are 30 days, and a
    /// part of a day is dropped. The chest paid at purchase isn't included.
    /// </summary>
    IReward GetTotalReward(SubscriptionLotData lotData);

    IReward? TryCollect(SubscriptionLotData lotData);

    bool IsHasRewards(SubscriptionLotData lotData);
}

/// <inheritdoc cref="ICollectSubscriptionModule"/>
public sealed class CollectSubscriptionModule(ISubscriptionBit bit) : ICollectSubscriptionModule
{
    /// <summary>
    /// Steps from refresh to refresh, leaving out one that falls exactly on the end. With a refresh
    /// at 00:00, a collection on Monday at 10:00 and the present on Thursday at 09:00, it counts 3.
    /// If no refresh follows, NextRefreshAfter gives DateTime.MaxValue, which stops the loop.
    /// </summary>
    public int GetCountNotCollectedRewards(SubscriptionLotData lotData)
    {
        if (bit.GetSubscriptionSaveData(lotData.Id) is not { } entry)
            return 0;
        var now = DateTimeModule.ServerNow;
        var end = now < entry.FinishTimeSubscription ? now : entry.FinishTimeSubscription;
        var count = 0;
        for (var refresh = lotData.NextRefreshAfter(entry.LastTimeCollected); refresh < end; refresh = lotData.NextRefreshAfter(refresh))
            count++;
        return count;
    }

    public IReward GetNotCollectedRewards(SubscriptionLotData lotData, out bool canClaim)
    {
        var count = GetCountRewardsToCollect(lotData);
        canClaim = count > 0;
        // Without save data one day is shown as a preview, and canClaim is false. With save data
        // the quantity may be 0.
        return GetReward(lotData.DailyReward, bit.ContainsSubscription(lotData.Id) ? count : 1);
    }

    public IReward GetTotalReward(SubscriptionLotData lotData) =>
        GetReward(lotData.DailyReward, TimeSpan.FromSeconds(lotData.StaticData.RewardQty).Days);

    /// <summary>The days that a subscription still owes after its end don't count here.</summary>
    public bool IsHasRewards(SubscriptionLotData lotData)
    {
        var now = DateTimeModule.ServerNow;
        return bit.GetSubscriptionSaveData(lotData.Id) is { } entry
            && (entry.CountRewardsToCollect > 0
                || (entry.FinishTimeSubscription > now && lotData.NextRefreshAfter(entry.LastTimeCollected) < now));
    }

    public IReward? TryCollect(SubscriptionLotData lotData)
    {
        // Must be counted before UpdateCollected, which clears the stored chests, moves the
        // collection time and may remove the entry.
        var count = GetCountRewardsToCollect(lotData);
        if (count < 1)
            return null;
        // Looked up before anything changes, so a missing profile throws while the chests are
        // still owed.
        var profile = Locator.GetService<IProfileHandler>()
            ?? throw new InvalidOperationException("There is no profile to collect a subscription into");
        var now = DateTimeModule.ServerNow;
        bit.UpdateCollected(lotData.Id, now);
        var reward = RewardFactory.CreateReward(RewardType.chest, lotData.StaticData.DailyRewardId, count);
        var action = profile.InitAction(UpdateActionType.ClaimSubscriptionRewards);
        reward.ApplyReward(action);
        profile.AddData(action, "subscription_id", lotData.Id.ToString(CultureInfo.InvariantCulture));
        profile.AddData(action, "apply_time", now);
        profile.FinishAction(action);
        return reward;
    }

    private static IReward GetReward(IReward reward, int countCollected) =>
        RewardFactory.CreateReward(reward.RewardType, reward.GetID(), countCollected * reward.Quantity);

    private int GetCountRewardsToCollect(SubscriptionLotData lot) =>
        GetCountNotCollectedRewards(lot) + (bit.GetSubscriptionSaveData(lot.Id)?.CountRewardsToCollect ?? 0);
}
