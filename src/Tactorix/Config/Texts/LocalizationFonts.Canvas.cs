namespace Tactorix.Config.Texts;

/// <summary>The same for canvas labels, which change by the language and not by their letters.</summary>
public sealed partial class LocalizationFonts
{
    // Parallel lists, filled by the scene.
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

    /// <summary>
    /// Switches a canvas label to the other font and material of its pair when the language needs them. Clock texts keep theirs.
    /// </summary>
    public void CheckAndChangeLabelFontCNVS(CanvasText label, Language language)
    {
        if (label == null || label.Font.Live() is not { } font || MyUtil.StringIsTimer(label.Text))
            return;
        var toAsian = Localization.IsAsianLanguage(language);
        var look = label.FontSharedMaterial.Live()?.Name.Replace(" (Instance)", "");
        var pair = toAsian ? FindByEuropean(font, look) : FindByAsian(font, look);
        if (pair == null)
            return;
        label.FontSize = MathF.Round(label.FontSize * (toAsian ? pair.asianScaleMult : 1 / pair.asianScaleMult));
        label.Font = toAsian ? pair.asianFont : pair.englishFont;
        label.FontSharedMaterial = label.FontMaterial = toAsian ? pair.asianMaterial : pair.englishMaterial;
    }

    private FontChangeInfoCNVS? FindByAsian(Font font, string? look)
    {
        foreach (var pair in CanvasFonts) // no lambda: cards are filled while lists scroll
        {
            if (SameName(pair.asianFont, font) && pair.asianMaterial.Name == look)
                return pair;
        }
        return null;
    }

    /// <summary>Prefers a pair with the same material to one that only has the same font.</summary>
    private FontChangeInfoCNVS? FindByEuropean(Font font, string? look) =>
        CanvasFonts.Find(pair => SameName(pair.englishFont, font) && pair.englishMaterial.Name == look)
        ?? CanvasFonts.Find(pair => SameName(pair.englishFont, font));
}
