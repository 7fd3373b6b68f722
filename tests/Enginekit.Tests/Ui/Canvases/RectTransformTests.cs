/*
 * Checks how anchors, offsets, pivot and size of a RectTransform give its place, and that writing
 * one of them keeps the rest consistent. Parents have their pivot in the middle, so a parent of
 * 400 by 200 reaches from -200 to 200 and from -100 to 100 in its own coordinates. The expected
 * values are counted from those edges.
 */
using System.Numerics;

namespace Enginekit.Tests.Ui.Canvases;

public sealed class RectTransformTests : CanvasTest
{
    [Fact]
    public void Writing_one_edge_leaves_the_others()
    {
        var parent = Item(Canvas, width: 400, height: 200);
        var rect = Item(parent);
        rect.AnchorMin = Vector2.Zero;
        rect.AnchorMax = Vector2.One;
        // An off-centre pivot, so that a setter which changes the size without moving the position
        // to match would shift the other edges.
        rect.Pivot = new(0.25f, 0.75f);
        rect.OffsetMin = new(10, 20);
        rect.OffsetMax = new(-30, -40);
        // Left -200 + 10, bottom -100 + 20, right 200 - 30 and top 100 - 40 give 360 by 140.
        Assert.Equal(new Rect(-190, -80, 360, 140), InParent(rect));
        rect.OffsetMin = new(50, rect.OffsetMin.Y);
        Assert.Equal(new Vector2(50, 20), rect.OffsetMin);
        Assert.Equal(new Vector2(-30, -40), rect.OffsetMax);
        Assert.Equal(new Rect(-150, -80, 320, 140), InParent(rect));
        rect.SetSize(Axis.Vertical, 100);
        Assert.Equal((320, 100), (rect.Rect.Width, rect.Rect.Height));
        parent.SizeDelta += new Vector2(100, 0);
        // Stretched anchors pass the parent's growth on: 320 + 100.
        Assert.Equal(420, rect.Rect.Width);
    }

    [Fact]
    public void A_place_written_by_a_tween_counts_from_the_anchors()
    {
        var parent = Item(Canvas, width: 400, height: 200);
        var rect = Item(parent);
        rect.AnchorMin = rect.AnchorMax = Vector2.One;
        rect.AnchoredPosition = new(-20, -30);
        Assert.Equal(new(180, 70, 0), rect.LocalPosition);
        rect.LocalPosition = new(150, 60, 5);
        Assert.Equal(new(-50, -40), rect.AnchoredPosition);
        // The distance to the anchor is what lasts, not the local place: the corner is now at x =
        // 300, so 300 - 50 = 250. The z of 5 stays.
        parent.SizeDelta = new(600, 200); // the corner has moved
        Assert.Equal(new(250, 60, 5), rect.LocalPosition);
    }

    [Fact]
    public void Another_parent_keeps_the_distances_or_the_place_in_the_world()
    {
        var (small, large) = (Item(Canvas, width: 100), Item(Canvas, x: 300, width: 500));
        var rect = Item(small, x: 10);
        rect.AnchorMin = rect.AnchorMax = new(0, 0.5f);
        rect.SetParent(large, keepWorld: false);
        Assert.Equal(10, rect.AnchoredPosition.X);
        // The distance of 10 is kept and now counts from the left edge of the large parent: -250 +
        // 10.
        Assert.Equal(-240, rect.LocalPosition.X);
        var before = rect.Position;
        rect.SetParent(small, keepWorld: true);
        Assert.True(Vector3.Distance(before, rect.Position) < 0.01f);
        // In the world the rect stands at 300 - 240 = 60, and the left edge of the small parent at
        // -50, which makes 110.
        Assert.Equal(110, rect.AnchoredPosition.X, 0.01f);
    }

    [Fact]
    public void A_blueprint_fits_into_the_place_where_it_is_used()
    {
        var bar = Load<SceneItem>("Bar", """
            <item name="Bar" anchors="0 1 1 1" pivot="0.5 1" size="-40 60" pos="0 -10">
              <item name="Icon" anchors="0 0.5" size="50 50" pos="30 0"/>
              <item name="Back" anchors="0 0 1 1"/>
            </item>
            """)!;
        var parent = Item(Canvas, width: 400, height: 200);
        var copy = (RectTransform)Blueprint.Clone(bar, parent).Transform;
        // 40 narrower than the parent and hung 10 below its top: 100 - 10 - 60 = 30 is the lower
        // edge.
        Assert.Equal(new Rect(-180, 30, 360, 60), InParent(copy));
        // Local places count from the bar's pivot at the middle of its top edge: -180 + 30 across,
        // and half of 60 down.
        Assert.Equal(new(-150, -30, 0), copy.Child("Icon")!.LocalPosition);
        Assert.Equal(copy.Rect.Size, ((RectTransform)copy.Child("Back")!).Rect.Size);
    }

    /// <summary>
    /// Rect is relative to the node's own pivot; adding the local position moves it into the
    /// parent's coordinates. Scale and rotation are left out.
    /// </summary>
    private static Rect InParent(RectTransform rect) =>
        rect.Rect with { X = rect.Rect.X + rect.LocalPosition.X, Y = rect.Rect.Y + rect.LocalPosition.Y };
}
