namespace Tactorix.Foundation.FrameTimers;

/// <summary>Runs an action after an interval, once or repeatedly, as long as its host item exists.</summary>
public sealed class UpdateTimer
{
    private TimerType _type;
    private float _timer;
    private float _interval;
    private Action _action = () => { };

    public UpdateTimer(SceneItem host) => host.Add<ScenicTimer>().UpdateAction = DoUpdate;

    private enum TimerType
    {
        NOOP = 0,
        Regular = 1,
        Once = 2,
    }

    /// <summary>Stops the timer.</summary>
    public void SetNOOP() => _type = TimerType.NOOP;

    public void SetOnce(float interval, Action action) => Set(TimerType.Once, interval, action);

    /// <summary>Each interval begins in the frame in which the last one ended.</summary>
    public void SetRegular(float interval, Action action) => Set(TimerType.Regular, interval, action);

    private void Set(TimerType type, float interval, Action action)
    {
        _type = type;
        _interval = interval;
        _action = action;
        _timer = 0;
    }

    private void DoUpdate()
    {
        if (_type == TimerType.NOOP)
            return;
        _timer += Time.Delta;
        if (_timer <= _interval)
            return;
        _timer = 0;
        if (_type == TimerType.Once)
            _type = TimerType.NOOP;
        _action(); // last: it may set the timer again
    }

    private sealed class ScenicTimer : SceneNode
    {
        public Action? UpdateAction { get; set; }

        protected override void OnFrame() => UpdateAction?.Invoke();
    }
}
