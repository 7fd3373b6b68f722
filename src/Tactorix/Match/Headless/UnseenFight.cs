/*
 * Presents two player records as a fight that stays in its battle phase: the object is its own
 * turn controller, phase and army source. Both records become participants at construction, and
 * GetUnitsBySide hands out their armies. Unlike LoneFight, it has a fixed phase and takes no
 * timer, so whoever computes the fight must keep time without asking it.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Match.Participants;
using Tactorix.Match.Transport.Records;

namespace Tactorix.Match.Headless;

/// <summary>Two players' armies in the battle phase of a minimal match: it has only what a fight needs.</summary>
public sealed class UnseenFight(IModeDataProvider mode, SocketsPlayerData left, SocketsPlayerData right) : ITurnController, ITurnPhase, IFightDataProvider
{
    private readonly ServerParticipantController _left = Enter(left, mode);
    private readonly ServerParticipantController _right = Enter(right, mode);

    public event Action OnUpdated { add { } remove { } }
    /// <summary>
    /// The phase never changes, so there is nothing to report and listeners are not kept.
    /// </summary>
    public event Action<ITurnPhase> OnPhaseStarted { add { } remove { } }

    public IModeDataProvider ModeDataProvider => mode;

    /// <summary>
    /// Can be set only while the object is created; Left applies otherwise.
    /// </summary>
    public ArmySide FirstSeat { get; init; } = ArmySide.Left;

    public PhaseType PhaseType => PhaseType.Battle;

    public ITurnPhase GetCurrentPhase() => this;

    public IParticipantController GetPlayerController() => _left;

    public IParticipantController GetOpponentController() => _right;

    public IParticipantController GetCurrentOpponent() => _right;

    /// <summary>
    /// The left army keeps its cells, while the right one has each cell mirrored, so that both
    /// share one board. The mirrored dictionary is built anew on each call, which makes it worth
    /// keeping if it is read often.
    /// </summary>
    public IReadOnlyDictionary<BattlePosition, IHandMonster> GetUnitsBySide(ArmySide side) => side == ArmySide.Left
        ? _left.GetParticipant().GetArmy()
        : _right.GetParticipant().GetArmy().ToDictionary(unit => BattlePosition.GetMirrorPosition(unit.Key, 4), unit => unit.Value);

    public string GetName() => "#battle_phase_name";

    public ITimer? GetTimer() => null;

    public IRound? GetCurrentRound() => null;

    /// <summary>
    /// Throws rather than returning null as GetTimer does, because no usable timer exists here.
    /// </summary>
    public ITimer GetBattleTimer() => throw new NotSupportedException("Who computes a fight brings his own time");

    public IBattleInfo GetBattleInfo() => throw new NotSupportedException("The fight has only begun");

    public IPromise OnMatchComplete() => throw new NotSupportedException("No match goes on");

    public IPromise StartPhase(IRound? round, bool isReconnect) => throw new NotSupportedException("No match goes on");

    public void SkipPhase() => throw new NotSupportedException("No match goes on");

    public void MoveToNextPhase() => throw new NotSupportedException("No match goes on");

    public void EndMatch(bool isSurrender, bool isError, bool releaseQuests) => throw new NotSupportedException("No match goes on");

    /// <summary>
    /// Runs from the field initializers, so it is static and gets the mode passed in. The record is
    /// applied before the controller is built around the participant.
    /// </summary>
    private static ServerParticipantController Enter(SocketsPlayerData record, IModeDataProvider mode)
    {
        var player = new ServerParticipant(record.profile_id, mode, isLocal: false);
        player.UpdateParticipant(record);
        return new(player, mode);
    }
}
