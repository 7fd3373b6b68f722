using Tactorix.Serialization.Tables;

namespace Tactorix.Economy.Rewards;

/// <summary>Makes rewards for the subsystems that are built before them.</summary>
public interface IRewardSource
{
    IReward CreateReward(RewardType type, string rewardId, int rewardQty);

    /// <summary>Makes the container of one row. Throws for an unknown kind and for bad cells.</summary>
    /// <param name="type">"", "chest" or "multichest".</param>
    IRewardContainer CreateRewardContainer(RewardConfigData table, string type, int index);
}
