/*
 * Makes the controllers that hand out rewards after a match: one that opens a multichest card by
 * card, and one that only lists a campaign prize.
 */
using Tactorix.Journey;

namespace Tactorix.Economy.Rewards;

/// <inheritdoc/>
internal sealed class MatchRewards : IMatchRewards
{
    /// <summary>
    /// Any reward other than a ChestReward fails at the cast.
    /// </summary>
    public IMatchRewardController CreateMultichest(IReward chest, int freeCount) => new MultichestController((ChestReward)chest, freeCount);

    public IMatchRewardController CreateCampaignReward(string rewardId)
    {
        List<IReward> rewards = [Locator.Require<IJourneyModule>().CurrentCell.GetPrize(rewardId)];
        RewardUtils.CheckEnableToPromoteMonsters(rewards);
        return new PveMatchRewardController(rewards);
    }
}

/// <summary>What a campaign fight has won. The campaign gives it; nothing is turned over.</summary>
public sealed class PveMatchRewardController(List<IReward> rewards) : IMatchRewardController
{
    /// <summary>
    /// Callers have to go by these zero counts and HasNextChest, since starting a chest or turning
    /// a card throws here.
    /// </summary>
    public int FreeCount => 0;
    public bool HasNextChest => false;
    public int FreeRewardsRemaining => 0;

    public List<IReward> GetCurrentRewards() => rewards;

    public int StartChest() => throw new NotImplementedException();

    public IReward? ApplyNext(out bool spentGems) => throw new NotImplementedException();

    public void ApplyAll() => throw new NotImplementedException();
}
