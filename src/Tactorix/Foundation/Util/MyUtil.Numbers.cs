using System.Globalization;

namespace Tactorix.Foundation.Util;

/// <summary>
/// The helpers that every feature calls. Texts are read by fixed rules, never by those of the device's language, since
/// the same tables must mean the same on every machine.
/// </summary>
public static partial class MyUtil
{
    private const NumberStyles FloatWithThousands = NumberStyles.Float | NumberStyles.AllowThousands;

    /// <summary>For numbers such as "0,5".</summary>
    public static NumberFormatInfo CommaFormatInfo { get; } = new() { NumberDecimalSeparator = "," };

    public static NumberFormatInfo DotFormatInfo { get; } = NumberFormatInfo.InvariantInfo;

    /// <summary>Reads "0.5" and "0,5"; fails on anything else.</summary>
    public static float ParseStringToFloat(string s) => float.Parse(s, FloatWithThousands, FormatOf(s));

    public static float SafeParseFloat(string s, float defaultValue = 0) =>
        float.TryParse(s, NumberStyles.Float, FormatOf(s), out var value) ? value : defaultValue;

    public static int SafeParseInt(string row, int defaultValue = 0) =>
        int.TryParse(row, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    /// <summary>Reads "0.15" and "15%" alike; 0 for a text that is no number.</summary>
    public static float ValueToFloat(string str_val)
    {
        var percent = str_val.IndexOf('%');
        var number = percent < 0 ? str_val : str_val[..percent];
        if (!float.TryParse(number, NumberStyles.Float, CultureInfo.InvariantCulture, out var value))
            return 0;
        return percent < 0 ? value : value / 100;
    }

    /// <inheritdoc cref="ValueToFloat"/>
    public static decimal StrValueToDecimal(string str_val)
    {
        var percent = str_val.IndexOf('%');
        var number = percent < 0 ? str_val : str_val[..percent];
        if (!decimal.TryParse(number, NumberStyles.Float, CultureInfo.InvariantCulture, out var value))
            return 0;
        return percent < 0 ? value : value / 100;
    }

    /// <summary>"15%" and "15" give 0.15.</summary>
    public static float PercentToFloat(string percent) =>
        float.Parse(percent.Replace("%", ""), FloatWithThousands, CultureInfo.InvariantCulture) / 100;

    public static bool ParseString01ToBool(string boolString) => boolString.Trim() == "1";

    // PERF: the generic methods of Enum would be compiled again for each enumeration that the tables use.

    /// <summary>Parses a name or a number.</summary>
    public static T ParseEnum<T>(string enumStr, bool ignoreCase = true)
        where T : struct, Enum => (T)Enum.Parse(typeof(T), enumStr, ignoreCase);

    /// <inheritdoc cref="ParseEnum"/>
    public static bool TryParseEnum<T>(string? text, out T value, bool ignoreCase = true)
        where T : struct, Enum
    {
        var isKnown = Enum.TryParse(typeof(T), text, ignoreCase, out var known);
        value = isKnown ? (T)known! : default;
        return isKnown;
    }

    /// <summary>All declared values, in ascending order.</summary>
    public static List<T> GetAllEnumValues<T>()
        where T : struct, Enum => [.. Enum.GetValues<T>().Order()];

    private static NumberFormatInfo FormatOf(string number) => number.Contains(',') ? CommaFormatInfo : DotFormatInfo;
}
