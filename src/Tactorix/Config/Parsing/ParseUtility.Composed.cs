using System.Globalization;
using System.Numerics;
using Cronos;

namespace Tactorix.Config.Parsing;

/// <summary>Dates, daily times, vectors and rotations.</summary>
public static partial class ParseUtility
{
    /// <summary>Reads "dd.MM.yyyy HH:mm". Throws a <see cref="FormatException"/> for anything else but an empty cell.</summary>
    public static DateTime ParseDateTime(string? str, DateTime defaultValue) => string.IsNullOrEmpty(str)
        ? defaultValue
        : DateTime.ParseExact(str, "dd.MM.yyyy HH:mm", CultureInfo.InvariantCulture);

    /// <summary>
    /// Three numbers; zero, with a report, when there are fewer. The separator can't be ",", which may be part of a number.
    /// </summary>
    public static Vector3 ParseToVector3(string? str, char elemSeparator) => ReadThree(str, elemSeparator, "Vector3", "Vector3");

    /// <summary>Three angles in degrees about x, y and z, turned in the engine's order.</summary>
    public static Quaternion ParseToQuaternionEuler(string? str, char elemSeparator)
    {
        var angles = ReadThree(str, elemSeparator, "Quaternion", "Quaternion Euler") * (MathF.PI / 180);
        return Quaternion.CreateFromYawPitchRoll(angles.Y, angles.X, angles.Z);
    }

    private static Vector3 ReadThree(string? str, char separator, string type, string fullType)
    {
        if (string.IsNullOrEmpty(str))
            return default;
        if (separator == ',')
        {
            Report($"Cannot use separator ',' in parse {type}!");
            return default;
        }
        var pieces = str.Split(separator);
        if (pieces.Length >= 3)
            return new(TryParseFloat(pieces[0], 0), TryParseFloat(pieces[1], 0), TryParseFloat(pieces[2], 0));
        Report($"Must be at least 3 elements for parsing into {fullType}! Current: {pieces.Length}");
        return default;
    }

    /// <summary>
    /// A daily time "HH:mm" as a cron expression. An empty cell is reported and gives the default time. Throws for an impossible time.
    /// </summary>
    public static CronExpression TryParseCronTime(string? cronRefreshTime, string @default)
    {
        if (string.IsNullOrEmpty(cronRefreshTime))
        {
            ReportCron(cronRefreshTime);
            cronRefreshTime = @default;
        }
        if (cronRefreshTime.Split(':') is [var hours, var minutes])
            return Daily(hours, minutes);
        ReportCron(cronRefreshTime);
        return Daily("00", "00");
    }

    /// <summary>As above, without a default: false for an empty cell, and with a report for one that is no time.</summary>
    public static bool TryParseCronTime(string? cronRefreshTime, out CronExpression? cron)
    {
        cron = null;
        if (string.IsNullOrEmpty(cronRefreshTime))
            return false;
        if (cronRefreshTime.Split(':') is [var hours, var minutes])
            cron = Daily(hours, minutes);
        else
            ReportCron(cronRefreshTime);
        return cron != null;
    }

    private static CronExpression Daily(string hours, string minutes) => CronExpression.Parse($"{minutes} {hours} * * *");

    private static void ReportCron(string? text) => Report($"[Parse] Failed parse string {text} to CronExpression");
}
