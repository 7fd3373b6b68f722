/*
 * Turns delays into promises that are settled by the frame loop. Wait moves a timer from the free
 * list, or a new one, to the used list; OnFrame advances the used ones, and those that have ended
 * go back.
 */
namespace Tactorix.Foundation.FrameTimers;

public interface ITimers
{
    /// <summary>Resolves after that many seconds, at the next frame for 0.</summary>
    IPromise Wait(float seconds);
}

/// <inheritdoc/>
public class Timers : SceneNode, ITimers
{
    private readonly List<Timer> _freeTimers = [];
    private readonly List<Timer> _usedTimers = [];

    public IPromise Wait(float seconds)
    {
        var timer = _freeTimers.Count > 0 ? _freeTimers[^1] : new Timer();
        _freeTimers.Remove(timer);
        _usedTimers.Add(timer);
        return timer.Start(seconds);
    }

    protected override void OnFrame()
    {
        // A timer that a callback starts counts from the next frame on.
        for (int i = 0, count = _usedTimers.Count; i < count; i++)
        {
            var timer = _usedTimers[i];
            if (!timer.Advance())
                continue;
            // The next timer slides into this slot, so the index steps back. If the second of
            // three ends and its callback starts another, count drops to 2: the old third still
            // runs, the new one doesn't.
            _usedTimers.RemoveAt(i--);
            count--;
            _freeTimers.Add(timer);
        }
    }

    private sealed class Timer
    {
        private float _left;
        private Deferred _deferred = new();

        public IPromise Start(float seconds)
        {
            _left = seconds;
            // A reused timer needs a new promise, as the last one is already resolved.
            return _deferred = new();
        }

        public bool Advance()
        {
            _left -= Time.Delta;
            if (_left > 0)
                return false;
            _deferred.Resolve();
            return true;
        }
    }
}
