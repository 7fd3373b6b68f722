namespace Tactorix.Foundation.Util;

// Obfuscates texts: each letter and digit is shifted along the alphabet by an offset that depends on its index. This is no
// encryption.
public static partial class MyUtil
{
    /// <summary>The index in the offsets at which a text begins.</summary>
    public const int FirstKey = 3;

    private static readonly int[] Offsets = [7, 19, 3, 31, 11, 43, 23, 5, 37, 13];

    /// <summary>The characters that are shifted; all others stay unchanged.</summary>
    public static string GetAllChars() => Alphabet;

    public static IReadOnlyList<int> GetOffsets() => Offsets;

    /// <summary>The shift of the character at this index of a text.</summary>
    public static int GetOffset(int place) => Offsets[(place + FirstKey) % Offsets.Length];

    /// <summary>The text with every character encoded.</summary>
    public static string GetSignString(string source) => string.Concat(source.Select(EncodeChar));

    public static char EncodeChar(char c, int place) => Move(c, GetOffset(place));

    /// <summary>Undoes <see cref="EncodeChar"/> for the same place.</summary>
    public static char DecodeChar(char c, int place) => Move(c, Alphabet.Length - GetOffset(place));

    private static char Move(char c, int by)
    {
        var at = Alphabet.IndexOf(c);
        return at < 0 ? c : Alphabet[(at + by) % Alphabet.Length];
    }
}
