using Tactorix.Config.GameConstants;
using Tactorix.Serialization;

namespace Tactorix.Config.Texts;

public sealed class LocalizationController
{
    public ILocale CurrentLocale { get; } = new Locale();
}

/// <summary>The downloaded texts of the language in use.</summary>
public interface ILocale
{
    /// <summary>The short name of the language that was requested last.</summary>
    string Language { get; }

    /// <summary>The text, or the key with a warning in the log.</summary>
    string Localize(string key);

    /// <summary>Loads the texts of a language. Those of earlier ones stay where the new language has none.</summary>
    IPromise<IReadOnlyDictionary<string, string>> PreWarmFragments(string language);

    void ClearSessionInfo();

    /// <summary>Whether the language was fetched in this session already, so that no request is needed.</summary>
    bool IsLanguageLoadedPerSession(string language);

    void TrySendStatistic(DateTime serverTime);
    void TrackKeyUsage(string key);
}

public sealed class Locale : ILocale
{
    private readonly Dictionary<string, string> _keys = [];
    private readonly Dictionary<string, FragmentData> _fragments = [];

    public string Language { get; private set; } = "";

    public string Localize(string key)
    {
        if (!_keys.TryGetValue(key, out var text))
        {
            Log.Warning($"Locale {Language} doesnt contains key '{key}'");
            return key;
        }
        TrackKeyUsage(key);
        return text;
    }

    public IPromise<IReadOnlyDictionary<string, string>> PreWarmFragments(string language)
    {
        if (Language != language)
            _fragments.Clear(); // versions of different languages may be equal
        Language = language;
        var loading = new Deferred<IReadOnlyDictionary<string, string>>();
        LocalizationDataHandler.Instance.LoadFragments(language, fragments =>
        {
            UpdateKeys(fragments);
            loading.Resolve(_keys);
        });
        return loading;
    }

    public void ClearSessionInfo() => LocalizationDataHandler.Instance.ClearSessionInfo();

    public bool IsLanguageLoadedPerSession(string language) => LocalizationDataHandler.Instance.IsLanguageLoadedPerSession(language);

    public void TrySendStatistic(DateTime serverTime) => LocaleStatisticsHandler.Instance.TrySendUsages(serverTime);

    public void TrackKeyUsage(string key)
    {
        if (Constants.Inited && InfraConstants.Inited) // the recorder keeps the settings that it finds at first
            LocaleStatisticsHandler.Instance.TrackKeyUsages(key);
    }

    private void UpdateKeys(IReadOnlyDictionary<string, FragmentData> fragments)
    {
        foreach (var (name, fragment) in fragments)
        {
            if (_fragments.TryGetValue(name, out var known) && known.Version == fragment.Version)
                continue;
            _fragments[name] = fragment;
            foreach (var (key, text) in fragment.Localization ?? [])
                _keys[key] = text;
        }
    }
}
