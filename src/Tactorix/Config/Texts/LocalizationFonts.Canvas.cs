namespace Tactorix.Config.Texts;

/// <summary>The same for canvas labels, which change by the language and not by their letters.</summary>
public sealed partial class LocalizationFonts
{
    // Filled by the scene; what stands at one place of these lists belongs together.
    [Data] private List<Font> en_fonts_CNVS = [];
    [Data] private List<Material> en_materials_CNVS = [];
    [Data] private List<Font> asian_fonts_CNVS = [];
    [Data] private List<Material> asian_materials_CNVS = [];
    [Data] private float[] asian_scale_CNVS = [];

    private List<FontChangeInfoCNVS>? _fontsInfoCNVS;

    private List<FontChangeInfoCNVS> CanvasFonts => _fontsInfoCNVS ??= [.. en_fonts_CNVS.Select((font, i) =>
        new FontChangeInfoCNVS(font, en_materials_CNVS[i], asian_fonts_CNVS[i], asian_materials_CNVS[i], asian_scale_CNVS[i]))];

    /// <summary>A European font by name, and the look of letters below: null if the scene lists none.</summary>
    public Font? GetCanvasFont(string name) => en_fonts_CNVS.Find(font => font.Name == name);

    public Material? GetCanvasLook(string name) => en_materials_CNVS.Find(look => look.Name == name);

    public bool IsAsianFontTextureCNVS(Texture texture) => CanvasFonts.Exists(pair => pair.asianFont.Texture == texture);

    /// <summary>Changes a canvas label's font and look when the language needs the other ones of the pair. Clocks keep theirs.</summary>
    public void CheckAndChangeLabelFontCNVS(CanvasText label, Language language)
    {
        if (label == null || label.Font.Live() is not { } font || MyUtil.StringIsTimer(label.Text))
            return;
        var toAsian = Localization.IsAsianLanguage(language);
        var look = label.FontSharedMaterial.Live()?.Name.Replace(" (Instance)", "");
        var pair = toAsian ? FindByEuropean(font, look) : CanvasFonts.Find(p => SameName(p.asianFont, font) && p.asianMaterial.Name == look);
        if (pair == null)
            return;
        label.FontSize = MathF.Round(label.FontSize * (toAsian ? pair.asianScaleMult : 1 / pair.asianScaleMult));
        label.Font = toAsian ? pair.asianFont : pair.englishFont;
        label.FontSharedMaterial = label.FontMaterial = toAsian ? pair.asianMaterial : pair.englishMaterial;
    }

    /// <summary>A pair with the same look is better than one with the same font only.</summary>
    private FontChangeInfoCNVS? FindByEuropean(Font font, string? look) =>
        CanvasFonts.Find(pair => SameName(pair.englishFont, font) && pair.englishMaterial.Name == look)
        ?? CanvasFonts.Find(pair => SameName(pair.englishFont, font));
}
