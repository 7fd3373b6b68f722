using System.Globalization;

namespace Tactorix.Foundation.Util;

public static partial class MyUtil
{
    /// <summary>The date that many seconds after the beginning of 1970.</summary>
    public static DateTime TimestampToDateTime(double timestamp) =>
        DateTime.SpecifyKind(DateTime.UnixEpoch, DateTimeKind.Unspecified).AddSeconds(timestamp);

    /// <summary>Whole seconds from the beginning of 1970; the date's zone does not count.</summary>
    public static int DateToTimestamp(DateTime date) => (int)(date - DateTime.UnixEpoch).TotalSeconds;

    /// <summary>Whole seconds from the first date to the second.</summary>
    public static int GetTwoDatesSecondsDiff(DateTime date_1, DateTime date_2) => (int)(date_2 - date_1).TotalSeconds;

    /// <summary>The nearest whole minute; half a minute rounds down.</summary>
    public static DateTime RoundToMinutes(DateTime dt)
    {
        var rest = dt.Ticks % TimeSpan.TicksPerMinute;
        return dt.AddTicks(rest > TimeSpan.TicksPerMinute / 2 ? TimeSpan.TicksPerMinute - rest : -rest);
    }

    public static int SecondsToHours(int seconds) => seconds / 3600;

    /// <summary>The next such weekday at the same time of day, a week later when it is that day already.</summary>
    public static DateTime Next(DateTime from, DayOfWeek dayOfWeek)
    {
        var days = ((int)dayOfWeek - (int)from.DayOfWeek + 7) % 7;
        return from.AddDays(days == 0 ? 7 : days);
    }

    public static DateTime FirstDayOfMonth(DateTime current) => current.Date.AddDays(1 - current.Day);

    public static DateTime LastDayOfMonth(DateTime current) => FirstDayOfMonth(current).AddMonths(1).AddDays(-1);

    public static DateTime StartNextMonthTime(DateTime current) => new DateTime(current.Year, current.Month, 1).AddMonths(1);

    /// <summary>The number of the week by the rules of the process's culture.</summary>
    public static int GetWeekOfYear(DateTime date, DayOfWeek startDayOfWeek = DayOfWeek.Monday)
    {
        var culture = CultureInfo.CurrentCulture;
        return culture.Calendar.GetWeekOfYear(date, culture.DateTimeFormat.CalendarWeekRule, startDayOfWeek);
    }
}
