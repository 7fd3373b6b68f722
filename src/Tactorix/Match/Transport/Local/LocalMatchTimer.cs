namespace Tactorix.Match.Transport.Local;

/// <summary>
/// Adds up the game's frames, so changing the device's clock can't hang a match, and speeding up the game speeds up the match, too.
/// Actions that are due in the same frame run in the reverse order of their creation.
/// </summary>
public sealed class LocalMatchTimer : SceneNode, ILocalMatchTimer
{
    private readonly List<Action> _nextFrameActions = [];
    private readonly List<TimerInstance> _delayedActions = [];
    private double _now;

    public bool IsPaused { get; private set; }

    public static ILocalMatchTimer CreateNew()
    {
        var item = new SceneItem("[LocalMatchTimer]");
        item.Persist(); // a match outlives the scene of its arena
        return item.Add<LocalMatchTimer>();
    }

    public ITimerInstance InvokeAfterTime(Action action, float time)
    {
        var instance = new TimerInstance(action) { EndTime = _now + time };
        _delayedActions.Add(instance);
        return instance;
    }

    public void InvokeOnNextFrame(Action action) => _nextFrameActions.Add(action);

    public void PauseTime() => IsPaused = true;

    public void UnpauseTime() => IsPaused = false;

    public void Dispose()
    {
        _nextFrameActions.Clear();
        _delayedActions.Clear();
        if (this != null)
            Destroy(Owner);
    }

    protected override void OnFrame()
    {
        // Actions may add others, which wait for the next frame, or end the match, which leaves none.
        for (var i = _nextFrameActions.Count - 1; i >= 0 && i < _nextFrameActions.Count; i--)
        {
            var action = _nextFrameActions[i];
            _nextFrameActions.RemoveAt(i);
            action();
        }
        if (IsPaused)
            return;
        _now += Time.Delta;
        for (var i = _delayedActions.Count - 1; i >= 0 && i < _delayedActions.Count; i--)
        {
            var instance = _delayedActions[i];
            if (instance.EndTime > _now)
                continue;
            _delayedActions.RemoveAt(i);
            instance.Complete();
        }
    }

    public sealed class TimerInstance(Action action) : ITimerInstance
    {
        /// <summary>In the timer's own seconds.</summary>
        public double EndTime { get; set; }

        public bool IsCompleted { get; private set; }

        public void Complete()
        {
            if (IsCompleted)
                return;
            IsCompleted = true;
            action();
        }

        public void AddTime(TimeSpan timeSpan) => EndTime += timeSpan.TotalSeconds;

        /// <summary>Makes it due so many seconds earlier.</summary>
        public void ApplyOffset(float offset) => EndTime -= offset;

        /// <summary>Ends it without its action.</summary>
        public void Abort() => IsCompleted = true;
    }
}
