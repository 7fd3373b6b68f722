/*
 * Keeps the list of offered languages and picks the starting one from it. GetStartLanguage takes
 * the choice that GetPreferedLanguage caches from the preferences, and turns to
 * GetCurSystemLanguage when there is none. Both compare with the list at each call, so a language
 * added or removed counts from the next call on.
 */
using Tactorix.Player;
using Tactorix.Startup;

namespace Tactorix.Config.Texts;

/// <summary>Which languages the game offers, and which one it starts in.</summary>
public sealed partial class Localization
{
    private Language DefaultStartLanguage = Language.English;
    private bool UseDefaultStartLanguage;

    private List<Language> LanguagesToInclude = [.. ShortNames.Keys.Where(LocalizationHelper.HasStartTexts)];
    private Language _preferedLanguage;

    /// <summary>
    /// A copy, so callers can loop over it while the list changes.
    /// </summary>
    public List<Language> GetLanguagesToInclude() => [.. LanguagesToInclude];

    public void AddLanguageToInclude(Language lan)
    {
        // Each language stands in the list once, so a single removal is enough to withdraw it.
        if (!LanguagesToInclude.Contains(lan))
            LanguagesToInclude.Add(lan);
    }

    public void RemoveLanguageToInclude(Language lan) => LanguagesToInclude.Remove(lan);

    public bool LanguageToIncludeContains(Language lan) => LanguagesToInclude.Contains(lan);

    public int LanguageToIncludeCount() => LanguagesToInclude.Count;

    public Language GetLanguageToIncludeByIndex(int i)
    {
        if (i >= 0 && i < LanguagesToInclude.Count)
            return LanguagesToInclude[i];
        Log.Error($"index {i} is out of bounds of LanguagesToInclude. Count = {LanguagesToInclude.Count}");
        return Language.No;
    }

    /// <summary>The player's own choice; <see cref="Language.No"/> when there is none that the game offers.</summary>
    public Language GetPreferedLanguage()
    {
        // No also means "not read yet": until a choice is found, each call looks in the
        // preferences again.
        if (_preferedLanguage == Language.No)
            _preferedLanguage = GetLanguageByString(Preferences.GetString(PREFERED_LANGUAGE_KEY));
        if (_preferedLanguage != Language.No && !LanguagesToInclude.Contains(_preferedLanguage))
        {
            Log.Info("GetPreferedLanguage. LanguagesToInclude does not contain " + _preferedLanguage);
            // Only the cached value is dropped. The stored text stays, so the choice can return
            // once its language is offered again.
            _preferedLanguage = Language.No;
        }
        return _preferedLanguage;
    }

    /// <summary>Stores the player's choice on this device and in the profile.</summary>
    public void SetPreferedLanguage(Language lan)
    {
        if (!LanguagesToInclude.Contains(lan))
        {
            Log.Info("SetPreferedLanguage. LanguagesToInclude does not contain " + lan);
            return;
        }
        _preferedLanguage = lan;
        // The profile receives the short name, while the preferences keep the enum's name, such as
        // "German".
        Locator.GetService<IProfileLanguage>()?.ChangeLanguage(GetShortNameByLanguage(lan));
        Preferences.SetString(PREFERED_LANGUAGE_KEY, lan.ToString());
        Preferences.Save();
    }

    /// <summary>The player's choice, else the device's language, else English.</summary>
    public Language GetStartLanguage()
    {
        // Comparing with false makes a missing server state count as a release, so the fixed
        // language then has no effect.
        if (UseDefaultStartLanguage && Locator.GetService<IServerState>()?.IsRelease == false)
            return LanguagesToInclude.Contains(DefaultStartLanguage) ? DefaultStartLanguage : Language.English;
        var prefered = GetPreferedLanguage();
        return prefered != Language.No ? prefered : GetCurSystemLanguage();
    }

    public Language GetCurSystemLanguage()
    {
        var device = GetLanguage;
        return LanguagesToInclude.Contains(device) ? device : Language.English;
    }
}
