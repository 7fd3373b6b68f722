using System.IO.MemoryMappedFiles;
using ITimer = System.Threading.ITimer;

namespace Tactorix.Server;

/// <summary>
/// A clock that only advances when it is set: a scripted game takes its server through a match or a month at its own pace. Both have the
/// time in a file that they map into memory.
/// </summary>
internal sealed class SteppedClock : TimeProvider, IDisposable
{
    private const int PassedAt = 0, DueAt = sizeof(long), LeapAt = 2 * sizeof(long), Size = 3 * sizeof(long);

    private readonly List<Timer> _timers = [];
    private readonly MemoryMappedFile _file;
    private readonly MemoryMappedViewAccessor _memory;

    public SteppedClock(string file)
    {
        _file = MemoryMappedFile.CreateFromFile(file, FileMode.OpenOrCreate, null, Size);
        _memory = _file.CreateViewAccessor(0, Size);
    }

    /// <summary>In UTC.</summary>
    public DateTime Now
    {
        get => new(_memory.ReadInt64(PassedAt) + _memory.ReadInt64(LeapAt), DateTimeKind.Utc);
        set => _memory.Write(PassedAt, value.Ticks - _memory.ReadInt64(LeapAt));
    }

    /// <summary>Changes the machine's date, without time passing.</summary>
    public void SetDate(DateTime date) => _memory.Write(LeapAt, date.Ticks - _memory.ReadInt64(PassedAt));

    /// <summary>Whether a timer of the server is due, which then waits for <see cref="RunDue"/>.</summary>
    public bool IsAnyDue => _memory.ReadInt64(DueAt) <= _memory.ReadInt64(PassedAt);

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override long GetTimestamp() => _memory.ReadInt64(PassedAt);

    public override DateTimeOffset GetUtcNow() => Now;

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var timer = new Timer(this, () => callback(state));
        timer.Change(dueTime, period);
        return timer;
    }

    /// <summary>Runs the timers that are due, each once.</summary>
    public void RunDue()
    {
        var now = GetTimestamp();
        List<Timer> due;
        lock (_timers)
            due = [.. _timers.Where(timer => timer.Due <= now).OrderBy(timer => timer.Due)];
        due.ForEach(timer => timer.Fire());
    }

    public void Dispose()
    {
        _memory.Dispose();
        _file.Dispose();
    }

    private sealed class Timer(SteppedClock clock, Action callback) : ITimer
    {
        private TimeSpan _period;

        public long Due { get; private set; }

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            lock (clock._timers)
            {
                Due = clock.GetTimestamp() + dueTime.Ticks;
                _period = period;
                clock._timers.Remove(this);
                if (dueTime != Timeout.InfiniteTimeSpan)
                    clock._timers.Add(this);
                clock._memory.Write(DueAt, clock._timers.Select(timer => timer.Due).DefaultIfEmpty(long.MaxValue).Min());
            }
            return true;
        }

        public void Fire()
        {
            Change(_period > TimeSpan.Zero ? _period : Timeout.InfiniteTimeSpan, _period);
            callback();
        }

        public void Dispose() => Change(Timeout.InfiniteTimeSpan, default);

        public ValueTask DisposeAsync()
        {
            Dispose();
            return default;
        }
    }
}
