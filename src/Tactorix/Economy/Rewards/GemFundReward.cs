/*
 * Marks the gem fund as bought in the journey module, then records it in the profile with a fixed
 * quantity of 1.
 */
using Tactorix.Journey;
using Tactorix.Net;

namespace Tactorix.Economy.Rewards;

/// <summary>Opens the campaign's gem fund.</summary>
public sealed class GemFundReward(string rewardId, IRewardQuantity quantity) : RewardBase(rewardId, quantity)
{
    public override RewardType RewardType => RewardType.gemfund;

    public override void ApplyReward(ProfileUpdateData updateData)
    {
        Required<IJourneyModule>().SetGemFundBought();
        Profile.AddReward(updateData, new(RewardType, "gemfund", 1));
    }
}
