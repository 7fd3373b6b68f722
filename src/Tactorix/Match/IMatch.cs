using Tactorix.Battle.Simulation.Board;
using Tactorix.Economy.Rewards;

namespace Tactorix.Match;

/// <summary>One match as this device sees it. Its owner disposes it when it is left; then nobody listens to the match side any more.</summary>
public interface IMatch : IDisposable
{
    event Action<IMatchResult> OnMatchFinished;

    /// <summary>The match was lost to a fault.</summary>
    event Action<IMatchResult> OnMatchFailed;

    /// <summary>Empty before the match side has told of the match.</summary>
    string GetId();

    IBattleShopController GetShop();

    IParticipantsContainer GetParticipants();

    ITurnController GetTurnController();

    ITimeProvider GetTimeProvider();

    IRandomProvider GetRandomProvider();

    IModeDataProvider GetModeDataProvider();
}

public interface IMatchResult
{
    ResultType Result { get; }

    /// <summary>Null when there is nothing to be had.</summary>
    IMatchRewardController? RewardController { get; }
}

public enum ResultType
{
    Victory = 0,
    Defeat = 1,
    Failed = 2,
}

/// <inheritdoc cref="IMatchResult"/>
public record MatchResult(ResultType Result, IMatchRewardController? RewardController) : IMatchResult;
