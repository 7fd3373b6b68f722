/*
 * Hands an arena or a warlord over to the customization module, which gets the type and the id but
 * not the quantity.
 */
using Tactorix.Meta.Heroes;
using Tactorix.Net;

namespace Tactorix.Economy.Rewards;

/// <summary>An arena, or a warlord as the player's avatar.</summary>
public sealed class CustomizationReward(CustomizationType type, string rewardId, IRewardQuantity quantity) : RewardBase(rewardId, quantity)
{
    /// <summary>
    /// Any other customization type is reported as no reward type.
    /// </summary>
    public override RewardType RewardType => type switch
    {
        CustomizationType.Warlord => RewardType.avatar,
        CustomizationType.Arena => RewardType.arena,
        _ => RewardType.no,
    };

    public override void ApplyReward(ProfileUpdateData updateData) =>
        Locator.Require<ICustomizationModule>().ApplyCustomizationReward(type, idStr, updateData);
}
