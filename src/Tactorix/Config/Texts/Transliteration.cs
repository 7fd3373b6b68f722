/*
 * Converts text by running one replacement over the whole string for each entry of a table, so
 * each step works on the result of the one before. Front replaces Cyrillic by Latin and Back goes
 * through the same table in the same order the other way round. Characters without an entry stay
 * as they are.
 */
namespace Tactorix.Config.Texts;

/// <summary>
/// GetDictionaryByType takes the ISO table for each value other than Gost, and ISO is also the
/// default of Front and Back.
/// </summary>
public enum TransliterationType
{
    /// <summary>
    /// Differs from ISO in letters such as Х, "Kh" here and "X" there, and Й, "Jj" here and "J"
    /// there.
    /// </summary>
    Gost = 0,
    ISO = 1,
}

/// <summary>Writes Cyrillic texts with Latin letters, and back as far as that goes: some letters share their Latin form.</summary>
/// <remarks>Not used yet. For names that a service takes in Latin letters only.</remarks>
public static class Transliteration
{
    /// <summary>
    /// Both cases are listed because the replacement is case-sensitive. An empty Latin form drops
    /// the character, as for the soft sign and the quotation marks.
    /// </summary>
    private static readonly (string Cyrillic, string Latin)[] Gost =
    [
        ("Є", "Eh"), ("І", "I"), ("і", "i"), ("№", "#"), ("є", "eh"), ("А", "A"), ("Б", "B"), ("В", "V"),
        ("Г", "G"), ("Д", "D"), ("Е", "E"), ("Ё", "Jo"), ("Ж", "Zh"), ("З", "Z"), ("И", "I"), ("Й", "Jj"),
        ("К", "K"), ("Л", "L"), ("М", "M"), ("Н", "N"), ("О", "O"), ("П", "P"), ("Р", "R"), ("С", "S"),
        ("Т", "T"), ("У", "U"), ("Ф", "F"), ("Х", "Kh"), ("Ц", "C"), ("Ч", "Ch"), ("Ш", "Sh"), ("Щ", "Shh"),
        ("Ъ", "'"), ("Ы", "Y"), ("Ь", ""), ("Э", "Eh"), ("Ю", "Yu"), ("Я", "Ya"), ("а", "a"), ("б", "b"),
        ("в", "v"), ("г", "g"), ("д", "d"), ("е", "e"), ("ё", "jo"), ("ж", "zh"), ("з", "z"), ("и", "i"),
        ("й", "jj"), ("к", "k"), ("л", "l"), ("м", "m"), ("н", "n"), ("о", "o"), ("п", "p"), ("р", "r"),
        ("с", "s"), ("т", "t"), ("у", "u"), ("ф", "f"), ("х", "kh"), ("ц", "c"), ("ч", "ch"), ("ш", "sh"),
        ("щ", "shh"), ("ъ", ""), ("ы", "y"), ("ь", ""), ("э", "eh"), ("ю", "yu"), ("я", "ya"), ("«", ""),
        ("»", ""), ("—", "-"),
    ];

    /// <summary>
    /// The order matters to Back: "Zh" stands before "Z", so it is found whole and becomes Ж. Where
    /// two letters share a form the earlier entry wins: "E" becomes Е, not Э.
    /// </summary>
    private static readonly (string Cyrillic, string Latin)[] Iso =
    [
        ("Є", "Ye"), ("І", "I"), ("Ѓ", "G"), ("і", "i"), ("№", "#"), ("є", "ye"), ("ѓ", "g"), ("А", "A"),
        ("Б", "B"), ("В", "V"), ("Г", "G"), ("Д", "D"), ("Е", "E"), ("Ё", "Yo"), ("Ж", "Zh"), ("З", "Z"),
        ("И", "I"), ("Й", "J"), ("К", "K"), ("Л", "L"), ("М", "M"), ("Н", "N"), ("О", "O"), ("П", "P"),
        ("Р", "R"), ("С", "S"), ("Т", "T"), ("У", "U"), ("Ф", "F"), ("Х", "X"), ("Ц", "C"), ("Ч", "Ch"),
        ("Ш", "Sh"), ("Щ", "Shh"), ("Ъ", "'"), ("Ы", "Y"), ("Ь", ""), ("Э", "E"), ("Ю", "Yu"), ("Я", "Ya"),
        ("а", "a"), ("б", "b"), ("в", "v"), ("г", "g"), ("д", "d"), ("е", "e"), ("ё", "yo"), ("ж", "zh"),
        ("з", "z"), ("и", "i"), ("й", "j"), ("к", "k"), ("л", "l"), ("м", "m"), ("н", "n"), ("о", "o"),
        ("п", "p"), ("р", "r"), ("с", "s"), ("т", "t"), ("у", "u"), ("ф", "f"), ("х", "x"), ("ц", "c"),
        ("ч", "ch"), ("ш", "sh"), ("щ", "shh"), ("ъ", ""), ("ы", "y"), ("ь", ""), ("э", "e"), ("ю", "yu"),
        ("я", "ya"), ("«", ""), ("»", ""), ("—", "-"),
    ];

    /// <summary>
    /// The order of entries has no effect in this direction, as each key is a single character and
    /// no Latin form contains a key. Only the first letter of a longer form is a capital, so "ЩИ"
    /// gives "ShhI".
    /// </summary>
    public static string Front(string text, TransliterationType type = TransliterationType.ISO)
    {
        foreach (var (cyrillic, latin) in GetDictionaryByType(type))
            text = text.Replace(cyrillic, latin);
        return text;
    }

    public static string Back(string text, TransliterationType type = TransliterationType.ISO)
    {
        // Empty forms must be skipped because string.Replace throws when the text to find is
        // empty. The characters that Front dropped therefore don't return.
        foreach (var (cyrillic, latin) in GetDictionaryByType(type))
            if (latin.Length > 0)
                text = text.Replace(latin, cyrillic);
        return text;
    }

    /// <summary>In the order in which the letters are replaced.</summary>
    public static IReadOnlyList<(string Cyrillic, string Latin)> GetDictionaryByType(TransliterationType type) =>
        type == TransliterationType.Gost ? Gost : Iso;
}
