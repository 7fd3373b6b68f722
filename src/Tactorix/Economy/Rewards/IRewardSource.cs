using Tactorix.Serialization.Tables;

namespace Tactorix.Economy.Rewards;

/// <summary>Makes rewards for the subsystems that are built before them.</summary>
public interface IRewardSource
{
    IReward CreateReward(RewardType type, string rewardId, int rewardQty);

    /// <summary>
    /// Makes the rewards of three cells that list as many types, ids and quantities. Throws for cells that don't fit together.
    /// </summary>
    List<IReward> ParseRewards(string types, string ids, string qtys);

    /// <summary>What is in a chest; nothing when the reward is none.</summary>
    List<IReward> OpenChest(IReward reward);

    /// <summary>Makes the container of one row. Throws for an unknown kind and for bad cells.</summary>
    /// <param name="type">"", "chest" or "multichest".</param>
    IRewardContainer CreateRewardContainer(RewardConfigData table, string type, int index);
}
