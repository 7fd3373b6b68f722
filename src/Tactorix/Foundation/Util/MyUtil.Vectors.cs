/*
 * Turns texts into vectors by two routes. StringToVector2 and StringToVector3 let ReadParts fill a
 * small stack buffer and fall back to zero when it returns false. Vector3ByString cuts the
 * bracketed text itself and hands each piece to ParseStringToFloat. On both routes a text with too
 * few numbers throws a FormatException instead of giving zero.
 */
using System.Globalization;
using System.Numerics;

namespace Tactorix.Foundation.Util;

public static partial class MyUtil
{
    /// <summary>Reads "1.5, 2". An empty text gives zero; so does one with a piece that is no number, which is logged.</summary>
    public static Vector2 StringToVector2(string str)
    {
        Span<float> parts = stackalloc float[2];
        return ReadParts(str, "Vector2", parts) ? new Vector2(parts) : Vector2.Zero;
    }

    /// <inheritdoc cref="StringToVector2"/>
    public static Vector3 StringToVector3(string str)
    {
        Span<float> parts = stackalloc float[3];
        return ReadParts(str, "Vector3", parts) ? new Vector3(parts) : Vector3.Zero;
    }

    /// <summary>Reads "(1.5, 2, -3)"; a text without "(" gives zero.</summary>
    public static Vector3 Vector3ByString(string vector_str)
    {
        if (!vector_str.Contains('('))
            return Vector3.Zero;
        var pieces = PiecesInBrackets(vector_str, 3);
        return new(ParseStringToFloat(pieces[0]), ParseStringToFloat(pieces[1]), ParseStringToFloat(pieces[2]));
    }

    private static bool ReadParts(string str, string kind, Span<float> parts)
    {
        var pieces = SplitWithoutBlanks(str, ',');
        // Only a text without pieces and without a comma counts as empty; one that has no pieces
        // but holds a comma goes on to the length check and throws.
        if (pieces.Length == 0 && !str.Contains(','))
            return false;
        if (pieces.Length < parts.Length)
            throw new FormatException($"'{str}' has too few numbers for a {kind}");
        // The buffer's length decides how many pieces are read; further ones are ignored.
        for (var i = 0; i < parts.Length; i++)
        {
            // A failed parse leaves earlier numbers in the buffer, so callers must drop it when
            // the result is false.
            if (float.TryParse(pieces[i], NumberStyles.Float, CultureInfo.InvariantCulture, out parts[i]))
                continue;
            Log.Error($"Wrong parse {kind} in {str.Replace(" ", "")}");
            return false;
        }
        return true;
    }

    /// <summary>Splits "(1, 2, 3)"; the last piece takes the rest of the text.</summary>
    private static string[] PiecesInBrackets(string text, int count)
    {
        // Text before the first bracket is cut off, so "x(1, 2, 3)" reads like "(1, 2, 3)".
        var pieces = text[text.IndexOf('(')..].Split(',', count);
        if (pieces.Length < count)
            throw new FormatException($"'{text}' has too few numbers, {count} are needed");
        return Array.ConvertAll(pieces, piece => piece.Replace(",", "").Replace(")", "").Replace("(", "").Replace(" ", ""));
    }
}
