using System.Globalization;

namespace Tactorix.Battle.Data;

/// <summary>Parses required table cells. An invalid one throws, which stops the reading of its table and names the row.</summary>
internal static class Cells
{
    public static int Int(string text) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value)
        ? value
        : throw new FormatException($"'{text}' is no whole number");

    /// <summary>Uses "." as the decimal separator, independent of the device's language.</summary>
    public static float Float(string text) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value)
        ? value
        : throw new FormatException($"'{text}' is no number");

    /// <summary>"true" or "false" in any letter case.</summary>
    public static bool Bool(string text) => bool.TryParse(text, out var value)
        ? value
        : throw new FormatException($"'{text}' is neither true nor false");
}
