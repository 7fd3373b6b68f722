using Tactorix.Battle.Data.Modes;
using Tactorix.Config.Chests;
using Tactorix.Economy.Rewards;

namespace Tactorix.Config.GameConstants;

/// <summary>What the player gets when a game mode opens.</summary>
public sealed partial class Constants
{
    /// <summary>The same list at every call; a new empty one for a mode without a reward.</summary>
    public static List<IReward> GetUnlockedModeRewards(ModeType type) =>
        Current.Made(() => Family((ModeType mode) => "reward_for_unlock_" + mode, RewardsForChest)).GetValueOrDefault(type) ?? [];

    private static List<IReward> RewardsForChest(string chest)
    {
        if (chest.Length == 0)
            return [];
        if (RewardChests.Open(chest) is { } reward)
            return [reward];
        MyUtil.ThrowExceptionOnDevOrLogError("Have no rewards with id " + chest);
        return [];
    }
}
