using System.Text.RegularExpressions;
using Cronos;

namespace Tactorix.Foundation.Clock;

/// <summary>
/// Cron texts of five fields: minute, hour, day of month, month, day of week. Live events count weekdays from 1 = Monday to
/// 7 = Sunday; all other tables, and <see cref="Parse"/>, from 1 = Sunday to 7 = Saturday.
/// </summary>
public static partial class CronExpressionUtils
{
    /// <summary>Reads a cron text of a live event; null for an empty text. Throws for an invalid one.</summary>
    public static CronExpression? ParseStringToCronExpression(string cronString)
    {
        if (cronString.Length == 0)
            return null;
        var lastField = cronString.LastIndexOf(' ') + 1;
        var days = cronString[lastField..];
        if (days.Contains('-') || days.Contains('/'))
            days = DecipherCronExpression(days);
        return Parse(cronString[..lastField] + string.Concat(days.Select(ReplaceDayOfWeek)));
    }

    /// <summary>Reads a cron text whose weekdays count from 1 = Sunday; names like "sun" are understood too.</summary>
    public static CronExpression Parse(string cronString)
    {
        var lastField = cronString.LastIndexOf(' ') + 1;
        var days = WeekDay().Replace(cronString[lastField..], day => $"{day.Value[0] - '1'}"); // the library counts from 0 = Sunday
        return CronExpression.Parse(cronString[..lastField] + days);
    }

    /// <summary>The first time after the date, in the date's own zone; null when there is none.</summary>
    public static DateTime? GetNextTime(this CronExpression expression, DateTime date)
    {
        var next = expression.GetNextOccurrence(DateTime.SpecifyKind(date, DateTimeKind.Utc));
        return next is { } time ? DateTime.SpecifyKind(time, date.Kind) : null;
    }

    /// <summary>Expands the ranges and steps of a day field: "1-3,7" gives "1,2,3,7".</summary>
    public static string DecipherCronExpression(string dayDataString) =>
        string.Join(',', MyUtil.StringToStringList(dayDataString, ',').Select(piece => piece switch
        {
            _ when piece.Contains('/') => DecipherCronStepExpression(piece),
            _ when piece.Contains('-') => DecipherCronRangeExpression(piece),
            _ => piece,
        }).Where(piece => piece.Length > 0));

    /// <summary>Expands "1-5/2" or "*/2". Any other form is logged and gives an empty text.</summary>
    public static string DecipherCronStepExpression(string cronString) => cronString switch
    {
        [var first, '-', var last, '/', var step] => Days(first == '*' ? '1' : first, last, step),
        [_, '/', var step] => Days('1', '7', step),
        _ => Refuse(),
    };

    /// <summary>Expands "1-3". Any other form is logged and gives an empty text.</summary>
    public static string DecipherCronRangeExpression(string cronString) =>
        cronString is [var first, '-', var last] ? Days(first, last, '1') : Refuse();

    /// <summary>Converts a weekday to the count from Sunday; other characters stay unchanged.</summary>
    public static char ReplaceDayOfWeek(char day) => day switch
    {
        '7' => '1',
        >= '1' and <= '6' => (char)(day + 1),
        _ => day,
    };

    private static string Days(char first, char last, char step)
    {
        if (!char.IsAsciiDigit(first) || !char.IsAsciiDigit(last) || step is < '1' or > '9')
            return Refuse();
        var days = new List<char>();
        for (var day = first; day <= last; day += (char)(step - '0'))
            days.Add(day);
        return string.Join(',', days);
    }

    private static string Refuse()
    {
        MyUtil.ThrowExceptionOnDevOrLogError("Can't process cron expression.");
        return "";
    }

    [GeneratedRegex("(?<!/)[1-7]")]
    private static partial Regex WeekDay();
}
