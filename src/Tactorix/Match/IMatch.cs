using Tactorix.Battle.Simulation.Board;
using Tactorix.Economy.Rewards;

namespace Tactorix.Match;

/// <summary>One match as this device sees it. The owner disposes it on leaving, which removes all listeners from the match side.</summary>
public interface IMatch : IDisposable
{
    event Action<IMatchResult> OnMatchFinished;

    /// <summary>The match has ended by an error.</summary>
    event Action<IMatchResult> OnMatchFailed;

    /// <summary>Empty until the match side has reported the match.</summary>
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
