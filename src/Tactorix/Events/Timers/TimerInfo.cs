using Cronos;
using Tactorix.Analytics;

namespace Tactorix.Events.Timers;

/// <summary>An end, and perhaps an hour of the day at which something is renewed until then. Equal ones are one timer to a model.</summary>
public sealed class TimerInfo : IEquatable<TimerInfo>
{
    private readonly string? _cronRefreshFormat;
    private readonly CronExpression? _cronRefresh;

    /// <param name="cronRefreshTime">"hour:minute", or nothing for a timer that only ends.</param>
    public TimerInfo(DateTime lastRefreshTime, DateTime endTime, string? cronRefreshTime, TimerNextType overrideNextTime)
    {
        LastRefreshTime = NextRefreshTime = lastRefreshTime;
        EndTime = endTime;
        OverrideNextTime = overrideNextTime;
        if (string.IsNullOrEmpty(cronRefreshTime))
            return;
        if (cronRefreshTime.Split(':') is not [var hours, var minutes]
            || !CronExpression.TryParse($"{minutes} {hours} * * *", out var refresh))
        {
            ExceptionDirectiveSolver.GenerateException(
                new FormatException($"Config MiniEvent Parse Error! Not Correct Time format: {cronRefreshTime}!"), this);
            return;
        }
        _cronRefreshFormat = $"{minutes} {hours} * * *";
        _cronRefresh = refresh;
        UpdateRefreshTime(lastRefreshTime);
    }

    public DateTime LastRefreshTime { get; }

    public DateTime EndTime { get; }

    /// <summary>
    /// <see cref="TimerNextType.NextEnd"/> counts down to the end, even if it is renewed before; otherwise to the nearer one.
    /// </summary>
    public TimerNextType OverrideNextTime { get; }

    public DateTime NextRefreshTime { get; private set; }

    /// <summary>The value last sent to the listeners.</summary>
    public TimerNextType NearestTime { get; internal set; }

    /// <summary>The value last sent to the listeners; texts show whole seconds only.</summary>
    internal long? SecondsLeft { get; set; }

    public bool IsRefreshed => _cronRefresh != null;

    internal TimerNextType Nearer => IsRefreshed && NextRefreshTime < EndTime ? TimerNextType.NextRefresh : TimerNextType.NextEnd;

    internal DateTime Target =>
        OverrideNextTime != TimerNextType.NextEnd && Nearer == TimerNextType.NextRefresh ? NextRefreshTime : EndTime;

    public void UpdateRefreshTime(DateTime serverTime)
    {
        if (_cronRefresh != null)
            NextRefreshTime = _cronRefresh.GetNextTime(serverTime) ?? DateTime.MaxValue;
    }

    public bool Equals(TimerInfo? other) => other != null
        && (_cronRefreshFormat, LastRefreshTime, EndTime, OverrideNextTime)
            == (other._cronRefreshFormat, other.LastRefreshTime, other.EndTime, other.OverrideNextTime);

    public override bool Equals(object? obj) => Equals(obj as TimerInfo);

    public override int GetHashCode() => HashCode.Combine(_cronRefreshFormat, LastRefreshTime, EndTime, OverrideNextTime);
}

/// <summary>Puts a <see cref="TimerInfo"/> together.</summary>
public sealed class TimerBuilder(DateTime end)
{
    private DateTime _start;
    private string? _cronRefresh;
    private TimerNextType _overrideNextTime;

    /// <param name="cronRefresh">"hour:minute".</param>
    public TimerBuilder SetRefresh(DateTime lastRefresh, string? cronRefresh)
    {
        _start = lastRefresh;
        _cronRefresh = cronRefresh;
        return this;
    }

    public TimerBuilder SetTimerMode(TimerNextType nextTime)
    {
        _overrideNextTime = nextTime;
        return this;
    }

    public TimerInfo Build() => new(_start, end, _cronRefresh, _overrideNextTime);
}
