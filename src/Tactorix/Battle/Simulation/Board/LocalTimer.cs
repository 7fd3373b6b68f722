namespace Tactorix.Battle.Simulation.Board;

/// <summary>Counts the time of real frames, independent of the fight.</summary>
public sealed class LocalTimer() : BattleTimer(LocalTimerController.Timers);
