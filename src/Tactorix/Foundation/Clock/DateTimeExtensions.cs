using Tactorix.Player;

namespace Tactorix.Foundation.Clock;

/// <summary>Days, weekdays and daily slots. A time of day is a span from midnight; lists of them are in ascending order.</summary>
public static class DateTimeExtensions
{
    private static CachedService<IPlayerTimeZone> _player;

    public static DateTime StartOfDay(this DateTime target) => target.Date;

    public static bool IsSameDay(this DateTime a, DateTime b) => a.Date == b.Date;

    public static bool IsTodayDateByServer(this DateTime dateTime) => DateTimeModule.ServerNow.IsSameDay(dateTime);

    /// <summary>The next of the daily slots after now, all in server time; the minimum date when there are none.</summary>
    public static DateTime GetClosestServerTime(this IReadOnlyList<TimeSpan> time)
    {
        if (time.Count == 0)
            return DateTime.MinValue;
        var now = DateTimeModule.ServerNow;
        for (var i = 0; i < time.Count; i++)
        {
            if (now.Date + time[i] > now)
                return now.Date + time[i];
        }
        return now.Date.AddDays(1) + time[0];
    }

    /// <summary>Begin and end of the running slot, with the slots in the player's day and the result in server time.</summary>
    public static DateTime[] GetCurrentInterval(this IReadOnlyList<TimeSpan> time) => time.GetIntervalForDate(DateTimeModule.ServerNow);

    /// <inheritdoc cref="GetCurrentInterval"/>
    public static DateTime[] GetIntervalForDate(this IReadOnlyList<TimeSpan> time, DateTime date)
    {
        var shift = _player.Value is { } player ? player.ServerTimeShift : TimeSpan.Zero;
        var local = date.Year <= 2 ? new DateTime(2, 1, 1) : date + shift; // no room for a shift at the beginning of time
        var day = local.Date - shift;
        var passed = time.Where(slot => slot < local.TimeOfDay).ToList();
        var ahead = time.Where(slot => slot >= local.TimeOfDay).ToList();
        return
        [
            passed.Count > 0 ? day + passed[^1] : day.AddDays(-1) + time.Max(),
            ahead.Count > 0 ? day + ahead[0] : day.AddDays(1) + time.Min(),
        ];
    }

    /// <summary>Midnight of the next such weekday, strictly after the date's day.</summary>
    public static DateTime GetNext(this DateTime dateTime, DayOfWeek dayOfWeek) => MyUtil.Next(dateTime, dayOfWeek).Date;

    /// <summary>The last such weekday before the date's day, at the same time of day.</summary>
    public static DateTime GetLast(this DateTime dateTime, DayOfWeek dayOfWeek)
    {
        var days = ((int)dateTime.DayOfWeek - (int)dayOfWeek + 7) % 7;
        return dateTime.AddDays(days == 0 ? -7 : -days);
    }

    /// <summary>The next slot at or after the current minute.</summary>
    public static DateTime GetNext(this DateTime dateTime, IReadOnlyList<TimeSpan> times)
    {
        var minute = new TimeSpan(dateTime.Hour, dateTime.Minute, 0);
        foreach (var time in times)
        {
            if (new TimeSpan(time.Hours, time.Minutes, 0) >= minute)
                return DateTime.SpecifyKind(dateTime.Date, DateTimeKind.Unspecified) + new TimeSpan(time.Hours, time.Minutes, time.Seconds);
        }
        return dateTime.Date.AddDays(1) + new TimeSpan(times[0].Hours, times[0].Minutes, 0);
    }
}
