using Tactorix.Economy.Rewards;

namespace Tactorix.Meta.Results.Ranks;

// TODO: incomplete; the window comes with the reward cards.
public static class RankUpWindow
{
    public static void ShowRankUpWindow(int rankNumber, IReadOnlyList<IReward> rewards, Action? onHide) => onHide?.Invoke();
}
