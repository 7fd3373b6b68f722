namespace Tactorix.Config.Texts;

/// <summary>Other widget fonts for Russian, by the name of the usual one. Our fonts have its letters, so the tables are empty.</summary>
public sealed partial class LocalizationFonts
{
    internal static readonly Dictionary<string, Font> en_fontlist = [], ru_fontlist = [];
    internal static readonly Dictionary<string, float> ru_scalelist = [];
    internal static readonly HashSet<string> eng_fonts_dict = [], rus_fonts_dict = [];

    private static bool IsRussian => Localization.instance.currentLanguage == Language.Russian;

    /// <summary>Null for a font that serves all languages.</summary>
    public static Font? GetFontByNameForCurrentLanguage(string name) =>
        en_fontlist.TryGetValue(name, out var usual) ? IsRussian ? ru_fontlist.GetValueOrDefault(name) : usual : null;

    /// <summary>Whether the font is only for the other language.</summary>
    public static bool IsWrongFont(string name) =>
        eng_fonts_dict.Contains(name) != rus_fonts_dict.Contains(name) && rus_fonts_dict.Contains(name) != IsRussian;

    public static float GetFontScaleByNameForCurrentLanguage(string name) => IsRussian ? ru_scalelist.GetValueOrDefault(name, 1) : 1;
}
