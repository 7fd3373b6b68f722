/*
 * Checks two kinds of list: ScrollRect, which moves a content larger than itself, and
 * RecyclingList, which shows many rows with few cells. MakeScroll and MakeList build them, and the
 * pointer, the wheel or a property then moves them over some frames. For the recycling lists the
 * test class is itself the source: the list asks it for _count and hands it cells to fill, and
 * _filled records these calls. Changes to _count are followed by a Rebuild.
 */
using System.Numerics;

namespace Enginekit.Tests.Ui.Canvases;

public sealed class ScrollTests : CanvasTest, IRecyclingSource
{
    /// <summary>
    /// IsInit is true for a cell's first filling after a rebuild or after it was made, and false
    /// when it is reused for another row.
    /// </summary>
    private readonly List<(int Index, bool IsInit)> _filled = [];
    private int _count = 10_000;

    [Fact]
    public void Pulled_past_its_end_the_content_follows_less_and_springs_back()
    {
        var (list, content) = MakeScroll();
        Host.Press(OnScreen(0, 0));
        Frames(1);
        for (var y = 0; y >= -150; y -= 10)
        {
            Host.MovePointer(OnScreen(0, y));
            Frames(1);
        }
        // Pulled 150 down from its beginning, the content has followed by only 50 to 100.
        Assert.InRange(content.AnchoredPosition.Y, -100, -50);
        Host.Release();
        Frames(60);
        Assert.Equal(0, content.AnchoredPosition.Y, 0.2f);
        Assert.Equal(Vector2.Zero, list.Velocity);
        // 1 stands for the beginning of the list and 0 for its end.
        Assert.Equal(1, list.NormalizedPosition.Y);
    }

    [Fact]
    public void It_rolls_on_after_a_drag_and_a_press_stops_it()
    {
        var (list, content) = MakeScroll();
        Drag(Vector2.Zero, new(0, 100), frames: 5);
        var at = content.AnchoredPosition.Y;
        Assert.True(list.Velocity.Y > 200);
        Frames(5);
        // Nothing holds the content now, so its own velocity must carry it on. The press below
        // then has to stop it without any movement of the pointer.
        Assert.True(content.AnchoredPosition.Y > at + 10);
        Host.Press(OnScreen(0, 0));
        Frames(1);
        Assert.Equal(0, list.Velocity.Y);
    }

    [Fact]
    public void Dragging_allocates_nothing()
    {
        var (list, content) = MakeScroll();
        for (var i = 0; i < 20; i++)
            Add<CanvasImage>(content, y: -50 * i);
        // A subscriber, so that raising the event is part of what is measured.
        list.ValueChanged += _ => { };
        Host.Press(OnScreen(0, 0));
        // Two rounds of the path before measuring, so that what is allocated once, at first use,
        // does not count.
        Circle(30);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Circle(300);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Circle(int frames)
        {
            for (var i = 0; i < frames; i++)
            {
                // From -140 to 140 in steps of 20, then back to the start with a jump: 15 frames a
                // round.
                Host.MovePointer(OnScreen(0, i % 15 * 20 - 140));
                Engine.Step(1 / 60f);
            }
        }
    }

    [Fact]
    public void A_handler_of_the_drag_may_forbid_it()
    {
        var (list, content) = MakeScroll();
        // The guard switches Vertical off while the drag is just beginning, and Horizontal is off
        // already, so the list has to heed the flag at that late moment.
        list.Owner.Add<Guard>();
        Drag(Vector2.Zero, new(0, 100));
        Assert.Equal(0, content.AnchoredPosition.Y);
    }

    [Theory]
    [InlineData(MovementType.Clamped, 1000, 700)]
    [InlineData(MovementType.Unrestricted, 1000, 1000)]
    public void The_wheel_moves_as_far_as_the_list_allows(MovementType type, float by, float expected)
    {
        // The content is 1000 high in a view of 300, so a clamped list ends at 700, while an
        // unrestricted one takes the whole 1000.
        var (list, content) = MakeScroll();
        list.MovementType = type;
        list.ScrollSensitivity = by;
        Host.MovePointer(OnScreen(0, 0));
        Host.Scroll(new(0, -1));
        Frames(1);
        Assert.Equal(expected, content.AnchoredPosition.Y, 0.01f);
    }

    [Fact]
    public void Ten_thousand_rows_need_a_handful_of_cells()
    {
        var list = MakeList();
        var told = "";
        // The first callback runs before any cell is filled, the second after all of them. Six
        // cells cover the view and a seventh covers the row that is cut while scrolling.
        list.Rebuild(() => told += $"cleared after {_filled.Count},", () => told += $"filled {_filled.Count}");
        Assert.Equal("cleared after 0,filled 7", told); // 300 high, cells of 50
        Assert.Equal(Enumerable.Range(0, 7).Select(i => (i, true)), _filled);
        _filled.Clear();
        list.NormalizedPosition = Vector2.Zero;
        Frames(1);
        // A jump to the end refills the seven cells there are, with IsInit false, instead of
        // making new ones.
        Assert.Equal(7, _filled.Count);
        Assert.Contains((9_999, false), _filled);
        // The centre of the last row: half a cell above the lower end of 10,000 rows.
        Assert.Equal(-10_000 * 50 + 25, Cells(list).Min(c => c.AnchoredPosition.Y));
        _filled.Clear();
        Frames(30);
        // A list at rest must not ask its source again.
        Assert.Empty(_filled);
        ((RectTransform)list.Transform).SizeDelta = new(300, 500);
        Frames(1);
        // A view of 500 needs 500 / 50 + 1 = 11 cells, four more than before.
        Assert.Equal(4, _filled.Count(f => f.IsInit));
    }

