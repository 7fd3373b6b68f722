using Tactorix.Config.Chests;
using Tactorix.Economy.Rewards;

namespace Tactorix.Meta.Tutorial.Engine;

/// <summary>Holds the gift of a tutorial until its progress is saved, which grants it.</summary>
public interface ITutorialRewardsProvider
{
    /// <summary>Returns the gift and forgets it: further calls return null.</summary>
    IReward? PullAndRemoveReward();
}

/// <inheritdoc cref="ITutorialRewardsProvider"/>
public sealed class TutorialRewardsProvider(IReward reward) : ITutorialRewardsProvider
{
    private IReward? _reward = reward;

    public IReward? PullAndRemoveReward()
    {
        var reward = _reward;
        _reward = null;
        return reward;
    }

    /// <summary>A chest of the table "Rewards" with its contents.</summary>
    internal static IReward Roll(string chestName)
    {
        var chest = Locator.Require<IRewardDataHelper>().GetChestByName(chestName)
            ?? throw new KeyNotFoundException($"There is no chest {chestName}");
        var reward = RewardFactory.CreateReward(RewardType.chest, chest.Id, 1);
        reward.Randomize();
        return reward;
    }
}
