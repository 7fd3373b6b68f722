using Tactorix.Economy.Rewards;

namespace Tactorix.Match.Pve;

/// <summary>How a campaign fight has ended.</summary>
public interface IPveMatchResult : IMatchResult;

public sealed record PveMatchResult(ResultType Result, IMatchRewardController? RewardController)
    : MatchResult(Result, RewardController), IPveMatchResult;
