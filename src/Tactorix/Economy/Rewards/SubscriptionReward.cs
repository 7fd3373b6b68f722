/*
 * Grants subscription time: the id is parsed once at construction, and applying the reward hands
 * that number and the quantity to the subscriptions module, which does the rest.
 */
using Tactorix.Config.Parsing;
using Tactorix.Economy.Shop.Subscriptions;
using Tactorix.Net;

namespace Tactorix.Economy.Rewards;

/// <summary>Seconds of the subscription whose lot has this id.</summary>
public sealed class SubscriptionReward(string rewardId, IRewardQuantity quantity) : RewardBase(rewardId, quantity)
{
    private readonly int _id = ParseUtility.TryParseInt(rewardId, 0);

    public override RewardType RewardType => RewardType.subscription;

    public override void ApplyReward(ProfileUpdateData updateData) =>
        Required<ISubscriptionsModule>().ApplyReward(_id, Quantity, updateData);
}
