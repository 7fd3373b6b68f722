/*
 * Keeps simulated time in _now and pending actions in a queue ordered by due time. Run takes out
 * the earliest, moves _now to it and completes it; actions may enqueue more meanwhile, and the
 * loop ends once the queue is empty.
 */
using Tactorix.Match.Transport.Local;

namespace Tactorix.Match.Headless;

/// <summary>A match clock without waiting: whatever is due next happens at once.</summary>
internal sealed class FastClock : ILocalMatchTimer
{
    private readonly PriorityQueue<Instance, double> _waiting = new();
    private double _now;

    /// <summary>Runs until nothing is left to do.</summary>
    public void Run()
    {
        while (_waiting.TryDequeue(out var next, out var time))
        {
            // The time moves first so that follow-ups count from it: an action at 5 that asks for
            // a delay of 3 leads to 8.
            _now = time;
            next.Complete();
        }
    }

    public ITimerInstance InvokeAfterTime(Action action, float time)
    {
        var instance = new Instance(action);
        _waiting.Enqueue(instance, _now + time);
        return instance;
    }

    public void InvokeOnNextFrame(Action action) => InvokeAfterTime(action, 0);

    public void PauseTime() => throw new NotSupportedException("Nobody could end the pause");

    public void Dispose() => _waiting.Clear();

    private sealed class Instance(Action action) : ITimerInstance
    {
        public bool IsCompleted { get; private set; }

        public void Complete()
        {
            if (IsCompleted)
                return;
            // Marked before the action runs, so a nested call does nothing.
            IsCompleted = true;
            action();
        }

        public void AddTime(TimeSpan timeSpan) => throw new NotSupportedException("Nobody waits here");
    }
}
