using Tactorix.Config.Currencies;
using Tactorix.Economy.Rewards;

namespace Tactorix.Journey;

// TODO: incomplete; the remaining conversions come with the campaign.

/// <summary>Converts between the game's enumerations and the campaign's.</summary>
public static partial class InterprojectUtils
{
    public static AbstractResource ConvertToAbstractResource(ResourceType journeyResource) => journeyResource switch
    {
        ResourceType.gold => AbstractResource.Gold,
        ResourceType.gems => AbstractResource.Gems,
        ResourceType.elixir => AbstractResource.Elixir,
        _ => AbstractResource.No,
    };

    public static AbstractRewardType ConvertToAbstractRewardType(RewardType rewardType) => rewardType switch
    {
        RewardType.monster => AbstractRewardType.Monster,
        RewardType.resource => AbstractRewardType.Resource,
        RewardType.chest => AbstractRewardType.Chest,
        RewardType.equip => AbstractRewardType.Equip,
        RewardType.item => AbstractRewardType.Item,
        RewardType.rank => AbstractRewardType.Rank,
        _ => throw new ArgumentOutOfRangeException(nameof(rewardType), rewardType, null),
    };
}
