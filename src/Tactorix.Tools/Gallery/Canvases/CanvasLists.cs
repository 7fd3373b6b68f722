/*
 * Scrolls a list of ten thousand rows and an endless carousel of seven, both with a few cells that
 * are used again. SampleRows is the source: the list asks it for the count and has it fill each
 * cell through SetCell, and it remembers the cells so that the checks can look at them. SampleRow
 * is what stands in a cell and passes its number on when clicked. The template cell must have its
 * SampleRow before Rebuild, since SetCell casts to it.
 */
using System.Numerics;

namespace Tactorix.Tools.Gallery.Canvases;

/// <summary>Ten thousand rows in a list, and a carousel without an end.</summary>
public sealed class CanvasLists : GalleryScene
{
    /// <summary>
    /// -1 stands for no click so far, because 0 is a real row.
    /// </summary>
    private int _clicked = -1;

    protected override void Build()
    {
        Rows();
        Carousel();
    }

    private void Rows()
    {
        var frame = Stage.Lay("Panel", -420, 40);
        frame.SizeDelta = new(480, 440);
        var list = Stage.Lay("ScrollList", -420, 40).Get<RecyclingList>()!;
        list.Cell!.Owner.Add<SampleRow>();
        var rows = new SampleRows(10_000, row => _clicked = row);
        list.Source = rows;
        Step("filled", () => list.Rebuild());
        Check("has a handful of cells", () => rows.Cells.Count is > 4 and < 8);
        Step("wheel", () => Hand.Wheel(list.Transform, -3));
        Check("has scrolled", () => list.NormalizedPosition.Y < 1);
        Step("a drag with a swing", () => Hand.Drag(list.Transform, new(0, 120), 6), 2);
        // The rows go on after the hand has let go, and the end of a drag must not count as a
        // click.
        Check("has rolled on by itself and clicked nothing", () => rows.Lowest() > 5 && _clicked < 0);
        Step("a click on a row", () => Hand.Click(rows.Nearest(list.Transform)));
        // The lowest number is at the top of the view, so the row in the middle has a higher one.
        Check("finds the row in the middle", () => _clicked > rows.Lowest());
        Step("pulled past its beginning", () =>
        {
            // Positions run from 1 at the beginning to 0 at the end; starting at 1, the pull goes
            // past the edge.
            list.NormalizedPosition = Vector2.One;
            Hand.Drag(list.Transform, new(0, -150), 20);
        }, 0.8f);
        Check("springs back", () => list.Content!.AnchoredPosition.Y is > -1 and < 1);
        Step("to the end", () => list.NormalizedPosition = Vector2.Zero);
        Check("shows the last row", () => rows.Cells.Any(c => c.Get<SampleRow>()!.Number == 9_999));
        // Clear empties the record of cells, as SetCell just adds to it and Lowest would still
        // count the old ones. Row 5,000 has the index 4,999.
        Step("built anew at row 5,000", () => list.Rebuild(rows.Cells.Clear, null, 4_999));
        Check("shows it", () => rows.Lowest() == 4_999);
    }

    private void Carousel()
    {
        var frame = Stage.Lay("Panel", 360, 40);
        frame.SizeDelta = new(760, 260);
        var list = Stage.Lay("ScrollList", 360, 40).Get<RecyclingList>()!;
        list.Horizontal = true;
        list.Vertical = false;
        list.Looping = true;
        ((RectTransform)list.Transform).SizeDelta = new(700, 200);
        list.Viewport!.Get<RectClip>()!.Softness = new(40, 0);
        list.Cell!.SizeDelta = new(200, 150);
        list.Cell.Owner.Add<SampleRow>();
        var lots = new SampleRows(7, _ => { });
        list.Source = lots;
        Step("a carousel of seven", () => list.Rebuild());
        Step("swung past its beginning", () => Hand.Drag(list.Transform, new(250, 0), 8), 1);
        // Index 6 is the last of the seven, reached backwards from the first.
        Check("goes on with the last ones", () => lots.Cells.Any(c => c.Get<SampleRow>()!.Number == 6));
    }
}

/// <summary>Numbered rows for a recycling list.</summary>
public sealed class SampleRows(int count, Action<int> clicked) : IRecyclingSource
{
    /// <summary>All that the list has made since it was last built.</summary>
    public List<SceneNode> Cells { get; } = [];

    /// <summary>
    /// Measures between world positions. With no cells there is no nearest one and this throws, as
    /// Lowest does, so both need a list that is built.
    /// </summary>
    public Transform Nearest(Transform to) => Cells.MinBy(c => Vector3.Distance(c.Transform.Position, to.Position))!.Transform;

    public int Lowest() => Cells.Min(c => c.Get<SampleRow>()!.Number);

    public int GetItemCount() => count;

    /// <summary>
    /// Called for new cells and for those used again. Only new ones are recorded, while number and
    /// text are set each time; index 0 reads "Row 1".
    /// </summary>
    public void SetCell(SceneNode cell, int index, bool isInit)
    {
        if (isInit)
            Cells.Add(cell);
        var row = (SampleRow)cell;
        row.Number = index;
        row.Clicked = clicked;
        row.GetInChildren<CanvasText>(inactive: true)!.Text = $"Row {index + 1:N0}";
    }
}

public sealed class SampleRow : UiBehaviour, IRecyclingCell, IPointerClick
{
    public int Number { get; set; }
    public Action<int>? Clicked { get; set; }

    /// <summary>
    /// Reads Number at the moment of the click, so a cell used again reports the row it shows now.
    /// </summary>
    public void OnPointerClick(PointerEventData e) => Clicked?.Invoke(Number);
}
