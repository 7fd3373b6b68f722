using Tactorix.Config.Notifications;

namespace Tactorix.Meta.Hub;

/// <param name="Time">By the server's clock.</param>
internal readonly record struct Reminder(NotificationsName Kind, DateTime Time);

/// <param name="Horizon">How far ahead reminders are planned.</param>
/// <param name="PeriodCount">The most reminders within one period.</param>
internal readonly record struct NotificationLimits(TimeSpan Horizon, TimeSpan FirstDelay, TimeSpan PeriodLength, int PeriodCount);

/// <summary>
/// Thins out the times at which features would like to call the player back: none at night, none too soon, only a few in a period.
/// Those that have to wait collapse into the most important one among them. All times are the server's.
/// </summary>
internal sealed class NotificationPlan(DateTime now, NotificationLimits limits)
{
    // Hours of the device's day.
    private const int StartMorning = 10;
    private const int EndEvening = 23;

    private readonly OrderedDictionary<DateTime, NotificationsData> _candidates = [];
    private readonly List<Reminder> _planned = [];

    public DateTime EndTime => now + limits.Horizon;

    /// <summary>A time at night becomes a minute past ten on the morning after it.</summary>
    public static DateTime MoveTimeFromNight(DateTime time)
    {
        if (time == DateTime.MaxValue)
            return time;
        var local = DateTimeModule.ServerToLocal(time);
        if (local.Hour is >= StartMorning and < EndEvening)
            return time;
        var hours = local.Hour >= EndEvening ? StartMorning + local.Hour - EndEvening : StartMorning - local.Hour - 1;
        return time + new TimeSpan(hours, 60 - local.Minute, 60 - local.Second);
    }

    public void Add(NotificationsData kind, DateTime time)
    {
        if (kind.Type == NotificationsType.immediately)
        {
            _planned.Add(new(kind.Name, time));
            return;
        }
        if (time > EndTime)
            return;
        time = MoveTimeFromNight(time < now ? now : time); // an overdue reminder may have any date, even DateTime.MinValue
        if (!_candidates.TryGetValue(time, out var holder) || kind.Order < holder.Order)
            _candidates[time] = kind;
    }

    public List<Reminder> Make()
    {
        var periodLength = limits.PeriodLength > TimeSpan.Zero ? limits.PeriodLength : limits.Horizon; // the periods must advance
        var periodEnd = MoveTimeFromNight(now + periodLength);
        var time = MoveTimeFromNight(now + limits.FirstDelay);
        var lastShown = DateTime.MinValue;
        var count = 0;
        CollapseTo(time);
        do
        {
            if (count >= limits.PeriodCount || time > periodEnd)
            {
                time = periodEnd;
                CollapseTo(periodEnd);
                periodEnd += periodLength;
                count = 0;
                continue;
            }
            time = GetNextShowTime(lastShown);
            if (!_candidates.Remove(time, out var kind))
                break;
            _planned.Add(new(kind.Name, time));
            lastShown = time;
            count++;
        }
        while (_candidates.Count > 0 && time < EndTime);
        return _planned;
    }

    /// <summary>The largest date when no candidate is left.</summary>
    private DateTime GetNextShowTime(DateTime lastShown)
    {
        var next = _candidates.Keys.Where(time => time > lastShown).DefaultIfEmpty(DateTime.MaxValue).Min();
        if (!_candidates.TryGetValue(next, out var kind))
            return next;
        var cooledDown = lastShown.AddMinutes(kind.Cooldown);
        if (cooledDown <= next)
            return next;
        var later = MoveTimeFromNight(cooledDown);
        CollapseTo(later);
        return later;
    }

    /// <summary>Replaces the candidates up to a time by the most important of them, at that time.</summary>
    private void CollapseTo(DateTime endTime)
    {
        var due = _candidates.Where(candidate => candidate.Key <= endTime).ToList();
        if (due.Count == 0)
            return;
        due.ForEach(candidate => _candidates.Remove(candidate.Key));
        _candidates[endTime] = due.MinBy(candidate => candidate.Value.Order).Value;
    }
}
