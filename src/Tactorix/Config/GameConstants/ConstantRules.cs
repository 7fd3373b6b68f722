using System.Globalization;
using Tactorix.Config.Unlocks;

namespace Tactorix.Config.GameConstants;

/// <summary>How the texts of the constants tables are read. Numbers are read the same on every device.</summary>
internal static class ConstantRules
{
    public static string Text(string text) => text;

    public static int Int(string text) => Cells.Int(text);

    public static int IntOr0(string text) => MyUtil.SafeParseInt(text, 0);

    public static int IntOrMax(string text) => MyUtil.SafeParseInt(text, int.MaxValue);

    public static float Float(string text) =>
        float.Parse(text, NumberStyles.Float | NumberStyles.AllowThousands, CultureInfo.InvariantCulture);

    /// <summary>"25%" and "0.25" are the same; a text without a number is 0.</summary>
    public static float Percent(string text) => MyUtil.ValueToFloat(text);

    public static bool Bool(string text) => bool.Parse(text);

    public static bool BoolOr1(string text) => text.Trim() is "1" || text.Trim().Equals("true", StringComparison.OrdinalIgnoreCase);

    public static TimeSpan Span(string text) => TimeSpan.Parse(text, CultureInfo.InvariantCulture);

    public static List<int> Ints(string text) => MyUtil.StringToIntList(text, ',');

    public static List<float> Floats(string text) => MyUtil.StringToFloatList(text, ',');

    public static List<string> Strings(string text) => MyUtil.StringToStringList(text, ',');

    public static HashSet<string> StringSet(string text) => [.. Strings(text)];

    public static T Enum<T>(string text) where T : struct, Enum => MyUtil.ParseEnum<T>(text);

    public static List<T> Enums<T>(string text) where T : struct, Enum => Strings(text).ConvertAll(Enum<T>);

    /// <summary>An expression over unlock conditions. An empty text is always true.</summary>
    public static BinaryUnlock Unlock(string text) => new(text, ';');

    public static List<IUnlockData> UnlockList(string text) => UnlockDataUtils.ParseUnlockList(text);

    public static bool IsZero(int value) => value == 0;

    public static bool IsNegative(int value) => value < 0;

    public static bool IsEmpty(string value) => value.Length == 0;
}
