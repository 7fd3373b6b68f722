using Tactorix.Config.Texts;

namespace Tactorix.Ui.Framework.Labels;

/// <summary>Gives a canvas label without a localisation component the font of the language, once.</summary>
/// <remarks>Not used yet. For canvas labels whose text isn't localised, such as names.</remarks>
public sealed class GlyphkitMaterialChange : SceneNode
{
    private CanvasText? GlyphkitText; // the one on this item, unless the blueprint names another

    public void ChangeMaterial()
    {
        if (GlyphkitText == null)
            GlyphkitText = Get<CanvasText>();
        if (GlyphkitText != null && LocalizationFonts.Instance.Live() is { } fonts)
            fonts.CheckAndChangeLabelFontCNVS(GlyphkitText, Localization.instance.currentLanguage);
    }

    protected override void OnStarted() => ChangeMaterial();
}
