using System.Globalization;
using System.Text.RegularExpressions;

namespace Tactorix.Foundation.Util;

public static partial class MyUtil
{
    /// <summary>
    /// Splits a cell. Drops one blank on each side of a separator and keeps empty pieces; an empty cell gives an empty list.
    /// </summary>
    public static List<string> StringToStringList(string str, char separator = ',')
    {
        var text = str.Replace($"{separator} ", $"{separator}").Replace($" {separator}", $"{separator}");
        return text.Length == 0 ? [] : [.. text.Split(separator)];
    }

    /// <summary>The whole numbers of a cell. Pieces that are no number are left out.</summary>
    public static List<int> StringToIntList(string str, char divider = ',')
    {
        var numbers = new List<int>();
        foreach (var piece in SplitWithoutBlanks(str, divider))
        {
            if (int.TryParse(piece, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number))
                numbers.Add(number);
        }
        return numbers;
    }

    /// <summary>The numbers of a cell. Throws for a piece that is no number.</summary>
    public static List<float> StringToFloatList(string str, char divider = ',') =>
        [.. SplitWithoutBlanks(str, divider).Select(piece => float.Parse(piece, FloatWithThousands, CultureInfo.InvariantCulture))];

    public static List<float> FloatListFromString(string str) => StringToStringList(str, ',').ConvertAll(ParseStringToFloat);

    /// <summary>
    /// Reads "[1, 2]". With a length of 1 or more the text must have that many numbers, else all are 0; what is no number
    /// is logged and 0.
    /// </summary>
    public static float[] FloatArayFromString(string str, int expecterd_length)
    {
        var text = str.Replace("[", "").Replace("]", "").Replace(" ", "");
        var pieces = text.Split(',');
        if (expecterd_length >= 1 && expecterd_length != pieces.Length)
        {
            Log.Error($"Cant parse string: {text}, expecterd_length: {expecterd_length}");
            return new float[expecterd_length];
        }
        return Array.ConvertAll(pieces, piece =>
        {
            if (!float.TryParse(piece, NumberStyles.Float, CultureInfo.InvariantCulture, out var number))
                Log.Error($"Cant parse string: {str} to float[]");
            return number;
        });
    }

    /// <summary>Reads "1:5;2:7". Fails on a piece that is no pair of whole numbers, and on a repeated key.</summary>
    public static Dictionary<int, int> StringToIntIntDictionary(string str, char pairs_divider, char key_value_devider)
    {
        var pairs = new Dictionary<int, int>();
        foreach (var pair in str.Split(pairs_divider, StringSplitOptions.RemoveEmptyEntries))
        {
            var pieces = pair.Split(key_value_devider);
            if (pieces.Length < 2)
                throw new FormatException($"'{pair}' is no pair of numbers, in '{str}'");
            pairs.Add(Cells.Int(pieces[0]), Cells.Int(pieces[1]));
        }
        return pairs;
    }

    /// <summary>The distinct matches, ignoring case, in the order of their first occurrence.</summary>
    public static List<string> GetAllSubstringsFromString(string str, string regex_val) =>
        [.. Regex.Matches(str, regex_val, RegexOptions.IgnoreCase).Select(match => match.Value).Distinct()];

    private static string[] SplitWithoutBlanks(string str, char divider) =>
        str.Replace(" ", "").Split(divider, StringSplitOptions.RemoveEmptyEntries);
}
