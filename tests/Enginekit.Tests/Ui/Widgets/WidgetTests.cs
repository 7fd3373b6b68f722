/*
 * Checks the geometry of widgets: pivots, anchors, bounds, the size of labels, and how children
 * are added. Expected numbers follow from sizes and positions given in the test, as widgets have
 * their pivot in the middle unless it is changed. Anchors act in a frame or when UpdateAnchors is
 * called, not when they are set, so tests wait for one or the other before they compare.
 */
using System.Numerics;

namespace Enginekit.Tests.Ui.Widgets;

public sealed class WidgetTests : WidgetTest
{
    [Fact]
    public void A_new_pivot_leaves_the_rectangle_where_it_is()
    {
        var widget = Add<Widget>(Panel, x: 10, y: 20, width: 100, height: 40);
        widget.Transform.LocalScale = new(2, 2, 1);
        var before = Corners(widget);
        widget.Pivot = Pivot.TopRight;
        Assert.Equal(before, Corners(widget));
        // The top right corner is half the size away from the middle, times the scale: 10 + 50 * 2
        // = 110 and 20 + 20 * 2 = 60.
        Assert.Equal(new Vector3(110, 60, 0), widget.Transform.LocalPosition);
    }

    [Fact]
    public void One_anchored_side_moves_a_widget_and_two_resize_it()
    {
        var target = Add<Widget>(Panel, x: 100, width: 200, height: 100);
        var widget = Add<Widget>(Panel, width: 50, height: 50);
        // The 1 stands for the right edge of the target, which is at 100 + 100 = 200. The left
        // side of the widget goes to 200 + 10 = 210 and its middle, half of 50 further, to 235.
        widget.Anchors.Left.Set(target.Transform, 1, 10);
        Assert.Equal(0, widget.Transform.LocalPosition.X);
        widget.UpdateAnchors();
        Assert.Equal(new Vector3(235, 0, 0), widget.Transform.LocalPosition);
        Assert.Equal(50, widget.Width);
        // All four sides now lie 5 inside of the target, so the size follows: 200 - 10 and 100 -
        // 10.
        widget.Anchors.SetAll(target.Transform, 5);
        Frames(1);
        Assert.Equal((190, 90), (widget.Width, widget.Height));
        Assert.Equal(100, widget.Transform.LocalPosition.X);
    }

    [Fact]
    public void Anchors_act_again_only_when_something_about_them_changes()
    {
        var target = Add<Widget>(Panel, width: 200);
        var widget = Add<Widget>(Panel);
        widget.Anchors.Left.Set(target.Transform, 0, 0);
        Frames(1);
        // The left edge of the target is at -100, and the middle of the widget lies 50 to the
        // right of it.
        Assert.Equal(-50, widget.Transform.LocalPosition.X);
        widget.Transform.LocalPosition = new(300, 0, 0); // a tween moves it
        Frames(1);
        Assert.Equal(300, widget.Transform.LocalPosition.X);
        // Only a change of the target makes the anchor act again, and then it overrides the tween:
        // -90 + 50 = -40.
        target.Transform.LocalPosition = new(10, 0, 0);
        Frames(1);
        Assert.Equal(-40, widget.Transform.LocalPosition.X);
    }

    [Fact]
    public void The_screen_and_anchored_widgets_are_targets_in_one_frame()
    {
        var inner = Add<Widget>(Panel, "Inner");
        var outer = Add<Widget>(Panel, "Outer");
        // The inner one is made first but depends on the outer one, so it comes out right within a
        // frame only if targets are brought up to date before those that hang on them.
        inner.Anchors.SetAll(outer.Transform, 10);
        outer.Anchors.SetAll(Root.Transform, 20);
        Frames(1);
        Assert.Equal((1256, 608), (outer.Width, outer.Height));
        Assert.Equal((1236, 588), (inner.Width, inner.Height));
        Host.Width = 972;
        Frames(1);
        // Two insets on both sides take 2 * (20 + 10) = 60 from the new width of 972.
        Assert.Equal(912, inner.Width);
    }

