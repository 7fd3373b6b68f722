using System.Globalization;

namespace Tactorix.Foundation.Util;

/// <summary>
/// Parses the cells of tables, alike on every device. An invalid one throws, which stops the reading of its table and names the row.
/// Where a number may be missing or wrong, use <see cref="MyUtil.SafeParseInt"/> and <see cref="MyUtil.SafeParseFloat"/>.
/// </summary>
internal static class Cells
{
    public static int Int(string text) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value)
        ? value
        : throw new FormatException($"'{text}' is no whole number");

    /// <param name="empty">The value of an empty cell.</param>
    public static int IntOr(string text, int empty) => text.Length == 0 ? empty : Int(text);

    /// <summary>Uses "." as the decimal separator.</summary>
    public static float Float(string text) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value)
        ? value
        : throw new FormatException($"'{text}' is no number");

    /// <inheritdoc cref="IntOr"/>
    public static float FloatOr(string text, float empty) => text.Length == 0 ? empty : Float(text);

    /// <summary>For values that are computed with as the table writes them.</summary>
    public static decimal Decimal(string text) => decimal.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value)
        ? value
        : throw new FormatException($"'{text}' is no number");

    /// <summary>"15%" and "15" are both 15.</summary>
    public static float PercentPoints(string text) => Float(text.Replace("%", ""));

    /// <summary>"true" or "false" in any letter case.</summary>
    public static bool Bool(string text) => bool.TryParse(text, out var value)
        ? value
        : throw new FormatException($"'{text}' is neither true nor false");
}
