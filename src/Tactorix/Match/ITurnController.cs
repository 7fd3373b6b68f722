using Tactorix.Battle.Simulation.Board;
using Tactorix.Foundation;

namespace Tactorix.Match;

/// <summary>The match's clock of rounds and phases. It follows the match side.</summary>
public interface ITurnController : IUpdatableObject
{
    event Action<ITurnPhase> OnPhaseStarted;

    /// <summary>Null until the match side has reported a round.</summary>
    IRound? GetCurrentRound();

    /// <summary>Resolves when the match is over for the local player.</summary>
    IPromise OnMatchComplete();

    ITurnPhase GetCurrentPhase();

    void MoveToNextPhase();

    /// <summary>Leaves the match.</summary>
    void EndMatch(bool isSurrender, bool isError, bool releaseQuests);

    IBattleInfo GetBattleInfo();

    /// <summary>The local player's opponent in this round, or null.</summary>
    IParticipantController? GetCurrentOpponent();

    IModeDataProvider ModeDataProvider { get; }
}

public interface IRound
{
    /// <summary>Counted from 1.</summary>
    int GetRoundNumber();
}

public enum PhaseType
{
    /// <summary>Waiting for the match side.</summary>
    Empty = 0,
    Prepare = 1,
    Battle = 2,
    BattleStartGap = 3,
    BattleEndGap = 4,
}

public interface ITurnPhase
{
    /// <summary>The promise resolves when the phase is over.</summary>
    IPromise StartPhase(IRound? round, bool isReconnect);

    /// <summary>Ends the phase.</summary>
    void SkipPhase();

    ITimer? GetTimer();

    /// <summary>A text key.</summary>
    string GetName();

    IParticipantController? GetPlayerController();

    IParticipantController? GetOpponentController();

    PhaseType PhaseType { get; }
}

public interface IBattleInfo
{
    /// <summary>How the round's battle has ended for the local player, <c>NONE</c> until then.</summary>
    BattleResultEnum GetBattleResult();
}
