using Tactorix.Config.Tables;

namespace Tactorix.Config.Texts;

/// <summary>The built-in texts that the first screens need before anything is downloaded.</summary>
public sealed class LocalizationHelper : XMLHandler
{
    public const string LOCALIZATION_FILE_NAME = "Localization";

    private const string RecordSeparator = "\n[NL]";

    private static LocalizationHelper? _instance;

    private readonly Dictionary<Language, Dictionary<string, string>> _texts = [];

    private LocalizationHelper() => _initPaths(LOCALIZATION_FILE_NAME);

    public static LocalizationHelper instance => _instance ??= new();

    /// <summary>Hands over the language's texts by key, inside the call. A language without any begins with the English ones.</summary>
    public void GetStartElementsByLanguage(Language lan, Action<IReadOnlyDictionary<string, string>> onLoaded)
    {
        if (!_texts.TryGetValue(lan, out var texts))
            _texts[lan] = texts = ReadElementsByLanguage(lan, LOCALIZATION_FILE_NAME, fromLocal: true);
        if (texts.Count == 0 && lan != Language.English)
            GetStartElementsByLanguage(Language.English, onLoaded);
        else
            onLoaded(texts);
    }

    /// <summary>Reads the built-in texts, or those of a stored table.</summary>
    public Dictionary<string, string> ReadElementsByLanguage(Language lan, string name, bool fromLocal)
    {
        _initPaths(GetXmlName(lan, name));
        try
        {
            return Split(fromLocal ? _readConfigTExtFromResources() : _readConfigText());
        }
        finally
        {
            _initPaths(LOCALIZATION_FILE_NAME);
        }
    }

    /// <summary>Whether texts of a language are built in.</summary>
    public static bool HasStartTexts(Language lan) =>
        Resources.Load<TextAsset>(ResourcesFolder + GetXmlName(lan, LOCALIZATION_FILE_NAME)) != null;

    public static string GetXmlName(Language lan, string name) => name + "_" + Localization.GetShortNameByLanguage(lan);

    /// <summary>Forgets everything, for tests.</summary>
    internal static void ResetAll() => _instance = null;

    /// <summary>Reads "key:text" records.</summary>
    internal static Dictionary<string, string> Split(string records)
    {
        var texts = new Dictionary<string, string>();
        foreach (var record in records.Split(RecordSeparator, StringSplitOptions.RemoveEmptyEntries))
        {
            var colon = record.IndexOf(':');
            if (colon < 0)
                Log.Error("Cant split string: " + record);
            else if (!texts.TryAdd(record[..colon].Trim(), record[(colon + 1)..].Replace("\\n", "\n").Replace("\r", "")))
                Log.Error("localizationDict.ContainsKey " + record[..colon].Trim());
        }
        return texts;
    }
}
