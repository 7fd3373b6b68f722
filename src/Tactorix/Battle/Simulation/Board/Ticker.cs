namespace Tactorix.Battle.Simulation.Board;

/// <summary>
/// Runs an action at a fixed interval of battle time, or on every step with 0. Add it to a board's timeline; the first call comes
/// after one interval.
/// </summary>
public sealed class Ticker(float interval, Action turn) : ITimelineElement
{
    public float Interval => interval;

    public void TurnAction() => turn();

    public bool CanTakeTurns() => true;

    public float GetTurnInterval() => interval;
}
