/*
 * Puts the layout groups and fitters of the canvas through their paces: a row, a column, a grid
 * and a picture that keeps its shape. Frame places a panel with the wanted group on it, Fill gives
 * it coloured cells, and the steps then alter sizes, order or alignment. The checks read the
 * positions and sizes that the layout has worked out, never ones set on the cells themselves.
 */
using System.Numerics;

namespace Tactorix.Tools.Gallery.Canvases;

public sealed class CanvasLayouts : GalleryScene
{
    protected override void Build()
    {
        Row();
        Column();
        Grid();
        Shapes();
    }

    private void Row()
    {
        Stage.Write("a row that fits its content", -400, 308, 22);
        var row = Frame<HorizontalLayout>(-400, 220);
        row.Spacing = 12;
        row.Padding = new(50, 34, 50, 34);
        row.Align = TextAlign.Left;
        row.Owner.Add<ContentFitter>();
        var cells = Fill(row, 3);
        var price = Stage.Write("12 480", 0, 0, 30, row);
        // Without wrapping the text's width follows its length, and through both fitters so does
        // the row's.
        price.Wrap = false;
        price.Owner.Add<ContentFitter>();
        var width = 0f;
        Step("a shorter text", () =>
        {
            // Brings the layout up to date before measuring; the width has to be that of the long
            // text, or the comparison below means nothing.
            Canvas.UpdateAll();
            width = Width(row);
            price.Text = "7";
        });
        Check("makes the row narrower", () => Width(row) < width - 50);
        Step("a cell goes", () => cells[1].SetActive(false));
        Step("and comes back", () => cells[1].SetActive(true));
        // The row places its cells in sibling order, so index 0 moves this one to the left end.
        Step("the last becomes the first", () => cells[2].Transform.SiblingIndex = 0);
        Check("stands at the left", () => cells[2].Transform.LocalPosition.X < cells[0].Transform.LocalPosition.X);
    }

    private void Column()
    {
        Stage.Write("a column", -560, 130, 22);
        var column = Frame<VerticalLayout>(-560, -60);
        ((RectTransform)column.Transform).SizeDelta = new(260, 330);
        column.Spacing = 10;
        column.Padding = new(36, 40, 36, 40);
        column.Align = TextAlign.Top;
        // The cells are 80, 100 and 120 wide, which makes the alignments and the stretching below
        // easy to tell apart.
        Fill(column, 3);
        foreach (var align in (TextAlign[])[TextAlign.TopLeft, TextAlign.BottomRight, TextAlign.Center])
            Step($"aligned: {align}", () => column.Align = align);
        Step("as wide as the column", () => column.Stretch = true);
    }

    private void Grid()
    {
        Stage.Write("a grid", -60, 130, 22);
        var grid = Frame<GridLayout>(-60, -110);
        var rect = (RectTransform)grid.Transform;
        rect.SizeDelta = new(480, 350);
        grid.CellSize = new(80, 80);
        grid.Spacing = new(10, 10);
        grid.Padding = new(36, 36, 36, 36);
        var cells = Fill(grid, 11);
        // The padding leaves 480 - 72 = 408. Four cells take 4 * 80 + 3 * 10 = 350 and a fifth
        // would need 440, so cell 4 starts the second line.
        Check("has four cells in a line", () => cells[4].Transform.LocalPosition.Y < cells[3].Transform.LocalPosition.Y);
        // Now 350 - 72 = 278 is left: three cells take 260, a fourth would need 350. The greater
        // height makes room for the fourth line.
        Step("narrower", () => rect.SizeDelta = new(350, 440));
        Check("has three", () => cells[3].Transform.LocalPosition.Y < cells[2].Transform.LocalPosition.Y);
    }

    private void Shapes()
    {
        Stage.Write("keeping a shape", 500, 290, 22);
        var frame = Stage.Lay("Panel", 500, 80);
        frame.SizeDelta = new(360, 360);
        var picture = new SceneItem("Picture", frame.Owner).Add<CanvasImage>();
        picture.Color = new(1, 0.79f, 0.3f);
        var fitter = picture.Owner.Add<AspectFitter>();
        fitter.Ratio = 16 / 9f;
        fitter.Mode = AspectMode.FitInParent;
        Step("as the frame gets flat", () => frame.SizeDelta = new(360, 120));
        // At 16:9 a height of 120 asks for a width of about 213, which fits into 360, so the
        // height is what limits the picture.
        Check("fits into it", () => picture.Rect.Rect.Height == 120);
        Step("covering it", () => fitter.Mode = AspectMode.EnvelopeParent);
        // Covering turns this round: the width fills the 360, and the height of 202.5 stands out
        // over the frame.
        Check("is as wide as the frame", () => picture.Rect.Rect.Width == 360);
    }

    private T Frame<T>(float x, float y) where T : LayoutGroup => Stage.Lay("Panel", x, y).Owner.Add<T>();

    /// <summary>
    /// The spread builds the cells at once and in order, so an index in the result is the number of
    /// the cell. Sizes repeat after three cells: 80 by 60, 100 by 70, 120 by 80.
    /// </summary>
    private static List<SceneItem> Fill(LayoutGroup group, int count) => [.. Enumerable.Range(0, count).Select(i =>
    {
        var cell = new SceneItem($"Cell {i}", group.Owner).Add<CanvasImage>();
        cell.Color = Color.FromHsv(i * 0.13f, 0.45f, 0.95f);
        cell.Rect.SizeDelta = new Vector2(80 + i % 3 * 20, 60 + i % 3 * 10);
        return cell.Owner;
    })];

    private static float Width(SceneNode node) => ((RectTransform)node.Transform).Rect.Width;
}
