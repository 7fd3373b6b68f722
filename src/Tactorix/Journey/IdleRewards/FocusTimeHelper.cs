namespace Tactorix.Journey.IdleRewards;

/// <summary>Runs timers that count only while the game has the focus.</summary>
public sealed class FocusTimeHelper : SceneNode
{
    /// <summary>A longer frame was a pause, not play.</summary>
    public const float MaximumFrameTime = 1;

    private readonly List<Timer> _timers = [];

    public Timer AddTimer(float seconds)
    {
        var timer = new Timer(seconds);
        _timers.Add(timer);
        return timer;
    }

    protected override void OnFrame()
    {
        if (!Device.HasFocus || Time.RealDelta > MaximumFrameTime)
            return;
        for (var i = _timers.Count - 1; i >= 0; i--) // one that ends may add its successor
        {
            _timers[i].Advance(Time.RealDelta);
            if (_timers[i].TimeLeft <= 0)
                _timers.RemoveAt(i);
        }
    }

    public sealed class Timer(float seconds)
    {
        private readonly Deferred _deferred = new();
        private readonly float _totalTime = seconds;
        private bool _isResolved;

        public float TimeLeft { get; private set; } = seconds;

        /// <summary>The last frame counts whole, so this may exceed the timer's length.</summary>
        public float TimeElapsed => _totalTime - TimeLeft;

        /// <summary>Rejected when the timer is stopped.</summary>
        public IPromise Promise => _deferred;

        public void Advance(float time)
        {
            if (_isResolved || TimeLeft <= 0)
                return;
            TimeLeft -= time;
            if (TimeLeft > 0)
                return;
            _isResolved = true;
            _deferred.Resolve();
        }

        public void Stop()
        {
            if (_isResolved)
                return;
            _isResolved = true;
            TimeLeft = -1;
            _deferred.Reject();
        }
    }
}
