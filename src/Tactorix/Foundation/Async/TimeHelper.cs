using System.Collections;

namespace Tactorix.Foundation.Async;

/// <summary>Waits for a moment of the clock, in real time. The waits survive scene changes and restarts of the game.</summary>
public interface ITimeHelper
{
    /// <summary>Waits for a time of the device's clock; for one in the past, until the next frame.</summary>
    ITimeHelperEntry WaitUntil(DateTime time);

    /// <summary>Waits for a time of the server's clock.</summary>
    ITimeHelperEntry WaitUntilServer(DateTime time);
}

/// <summary>One wait.</summary>
public interface ITimeHelperEntry
{
    /// <summary>Resolves when the time has come, rejects when the wait is stopped.</summary>
    IPromise GetPromise();

    void Stop();
}

/// <inheritdoc/>
public class TimeHelper : ITimeHelper
{
    private const float EPS = 0.001f;

    /// <summary>Frames don't count time while the machine sleeps, so the clock is checked at this interval, in seconds.</summary>
    private const float LOOK_AGAIN = 30;

    private static readonly object _pause = Enginekit.Wait.RealSeconds(LOOK_AGAIN);

    private static TimeCoroutineHelper? _host;
    private static int _id;

    private readonly Dictionary<int, Routine> _runningTimers = [];

    public TimeHelper()
    {
        if (_host != null)
            return;
        var item = new SceneItem("[TIME HELPER]");
        item.Persist();
        _host = item.Add<TimeCoroutineHelper>();
    }

    public ITimeHelperEntry WaitUntil(DateTime time)
    {
        // The clock may be set meanwhile, for example to summer time.
        var end = DateTimeModule.GetTicksCount() + (time - DateTimeModule.now).TotalMilliseconds;
        return Wait(() => TimeSpan.FromMilliseconds(end - DateTimeModule.GetTicksCount()));
    }

    public ITimeHelperEntry WaitUntilServer(DateTime time) => Wait(() => time - DateTimeModule.ServerNow);

    public void StopTimer(int id)
    {
        if (_runningTimers.Remove(id, out var routine))
            routine.Stop();
    }

    private TimeHelperEntry Wait(Func<TimeSpan> left)
    {
        var id = _id = _id == int.MaxValue ? 0 : _id + 1;
        var entry = new TimeHelperEntry(() => StopTimer(id));
        _runningTimers[id] = _host!.RunRoutine(Finish(entry, left));
        return entry;
    }

    private static IEnumerator Finish(TimeHelperEntry entry, Func<TimeSpan> left)
    {
        do
        {
            var seconds = (float)left().TotalSeconds + EPS;
            yield return seconds < LOOK_AGAIN ? Enginekit.Wait.RealSeconds(seconds) : _pause;
        }
        while (left() > TimeSpan.Zero);
        entry.Finish();
    }

    private sealed class TimeCoroutineHelper : SceneNode;
}

/// <inheritdoc/>
public class TimeHelperEntry(Action? onStop) : ITimeHelperEntry
{
    private readonly Deferred _deferred = new();

    private bool _isResolved;

    public IPromise GetPromise() => _deferred;

    /// <summary>The time has come.</summary>
    public void Finish()
    {
        if (End())
            _deferred.Resolve();
    }

    public void Stop()
    {
        if (End())
            _deferred.Reject();
    }

    private bool End()
    {
        if (_isResolved)
            return false;
        _isResolved = true;
        onStop?.Invoke();
        return true;
    }
}
