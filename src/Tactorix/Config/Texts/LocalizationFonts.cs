using System.Numerics;
using Tactorix.Ui.Framework;

namespace Tactorix.Config.Texts;

/// <summary>
/// Gives labels fonts that have the letters of their texts. Fonts come in pairs, one European and one Asian; widget labels change
/// by the letters of their text. Lives on the scene's item "Localization"; fonts are told apart by name.
/// </summary>
public sealed partial class LocalizationFonts : SceneNode, ILocalizationFonts
{
    // Parallel lists, filled by the scene.
    [Data] private Font[] en_fonts = [];
    [Data] private Font[] asian_fonts = [];
    [Data] private float[] asian_scale = [];
    [Data] private Vector2[] asian_spacing = [];
    [Data] private List<Font> outline_asian_fonts = [];

    private static LocalizationFonts? _instance;

    private List<FontChangeInfo>? _fontsInfo;

    /// <summary>Null while no scene has one. It is read for every new label text, so it never searches the scene.</summary>
    public static LocalizationFonts? Instance => _instance.Live();

    private List<FontChangeInfo> Fonts => _fontsInfo ??= ReadPairs();

    public bool IsEnglishFont(Font font) => GetInfoForEnglish(font) != null;

    public bool IsAsianFont(Font font) => GetInfoForAsian(font) != null;

    public bool IsAsianFontTexture(Texture texture) => Fonts.Exists(pair => pair.asianFont.Texture == texture);

    /// <summary>Switches a widget label to the other font of its pair when its text needs it. Clock texts keep theirs.</summary>
    public void CheckAndChangeLabelFont(LabelWidget label, string logStr)
    {
        if (label == null)
            return;
        if (label.BitmapFont.Live() is not { } font)
        {
            Log.Error(
                "LocalizationFonts.CheckAndChangeLabelFont. label.bitmapFont == null == null for " + label.Transform.GetHierarchyPath(),
                label);
            return;
        }
        if (NeedChangeFont(label) && !MyUtil.StringIsTimer(label.Text))
            ChangeFont(label, font);
        if (label.BitmapFont.Live() is { } now && IsAsianFont(now))
            ProcessLater(label);
    }

    /// <summary>An Asian font loads its letters only after they were first requested.</summary>
    private static void ProcessLater(LabelWidget label) => Initializer.WaitForFramesCount(3, () => label.Live()?.ProcessText());

    public void TryCheckAndChangeLabelFont(LabelWidget label, string str)
    {
    }

    /// <summary>Asian texts of several lines have a spacing of their own.</summary>
    public void CheckSpacing(LabelWidget label)
    {
        var pair = label.LineCount > 1 && label.BitmapFont.Live() is { } font ? GetInfoForAsian(font) : null;
        var spacing = pair?.asianSpacing ?? label.BaseSpacing;
        label.Spacing = new(MathF.Truncate(spacing.X), MathF.Truncate(spacing.Y));
    }

    protected override void OnCreated()
    {
        _instance = this;
        Font.Missed += OnMissed;
    }

    protected override void OnDestroyed() => Font.Missed -= OnMissed;

    protected override void OnStarted() => _ = Fonts;

    private static bool SameName(Font one, Font other) => one.Name == other.Name;

    private FontChangeInfo? GetInfoForEnglish(Font font)
    {
        foreach (var pair in Fonts) // every new label text comes here: a lambda would allocate each time
        {
            if (SameName(pair.englishFont, font))
                return pair;
        }
        return null;
    }

    private FontChangeInfo? GetInfoForAsian(Font font)
    {
        foreach (var pair in Fonts)
        {
            if (SameName(pair.asianFont, font))
                return pair;
        }
        return null;
    }

    private bool NeedChangeFont(LabelWidget label) =>
        MyUtil.HasAsianSymbols(label.Text) ? IsEnglishFont(label.BitmapFont!) : IsAsianFont(label.BitmapFont!);

    private void ChangeFont(LabelWidget label, Font font)
    {
        var asian = GetInfoForAsian(font);
        var pair = asian ?? GetInfoForEnglish(font)!;
        label.Material = null;
        label.BitmapFont = asian != null ? pair.englishFont : pair.asianFont;
        label.FontSize = (int)MathF.Round(label.FontSize * (asian != null ? 1 / pair.asianScaleMult : pair.asianScaleMult));
        label.UpdateNormalScales();
        var outline = asian != null ? label.BaseEffectStyle == LabelEffect.Outline : pair.outlineAsian;
        label.EffectStyle = outline ? LabelEffect.Outline : LabelEffect.None;
        if (outline)
        {
            label.EffectDistance = Vector2.One;
            label.EffectColor = Color.Black;
        }
    }

    private List<FontChangeInfo> ReadPairs()
    {
        if (en_fonts.Length != asian_fonts.Length || en_fonts.Length != asian_scale.Length || en_fonts.Length != asian_spacing.Length)
        {
            Log.Error("FONTS LOCALE NOT SET", this);
            return [];
        }
        return [.. en_fonts.Select((font, i) =>
            new FontChangeInfo(font, asian_fonts[i], asian_scale[i], asian_spacing[i], outline_asian_fonts.Contains(asian_fonts[i])))];
    }
}
