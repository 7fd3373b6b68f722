namespace Tactorix.Economy.Rewards;

/// <summary>The rewards that a player opens after a match.</summary>
public interface IMatchRewardController
{
    List<IReward> GetCurrentRewards();

    int FreeCount { get; }

    bool HasNextChest { get; }

    int FreeRewardsRemaining { get; }

    /// <summary>Opens the next chest and returns the number of its rewards; -1 when there is none.</summary>
    int StartChest();

    /// <summary>Reveals the next card and gives its reward; returns null when the player can't pay for it.</summary>
    IReward? ApplyNext(out bool spentGems);

    /// <summary>Gives the free cards that have not been turned over.</summary>
    void ApplyAll();
}

/// <summary>Makes what a match pays out.</summary>
public interface IMatchRewards
{
    /// <param name="chest">A chest reward.</param>
    IMatchRewardController CreateMultichest(IReward chest, int freeCount);

    /// <summary>The chest of a campaign fight that was won. Monsters that it makes promotable are marked so.</summary>
    IMatchRewardController CreateCampaignReward(string rewardId);
}
