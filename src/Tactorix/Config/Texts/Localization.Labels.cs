/*
 * Puts looked-up texts into labels, and offers the static lookups to callers that hold an
 * interface. Each label method resolves the key, turns written line breaks into real ones, and
 * then lets the live fonts object, if there is one, adjust the font. The interface members only
 * forward to the static methods.
 */
using Tactorix.Journey;

namespace Tactorix.Config.Texts;

/// <summary>Texts for labels, with the font that can write them.</summary>
public sealed partial class Localization : ILocalization, ILocalizationService
{
    /// <summary>Shows the key's text in a widget label.</summary>
    public static void Localize(LabelWidget label, string key)
    {
        label.Text = Localize(key).Replace("\\n", "\n");
        if (LocalizationFonts.Instance.Live() is { } fonts)
            fonts.CheckAndChangeLabelFont(label, "");
    }

    /// <summary>Shows the key's text in a canvas label.</summary>
    public static void Localize(CanvasText label, string key)
    {
        label.Text = Localize(key).Replace("[-]", "").Replace("\\n", "\n");
        // Follows the text, because a label that shows a clock time keeps its font. The language
        // comes from the component, so without one the font stays.
        if (_instance != null && LocalizationFonts.Instance.Live() is { } fonts)
            fonts.CheckAndChangeLabelFontCNVS(label, _instance._language);
    }

    string ILocalization.Localize(string key) => Localize(key);

    void ILocalization.Localize(LabelWidget label, string key) => Localize(label, key);

    string ILocalizationService.Localize(string key) => Localize(key);

    void ILocalizationService.Localize(CanvasText label, string text) => Localize(label, text);

    void ILocalizationService.Localize(out string text, string key) => Localize(out text, key);

    string ILocalizationService.FloatToString(float value) => FloatToString(value);

    string ILocalizationService.GetPriceString(decimal value) => GetPriceString(value);
}
