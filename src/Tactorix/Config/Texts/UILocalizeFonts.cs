/*
 * Swaps the font when the node is enabled or OnLocalizeFonts is called. The first call always
 * tries a swap through Localize; later ones do so only when LocalizationFonts reports the present
 * font as wrong.
 */
using System.Numerics;
using Tactorix.Ui.Framework;

namespace Tactorix.Config.Texts;

/// <summary>Replaces a widget label's font and size by those for the current language.</summary>
/// <remarks>Not used yet. For labels without a localised text.</remarks>
public sealed class UILocalizeFonts : SceneNodeExt
{
    private Vector3 defaultScale;
    private bool is_localized;

    public bool right_font_inited { get; private set; }

    private string? FontName => Get<LabelWidget>().Live()?.BitmapFont.Live()?.Name;

    public void OnLocalizeFonts()
    {
        right_font_inited = false;
        if (!is_localized)
            Localize();
        // The name is read again, as Localize may just have changed the font. A label without a
        // font passes as right.
        if (LocalizationFonts.IsWrongFont(FontName ?? "no_font"))
            Localize();
        else
            right_font_inited = true;
    }

    protected override void OnEnabled() => OnLocalizeFonts();

    private void OnLocalize() => OnLocalizeFonts();

    private void Localize()
    {
        is_localized = true;
        // Kept once, so that repeated swaps multiply the first scale: at 0.8, a scale of 1 stays
        // 0.8 and doesn't shrink to 0.64.
        if (defaultScale == Vector3.Zero)
            defaultScale = Transform.LocalScale;
        if (FontName is not { } name)
        {
            Log.Error($"Font error: {Owner.Name}, parent: {Transform.Parent.Live()?.Name}, font: no", this);
            return;
        }
        if (LocalizationFonts.GetFontByNameForCurrentLanguage(name).Live() is not { } font)
            return;
        Get<LabelWidget>()!.BitmapFont = font;
        // Uses the name read before the swap, since FontName would now give the new font's.
        Transform.LocalScale = defaultScale * LocalizationFonts.GetFontScaleByNameForCurrentLanguage(name);
    }
}
