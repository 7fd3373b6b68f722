using System.Globalization;
using Tactorix.Config.Texts;

namespace Tactorix.Foundation.Util;

public static partial class MyUtil
{
    /// <summary>"01d/02h/03m/04s" with the language's units, from the first unit that is not 0.</summary>
    public static string GetTimeFormat(int seconds)
    {
        var time = TimeSpan.FromSeconds(seconds);
        return string.Join(
            '/', FromFirstUsed(time, keep: 1).Select(part => $"{part.Value:00}{Localization.Localize($"#time_{part.Unit}")}"));
    }

    public static string GetHoursTimeFormat(TimeSpan t_span) => t_span.Hours + Localization.Localize("#time_h");

    public static string GetMinutesTimeFormat(TimeSpan t_span) => t_span.Minutes + Localization.Localize("#time_m");

    /// <summary>"01:02:03:04"; days and then hours are left out when they are 0.</summary>
    public static string GetShortTimeFormat(TimeSpan time_diff) =>
        string.Join(':', FromFirstUsed(time_diff, keep: 2).Select(part => part.Value.ToString("00")));

    /// <inheritdoc cref="GetShortTimeFormat(TimeSpan)"/>
    public static string GetShortTimeFormat(int seconds) => GetShortTimeFormat(TimeSpan.FromSeconds(seconds));

    /// <summary>The day of the month and the time of day, as in "31:23:59:59".</summary>
    public static string GetShortTimeFormat(DateTime date) => GetShortTimeFormat(TimeSpan.FromDays(date.Day) + date.TimeOfDay);

    /// <summary>"03/01/21" for 1 March 2021.</summary>
    public static string GetDateFormat(DateTime date) => $"{date.Month:00}/{date.Day:00}/{date.Year - 2000:00}";

    /// <summary>"0103" for 1 March.</summary>
    public static string GetShortDateFormat(DateTime date) => $"{date.Day:00}{date.Month:00}";

    public static string GetISO8601DateFormat(DateTime date) =>
        date.ToString("yyyy-MM-dd'T'HH:mm:ss.fffffffzzz", CultureInfo.InvariantCulture);

    /// <summary>The device's date that many seconds from now.</summary>
    public static string GetDateFromSecondsPassed(int seconds_passed) => GetDateFormat(DateTimeModule.now.AddSeconds(seconds_passed));

    /// <summary>"02 days 05 hours ago", in the two largest units.</summary>
    public static string GetTimeDiffString(int seconds_passed)
    {
        var time = TimeSpan.FromSeconds(seconds_passed);
        var (days, hours, minutes, ago) =
            (Localization.Localize("#days"), Localization.Localize("#hours"),
                Localization.Localize("#minutes"), Localization.Localize("#ago"));
        if (time.Days > 0)
            return $"{time.Days:00} {days} {time.Hours:00} {hours} {ago}";
        return time.Hours < 1 ? $"{time.Minutes:00}{minutes} {ago}" : $"{time.Hours:00} {hours} {time.Minutes:00} {minutes} {ago}";
    }

    /// <summary>"02 d ago", in the largest unit.</summary>
    public static string GetTimeDiffStringShort(int seconds_passed)
    {
        var time = TimeSpan.FromSeconds(seconds_passed);
        var (value, unit) = time.Days > 0 ? (time.Days, "#days_short")
            : time.Hours > 0 ? (time.Hours, "#hours_short")
            : (time.Minutes, "#minutes_short");
        return $"{value:00} {Localization.Localize(unit)} {Localization.Localize("#ago")}";
    }

    /// <summary>The weekday's name, 0 = Sunday, in Russian or else in English.</summary>
    public static string GetDayStringWithLoc(int curDay) =>
        CultureInfo.GetCultureInfo(Localization.instance.currentLanguage == Language.Russian ? "ru-RU" : "en-US").DateTimeFormat
            .GetDayName((DayOfWeek)curDay);

    private static IEnumerable<(int Value, char Unit)> FromFirstUsed(TimeSpan time, int keep)
    {
        (int Value, char Unit)[] parts = [(time.Days, 'd'), (time.Hours, 'h'), (time.Minutes, 'm'), (time.Seconds, 's')];
        return parts[..^keep].SkipWhile(part => part.Value == 0).Concat(parts[^keep..]);
    }
}
