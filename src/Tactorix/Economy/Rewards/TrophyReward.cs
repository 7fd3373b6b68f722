/*
 * Applying this reward first makes the journey module's trophy premium, then adds one "premium"
 * trophy to the update data, whatever its own id and quantity.
 */
using Tactorix.Journey;
using Tactorix.Net;

namespace Tactorix.Economy.Rewards;

/// <summary>Opens the premium track of the campaign's trophy.</summary>
public sealed class TrophyReward(string rewardId, IRewardQuantity quantity) : RewardBase(rewardId, quantity)
{
    public override RewardType RewardType => RewardType.trophy;

    public override void ApplyReward(ProfileUpdateData updateData)
    {
        Required<IJourneyModule>().SetTrophyPremium();
        Profile.AddReward(updateData, new(RewardType, "premium", 1));
    }
}
