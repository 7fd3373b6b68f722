/*
 * Serves both gaps around a fight: the phase type given at construction sets its kind and name,
 * while timer and ending come from ServerPhase.
 */
using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Match.Turns;

/// <summary>The time before or after the battle, in which screens change.</summary>
public sealed class ServerGapPhase(PhaseType phaseType, IParticipantsContainer participants, ITimeProvider timeProvider)
    : ServerPhase(participants, timeProvider)
{
    private string? _opponentId;

    public override PhaseType PhaseType => phaseType;

    public override string GetName() => phaseType == PhaseType.BattleStartGap ? "#prepare_phase_name" : "#battle_phase_name";

    /// <summary>
    /// Looked up anew on each call; null while no id is known or no controller has it.
    /// </summary>
    public override IParticipantController? GetOpponentController() =>
        string.IsNullOrEmpty(_opponentId) ? null : FindController(_opponentId);

    public void InformOpponentId(string? opponentId) => _opponentId = opponentId;
}
