/*
 * Shows what canvas texts can do: colours and sprites in the text, links, letters appearing one by
 * one, shrinking to fit, outlines and alignment. Build places every label through Add and then
 * changes it in steps. Clicks on the link run through LinkReader, which asks the label for the
 * link under the pointer and hands it to _link for the checks.
 */
namespace Tactorix.Tools.Gallery.Canvases;

public sealed class CanvasTexts : GalleryScene
{
    /// <summary>
    /// The last click's answer. It has to be "news" before the click beside the words, so that null
    /// then proves something.
    /// </summary>
    private string? _link;

    protected override void Build()
    {
        var back = Stage.Lay("Panel", 0, 60);
        back.SizeDelta = new(1480, 640);
        var title = Add("Victory!", 0, 290, 76);
        title.Owner.Add<MeshGradient>().Gradient = new([new(0, new(1, 0.79f, 0.3f)), new(0.8f, new(1, 0.98f, 0.94f))]);
        Add("Old Brockwyn · Кухонная битва · 台所の戦い", 0, 200, 34);
        Add(
            "-248  <color=#5fbf3a>+96</color>  <color=#ff7a5c>Critical!</color>  +5<sprite name=\"coin\">  12<sprite name=\"gem\">",
            0, 140, 34);

        var news = Add("Read the <link=\"news\"><color=#7fd4ff>news of the garden</color></link>, or play on.", 0, 80, 28);
        // Lets the pointer hit the label, without which LinkReader would hear no click.
        news.RaycastTarget = true;
        news.Owner.Add<LinkReader>().Found = link => _link = link;
        Step("a click on the blue words", () => Hand.Click(news.Transform));
        Check("opens their link", () => _link == "news");
        // 330 to the right is still on the label, which reaches 650 to each side, but no longer on
        // the link.
        Step("a click beside them", () => Hand.Click(news.Transform, new(330, 0)));
        Check("opens none", () => _link == null);

        var plain = Add(
            "Running text has no outline. It wraps at the rectangle's width and stays crisp at every size.", -460, -30, 24, 400, 130);
        plain.Font = Resources.Load<Font>("Fonts/Body");
        // Drops the shared look along with the old font, since this text is to have no outline.
        plain.FontSharedMaterial = null;
        plain.Align = TextAlign.TopLeft;
        Step("typed letter by letter", () => plain.MaxVisibleCharacters = 0);
        for (var i = 20; i < 100; i += 20)
        {
            // Each step needs a number of its own: the loop has a single i for all rounds, and
            // lambdas holding it would share its last value.
            var count = i;
            Step($"{count} letters", () => plain.MaxVisibleCharacters = count, 0.05f);
        }
        // Lifts the limit, whatever the length of the text.
        Step("all of it", () => plain.MaxVisibleCharacters = int.MaxValue);

        var shrinks = Add("Fits", 0, -30, 34, 240, 50);
        shrinks.AutoSize = true;
        // With wrapping off a long word can't go to a second line, so a smaller size is all that
        // keeps it within 240.
        shrinks.Wrap = false;
        Step("a long text in a small box", () => shrinks.Text = "Donaudampfschifffahrt");
        Check("gets smaller", () => shrinks.TextBounds.Size.X <= 240);

        var looks = Add("a look of its own", 440, -30, 34, 400);
        // FontMaterial belongs to this label, FontSharedMaterial to all with the same look. The
        // red of 0.7 must not turn up in the title's, which is checked to stay below 0.3.
        Step("with a red outline", () => looks.FontMaterial!.Set("_OutlineColor", new Color(0.7f, 0.1f, 0.2f)));
        Check("leaves the shared look alone", () => title.FontSharedMaterial!.GetColor("_OutlineColor").R < 0.3f);

        var aligned = Add("top left", 440, -150, 24, 300, 100);
        foreach (var align in Enum.GetValues<TextAlign>())
            Step($"aligned: {align}", () => (aligned.Align, aligned.Text) = (align, align.ToString()), 0.1f);
    }

    private CanvasText Add(string text, float x, float y, float size, float width = 1300, float height = 100)
    {
        var label = Stage.Write(text, x, y, size);
        label.Rect.SizeDelta = new(width, height);
        return label;
    }
}

/// <summary>Passes on the clicked link; null for clicks beside all links.</summary>
public sealed class LinkReader : UiBehaviour, IPointerClick
{
    public Action<string?>? Found { get; set; }

    /// <summary>
    /// Looks for the text on its own item, so it has to be added to the label itself.
    /// </summary>
    public void OnPointerClick(PointerEventData e) => Found?.Invoke(Get<CanvasText>()!.LinkAt(e.Position, e.PressCamera));
}
