namespace Tactorix.Journey.IdleRewards;

public interface IIdleRewardFocusTimeTracker : IDisposable
{
    /// <summary>Seconds that have been counted, but not handed on yet.</summary>
    float FocusTimeSinceLastUpdate { get; }

    void SetRecordTimeAction(Action<float> record);

    /// <summary>Resolves after so many seconds of counted time; never if the timer is started again or reset before.</summary>
    IPromise StartTimer(float seconds);

    /// <summary>Stops, and drops what has not been handed on.</summary>
    void Reset();
}

/// <summary>Counts focused time in short pieces, keeps them on the device, and hands them on in larger ones.</summary>
public sealed class IdleRewardFocusTimeTracker : IIdleRewardFocusTimeTracker
{
    private const string StoredTimeKey = "IdleRewards_IdleTime";

    private static FocusTimeHelper? _focusHelper;

    private readonly IIdleRewardConfig _config;
    private Action<float>? _recordAction;
    private FocusTimeHelper.Timer? _currentTimer;
    private float _storedTime = Preferences.GetInt(StoredTimeKey), _targetTime = -1;
    private Deferred? _timerDeferred;

    public IdleRewardFocusTimeTracker(IIdleRewardConfig config)
    {
        _config = config;
        if (_focusHelper != null)
            return;
        var item = new SceneItem("[IdleRewards] FocusHelper");
        item.Persist();
        _focusHelper = item.Add<FocusTimeHelper>();
    }

    public float FocusTimeSinceLastUpdate => _currentTimer == null ? 0 : _storedTime + _currentTimer.TimeElapsed;

    public void SetRecordTimeAction(Action<float> record) => _recordAction = record;

    public IPromise StartTimer(float seconds)
    {
        _targetTime = seconds;
        var reached = _timerDeferred = new();
        StepTimer();
        return reached;
    }

    public void Reset()
    {
        Store(0);
        _targetTime = -1;
        DropTimer();
    }

    public void Dispose() => DropTimer();

    private void StepTimer()
    {
        if (_currentTimer != null)
            Record(_currentTimer.TimeElapsed);
        DropTimer();
        if (_targetTime > 0)
        {
            _currentTimer = _focusHelper!.AddTimer(MathF.Min(_config.LocalTimeRefreshInterval, _targetTime));
            _currentTimer.Promise.Done(StepTimer);
            return;
        }
        var reached = _timerDeferred;
        _timerDeferred = null;
        reached?.Resolve();
    }

    private void Record(float seconds)
    {
        var counted = _storedTime + seconds;
        if (counted < _config.ServerTimeRefreshInterval && counted < _targetTime)
        {
            Store(counted);
            return;
        }
        _recordAction?.Invoke(counted);
        _targetTime -= counted;
        Store(0);
    }

    private void Store(float seconds)
    {
        _storedTime = seconds;
        Preferences.SetInt(StoredTimeKey, (int)seconds);
        Preferences.Save();
    }

    private void DropTimer()
    {
        _currentTimer?.Stop();
        _currentTimer = null;
    }
}
