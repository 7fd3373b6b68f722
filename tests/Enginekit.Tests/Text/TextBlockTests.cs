/*
 * Checks the layout of a TextBlock: line breaks, fitting, alignment, hit tests, reuse of finished
 * layouts and borrowed fonts. The tests share one block in a built-in font at size 20, set its
 * properties and read measures such as LineCount or Size2D, which reflect the new values without a
 * call to Update. Places in the box are measured from its lower left corner with y pointing up.
 */
using System.Numerics;

namespace Enginekit.Tests.Text;

public sealed class TextBlockTests : EngineTest
{
    private readonly TextBlock _text = new() { Font = Font.BuiltIn("Roboto-Bold"), Size = 20 };

    [Fact]
    public void Breaks_lines_at_blanks_and_inside_long_words()
    {
        _text.Text = "one two three";
        _text.Wrap = true;
        _text.Box = new(75, 100);
        Assert.Equal(2, _text.LineCount);
        _text.Text = "one\ntwo\n";
        // The line break at the end opens a third, empty line.
        Assert.Equal(3, _text.LineCount);
        _text.Text = "Donaudampfschifffahrt";
        // A word wider than the box has no blank to break at, so it is split between letters.
        Assert.Equal(3, _text.LineCount);
        Assert.True(_text.Size2D.X <= 75);
        _text.Wrap = false;
        Assert.Equal(1, _text.LineCount);
    }

    [Theory]
    [InlineData("one 5 s.", "one")]
    [InlineData("one 5 so", "one 5")]
    public void Keeps_a_unit_with_its_number(string text, string widestLine)
    {
        _text.Text = widestLine;
        _text.Wrap = true;
        _text.Box = new(60, 100);
        // The width of the expected widest line alone serves as the measure for the whole text
        // below.
        var width = _text.Size2D.X;
        _text.Text = text;
        Assert.Equal(2, _text.LineCount);
        // "5 s." moves down as a whole because "s" counts as a unit, whereas "so" is a word and
        // may leave the 5 behind. An equal width also shows that the blank at the break isn't
        // counted.
        Assert.Equal(width, _text.Size2D.X);
    }

    [Theory]
    [InlineData("a b", 2)]
    [InlineData("ab", 0)]
    [InlineData("well-known", 5)]
    [InlineData("x -248", 2)] // a minus stays with its number
    [InlineData("漢字", 1)]
    [InlineData("字、", 0)]
    [InlineData("「字", 0)]
    public void Knows_where_a_line_may_end(string text, int at)
    {
        // Asks for each pair of neighbours whether a line may end between them. The index is that
        // of the character that would start the next line, and 0 means there is no such place.
        var first = Enumerable.Range(1, text.Length - 1).FirstOrDefault(i => LineBreaks.Between(text[i - 1], text[i]));
        Assert.Equal(at, first);
    }

    [Fact]
    public void Shrinks_until_it_fits_but_not_below_its_limit()
    {
        _text.Text = "A title much too long";
        _text.Box = new(120, 30);
        _text.Fit = Fit.Shrink;
        _text.MinSize = 8;
        Assert.True(_text.Size2D.X <= 120);
        Assert.InRange(_text.FittedSize, 8, 19.5f);
        _text.Box = new(20, 30);
        // At this width the text still doesn't fit at 8, and the limit wins over the box.
        Assert.Equal(8, _text.FittedSize);
        _text.Text = "A";
        // Fitting starts again from the full size of 20, not from the last fitted size, so a short
        // text grows back.
        Assert.Equal(20, _text.FittedSize);
    }

    [Fact]
    public void Aligns_in_the_box()
    {
        _text.Text = "mm";
        _text.Box = new(200, 100);
        var width = _text.Size2D.X;
        Assert.Equal(0, _text.CaretAt(0).X, 1f);
        // The default is the top left, so the line's lower edge lies one text height below the top
        // of 100.
        Assert.Equal(100 - _text.Size2D.Y, _text.CaretAt(0).Y, 1f);
        _text.Align = TextAlign.BottomRight;
        Assert.Equal(200 - width, _text.CaretAt(0).X, 1f);
        Assert.Equal(0, _text.CaretAt(0).Y, 1f);
        _text.Align = TextAlign.Center;
        // The caret between two equal letters is the middle of the text, and so of the box.
        Assert.Equal(100, _text.CaretAt(1).X, 1f);
    }

    [Fact]
    public void Finds_links_and_places_of_characters()
    {
        _text.Markup = Markup.Angles;
        _text.Box = new(300, 30);
        _text.Text = "see <link=\"rules\">the rules</link> now";
        // Character 6 is the "e" of "the", counted without tags. The offset moves the point off
        // the caret and into the letter.
        var inside = _text.CaretAt(6) + new Vector2(1, 5);
        Assert.Equal("rules", _text.LinkAt(inside));
        Assert.Null(_text.LinkAt(_text.CaretAt(1) + new Vector2(1, 5)));
        Assert.Equal(6, _text.IndexAt(inside));
        // A point behind the last letter gives the length of the shown text: 4 + 9 + 4 = 17.
        Assert.Equal(17, _text.IndexAt(new(299, 5)));
    }

    [Fact]
    public void Works_only_when_something_has_changed()
    {
        _text.Text = "10";
        _text.Update();
        var before = TextBlock.Layouts;
        _text.Text = "10";
        _text.Size = 20;
        // A colour changes no measure, and equal values count as no change, so none of these three
        // may cause a new layout.
        _text.Color = Color.Red;
        _text.Update();
        Assert.Equal(before, TextBlock.Layouts);
        _text.Text = "11";
        _text.Update();
        Assert.Equal(before + 1, TextBlock.Layouts);
    }

    [Fact]
    public void A_font_may_borrow_its_letters()
    {
        var borrowing = new Font("Asian", null);
        _text.Font = borrowing;
        _text.Text = "abc";
        var width = _text.Size2D.X; // the machine's fonts, if it has any
        borrowing.DynamicFont = Font.BuiltIn("Roboto-Black");
        var wide = _text.Size2D.X;
        Assert.True(wide > 0);
        // Destroying the borrowed font must be noticed by the block, which goes back to the width
        // it had before without being told.
        SceneObject.DestroyNow(borrowing.DynamicFont);
        Assert.Equal(width, _text.Size2D.X);
    }
}
