using Tactorix.Config.Texts;

namespace Tactorix.Foundation.Clock;

// Spans of time as texts: in the player's language, or as a clock.
public sealed partial class DateTimeModule
{
    /// <summary>"2 days 5 hours", "5 hours 10 minutes" or "10 minutes"; seconds only instead of less than a minute.</summary>
    public static string GetTimeBetween(int seconds, bool fullString = false, bool withSeconds = false) =>
        GetTimeBetween(TimeSpan.FromSeconds(seconds), fullString, withSeconds);

    /// <inheritdoc cref="GetTimeBetween(int, bool, bool)"/>
    public static string GetTimeBetween(TimeSpan span, bool fullString = false, bool withSeconds = false)
    {
        var ending = fullString ? "_full" : "";
        if (span.Days >= 1)
            return span.Hours != 0
                ? Text($"#time_difference_days{ending}", ("days", span.Days), ("hours", span.Hours))
                : Text($"#time_difference_days_no_hours{ending}", ("days", span.Days));
        if (span.Hours >= 1)
            return Text(
                $"#time_difference_hours{(span.Minutes != 0 ? "" : "_no_minutes")}{ending}", ("hours", span.Hours), ("mins", span.Minutes));
        return withSeconds && span.Minutes < 1
            ? Text($"#time_difference_seconds{ending}", ("seconds", span.Seconds))
            : Text($"#time_difference_minutes{ending}", ("minutes", span.Minutes == 0 ? 1 : span.Minutes));
    }

    /// <summary>The time to or since a moment, on the server's clock or the device's.</summary>
    public static string GetTimeBetween(DateTime time, bool fullString = false, bool serverTime = true, bool withSeconds = false) =>
        GetTimeBetween(Distance(time, serverTime), fullString, withSeconds);

    /// <summary>The largest unit alone, from years to "less than a minute".</summary>
    /// <param name="daysWithoutHours">If false, days are followed by hours.</param>
    /// <param name="shortLeast">Uses a shorter wording for less than a minute.</param>
    public static string GetTimeBetweenShort(TimeSpan span, bool fullString = false, bool daysWithoutHours = false, bool shortLeast = false)
    {
        var ending = fullString ? "_full" : "";
        var days = (int)span.TotalDays;
        if (days >= 365)
            return Text($"#time_difference_years{ending}", ("years", days / 365));
        if (days >= 30)
            return Text($"#time_difference_months{ending}", ("months", days / 30));
        if (days >= 1)
            return daysWithoutHours
                ? Text($"#time_difference_days_no_hours{ending}", ("days", days), ("mins", span.Minutes))
                : Text($"#time_difference_days{ending}", ("days", days), ("hours", span.Hours));
        if (span.Hours >= 1)
            return Text($"#time_difference_hours_only{ending}", ("hours", span.Hours));
        return span.Minutes >= 1
            ? Text($"#time_difference_minutes{ending}", ("minutes", span.Minutes))
            : Text("#time_difference_less_minute" + (fullString ? "_full" : shortLeast ? "_short" : ""));
    }

    /// <inheritdoc cref="GetTimeBetweenShort(TimeSpan, bool, bool, bool)"/>
    public static string GetTimeBetweenShort(
        DateTime time, bool serverTime = true, bool fullString = false, bool daysWithoutHours = false, bool shortLeast = false) =>
        GetTimeBetweenShort(Distance(time, serverTime), fullString, daysWithoutHours, shortLeast);

    /// <summary>"01:02:05"; without hours "02:05" when they may be hidden. Whole days are not shown.</summary>
    public static string TimeSpanToString(TimeSpan tSpan, bool hideHours = false) =>
        $"{(tSpan.Hours == 0 && hideHours ? "" : $"{tSpan.Hours:00}:")}{tSpan.Minutes:00}:{tSpan.Seconds:00}";

    /// <inheritdoc cref="TimeSpanToString(TimeSpan, bool)"/>
    public static string TimeSpanToString(double seconds) => TimeSpanToString(TimeSpan.FromSeconds(seconds), hideHours: true);

    /// <summary>A clock text for less than a day, otherwise words.</summary>
    public static string GetTimeSpanString(TimeSpan time, bool fullString = false) =>
        time.Days < 1 ? TimeSpanToString(time, hideHours: !fullString) : GetTimeBetween(time, fullString);

    public static string ValueToTwoSymbolFormat(int value) => value.ToString("00");

    /// <summary>The time to or since a moment of the server's clock, with seconds when it is less than a day.</summary>
    public static string TimeBetweenString(DateTime time)
    {
        var span = Distance(time, serverTime: true);
        if (span.Days < 1)
            return Text(
                "#time_difference_hours_minutes_seconds",
                ("hours", ValueToTwoSymbolFormat(span.Hours)),
                ("minutes", ValueToTwoSymbolFormat(span.Minutes)),
                ("seconds", ValueToTwoSymbolFormat(span.Seconds)));
        return span.Hours != 0
            ? Text("#time_difference_days", ("days", span.Days), ("hours", span.Hours))
            : Text("#time_difference_days_no_hours_full", ("days", span.Days));
    }

    public string GetTimeSpanStr(TimeSpan leftTime, bool fullString) => GetTimeSpanString(leftTime, fullString);

    private static TimeSpan Distance(DateTime time, bool serverTime) => (time - (serverTime ? ServerNow : now)).Duration();

    private static string Text(string key, params ReadOnlySpan<(string Name, object Value)> numbers)
    {
        var text = Localization.Localize(key);
        foreach (var (name, value) in numbers)
            text = text.Replace($"%{name}%", value.ToString());
        return LocalizationUtils.ApplyEndings(text);
    }
}
