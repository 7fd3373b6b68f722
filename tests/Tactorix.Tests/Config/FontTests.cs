/*
 * Checks how labels get a font that fits their letters or the language, and how they get their old
 * look back. The constructor fills the private font tables of a LocalizationFonts component and
 * places one bitmap label; tests for canvas labels fill the tables ending in _CNVS themselves.
 * Entries with the same index in the font, material and scale tables belong together. Loading of
 * the Asian font is driven through Packages, whose promise a test resolves or rejects by hand.
 */
using System.Numerics;
using System.Reflection;
using Tactorix.Assets;
using Tactorix.Config.Screens;
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.EventLooks;
using Tactorix.Ui.Framework.Labels;

namespace Tactorix.Tests.Config;

public class FontTests : GameTest
{
    private readonly Font _european = new("bold", null), _asian = new("bold_asian", null);
    private readonly LocalizationFonts _fonts;
    private readonly LabelWidget _label;

    public FontTests()
    {
        _fonts = new SceneItem("Localization").Add<LocalizationFonts>();
        Set("en_fonts", new[] { _european });
        Set("asian_fonts", new[] { _asian });
        Set("asian_scale", new[] { 1.2f });
        Set("asian_spacing", new[] { new Vector2(0, 4.7f) });
        Set("outline_asian_fonts", new List<Font> { _asian });
        Place<Initializer>();
        _label = Place<LabelWidget>();
        _label.BitmapFont = _european;
        _label.FontSize = 21;
    }

    [Fact]
    public void A_label_changes_to_the_font_that_has_its_letters_and_back()
    {
        // The text holds a backslash and an n, which Localize turns into a real line break.
        Localization.Localize(_label, "もじ\\nもじ");
        Assert.Same(_asian, _label.BitmapFont);
        // 21 times 1.2 is 25.2, cut to 25.
        Assert.Equal(25, _label.FontSize);
        Assert.Equal(LabelEffect.Outline, _label.EffectStyle);
        Assert.Equal("もじ\nもじ", _label.Text);
        _fonts.CheckSpacing(_label);
        // The spacing of 4.7 from the table is likewise cut to a whole 4.
        Assert.Equal(new Vector2(0, 4), _label.Spacing);
        Frames(4);

        Localization.Localize(_label, "letters");
        Assert.Same(_european, _label.BitmapFont);
        // The size must come back exactly. Dividing 25 by 1.2 gives 20.83, so cutting that off
        // would leave the label at 20.
        Assert.Equal(21, _label.FontSize);
        Assert.Equal(LabelEffect.None, _label.EffectStyle);
        _fonts.CheckSpacing(_label);
        Assert.Equal(Vector2.Zero, _label.Spacing);
    }

    [Fact]
    public void A_canvas_label_changes_with_the_language_and_keeps_its_look()
    {
        var (plain, outlined) =
            (new Material(_european.Material) { Name = "plain" }, new Material(_european.Material) { Name = "outlined" });
        var (asianPlain, asianOutlined) = (new Material(plain) { Name = "asian plain" }, new Material(plain) { Name = "asian outlined" });
        // The same font stands at both indexes, so only the material tells them apart. "outlined"
        // is at index 1 and so leads to "asian outlined" and the scale 1.5, which makes 30 out of
        // 20.
        Set("en_fonts_CNVS", new List<Font> { _european, _european });
        Set("en_materials_CNVS", new List<Material> { plain, outlined });
        Set("asian_fonts_CNVS", new List<Font> { _asian, _asian });
        Set("asian_materials_CNVS", new List<Material> { asianPlain, asianOutlined });
        Set("asian_scale_CNVS", new[] { 1, 1.5f });
        var label = Place<CanvasText>();
        label.Font = _european;
        label.FontSharedMaterial = outlined;
        label.FontSize = 20;
        label.Text = "letters";

        _fonts.CheckAndChangeLabelFontCNVS(label, Language.Japanese);
        Assert.Same(_asian, label.Font);
        Assert.Same(asianOutlined, label.FontSharedMaterial);
        Assert.Equal(30, label.FontSize);
        _fonts.CheckAndChangeLabelFontCNVS(label, Language.English);
        Assert.Same(_european, label.Font);
        Assert.Same(outlined, label.FontSharedMaterial);
        Assert.Equal(20, label.FontSize);
    }

    [Fact]
    public void A_label_that_nobody_localises_gets_the_font_of_the_language_once()
    {
        var (plain, asianPlain) =
            (new Material(_european.Material) { Name = "plain" }, new Material(_asian.Material) { Name = "asian plain" });
        Set("en_fonts_CNVS", new List<Font> { _european });
        Set("en_materials_CNVS", new List<Material> { plain });
        Set("asian_fonts_CNVS", new List<Font> { _asian });
        Set("asian_materials_CNVS", new List<Material> { asianPlain });
        Set("asian_scale_CNVS", new[] { 1f });
        var label = Place<CanvasText>();
        label.Font = _asian;
        label.FontSharedMaterial = asianPlain;
        label.Text = "letters";
        // This component changes the font without any call to Localize. The label starts with the
        // Asian font although its text is in Latin letters, and the first frame puts that right.
        label.Owner.Add<GlyphkitMaterialChange>();
        Frames(1);
        AllowLogged("Cant find XML/Localization_en"); // no texts are needed here
        Assert.Equal(_european, label.Font);
        // Setting the wrong font again shows that the change is made once: a further frame leaves
        // it alone.
        label.Font = _asian;
        Frames(1);
        Assert.Equal(_asian, label.Font);
    }

