using Tactorix.Economy.Rewards;

namespace Tactorix.Config.Chests;

/// <summary>Turns the name of a chest in a table into the reward that a player gets.</summary>
internal static class RewardChests
{
    /// <summary>A new reward of one chest with its contents chosen; null when no chest has this name.</summary>
    public static IReward? Open(string name)
    {
        if (Locator.GetService<IRewardDataHelper>()?.GetChestByName(name) is not { } chest)
            return null;
        var reward = Locator.Require<IRewardSource>().CreateReward(RewardType.chest, chest.Id, 1);
        reward.Randomize();
        return reward;
    }
}
