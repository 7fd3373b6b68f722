/*
 * Checks how labels get their font, spacing and translated text from the game. The constructor
 * puts a Game into the scene, which is the resolver the toolkit asks and also answers as both the
 * translator and the chooser of fonts. Tests change a label or the language and then look at the
 * label, or at how often Game was asked.
 */
namespace Enginekit.Tests.Ui.Widgets;

public sealed class LocalisationTests : WidgetTest
{
    private readonly Game _game;

    public LocalisationTests()
    {
        _game = new SceneItem("Resolver").Add<Game>();
    }

    [Fact]
    public void A_label_asks_the_game_for_the_font_of_each_new_text()
    {
        var label = Add<LabelWidget>(Panel, width: 60);
        label.BitmapFont = _game.Latin;
        // The second line makes CheckSpacing below set 5. BaseSpacing has to stay 0, or the label
        // could not go back once it has a single line.
        label.Text = "two\nlines";
        Frames(1);
        Assert.Equal(2, label.LineCount);
        Assert.Equal(5f, label.Spacing.Y);
        Assert.Equal(0, label.BaseSpacing.Y);
        label.Text = "台所";
        Frames(1);
        Assert.Same(_game.Asian, label.BitmapFont);
        // A text that stays the same must not be checked again in each frame, so the count is
        // taken after the new font is in place and has to hold still.
        var asked = _game.Asked;
        Frames(5);
        Assert.Equal(asked, _game.Asked);
    }

    [Fact]
    public void A_new_language_reaches_labels_with_a_key()
    {
        var label = Add<LabelWidget>(Panel);
        label.BitmapFont = _game.Latin;
        // The key takes effect at once, without a frame.
        label.Owner.Add<WidgetLocalize>().Key = "#play";
        Assert.Equal("en #play", label.Text);
        _game.Language = "de";
        // The message travels down from the root and reaches the label through its WidgetLocalize,
        // which keeps the key and so can ask again in the new language.
        Root.Owner.Broadcast("OnLocalize", _game);
        Assert.Equal("de #play", label.Text);
    }

    private sealed class Game : WDGTDependencyResolver, ILocalization, ILocalizationFonts
    {
        public Font Latin { get; } = Font.BuiltIn("Roboto-Bold")!;
        public Font Asian { get; } = new("Asian", null);
        public string Language { get; set; } = "en";
        /// <summary>
        /// Counts the calls of TryCheckAndChangeLabelFont, including those that come by way of
        /// CheckAndChangeLabelFont.
        /// </summary>
        public int Asked { get; private set; }
        public bool IsAsianLocalization => false;

        public string Localize(string key) => $"{Language} {key}";
        public void Localize(LabelWidget label, string key) => label.Text = Localize(key);
        public bool IsAsianFontTexture(Texture texture) => texture == Asian.Texture;
        public void CheckAndChangeLabelFont(LabelWidget label, string logStr) => TryCheckAndChangeLabelFont(label, logStr);

        public void TryCheckAndChangeLabelFont(LabelWidget label, string str)
        {
            Asked++;
            // One character above U+3000 is enough for the Asian font. Both characters of the test
            // lie above it, and Latin letters and the line break lie below.
            label.BitmapFont = label.Text.Any(c => c > '\u3000') ? Asian : Latin;
        }

        /// <summary>
        /// With a single line this restores the label's own spacing, so the extra 5 does not
        /// outlast a text of two lines.
        /// </summary>
        public void CheckSpacing(LabelWidget label) => label.Spacing = label.LineCount > 1 ? new(0, 5) : label.BaseSpacing;

        public override ILocalization GetLocalization() => this;
        public override ILocalizationFonts GetLocalizationFonts() => this;
        public override (Transform?, Transform?) GetInitialCorners() => default;
        public override List<Camera> GetAllCameras() => [.. Camera.All];
        /// <summary>
        /// If the toolkit calls one of the members that throw, the test meets an exception instead
        /// of a made-up answer.
        /// </summary>
        public override Camera GetUICamera() => throw new NotImplementedException();
        public override UIRoot GetGUIRoot() => throw new NotImplementedException();
        public override bool ShouldResizeUi() => true;
        public override bool IsIphoneXOrNewer() => false;
        public override void AddButtonClickFunction(SceneItem button, Action onClick) => throw new NotImplementedException();
        public override void AddButtonDownFunction(SceneItem button, Action onClick) => throw new NotImplementedException();
        public override void AddButtonUpFunction(SceneItem button, Action onClick) => throw new NotImplementedException();
        public override void AndroidAddFunctionToBackButton(Action action) => throw new NotImplementedException();
        public override void AndroidAddPopBackButtonFunction() => throw new NotImplementedException();
        public override IAtlasHandler? GetAtlasHandler() => null;
        public override IWebGLInputSettings? GetWebGLInputSettings() => null;
    }
}