    [Fact]
    public void Looks_of_pages_are_written_with_fonts_that_the_game_has()
    {
        Set("en_fonts_CNVS", new List<Font> { _european });
        var looks = new MiniEventColorsPreset(Stub.Of<IVisualHelpersDataProvider>());
        // The font "bold" is in the table set above, while the material "lost" is in none.
        looks.ParseJsonToCurrentData("""{"TopElements":[{"_bgName":"moon","_textFontName":"bold","_textFontMaterialName":"lost"}]}""");
        // Writing and reading again shows what ends up in the JSON: the known font name stays, and
        // the unknown material is replaced by a default name and logged.
        looks.ParseJsonToCurrentData(looks.ParseCurrentDataToJson());
        ExpectLogged("No font material name in json");
        var look = looks.GetTopElementStyle("moon");
        Assert.Equal("bold", look._textFontName);
        Assert.Equal("GameFont Normal SDF Material", look._textFontMaterialName);
    }

    [Fact]
    public void A_canvas_label_can_carry_its_key_as_its_text()
    {
        var item = new SceneItem("Label");
        // The item stays inactive until both components are there and the text is set, so that the
        // localising component finds the text when it is activated.
        item.SetActive(false);
        item.Add<CanvasText>().Text = "#some\\nkey[-]";
        item.Add<QuilletLocalize>();

        item.SetActive(true);

        // The escaped line break is made real and the closing "[-]" is removed, but the "#" stays.
        Assert.Equal("#some\nkey", item.Get<CanvasText>()!.Text);
    }

    [Fact]
    public void Other_fonts_and_clocks_stay_as_they_are()
    {
        // A text in the form of a clock keeps its font even though it contains an Asian character.
        _label.Text = "[01:02:字]";
        _fonts.CheckAndChangeLabelFont(_label, "");
        Assert.Equal(_european, _label.BitmapFont);

        // "plain" is in none of the font tables, so there is no counterpart to change to.
        _label.BitmapFont = new Font("plain", null);
        Localization.Localize(_label, "もじ");
        Assert.Equal("plain", _label.BitmapFont.Name);

        // A label without a font is logged and does not throw.
        _label.BitmapFont = null;
        _fonts.CheckAndChangeLabelFont(_label, "");
        ExpectLogged("label.bitmapFont == null == null for LabelWidget");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void All_who_wait_for_the_asian_font_go_on_even_when_it_cannot_be_had(bool there)
    {
        var packages = new Packages();
        Locator.Register<IFontPackages>(packages);
        var done = 0;
        // Both callbacks are registered before the packages are ready. They must share a single
        // load, and neither may run before that load has ended.
        LocalizationFonts.CheckForAsianFontLoaded(() => done++);
        LocalizationFonts.CheckForAsianFontLoaded(() => done++);
        Frames(3);
        Assert.Equal(0, done);
        Assert.Equal(0, packages.Loads);

        packages.IsReady = true;
        Frames(3);
        if (there)
            packages.Font.Resolve(new Font("asian_heavy", null));
        else
            packages.Font.Reject();
        Frames(3);

        Assert.Equal(2, done);
        Assert.Equal(1, packages.Loads);
        Assert.Equal(there, _fonts.IsAsianFontLoaded());
        if (!there)
            ExpectLogged("LoadAsianFont. bundle == null");
    }

    [Theory]
    [InlineData("Anna", 0)]
    [InlineData("안나", 1)]
    public void A_name_in_Asian_letters_fetches_their_font_for_every_label(string name, int loads)
    {
        var packages = new Packages { IsReady = true };
        Locator.Register<IFontPackages>(packages);
        _label.Text = name;
        // Reading the line count forces the layout, and that is where Hangul letters in the name
        // start the load.
        _ = _label.LineCount; // lays it out
        Frames(3);
        Assert.Equal(loads, packages.Loads);
        packages.Font.Resolve(new Font("asian_heavy", null));
        Frames(3);
        // The loaded font is attached to the European font itself, so other labels with that font
        // gain the letters too. For "Anna" nobody asked for the font, and resolving the promise
        // changes nothing.
        Assert.Equal(loads > 0, _european.DynamicFont != null);
    }

    /// <summary>
    /// Writes a private field by its name. A renamed field makes GetField return null and the call
    /// fail, and the value must have the field's exact kind, array or List.
    /// </summary>
    private void Set(string field, object value) =>
        typeof(LocalizationFonts).GetField(field, BindingFlags.Instance | BindingFlags.NonPublic)!.SetValue(_fonts, value);

    /// <summary>
    /// Counts the loads and returns the same promise each time, so a test decides when and how
    /// loading ends.
    /// </summary>
    private sealed class Packages : IFontPackages
    {
        public bool IsReady { get; set; }
        public int Loads { get; private set; }
        public Deferred<Font> Font { get; } = new();

        public IPromise<Font> LoadFont(string package)
        {
            Loads++;
            return Font;
        }

        public void Unload(string package) { }
    }
}
