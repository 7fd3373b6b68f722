using Tactorix.Economy.Rewards;
using Tactorix.Net;

namespace Tactorix.Economy.Shop.Subscriptions;

/// <summary>The player's subscriptions. Each pays one chest when it is bought, and one for every day until it ends.</summary>
public interface ISubscriptionsModule
{
    /// <summary>False for one that doesn't run; the time is the present then.</summary>
    bool TryGetFinishTimeSubscription(int id, out DateTime time);

    /// <summary>What all days of one period pay together.</summary>
    IReward GetTotalReward(SubscriptionLotData lotData);

    /// <summary>What is owed now; for a subscription that was never bought, what one day pays.</summary>
    IReward GetNotCollectedReward(SubscriptionLotData lotData, out bool canClaim);

    SubscriptionLotData GetPremiumLot();

    SubscriptionLotData GetBaseLot();

    List<SubscriptionLotData> GetActiveSubscriptions();

    /// <summary>Grants the chests that are owed; null when there are none.</summary>
    IReward? TryCollectSubscription(int id);

    /// <summary>Starts or prolongs the subscription of a lot.</summary>
    /// <param name="qty">By how many seconds.</param>
    void ApplyReward(int id, int qty, ProfileUpdateData updateData);

    /// <returns>Resolves when it has been granted; rejects when the player has closed the error window.</returns>
    IPromise BuyLot(SubscriptionLotData lot);

    /// <summary>Whether a subscription is unseen, or owes a chest.</summary>
    bool HasPimp();

    /// <summary>Marks all as seen, and returns whether one was not.</summary>
    bool CheckLotsSeenState();
}
