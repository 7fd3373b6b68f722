using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Match.Turns;

/// <summary>The time between two phases, while the match side says nothing.</summary>
public sealed class ServerEmptyPhase(IParticipantsContainer participants, ITimeProvider timeProvider)
    : ServerPhase(participants, timeProvider)
{
    public override PhaseType PhaseType => PhaseType.Empty;

    public override string GetName() => "#waiting_phase_name";

    protected override void StartTimer(ITimer timer)
    {
    }
}
