namespace Tactorix.Battle.Simulation.Board;

/// <summary>Counts battle time, which stops between fights.</summary>
public class BattleTimer(BattleTimers timers) : ITimer
{
    private Deferred? _onTimerPromise;
    private bool _isFinished;
    private bool _pause;
    private float _total;
    private float _time;

    public void SetTime(float time) => _total = _time = time;

    public float GetTimeTotal() => _total;

    public IPromise StartTimer()
    {
        Dispose(); // rejects the promise of an unfinished run, which could never settle otherwise
        _isFinished = false;
        timers.Add(this);
        return _onTimerPromise = new Deferred();
    }

    public bool IsRunning() => _onTimerPromise != null;

    public float GetTimeLeft() => _time;

    public IPromise? GetPromise() => _onTimerPromise;

    public bool IsFinished() => _isFinished;

    public void Stop() => _pause = true;

    public void Continue() => _pause = false;

    public void Dispose()
    {
        if (_onTimerPromise is not { } promise)
            return;
        timers.Remove(this);
        _onTimerPromise = null;
        promise.Reject();
    }

    /// <summary>True when the time has run out.</summary>
    internal bool CountDown(float delta) => !_pause && (_time -= delta) <= 0;

    internal void Finish()
    {
        timers.Remove(this);
        _isFinished = true;
        var promise = _onTimerPromise;
        _onTimerPromise = null; // cleared first, because a callback may restart the timer
        promise?.Resolve();
    }
}
