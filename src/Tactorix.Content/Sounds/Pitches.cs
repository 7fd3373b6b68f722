using System.Globalization;

namespace Tactorix.Content.Sounds;

/// <summary>Names of notes ("C4", "F#5", "Eb3"; A4 is 440 hertz) and of chords ("Am", "D7").</summary>
internal static class Pitches
{
    private const string Names = "C D EF G A B"; // a place for each half tone

    private static readonly Dictionary<string, int[]> Chords = new()
    {
        [""] = [0, 4, 7],
        ["m"] = [0, 3, 7],
        ["7"] = [0, 4, 7, 10],
        ["m7"] = [0, 3, 7, 10],
        ["maj7"] = [0, 4, 7, 11],
        ["sus4"] = [0, 5, 7],
        ["dim"] = [0, 3, 6],
        ["6"] = [0, 4, 7, 9],
        ["add9"] = [0, 4, 7, 14],
        ["5"] = [0, 7, 12],
    };

    /// <summary>A frequency in hertz, given as a number or a note.</summary>
    public static double Frequency(string text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var hertz) ? hertz : FrequencyOf(Note(text));

    public static double FrequencyOf(double note) => 440 * Math.Pow(2, (note - 69) / 12);

    /// <summary>The number of a note: 60 is C4, each half tone one more.</summary>
    public static int Note(string text)
    {
        var (half, rest) = Half(text);
        return int.TryParse(rest, out var octave) ? half + (octave + 1) * 12 : throw new FormatException($"\"{text}\" is no note");
    }

    /// <summary>The half tone of the root (0 is C) and those of the chord above it.</summary>
    public static (int Root, int[] Tones) Chord(string text)
    {
        var (root, kind) = Half(text);
        return Chords.TryGetValue(kind, out var tones) ? (root, tones) : throw new FormatException($"\"{text}\" is no chord");
    }

    private static (int Half, string Kind) Half(string text)
    {
        var half = text.Length == 0 || text[0] == ' ' ? -1 : Names.IndexOf(text[0], StringComparison.Ordinal);
        if (half < 0)
            throw new FormatException($"\"{text}\" is no note");
        return text.Length > 1 && text[1] is '#' or 'b' ? (half + (text[1] == '#' ? 1 : -1), text[2..]) : (half, text[1..]);
    }
}
