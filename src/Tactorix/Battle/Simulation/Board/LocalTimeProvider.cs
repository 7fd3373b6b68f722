using Tactorix.Match;

namespace Tactorix.Battle.Simulation.Board;

/// <summary>The clock of a match on screen. Phases count real time, fights count battle time.</summary>
public sealed class LocalTimeProvider(IModeDataProvider modeDataProvider) : ITimeProvider
{
    private (Action<float>? Action, Action Call) _last;

    public BattleTimers BattleTimers { get; } = new();

    public ITimer CreateTimer(TimerType type, string name) =>
        type == TimerType.Battle ? new BattleTimer(BattleTimers) : new LocalTimer();

    public ITimer CreateBattlePhaseTimer() => CreatePhaseTimer(modeDataProvider.BattlePhaseDurationInSeconds());

    public ITimer CreatePreparePhaseTimer() => CreatePhaseTimer(modeDataProvider.PreparePhaseDurationInSeconds());

    public void ExecuteOnNextFrame(Action<float> action)
    {
        if (action != _last.Action) // PERF: a running fight passes the same action every frame
            _last = (action, WithFrameTime(action));
        Initializer.OnNextUpdate(_last.Call);
    }

    private static Action WithFrameTime(Action<float> action) => () => action(Time.Delta);

    private static LocalTimer CreatePhaseTimer(int seconds)
    {
        var timer = new LocalTimer();
        timer.SetTime(seconds);
        return timer;
    }
}
