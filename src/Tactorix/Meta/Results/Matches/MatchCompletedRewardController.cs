using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Ui.Framework.Lists;
using static Tactorix.Economy.Rewards.RewardUtils;

namespace Tactorix.Meta.Results.Matches;

/// <summary>The row of cards under a won campaign fight or puzzle.</summary>
public sealed class MatchCompletedRewardController : SceneNode
{
    private List<RewardVisualContainer> _rewardsContainer = []; // from the blueprint

    /// <summary>Shows what is in the chest that leads the list; nothing without one.</summary>
    public void Init(IReadOnlyList<IReward>? rewards)
    {
        var contents = ContentsOfFirstChest(rewards) ?? [];
        _rewardsContainer.GrowTo(contents.Count).Fill(contents, (cell, reward) =>
        {
            cell.Init(reward, VisualOptions.GetMonsterFromCollection | VisualOptions.ShowInfo, false, false);
            cell.AnimateShow();
        });
    }

    internal static IReadOnlyList<IReward>? ContentsOfFirstChest(IReadOnlyList<IReward>? rewards) =>
        rewards is [var first, ..] && GetChestRewards(first) is [var contents, ..] ? contents : null;
}
