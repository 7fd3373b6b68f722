using Tactorix.Assets;

namespace Tactorix.Config.Texts;

/// <summary>The one large font behind all Asian ones. It comes in a package, before the first Asian text is shown.</summary>
public sealed partial class LocalizationFonts
{
    private const string asianFontBundleName = "asian_heavy";

    private bool waitingForAsianFontToLoad;

    /// <summary>
    /// Runs the action when Asian texts can be written. If the font can't be had, that is logged and the action runs all the same:
    /// then the machine's own fonts have to do.
    /// </summary>
    public static void CheckForAsianFontLoaded(Action onLoaded)
    {
        if (Instance.Live() is not { } fonts || fonts.IsAsianFontLoaded() || Locator.GetService<IFontPackages>() is not { } packages)
        {
            onLoaded();
            return;
        }
        if (!fonts.waitingForAsianFontToLoad)
        {
            fonts.waitingForAsianFontToLoad = true;
            Initializer.WaitForCondition(() => packages.IsReady, () => fonts.LoadAsianFont(packages));
        }
        Initializer.WaitForCondition(() => !fonts.waitingForAsianFontToLoad, onLoaded);
    }

    public bool IsAsianFontLoaded() => Fonts.TrueForAll(pair => pair.asianFont.DynamicFont != null);

    public void UnloadAsianFont()
    {
        SetAsianFont(null);
        Locator.GetService<IFontPackages>()?.Unload(asianFontBundleName);
    }

    private void LoadAsianFont(IFontPackages packages) => packages.LoadFont(asianFontBundleName)
        .Done(font =>
        {
            Log.Info("LoadAsianFontFromBundle. name " + font.Name);
            SetAsianFont(font);
        })
        .Fail(() => Log.Error("LoadAsianFont. bundle == null"))
        .Always(() => waitingForAsianFontToLoad = false);

    private void SetAsianFont(Font? font) => Fonts.ForEach(pair => pair.asianFont.DynamicFont = font);
}
