using Tactorix.Meta.Heroes;
using Tactorix.Net;
using Tactorix.Player.Items;

namespace Tactorix.Economy.Rewards;

/// <summary>An arena, or a warlord as the player's avatar.</summary>
public sealed class CustomizationReward(CustomizationType type, string rewardId, IRewardQuantity quantity) : RewardBase(rewardId, quantity)
{
    public override RewardType RewardType => type == CustomizationType.Arena ? RewardType.arena : RewardType.avatar;

    public override void ApplyReward(ProfileUpdateData action)
    {
        if (!ItemModule.instance.HasCustomizationItem(type, RewardId))
            ItemModule.instance.AddCustomizationItem(type, RewardId);
        Profile.AddReward(action, GetSaveData());
    }
}
