using Tactorix.Assets;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Config.Texts;

/// <summary>Where the texts come from: built-in ones at first, then those of the text service.</summary>
public sealed partial class Localization
{
    private LocalizationController? _localizationController;
    private Language _startingLanguage = Language.English;
    private Language _language;

    public LocalizationController LocalizationController => _localizationController ??= new();

    /// <summary>Setting it loads and shows the texts of another language.</summary>
    public Language currentLanguage
    {
        get => _language;
        set
        {
            _startingLanguage = value;
            if (value != Language.No)
                Load(value, fromLocal: false);
        }
    }

    public bool IsAsianLocalization => IsAsianLanguage(_language);

    /// <summary>Fetches the list of languages from the text service. If that fails, the built-in list stays.</summary>
    public IPromise LoadAvailableLanguages()
    {
        var loading = new Deferred();
        LocalizationLanguagesHandler.Instance.LoadAvailableLanguages()
            .Done(names =>
            {
                RecieveConfigsLoaded(names);
                loading.Resolve();
            })
            .Fail(() => loading.Resolve());
        return loading;
    }

    /// <summary>A language that this version of the game doesn't know is left out.</summary>
    public void RecieveConfigsLoaded(List<string> names)
    {
        LanguagesToInclude = names.ConvertAll(LanguageFromString).FindAll(language => language != Language.No);
        _startingLanguage = GetStartLanguage();
    }

    /// <summary>Loads the start language's texts from the text service.</summary>
    /// <param name="clearSessionInfo">Fetches languages again that were already fetched in this session.</param>
    public void LoadLocalizationOnStart(Action? onLoaded, bool clearSessionInfo)
    {
        _startingLanguage = _language = GetStartLanguage();
        WhenFontIsReady(_language, () => LoadLocalizationFragments(clearSessionInfo).Done(() => onLoaded?.Invoke()));
    }

    /// <summary>Resolves when the current language's texts are shown.</summary>
    public IPromise LoadLocalizationFragments(bool clearSessionInfo)
    {
        var locale = LocalizationController.CurrentLocale;
        if (clearSessionInfo)
            locale.ClearSessionInfo();
        return locale.PreWarmFragments(GetShortNameByLanguage(_language)).Done(Install);
    }

    /// <summary>Shows the content compiler's texts of one language at once: for tools and tests.</summary>
    public void ReadCompiled(string folder)
    {
        var texts = new Dictionary<string, string>();
        foreach (var file in Directory.EnumerateFiles(folder, "*.json"))
        {
            foreach (var (key, text) in MyUtil.JsonStringToObject<Dictionary<string, string>>(File.ReadAllText(file))!)
                texts[key] = text;
        }
        Install(texts);
    }

    public void Load(Language lan, bool fromLocal)
    {
        _language = lan;
        WhenFontIsReady(lan, () =>
        {
            if (fromLocal)
                LocalizationHelper.instance.GetStartElementsByLanguage(lan, Install);
            else
                SwitchLanguage();
        });
    }

    private void InitFromLocalFile()
    {
        _startingLanguage = GetStartLanguage();
        Load(_startingLanguage, fromLocal: true);
    }

    private void SwitchLanguage()
    {
        var loading = LoadLocalizationFragments(clearSessionInfo: false);
        if (!BaseDeferred.IsPending(loading) || Locator.GetService<ILoadingWindow>() is not { } window)
            return; // a language that was fetched before is available at once
        window.Show();
        loading.Always(window.Hide);
    }

    private void Install(IReadOnlyDictionary<string, string> texts)
    {
        _texts = texts;
        LoadedAndReady = true;
        var roots = new List<UIRoot>();
        SceneItem.FindNodes(roots);
        foreach (var root in roots)
            root.Owner.Broadcast("OnLocalize", this);
    }

    /// <summary>While the game starts, packages come after the texts. The font then follows with its first letter.</summary>
    private static void WhenFontIsReady(Language language, Action then)
    {
        if (IsAsianLanguage(language) && Locator.GetService<IFontPackages>()?.IsReady != false)
            LocalizationFonts.CheckForAsianFontLoaded(then);
        else
            then();
    }
}
