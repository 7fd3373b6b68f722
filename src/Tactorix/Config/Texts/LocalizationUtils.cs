using System.Globalization;

namespace Tactorix.Config.Texts;

/// <summary>
/// Word endings that follow a number. Translators write the stem, "|" and the endings for one, a few and many: "coin|,s" gives
/// "1 coin" and "2 coins". Numbers go into the text first, then the endings are applied.
/// </summary>
public static class LocalizationUtils
{
    private const char specificSymbol = '|';
    private const char encodStartSymbol = '[';
    private const char encodEndSymbol = ']';

    /// <summary>
    /// Resolves each group by the number before it, or by <paramref name="defaultValue"/> when there is none.
    /// Without either, the group stays.
    /// </summary>
    public static string ApplyEndings(string text, int? defaultValue = null)
    {
        var (number, inGroup, wordStart) = ("", false, 0); // the first letter is never part of an ending
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] == encodStartSymbol)
            {
                var end = text.IndexOf(encodEndSymbol, i + 1); // a colour tag has digits of its own
                if (end < 0)
                    continue;
                i = end;
            }
            var c = text[i];
            if (char.IsAsciiDigit(c))
            {
                number = i > 0 && char.IsAsciiDigit(text[i - 1]) ? number + c : c.ToString();
                continue;
            }
            if (c == specificSymbol)
            {
                inGroup = true;
                continue;
            }
            var (inWord, last) = (char.IsLetter(c) || c == ',', i == text.Length - 1);
            if (inWord && !last)
                continue;
            var count = int.TryParse(number, NumberStyles.None, CultureInfo.InvariantCulture, out var read) ? read : defaultValue;
            if (!inGroup || count == null)
            {
                inGroup = false;
                wordStart = i + 1;
                continue;
            }
            var wordEnd = inWord ? i + 1 : i;
            var word = text[wordStart..wordEnd];
            text = text[..wordStart] + SetEnding(PrepareNumber(count.Value, word), word) + text[wordEnd..];
            inGroup = false;
            i = wordStart; // the separator comes once more, at its new place
        }
        return text;
    }

    /// <summary>Resolves one group, "stem|one,few,many", for a number that <see cref="PrepareNumber"/> has reduced.</summary>
    public static string SetEnding(int count, string str)
    {
        if (str.Split(specificSymbol) is not [var stem, var endings, ..])
            return str;
        var forms = endings.Split(',');
        if (count == 1)
            return stem + forms[0];
        if (forms.Length == 1)
        {
            if (count is >= 2 and <= 4)
                Log.Error("ERROR IN LOCALIZATION ENDINGS. Only one part after |");
            return stem;
        }
        return stem + (forms.Length > 2 && count is not (>= 2 and <= 4) ? forms[2] : forms[1]);
    }

    /// <summary>With three endings 21 counts as 1 and 104 as 4, but 11 stays 11.</summary>
    public static int PrepareNumber(int number, string str)
    {
        var count = Math.Abs(number);
        if (str.Count(c => c == ',') < 2)
            return count;
        count %= 100;
        return count >= 21 ? count % 10 : count;
    }
}
