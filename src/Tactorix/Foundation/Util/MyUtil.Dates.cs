using System.Globalization;

namespace Tactorix.Foundation.Util;

public static partial class MyUtil
{
    /// <summary>
    /// Parses a date in exactly this format. The clock time is kept as written and its zone is ignored, because tables and
    /// server use the same zone. A date that doesn't match is logged and becomes <see cref="DateTime.MinValue"/>.
    /// </summary>
    public static DateTime ParseDateTimeFromString(string dateString, string formatDateString)
    {
        if (DateTimeOffset.TryParseExact(
            dateString, formatDateString, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var date))
            return date.DateTime;
        Log.Error($"Cant parse date: {dateString}");
        return DateTime.MinValue;
    }

    /// <summary>Today's local date at the time of a text like "18:30"; seconds are optional, and so are minutes.</summary>
    public static DateTime GetTimeOfDayFromString(string time_str)
    {
        var pieces = Array.ConvertAll(time_str.Split(':'), piece => double.Parse(piece, NumberStyles.Float, CultureInfo.InvariantCulture));
        var time = TimeSpan.FromHours(pieces[0]);
        if (pieces.Length > 1)
            time += TimeSpan.FromMinutes(pieces[1]);
        if (pieces.Length > 2)
            time += TimeSpan.FromSeconds(pieces[2]);
        return DateTimeModule.now.Date + time;
    }

    /// <summary>Parses a date like "2021-12-31T23:59:59", keeping its clock time as written; throws if it is invalid.</summary>
    public static DateTime GetDateFromISO8601StringFormat(string date_str) =>
        DateTimeOffset.Parse(date_str, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal).DateTime;
}