    [Fact]
    public void Cells_live_on_over_a_rebuild_and_are_new_to_their_owner()
    {
        var list = MakeList();
        list.Rebuild(start: 100);
        Assert.Equal(100, _filled[0].Index);
        var cells = Cells(list).ToList();
        _filled.Clear();
        _count = 3;
        list.Rebuild();
        // The cells existed before, yet each is reported as new, so that the owner sets it up
        // afresh after a rebuild.
        Assert.Equal([(0, true), (1, true), (2, true)], _filled);
        _count = 10_000;
        list.Rebuild();
        // Cells left idle by the three rows are taken up again, the same objects in the same
        // order.
        Assert.Equal(cells, Cells(list));
    }

    [Theory]
    [InlineData(2, -125, -225)] // 300 high, later 500, cells of 50
    [InlineData(8, -25, -75)]
    [InlineData(100, -25, -25)]
    public void A_list_may_stand_in_the_middle_while_it_is_short(int count, float first, float firstWhenLarger)
    {
        // Two rows take 100 of 300, which leaves 100 above them and puts the first centre at -125;
        // in 500 it is 200 and -225. Eight rows overflow 300 and begin at the top, but have 50 to
        // spare above them in 500. A hundred overflow both.
        var list = MakeList();
        list.Centered = true;
        _count = count;
        list.Rebuild();
        // Back to 300 at the end, since the shift must also be undone. It is the cells that move,
        // while the content stays at 0.
        foreach (var (height, expected) in new[] { (300, first), (500, firstWhenLarger), (300, first) })
        {
            ((RectTransform)list.Transform).SizeDelta = new(300, height);
            Frames(1);
            Assert.Equal(expected, Cells(list).Max(c => c.AnchoredPosition.Y));
            Assert.Equal(0, list.Content!.AnchoredPosition.Y);
        }
    }

    [Fact]
    public void An_inactive_list_waits()
    {
        var list = MakeList();
        list.Owner.SetActive(false);
        var filled = false;
        // The rebuild is put off, and its callback with it, until the list is active and a frame
        // has run.
        list.Rebuild(null, () => filled = true);
        Frames(2);
        Assert.False(filled);
        list.Owner.SetActive(true);
        Frames(1);
        Assert.True(filled);
    }

    [Fact]
    public void A_carousel_begins_again_behind_its_end()
    {
        var list = MakeList();
        list.Vertical = false;
        list.Looping = true;
        _count = 12;
        list.Rebuild();
        _filled.Clear();
        // Opens 120 units in front of row 0, more than two cells of 50, so rows 11 and 10 come
        // round from the end.
        list.Content!.AnchoredPosition += new Vector2(120, 0);
        Frames(1);
        Assert.Contains((11, false), _filled);
        Assert.Contains((10, false), _filled);
        _filled.Clear();
        list.Swing(-1);
        // Row 9 was partly in view already, so one cell further back brings 12 - 4 = 8, and
        // without waiting for a frame.
        Assert.Equal([(8, false)], _filled);
    }

    int IRecyclingSource.GetItemCount() => _count;

    void IRecyclingSource.SetCell(SceneNode cell, int index, bool isInit)
    {
        // The list hands over the component that implements IRecyclingCell, not just any node of
        // the cell's item.
        Assert.IsType<Row>(cell);
        _filled.Add((index, isInit));
    }

    /// <summary>
    /// Anchored and pivoted at the top, the content has an AnchoredPosition.Y that is simply the
    /// distance scrolled: 0 at the beginning and 700 at the end. The image gives the pointer a
    /// surface to hit.
    /// </summary>
    private (ScrollRect, RectTransform) MakeScroll()
    {
        var list = Add<ScrollRect>(Canvas, "List", width: 300, height: 300);
        list.Owner.Add<CanvasImage>();
        var content = Item(list, "Content", width: 300, height: 1000);
        content.AnchorMin = new(0.5f, 1);
        content.AnchorMax = new(0.5f, 1);
        content.Pivot = new(0.5f, 1);
        content.AnchoredPosition = Vector2.Zero;
        list.Horizontal = false;
        list.Content = content;
        return (list, content);
    }

    /// <summary>
    /// Nothing is filled until the caller runs Rebuild, so count, direction and looping can still
    /// be set after this.
    /// </summary>
    private RecyclingList MakeList()
    {
        var list = Add<RecyclingList>(Canvas, "List", width: 300, height: 300);
        list.Horizontal = true;
        list.Content = Item(list, "Content");
        list.Source = this;
        list.Cell = Item(list.Content, "Row", width: 50, height: 50);
        list.Cell.Owner.Add<Row>();
        return list;
    }

    /// <summary>
    /// The template lies under the content like the cells made from it, so it has to be skipped.
    /// </summary>
    private static IEnumerable<RectTransform> Cells(RecyclingList list) =>
        Enumerable.Range(0, list.Content!.ChildCount).Select(i => (RectTransform)list.Content[i]).Where(c => c != list.Cell);

    private sealed class Row : SceneNode, IRecyclingCell;

    private sealed class Guard : UiBehaviour, IBeginDrag
    {
        public void OnBeginDrag(PointerEventData e) => Get<ScrollRect>()!.Vertical = false;
    }
}
