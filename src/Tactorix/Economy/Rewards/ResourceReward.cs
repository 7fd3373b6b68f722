/*
 * Turns a resource id into a ResourceType once, at construction, and derives the id, icon, sprite
 * and particle colour from it. ApplyReward passes the quantity, with its sign, to the wallet
 * module.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Currencies;
using Tactorix.Net;
using Tactorix.Player.Wallet;

namespace Tactorix.Economy.Rewards;

/// <summary>An amount of gold, gems or another resource. A negative amount is spent.</summary>
public sealed class ResourceReward(string rewardId, IRewardQuantity quantity) : RewardBase(rewardId, quantity)
{
    public override RewardType RewardType => RewardType.resource;

    public override ResourceType ResourceType { get; } = UserResourcesUtil.GetResourceTypeByString(rewardId);

    /// <summary>
    /// Gives the enum's own name, whatever spelling the table used, and merging and saving go by
    /// it.
    /// </summary>
    public override string GetID() => Enum.GetName(ResourceType)!;

    public override string GetIcon() => ResourceType switch
    {
        ResourceType.gold => "i_res_coin",
        ResourceType.gems => "i_res_gem",
        ResourceType.coupons => "i_counter",
        ResourceType.star_jewel => "i_res_star_jewel",
        ResourceType.lucky_coin => "i_res_lucky_coin",
        _ => "",
    };

    public override string GetSprite() => UserResourcesUtil.GetResourceSprite(ResourceType);

    /// <summary>
    /// The colours are borrowed from the monster rarities; resources without a case get that of
    /// RARE.
    /// </summary>
    public override Color GetRewardParticlesColor() => ColorOf(ResourceType switch
    {
        ResourceType.gems => Rarity.UNCOMMON,
        ResourceType.gold => Rarity.LEGENDARY,
        _ => Rarity.RARE,
    });

    public override void ApplyReward(ProfileUpdateData updateData) =>
        UserResourceModule.instance.ChangeResource(ResourceType, Quantity, updateData);
}
