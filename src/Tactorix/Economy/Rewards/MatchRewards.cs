namespace Tactorix.Economy.Rewards;

/// <inheritdoc/>
internal sealed class MatchRewards : IMatchRewards
{
    public IMatchRewardController CreateMultichest(IReward chest, int freeCount) => new MultichestController((ChestReward)chest, freeCount);

    public IMatchRewardController CreateCampaignReward(string rewardId) =>
        new PveMatchRewardController([RewardFactory.CreateReward(RewardType.chest, rewardId, new FixedQuantity(1))]);
}

/// <summary>What a campaign fight has won. The campaign gives it; nothing is turned over.</summary>
internal sealed class PveMatchRewardController(List<IReward> rewards) : IMatchRewardController
{
    public int FreeCount => 0;
    public bool HasNextChest => false;
    public int FreeRewardsRemaining => 0;

    public List<IReward> GetCurrentRewards() => rewards;

    public int StartChest() => -1;

    public IReward? ApplyNext(out bool spentGems)
    {
        spentGems = false;
        return null;
    }

    public void ApplyAll() { }
}
