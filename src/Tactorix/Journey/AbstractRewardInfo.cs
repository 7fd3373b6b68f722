/*
 * Wraps a reward and translates its type, rarity and resource on each read, so a change to the
 * reward shows at once. AddQuantity writes through to the shared reward; use Clone first where the
 * other holders must not see the new amount.
 */
using Tactorix.Economy.Rewards;

namespace Tactorix.Journey;

/// <summary>A game reward as the campaign passes it around. It shares the reward object with its creator.</summary>
public sealed class AbstractRewardInfo(IReward levelReward) : IRewardInfo
{
    public IReward LevelReward => levelReward;

    public IReward Reward => levelReward;

    public int RewardCount => levelReward.Quantity;

    public AbstractRewardType RewardAbstractType => InterprojectUtils.ConvertToAbstractRewardType(levelReward.RewardType);

    /// <summary>
    /// Monsters take their rarity from Rarity, all other types from ItemRarity.
    /// </summary>
    public AbstractRarity AbstractRarity => RewardAbstractType == AbstractRewardType.Monster
        ? InterprojectUtils.ConvertToAbstractRarity(levelReward.Rarity)
        : InterprojectUtils.ConvertToAbstractEquipRarity(levelReward.ItemRarity);

    public AbstractResource AbstractResource => InterprojectUtils.ConvertToAbstractResource(levelReward.ResourceType);

    public static IRewardInfo ToAbstractRewardInfo(IReward levelReward) => new AbstractRewardInfo(levelReward);

    /// <summary>
    /// Adds only the count, so 5 and 3 give a fixed 8. The kinds are not compared; the caller must
    /// pair rewards that match.
    /// </summary>
    public void AddQuantity(IRewardInfo rewardInfo) => levelReward.SetQuantity(new FixedQuantity(RewardCount + rewardInfo.RewardCount));

    public AbstractRewardInfo Clone() => new(levelReward.Clone());
}
