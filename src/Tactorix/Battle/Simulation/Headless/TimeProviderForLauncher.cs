using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Battle.Simulation.Headless;

/// <summary>The clock of a computed fight: every frame runs immediately and lasts 0.1 s.</summary>
public sealed class TimeProviderForLauncher : ITimeProvider
{
    private const float FrameTime = 0.1f;

    private Action<float>? _running;
    private bool _isAskedAgain;

    public BattleTimers BattleTimers { get; } = new();

    public ITimer CreateTimer(TimerType type, string name) => new BattleTimer(BattleTimers);

    public ITimer CreateBattlePhaseTimer() => new BattleTimer(BattleTimers);

    public ITimer CreatePreparePhaseTimer() => new BattleTimer(BattleTimers);

    /// <summary>Runs the action before it returns. An action that requests itself again runs in a loop and not recursively.</summary>
    public void ExecuteOnNextFrame(Action<float> action)
    {
        if (action == _running)
        {
            _isAskedAgain = true;
            return;
        }
        var outer = _running;
        _running = action;
        do
        {
            _isAskedAgain = false;
            action(FrameTime);
        }
        while (_isAskedAgain);
        _running = outer;
    }
}
