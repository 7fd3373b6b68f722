using Tactorix.Meta.Heroes;
using Tactorix.Net;
using Tactorix.Player.Items;

namespace Tactorix.Economy.Rewards;

/// <summary>An arena, or a warlord as the player's avatar.</summary>
public sealed class CustomizationReward(CustomizationType type, string rewardId, IRewardQuantity quantity) : RewardBase(rewardId, quantity)
{
    public override RewardType RewardType => type switch
    {
        CustomizationType.Warlord => RewardType.avatar,
        CustomizationType.Arena => RewardType.arena,
        _ => RewardType.no,
    };

    public override void ApplyReward(ProfileUpdateData updateData)
    {
        if (Locator.GetService<ICustomizationModule>() is { } customization)
        {
            customization.ApplyCustomizationReward(type, idStr, updateData);
            return;
        }
        // TODO: remove, and require the module, once the customization registers it.
        if (!ItemModule.instance.HasCustomizationItem(type, idStr))
            ItemModule.instance.AddCustomizationItem(type, idStr);
        Profile.AddReward(updateData, GetSaveData());
    }
}
