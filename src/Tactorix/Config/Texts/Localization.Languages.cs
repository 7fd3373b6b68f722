using System.Globalization;

namespace Tactorix.Config.Texts;

public sealed partial class Localization
{
    public const string PREFERED_LANGUAGE_KEY = "PREFERED_LANGUAGE";

    private static readonly List<Language> AllLanguages = MyUtil.GetAllEnumValues<Language>().FindAll(language => language != Language.No);

    /// <summary>The languages' names on servers, in file names and in the profile. Chinese has none yet.</summary>
    private static readonly Dictionary<Language, string> ShortNames = new()
    {
        [Language.English] = "en",
        [Language.Russian] = "ru",
        [Language.Spanish] = "es",
        [Language.German] = "de",
        [Language.French] = "fr",
        [Language.Portuguese] = "pt",
        [Language.Italian] = "it",
        [Language.Japanese] = "ja",
        [Language.Korean] = "ko",
    };

    /// <summary>The language of the device; English, with an error in the log, when the game doesn't support it.</summary>
    public static Language GetLanguage
    {
        get
        {
            var device = CultureInfo.GetCultureInfo(Device.Languages[0]);
            while (!device.IsNeutralCulture && device.Parent.Name.Length > 0)
                device = device.Parent;
            var language = LanguageFromString(device.EnglishName.Split(' ')[0]);
            if (language != Language.No)
                return language;
            Log.Error(device.EnglishName + " is not is not a member of the Language enumeration");
            return Language.English;
        }
    }

    /// <summary>The device's name for a language; English, with an error in the log, when it has none.</summary>
    public static CultureInfo GetSystemLanguage(Language lan)
    {
        if (Array.Find(
            CultureInfo.GetCultures(CultureTypes.NeutralCultures), culture => culture.EnglishName == lan.ToString()) is { } known)
            return known;
        Log.Error(lan + " is not is not a member of the SystemLanguage enumeration");
        return CultureInfo.GetCultureInfo("en");
    }

    /// <summary>Every language, in order.</summary>
    public static List<Language> GetAllLanguages() => AllLanguages;

    public static bool IsAsianLanguage(Language lan) => lan is Language.Japanese or Language.Korean or Language.Chinese;

    /// <summary>"en" and so on; empty, with an error in the log, for a language without a short name.</summary>
    public static string GetShortNameByLanguage(Language lan)
    {
        if (ShortNames.TryGetValue(lan, out var name))
            return name;
        Log.Error("Cant GetColumnByLanguage for " + lan);
        return "";
    }

    /// <summary>European languages only; <see cref="Language.No"/> for all other codes.</summary>
    public static Language GetLanguageByShortName(string code) =>
        AllLanguages.Find(language => !IsAsianLanguage(language) && ShortNames[language] == code);

    /// <summary>The language of exactly this name.</summary>
    public static Language LanguageFromString(string name) => AllLanguages.Find(language => language.ToString() == name);

    /// <summary>As <see cref="LanguageFromString"/>, but the first letter may be small.</summary>
    public static Language GetLanguageByString(string? text) =>
        text is { Length: > 1 } ? LanguageFromString(char.ToUpperInvariant(text[0]) + text[1..]) : Language.No;

    /// <summary>What players read for a language.</summary>
    public static string GetStringByLanguage(Language lan) => instance.Get("#language_short_" + lan.ToString().ToLowerInvariant());

    /// <summary>Numbers and dates follow the device's culture if its language is supported, otherwise English.</summary>
    private static CultureInfo Supported(CultureInfo device) =>
        GetLanguageByShortName(device.Name.Split('-')[0]) == Language.No || device.Calendar is ThaiBuddhistCalendar or UmAlQuraCalendar
            ? CultureEnglish
            : device;
}
