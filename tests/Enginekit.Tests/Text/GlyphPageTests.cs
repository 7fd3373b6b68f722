/*
 * Checks the shared pages on which glyphs are drawn: a glyph is kept and reused, slots don't
 * overlap, and full pages are emptied between frames, not within one. Both tests go through Slot,
 * which shapes one character and asks GlyphPages for its place. A slot without a page means that
 * there is nothing to draw or no room left.
 */
namespace Enginekit.Tests.Text;

public sealed class GlyphPageTests : EngineTest
{
    private static readonly FontFace Face = Font.BuiltInFace("Roboto-Black")!;

    [Fact]
    public void Letters_are_drawn_once_and_overlap_nowhere()
    {
        var slots = "Tactorix 0123".Select(c => Slot(c, 30, 2)).Where(s => s.Page != null).ToList();
        // The text has 13 characters, but the blank gets no page.
        Assert.Equal(12, slots.Count);
        Assert.Same(Slot('T', 30, 2), slots[0]);
        foreach (var a in slots)
            Assert.DoesNotContain(
                slots, b => !ReferenceEquals(a, b) && a.Uv.X < b.Uv.Z && b.Uv.X < a.Uv.Z && a.Uv.W < b.Uv.Y && b.Uv.W < a.Uv.Y);
    }

    [Fact]
    public void Full_pages_are_emptied_between_two_frames()
    {
        var generation = GlyphPages.Generation;
        var size = 150f;
        // Each step asks for a new size and so for a new slot, until no page has room.
        while (Slot('W', size, 0).Page != null)
            size += 0.25f;
        Assert.Equal(generation, GlyphPages.Generation); // what is drawn already stays good for this frame
        Frames(1);
        Assert.True(GlyphPages.Generation > generation);
        // The very size that found no room before the frame fits now.
        Assert.NotNull(Slot('W', size, 0).Page);
    }

    private static GlyphSlot Slot(char c, float size, float rim)
    {
        var text = new StyledText();
        new MarkupReader().Read(c.ToString(), Markup.None, false, text);
        var glyphs = new List<ShapedGlyph>();
        Face.Shape(text.Chars, 0, 1, glyphs);
        return GlyphPages.Get(new(Face.Id, glyphs[0].Id, size, rim, 1, 0), Face);
    }
}
