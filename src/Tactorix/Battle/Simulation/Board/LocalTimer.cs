namespace Tactorix.Battle.Simulation.Board;

/// <summary>Counts real frames, whatever happens in a fight.</summary>
public sealed class LocalTimer() : BattleTimer(LocalTimerController.Timers);
