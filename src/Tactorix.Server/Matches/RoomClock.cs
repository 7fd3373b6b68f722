/*
 * Delays a match's actions with timers that, on firing, only hand Complete to run, so the action
 * and the removal from _waiting happen in order with the match's other work. An Instance enters
 * _waiting when created and leaves it on completion. Dispose stops those that still wait, and
 * their actions never run.
 */
using Tactorix.Match.Transport.Local;
using ITimer = System.Threading.ITimer;

namespace Tactorix.Server.Matches;

/// <summary>The clock of one match, independent of changes to the machine's date.</summary>
/// <param name="run">Runs due callbacks in order with the match's other work.</param>
internal sealed class RoomClock(TimeProvider time, float speed, Action<Action> run) : ILocalMatchTimer
{
    private readonly HashSet<Instance> _waiting = [];

    /// <summary>
    /// Seconds are divided by speed: at speed 2, a wait of 10 takes 5. The infinite period lets the
    /// timer fire only once.
    /// </summary>
    public ITimerInstance InvokeAfterTime(Action action, float seconds) => new Instance(this, action, complete =>
        time.CreateTimer(_ => run(complete), null, TimeSpan.FromSeconds(seconds / speed), Timeout.InfiniteTimeSpan));

    public void InvokeOnNextFrame(Action action) => run(action);

    public void PauseTime() => throw new NotSupportedException("Others wait for this match, too");

    public void Dispose()
    {
        foreach (var instance in _waiting)
            instance.Stop();
        _waiting.Clear();
    }

    private sealed class Instance : ITimerInstance
    {
        private readonly RoomClock _clock;
        private readonly Action _action;
        private readonly ITimer _timer;

        public Instance(RoomClock clock, Action action, Func<Action, ITimer> start)
        {
            _clock = clock;
            _action = action;
            _clock._waiting.Add(this);
            _timer = start(Complete);
        }

        public bool IsCompleted { get; private set; }

        public void Complete()
        {
            // Complete may already be queued in run when the instance is stopped; this check then
            // drops the action.
            if (IsCompleted)
                return;
            // Comes before the action, so that a repeated call from within it does nothing.
            Stop();
            _clock._waiting.Remove(this);
            _action();
        }

        public void Stop()
        {
            IsCompleted = true;
            _timer.Dispose();
        }

        public void AddTime(TimeSpan timeSpan) => throw new NotSupportedException("Others wait for this match, too");
    }
}
