using System.Collections;
using Tactorix.Assets;

namespace Tactorix.Config.Texts;

/// <summary>
/// The one large font behind all Asian ones. It comes in a package, before the first text of an Asian language is shown, or with the first
/// Asian letter: names can have some in any language.
/// </summary>
public sealed partial class LocalizationFonts
{
    private const string asianFontBundleName = "asian_heavy";

    private bool waitingForAsianFontToLoad;
    private bool _cannotBeHad;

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
            fonts.RunRoutine(fonts.LoadAsianFont(packages)); // the game's start would end other waits
        }
        Initializer.WaitForCondition(() => !fonts.waitingForAsianFontToLoad, onLoaded);
    }

    public bool IsAsianFontLoaded() => Fonts.TrueForAll(pair => pair.asianFont.DynamicFont != null);

    public void UnloadAsianFont()
    {
        SetAsianFont(null);
        Locator.GetService<IFontPackages>()?.Unload(asianFontBundleName);
    }

    private IEnumerator LoadAsianFont(IFontPackages packages)
    {
        yield return Wait.Until(() => packages.IsReady);
        packages.LoadFont(asianFontBundleName)
            .Done(font =>
            {
                Log.Info("LoadAsianFontFromBundle. name " + font.Name);
                SetAsianFont(font);
            })
            .Fail(() =>
            {
                _cannotBeHad = true;
                Log.Error("LoadAsianFont. bundle == null");
            })
            .Always(() => waitingForAsianFontToLoad = false);
    }

    /// <summary>The usual fonts take missing letters from it, too: labels with names don't change their font.</summary>
    private void SetAsianFont(Font? font)
    {
        foreach (var user in (IEnumerable<Font>)[.. en_fonts, .. asian_fonts, .. en_fonts_CNVS, .. asian_fonts_CNVS])
            user.DynamicFont = font;
    }

    private void OnMissed(int character)
    {
        if (!waitingForAsianFontToLoad && !_cannotBeHad && character <= char.MaxValue && MyUtil.IsAsianSymbol((char)character))
            CheckForAsianFontLoaded(static () => { });
    }
}
