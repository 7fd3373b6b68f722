using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Battle.Simulation.Headless.Fixed;

/// <summary>Runs every frame immediately with 0.2 s, which also advances its timers.</summary>
/// <remarks>Not used yet. For fights that are computed without frames. Those of today use <c>LocalTimeProvider</c>.</remarks>
public sealed class TestTimeProvider : ITimeProvider
{
    private const float FrameTime = 0.2f;

    private readonly BattleTimers _timers = new();

    public BattleTimers BattleTimers { get; } = new();

    public ITimer CreateTimer(TimerType type, string name) => new TestTimer(_timers);

    public ITimer CreateBattlePhaseTimer() => throw new NotImplementedException();

    public ITimer CreatePreparePhaseTimer() => throw new NotImplementedException();

    public void ExecuteOnNextFrame(Action<float> action)
    {
        _timers.PerformStep(FrameTime);
        action(FrameTime);
    }
}

/// <summary>A timer that cannot be paused and counts as running while it has time left.</summary>
public sealed class TestTimer(BattleTimers timers) : BattleTimer(timers), ITimer
{
    bool ITimer.IsRunning() => GetTimeLeft() > 0;

    bool ITimer.IsFinished() => GetTimeLeft() <= 0;

    void ITimer.Stop()
    {
    }
}
