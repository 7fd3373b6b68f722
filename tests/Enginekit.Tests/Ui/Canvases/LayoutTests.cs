/*
 * Checks the sizes and places that rows, columns, grids, fitters and texts arrive at. The tests
 * set up a parent with children, let the layout run and compare rectangles with sums worked out by
 * hand. Layout runs with a frame, with Canvas.UpdateAll or at once through LayoutTools.Rebuild, so
 * a changed property must be followed by one of these before a result is read.
 */
using System.Numerics;

namespace Enginekit.Tests.Ui.Canvases;

public sealed class LayoutTests : CanvasTest
{
    [Fact]
    public void A_row_places_its_active_children_and_takes_their_size()
    {
        var row = Add<HorizontalLayout>(Canvas, width: 10, height: 10);
        row.Spacing = 10;
        row.Padding = new(5, 6, 7, 8);
        row.Align = TextAlign.Left;
        row.Owner.Add<ContentFitter>();
        var (a, b, c) = (Item(row, width: 50, height: 20), Item(row, width: 60, height: 40), Item(row, width: 70, height: 30));
        b.Owner.SetActive(false);
        Frames(1);
        // Width 142, height 44: the inactive b adds neither its width, nor a gap, nor its height
        // of 40. The padding reads left, bottom, right, top.
        Assert.Equal(new Vector2(5 + 50 + 10 + 70 + 7, 30 + 6 + 8), ((RectTransform)row.Transform).Rect.Size);
        // Places are centres counted from the upper left corner: x is 5 + 50 / 2, and y is the top
        // padding of 8 plus half of the inner 30.
        Assert.Equal(new Vector2(30, -23), a.AnchoredPosition);
        Assert.Equal(new Vector2(100, -23), c.AnchoredPosition);
        b.Owner.SetActive(true);
        a.SetSize(Axis.Horizontal, 100);
        LayoutTools.Rebuild((RectTransform)row.Transform);
        // With b back and a at 100: 5 + 100 + 10 + 60 / 2 = 145, and c follows at 5 + 100 + 10 +
        // 60 + 10 + 70 / 2 = 220.
        Assert.Equal(145, b.AnchoredPosition.X);
        Assert.Equal(220, c.AnchoredPosition.X);
    }

    [Fact]
    public void Sizes_travel_from_a_text_up_to_the_window()
    {
        var column = Add<VerticalLayout>(Canvas, width: 200);
        // Only the height is fitted here and at the text. The width stays 200, which is what makes
        // the longer text break.
        column.Owner.Add<ContentFitter>().Horizontal = false;
        var text = Add<CanvasText>(column, width: 200, height: 10);
        text.Font = Font.BuiltIn("Roboto-Bold");
        text.FontSize = 20;
        text.Text = "one line";
        text.Owner.Add<ContentFitter>().Horizontal = false;
        Item(column, height: 30);
        Canvas.UpdateAll();
        var single = ((RectTransform)column.Transform).Rect.Height;
        Assert.InRange(single, 30 + 20, 30 + 28);
        text.Text = "a text that needs a second line";
        Canvas.UpdateAll();
        // A second line adds as much as the first one took, and a single update must carry it from
        // the text to the column.
        Assert.InRange(((RectTransform)column.Transform).Rect.Height, single + 20, single + 28);
    }

    [Fact]
    public void A_grid_fills_its_lines()
    {
        var grid = Add<GridLayout>(Canvas, width: 230, height: 300);
        grid.CellSize = new(70, 40);
        grid.Spacing = new(10, 5);
        var cells = Enumerable.Range(0, 4).Select(_ => Item(grid)).ToList();
        Frames(1);
        // Three cells fill the width exactly, 3 * 70 + 2 * 10 = 230, so the fourth starts a line
        // at -(40 + 5 + 40 / 2) = -65.
        Assert.Equal([new(35, -20), new(115, -20), new(195, -20), new(35, -65)], cells.Select(c => c.AnchoredPosition));
        grid.CenterLastLine = true;
        Frames(1);
        Assert.Equal([new(35, -20), new(115, -20), new(195, -20), new(115, -65)], cells.Select(c => c.AnchoredPosition));
    }

    [Theory]
    [InlineData(AspectMode.WidthControlsHeight, 100, 50)]
    [InlineData(AspectMode.HeightControlsWidth, 200, 100)]
    [InlineData(AspectMode.FitInParent, 300, 150)]
    [InlineData(AspectMode.EnvelopeParent, 400, 200)]
    public void A_shape_is_kept(AspectMode mode, float width, float height)
    {
        var parent = Item(Canvas, width: 100, height: 100);
        var fitter = Add<AspectFitter>(parent);
        fitter.Ratio = 2;
        fitter.Mode = mode;
        Frames(1);
        // The parent grows after a first layout, so the fitter has to follow it. At ratio 2 the
        // largest shape inside 300 by 200 is 300 by 150, and the smallest that covers it is 400 by
        // 200.
        parent.SizeDelta = new(300, 200);
        Frames(1);
        Assert.Equal(new Vector2(width, height), ((RectTransform)fitter.Transform).Rect.Size);
    }

    [Fact]
    public void An_unchanged_text_is_not_laid_out_again()
    {
        var text = Add<CanvasText>(Canvas);
        text.Font = Font.BuiltIn("Roboto-Bold");
        text.Text = "at rest";
        Frames(3);
        // Read only after some frames, when the first layout of the text is done.
        var layouts = TextBlock.Layouts;
        Frames(10);
        Assert.Equal(layouts, TextBlock.Layouts);
    }
}
