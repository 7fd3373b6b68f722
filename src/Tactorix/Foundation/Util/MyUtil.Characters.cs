using System.Globalization;

namespace Tactorix.Foundation.Util;

public static partial class MyUtil
{
    // First and last character of each block.
    private static readonly (char First, char Last)[] AsianSymbols =
    [
        ('\u2E80', '\u2EFF'), // radicals
        ('\u2FF0', '\u2FFF'), // ideographic description
        ('\u3000', '\u4DBF'), // punctuation, kana, bopomofo, jamo, strokes, enclosed and compatible signs, extension A
        ('\u4E00', '\u9FFF'), // unified ideographs
        ('\uAC00', '\uD7AF'), // Hangul syllables
        ('\uF900', '\uFAFF'), // compatible ideographs
        ('\uFE30', '\uFE4F'), // compatible forms
    ];

    public static bool IsAsianSymbol(char c)
    {
        foreach (var (first, last) in AsianSymbols)
        {
            if (c >= first && c <= last)
                return true;
        }
        return false;
    }

    /// <summary>Allocates nothing, unlike LINQ on a text: each new label text is asked.</summary>
    public static bool HasAsianSymbols(string text)
    {
        foreach (var ch in text)
        {
            if (IsAsianSymbol(ch))
                return true;
        }
        return false;
    }

    public static bool StringHasAsianOnlySymbols(string str) => str.All(IsAsianSymbol);

    /// <summary>A to Z, small or capital; no other letter.</summary>
    public static bool CharIsLatin(char ch) => char.IsAsciiLetter(ch);

    public static bool StringIsLatin(string str) => str.All(CharIsLatin);

    public static bool StringIsLatinOrDigits(string str) => StringIsLatinOrDigitsWithExrtaChars(str, "");

    public static bool StringIsLatinOrDigitsWithExrtaChars(string str, IEnumerable<char> extra_chars) =>
        str.All(c => char.IsDigit(c) || CharIsLatin(c) || extra_chars.Contains(c));

    /// <summary>Accepts Latin, Cyrillic and Asian letters.</summary>
    public static bool StringContainsOnly_Letters_Digits_ExrtaChars(string str, IEnumerable<char> extra_chars) =>
        str.All(c => char.IsDigit(c) || CharIsLatin(c) || CharIsCyrillic(c) || IsAsianSymbol(c) || extra_chars.Contains(c));

    /// <summary>A letter of the Russian alphabet.</summary>
    public static bool CharIsCyrillic(char ch) => ch is (>= 'А' and <= 'я') or 'Ё' or 'ё';

    /// <summary>Every character lies in the Cyrillic block, letter or not.</summary>
    public static bool StringIsCyrillic(string str) => str.All(IsInCyrillicBlock);

    public static bool CharNotLatinOrCirrilic(char ch) => CharNotLatinLetter(ch) && !IsInCyrillicBlock(ch);

    /// <summary>Digits, blanks and marks pass.</summary>
    public static bool StringHasLatinOrCirillicOnlyLetters(string str) => !str.Any(CharNotLatinOrCirrilic);

    public static bool CharNotLatinLetter(char ch) => char.IsLetter(ch) && !CharIsLatin(ch);

    /// <inheritdoc cref="StringHasLatinOrCirillicOnlyLetters"/>
    public static bool StringHasLatinOnlyLetters(string str) => !str.Any(CharNotLatinLetter);

    public static bool StringHasTwoSpacesInRow(string str) => str.Contains("  ");

    /// <summary>Whether a label shows a clock: one line in square brackets with hours, minutes and seconds.</summary>
    public static bool StringIsTimer(string str) => str.StartsWith('[') && !str.Contains('\n') && str.Count(c => c == ':') == 2;

    /// <summary>"A12" and the like.</summary>
    public static bool StringIsLetterAndNumber(string str) =>
        str.Length > 0 && CharIsLatin(str[0]) && int.TryParse(str.AsSpan(1), NumberStyles.Integer, CultureInfo.InvariantCulture, out _);

    /// <summary>A text that is not a number counts as 0 and passes.</summary>
    public static bool StringIsPositiveNumberOrZero(string str) => SafeParseInt(str) >= 0;

    /// <summary>A filter for input fields: returns the character, or the null character to refuse it.</summary>
    public static char PositiveNumberOrZeroInputValidator(string currentText, char nextChar) =>
        StringIsPositiveNumberOrZero(currentText + nextChar) ? nextChar : '\0';

    private static bool IsInCyrillicBlock(char ch) => ch is >= '\u0400' and <= '\u04FF';
}
