/*
 * Shows text labels in several styles, then how they deal with text that doesn't fit. Add builds
 * each label in one common look, with the title font, cream colour and a dark outline, and Build
 * then changes what a sample is about. Back lays a panel behind some of them. The checks read the
 * font size, line count and width that come out of the layout.
 */
namespace Tactorix.Tools.Gallery.Widgets;

public sealed class WidgetLabels : GalleryScene
{
    private static readonly Color Cream = new(1, 0.98f, 0.94f), Ink = new(0.17f, 0.07f, 0.22f), Brass = new(1, 0.79f, 0.3f);

    protected override void Build()
    {
        Back(0, 60, 1080, 490, "FeltPanel");
        var title = Add("Victory!", 0, 220, 52);
        title.BottomColor = Brass;
        title.EffectDistance = new(5, 8);
        Add("Old Brockwyn · Кухонная битва · 台所の戦い", 0, 160, 22);
        Add("-248  [C][5fbf3a]+96[-][/C]  [C][ff7a5c]Critical![-][/C]  +5[coin]  12[gem]", 0, 120, 24);
        var shadow = Add("A soft shadow", -330, 70, 20);
        shadow.EffectStyle = LabelEffect.Shadow;
        shadow.EffectDistance = new(2, 3);
        shadow.EffectColor = Ink.WithAlpha(0.6f);
        var plain = Add("Running text has no outline. It wraps at the widget's width and stays crisp at every size.", 0, 50, 16, 260, 70);
        // Both the outline and the title font come from Add, so running text has to replace them.
        plain.EffectStyle = LabelEffect.None;
        plain.BitmapFont = Resources.Load<Font>("Fonts/Body");
        plain.Align = TextAlign.TopLeft;
        Add("capitals by [ffc94d]flag[-]", 330, 70, 20).UpperCase = true;

        Back(-330, -40, 150, 40);
        // The box is 140 by 30 and the font starts at 20. The long word has to shrink below 15 to
        // stay on one line.
        var shrinks = Add("Fits", -330, -40, 20, 140, 30);
        Step("a long text in a small box", () => shrinks.Text = "Donaudampfschifffahrt");
        Check("gets smaller", () => shrinks.ShownFontSize < 15 && shrinks.LineCount == 1);

        // Three lines of size 16 need at least 48, but the box is 44 high, so just two are shown.
        var clipped = Add("One line\nand a second\nthat has no room", -110, -40, 16, 160, 44);
        clipped.Overflow = LabelOverflow.Clip;
        Check("shows the lines that have room", () => clipped.LineCount == 2);

        var grows = Add("[coin] 7", 120, -40, 20);
        grows.Overflow = LabelOverflow.Resize;
        var width = 0;
        Step("a label that takes its text's size", () =>
        {
            // Read before the text changes, as the check needs the old width to compare with.
            width = grows.Width;
            grows.Text = "[coin] 12 480";
        });
        Check("is wider", () => grows.Width > width + 30);

        var aligned = Add("top left", 330, -40, 16, 160, 60);
        Back(330, -40, 170, 70);
        // Goes through the enum, so a new alignment gets its step without a change here. Each
        // lambda keeps the value of its own round.
        foreach (var align in Enum.GetValues<TextAlign>())
            Step($"aligned: {align}", () => (aligned.Align, aligned.Text) = (align, align.ToString()), 0.1f);
    }

    private void Back(float x, float y, int width, int height, string panel = "DarkPanel")
    {
        var back = Stage.Use<SpriteWidget>("Blueprints/UIElements/" + panel, x, y);
        (back.Width, back.Height) = (width, height);
    }

    private LabelWidget Add(string text, float x, float y, int size, int width = 600, int height = 70)
    {
        var label = new SceneItem("Label", Stage.Panel.Owner).Add<LabelWidget>();
        label.Transform.LocalPosition = new(x, y, 0);
        label.BitmapFont = Resources.Load<Font>("Fonts/Title");
        label.FontSize = size;
        label.Color = Cream;
        label.Width = width;
        label.Height = height;
        label.EffectStyle = LabelEffect.Outline;
        label.EffectColor = Ink;
        // The outline grows with the font: size 20 gets 2 by 3.
        label.EffectDistance = new(size * 0.1f, size * 0.15f);
        label.Text = text;
        return label;
    }
}
