/*
 * Poses as turn controller, current phase and army source at once, so that fight code can ask one
 * object for everything. Each record becomes a ServerParticipantController when the object is
 * built, and GetUnitsBySide serves the armies from these. The caller may set FirstSeat and Timer
 * only at creation, but can change PhaseType later, which notifies the listeners. Members that
 * would need a whole match return null or throw.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Match.Participants;
using Tactorix.Match.Transport.Records;

namespace Tactorix.Match.Headless;

/// <summary>Two players' armies without a match around them: only what a fight needs of one.</summary>
public sealed class LoneFight(IModeDataProvider mode, SocketsPlayerData left, SocketsPlayerData right)
    : ITurnController, ITurnPhase, IFightDataProvider
{
    private readonly ServerParticipantController _left = Enter(left, mode);
    private readonly ServerParticipantController _right = Enter(right, mode);

    /// <summary>
    /// Listeners are discarded, because this event is never raised here.
    /// </summary>
    public event Action OnUpdated { add { } remove { } }
    public event Action<ITurnPhase>? OnPhaseStarted;

    public IModeDataProvider ModeDataProvider => mode;

    public ArmySide FirstSeat { get; init; } = ArmySide.Left;

    public PhaseType PhaseType
    {
        get;
        set
        {
            // Stored before the event, so that listeners who read PhaseType see the new value. The
            // initial Battle goes straight into the field and raises nothing.
            field = value;
            OnPhaseStarted?.Invoke(this);
        }
    } = PhaseType.Battle;

    /// <summary>Null if the caller of the fight provides one.</summary>
    public ITimer? Timer { get; init; }

    public ITurnPhase GetCurrentPhase() => this;

    public IParticipantController GetPlayerController() => _left;

    public IParticipantController GetOpponentController() => _right;

    public IParticipantController GetCurrentOpponent() => _right;

    /// <summary>
    /// Both armies are stored as seen from their owner's side, so the right one is mirrored into a
    /// new dictionary on each call. Every side other than Left gets the right army.
    /// </summary>
    public IReadOnlyDictionary<BattlePosition, IHandMonster> GetUnitsBySide(ArmySide side) => side == ArmySide.Left
        ? _left.GetParticipant().GetArmy()
        : _right.GetParticipant().GetArmy().ToDictionary(unit => BattlePosition.GetMirrorPosition(unit.Key, 4), unit => unit.Value);

    public string GetName() => "#battle_phase_name";

    public ITimer? GetTimer() => null;

    public IRound? GetCurrentRound() => null;

    /// <summary>
    /// Works only if Timer was set at creation; GetTimer, in contrast, returns null even then.
    /// </summary>
    public ITimer GetBattleTimer() => Timer ?? throw new NotSupportedException("The caller of the fight provides its timer");

    public IBattleInfo GetBattleInfo() => throw new NotSupportedException("There is no battle info before the end of a fight");

    public IPromise OnMatchComplete() => throw new NotSupportedException("There is only this fight");

    public IPromise StartPhase(IRound? round, bool isReconnect) => throw new NotSupportedException("There is only this fight");

    public void SkipPhase() => throw new NotSupportedException("There is only this fight");

    public void MoveToNextPhase() => throw new NotSupportedException("There is only this fight");

    public void EndMatch(bool isSurrender, bool isError, bool releaseQuests) => throw new NotSupportedException("There is only this fight");

    /// <summary>
    /// The participant is filled from the record before a controller gets it. Neither player counts
    /// as local.
    /// </summary>
    private static ServerParticipantController Enter(SocketsPlayerData record, IModeDataProvider mode)
    {
        var player = new ServerParticipant(record.profile_id, mode, isLocal: false);
        player.UpdateParticipant(record);
        return new(player, mode);
    }
}
