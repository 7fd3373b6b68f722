using System.Globalization;
using Tactorix.Analytics;
using Tactorix.Config.Tables;

namespace Tactorix.Config.Parsing;

/// <summary>
/// Reads single values from table cells. An empty cell gives the default; a bad one gives it too and is reported,
/// so that one bad cell does not stop a table. Only dates and daily times throw.
/// </summary>
public static partial class ParseUtility
{
    private const NumberStyles FloatStyle = NumberStyles.Float | NumberStyles.AllowThousands;

    /// <summary>Reads one cell with the conventions that hold for all tables, whatever the device's language.</summary>
    private delegate bool Reader<T>(string text, out T value);

    public static bool TryParsBool(string? strValue, bool @default) => Read(strValue, @default, TryBool);

    public static sbyte TryParseSbyte(string? strValue, sbyte @default) => Read(strValue, @default, TryInteger);

    public static byte TryParseByte(string? strValue, byte @default) => Read(strValue, @default, TryInteger);

    public static short TryParseShort(string? strValue, short @default) => Read(strValue, @default, TryInteger);

    public static ushort TryParseUshort(string? strValue, ushort @default) => Read(strValue, @default, TryInteger);

    /// <summary>Reports a bad cell only when <paramref name="isSafe"/> is set.</summary>
    public static int TryParseInt(string? strValue, int @default, bool isSafe = true) =>
        isSafe ? Read(strValue, @default, TryInteger) : strValue != null && TryInteger(strValue, out int value) ? value : @default;

    public static uint TryParseUint(string? strValue, uint @default) => Read(strValue, @default, TryInteger);

    public static long TryParseLong(string? strValue, long @default) => Read(strValue, @default, TryInteger);

    public static ulong TryParseUlong(string? strValue, ulong @default) => Read(strValue, @default, TryInteger);

    public static char TryParseChar(string? strValue, char @default) => Read(strValue, @default, char.TryParse);

    public static float TryParseFloat(string? strValue, float @default) => Read(strValue, @default, TryParseFloat);

    public static double TryParseDouble(string? strValue, double @default) => Read(strValue, @default, TryNumber);

    public static decimal TryParseDecimal(string? strValue, decimal @default) => Read(strValue, @default, TryNumber);

    /// <summary>A name in any letter case, or a number.</summary>
    public static T TryParsEnum<T>(string? strValue, T @default) where T : struct, Enum => Read(strValue, @default, TryEnum);

    /// <summary>Reads a number with "." or "," before its fraction. Reports nothing.</summary>
    public static bool TryParseFloat(string? row, out float value)
    {
        value = 0;
        return row != null && TryNumber(row, out value);
    }

    private static T Read<T>(string? text, T @default, Reader<T> reader)
    {
        if (string.IsNullOrEmpty(text))
            return @default;
        if (reader(text, out var value))
            return value;
        Report($"[Parse] Failed parse string {text} to {typeof(T).Name}");
        return @default;
    }

    private static bool TryBool(string text, out bool value)
    {
        if (bool.TryParse(text, out value))
            return true;
        value = text.Trim() == "1";
        return value; // "0" is no flag in these tables
    }

    private static bool TryInteger<T>(string text, out T value) where T : struct, System.Numerics.INumber<T> =>
        T.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out value);

    private static bool TryNumber<T>(string text, out T value) where T : struct, System.Numerics.INumber<T> =>
        T.TryParse(text.Replace(',', '.'), FloatStyle, CultureInfo.InvariantCulture, out value);

    private static bool TryEnum<T>(string text, out T value) where T : struct, Enum => MyUtil.TryParseEnum(text, out value);

    private static void Report(string message) => ExceptionDirectiveSolver.GenerateException(new FormatException(message + TableRow.Place));
}
