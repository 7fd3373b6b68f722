using Tactorix.Economy.Rewards;

namespace Tactorix.Events.BattlePass.Progress;

/// <summary>What a pass still owes beside its lots.</summary>
internal static class OwedRewards
{
    /// <summary>Null before the highest level, and once it was granted.</summary>
    public static IReward? Final(IBattlePass? pass) =>
        pass != null && pass.Level >= pass.MaxLevel && !pass.GetUserData().IsFinalRewardApplied() ? pass.GetFinalReward() : null;

    /// <summary>One for each level beyond the highest that has not been paid.</summary>
    public static List<IReward> Endless(IBattlePass? pass) =>
        pass is { HasEndlessReward: true } && pass.GetEndlessReward() is { } reward
            ? [.. Enumerable.Range(0, Math.Max(0, pass.Level - pass.MaxLevel - pass.ClaimedEndlessRewards)).Select(_ => reward.Clone())]
            : [];
}
