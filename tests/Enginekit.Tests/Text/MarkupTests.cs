/*
 * Checks how MarkupReader takes tags out of a text and keeps their colours as spans. The
 * constructor registers one inline picture with a sprite and one without, which must exist before
 * a text that names them is read. The tests read into the same kind of StyledText and compare its
 * characters and spans.
 */
namespace Enginekit.Tests.Text;

public sealed class MarkupTests : EngineTest
{
    private static readonly Color Orange = new(1, 119 / 255f, 0);

    private readonly StyledText _text = new();

    public MarkupTests()
    {
        InlinePictures.Add("coin", new() { Sprite = Sprite.Create(new Texture(8, 8)) });
        InlinePictures.Add("no", new());
    }

    [Theory]
    [InlineData(Markup.Brackets, "a[FF7700]b[-]c", "abc")]
    [InlineData(Markup.Brackets, "[C][FF7700]Golum[-][/C] wins", "Golum wins")]
    [InlineData(Markup.Brackets, "+100[coin]", "+100\uFFFC")]
    [InlineData(Markup.Brackets, "5[no] for it", "5 for it")] // a resource without a picture
    [InlineData(Markup.Brackets, "[no]5 for it", "5 for it")]
    [InlineData(Markup.Brackets, "You have [no] 5.", "You have 5.")]
    [InlineData(Markup.Brackets, "[12:30:00]", "[12:30:00]")]
    [InlineData(Markup.Brackets, "[attack] <b> [", "[attack] <b> [")]
    [InlineData(Markup.Angles, "<color=#FF7700>a</color>b", "ab")]
    [InlineData(Markup.Angles, "<color=red>never closed", "never closed")]
    [InlineData(Markup.Angles, "<sprite name=\"coin\">5 <link=\"rules\">here</link>", "\uFFFC5 here")]
    [InlineData(Markup.Angles, "1 < 2 <b>x</b> [-]", "1 < 2 <b>x</b> [-]")]
    [InlineData(Markup.None, "[-]<color=red>", "[-]<color=red>")]
    public void Takes_known_tags_out(Markup markup, string text, string shown)
    {
        new MarkupReader().Read(text, markup, false, _text);
        Assert.Equal(shown, new string(_text.Chars));
    }

    [Fact]
    public void Colours_nest_and_end()
    {
        new MarkupReader().Read("a[FF7700]b[0000FF]c[-]d[-]e", Markup.Brackets, false, _text);
        // An end tag goes back to the colour around it: after blue comes orange again, and after
        // that null, which means no colour of its own.
        Assert.Equal([null, Orange, Color.Blue, Orange, null], _text.Spans.Select(s => s.Color));
        // Starts count the characters shown, not those of the source with its tags.
        Assert.Equal([0, 1, 2, 3, 4], _text.Spans.Select(s => s.Start));
    }

    [Fact]
    public void Capitals_leave_tags_alone()
    {
        new MarkupReader().Read("[ff7700]gold[-] bar", Markup.Brackets, true, _text);
        Assert.Equal("GOLD BAR", new string(_text.Chars));
        // No character stands before the tag, so the first span is already the coloured one.
        Assert.Equal(Orange, _text.Spans[0].Color);
    }
}
