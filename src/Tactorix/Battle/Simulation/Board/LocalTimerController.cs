namespace Tactorix.Battle.Simulation.Board;

/// <summary>Drives the timers that count real frames. Created with the first timer and kept for the rest of the process.</summary>
public sealed class LocalTimerController : SceneNode
{
    private static LocalTimerController? _instance;

    private readonly BattleTimers _timers = new();

    /// <summary>The running frame timers.</summary>
    public static BattleTimers Timers
    {
        get
        {
            if (_instance == null)
            {
                var item = new SceneItem("[TIMER_CONTROLLER]");
                item.Persist();
                _instance = item.Add<LocalTimerController>();
            }
            return _instance._timers;
        }
    }

    protected override void OnFrame() => _timers.PerformStep(Time.Delta);
}