    [Fact]
    public void Measuring_leaves_out_what_is_marked_or_switched_off()
    {
        var group = Add<Widget>(Panel, "Group", x: 50, width: 10, height: 10);
        Add<Widget>(group, x: 100, width: 20, height: 20);
        Add<Widget>(group, x: 500).IgnoreBounds = true;
        Add<Widget>(group, x: -500).Owner.SetActive(false);
        // The group covers x from 45 to 55 and its first child from 140 to 160. Together they
        // reach from 45 to 160, which is 115 wide around 102.5.
        Assert.Equal(new Bounds(new(102.5f, 0, 0), new(115, 20, 0)), WidgetTools.AbsoluteBounds(group.Transform));
        // Switched off widgets count only on request. This one has its left edge at -500 - 50 in
        // the space of the group.
        Assert.Equal(-550, WidgetTools.RelativeBounds(group.Transform, group.Transform, inactive: true).Min.X);
        var clipped = new SceneItem("Clipped", group.Owner).Add<Panel>();
        clipped.ClipRegion = new(0, 0, 40, 40);
        Add<Widget>(clipped, x: 700);
        // A panel that clips counts with its region, not with its content. The region adds its
        // height of 40, and the widget at 700 does not push the right edge beyond 160.
        Assert.Equal(40, WidgetTools.AbsoluteBounds(group.Transform).Size.Y);
        Assert.Equal(160, WidgetTools.AbsoluteBounds(group.Transform).Max.X);
    }

    [Fact]
    public void Labels_remember_how_they_were_before_code_changed_them()
    {
        var label = Add<LabelWidget>(Panel);
        label.EffectStyle = LabelEffect.Outline;
        label.Spacing = new(2, 0);
        // The second change must not turn the first into the remembered value: what counts is the
        // state before code touched the label.
        label.EffectStyle = LabelEffect.Shadow;
        label.Spacing = new(4, 0);
        Assert.Equal(LabelEffect.None, label.BaseEffectStyle);
        Assert.Equal(Vector2.Zero, label.BaseSpacing);
    }

    [Fact]
    public void A_label_can_take_the_size_of_its_text()
    {
        var label = Add<LabelWidget>(Panel);
        label.BitmapFont = Font.BuiltIn("Roboto-Bold");
        label.Overflow = LabelOverflow.Resize;
        label.Text = "ab";
        var narrow = label.Width;
        label.Text = "ab ab";
        // Two words and a space are wider than two words and narrower than three.
        Assert.InRange(label.Width, narrow * 2, narrow * 3);
        label.Overflow = LabelOverflow.ResizeHeight;
        // There is room for one word in each line now. The width is set after the mode, as under
        // Resize the text decides it.
        label.Width = narrow + 4;
        Assert.Equal(2, label.LineCount);
        Assert.InRange(label.Height, 40, 60);
    }

    [Fact]
    public void An_added_child_takes_over_layer_and_default_transform()
    {
        Panel.Owner.Layer = 5;
        Panel.Transform.LocalScale = new(3, 3, 1);
        var blueprint = new SceneItem("Row");
        blueprint.Transform.LocalPosition = new(7, 7, 0);
        new SceneItem("Icon", blueprint).Layer = 2;
        // The child drops the position of its blueprint and gets a scale of 1 below a parent of 3.
        // The layer of the parent goes to all levels, so the icon changes from 2 to 5.
        var child = WidgetTools.AddChild(Panel.Owner, blueprint);
        Assert.Equal(Vector3.Zero, child.Transform.LocalPosition);
        Assert.Equal(Vector3.One, child.Transform.LocalScale);
        Assert.Equal(5, child.Layer);
        Assert.Equal(5, child.Transform[0].Owner.Layer);
        Assert.Same(Panel.Transform, WidgetTools.AddChild<SpriteWidget>(Panel.Owner).Transform.Parent);
    }

    /// <summary>
    /// Compares in world space, so position, scale and pivot all enter into the result.
    /// </summary>
    private static Vector3[] Corners(Widget widget)
    {
        var four = new Vector3[4];
        widget.WorldCorners(four);
        return four;
    }
}
