/*
 * Checks how panels pass depth and alpha down, how they order their widgets, and that a scene in
 * which nothing changes costs nothing per frame. Depth and alpha are read back right after they
 * are set, while the lists of widgets are compared after a frame has run.
 */
namespace Enginekit.Tests.Ui.Widgets;

public sealed class PanelTests : WidgetTest
{
    [Fact]
    public void A_child_follows_the_panel_above_it()
    {
        var child = new SceneItem("Child", Panel.Owner).Add<Panel>();
        Panel.IsChild = false;
        Panel.Depth = 30;
        child.DepthDelta = 2;
        Assert.Equal(32, child.Depth);
        Panel.Depth = 60;
        Assert.Equal(62, child.Depth);
        // Setting the depth of a child moves only its distance to the parent: 70 - 60 = 10. That
        // distance is what it keeps below the new parent, 5 + 10 = 15, and what counts as its
        // depth once it is no child any more.
        child.Depth = 70;
        Assert.Equal(10, child.DepthDelta);
        var other = new SceneItem("Other", Root.Owner).Add<Panel>();
        other.IsChild = false;
        other.Depth = 5;
        child.Transform.Parent = other.Transform;
        Assert.Equal(15, child.Depth);
        child.IsChild = false;
        Assert.Equal(10, child.Depth);
    }

    [Fact]
    public void Alpha_multiplies_down()
    {
        var child = new SceneItem("Child", Panel.Owner).Add<Panel>();
        Panel.Alpha = 0.5f;
        child.Alpha = 0.5f;
        Assert.Equal(0.25f, child.FinalAlpha);
    }

    [Fact]
    public void Widgets_draw_by_depth_then_by_hierarchy()
    {
        var a = Add<SpriteWidget>(Panel, "a", depth: 1);
        var b = Add<SpriteWidget>(Panel, "b");
        var c = Add<SpriteWidget>(a, "c");
        var own = new SceneItem("Nested", Panel.Owner).Add<Panel>();
        var d = Add<SpriteWidget>(own, "d");
        var e = Add<SpriteWidget>(Panel, "e");
        Frames(1);
        // With equal depth the hierarchy decides, from the top down: c lies inside a, the first
        // child, and so comes before b and e. Its parent a comes last because of its depth of 1.
        // The widget d belongs to the nearest panel above it and is missing here.
        Assert.Equal([c, b, e, a], Panel.Widgets);
        Assert.Equal([d], own.Widgets);
        e.Transform.SiblingIndex = 0;
        b.Owner.SetActive(false);
        Frames(1);
        Assert.Equal([e, c, a], Panel.Widgets);
    }

    [Fact]
    public void A_still_screen_costs_neither_memory_nor_layouts()
    {
        for (var i = 0; i < 200; i++)
        {
            var label = Add<LabelWidget>(Panel, "Label", i % 20 * 50 - 500, i / 20 * 50 - 250, 48, 24);
            label.BitmapFont = Font;
            label.Text = $"Text {i % 10}";
            label.EffectStyle = LabelEffect.Outline;
            label.Owner.Add<BoxCollider>().Size = new(48, 24, 0);
            // A negative inset makes the back 2 units larger than its label on each side.
            Add<TextureWidget>(Panel, "Back", depth: -1).Anchors.SetAll(label.Transform, -2);
        }
        // Here the pointer rests on one of the colliders, so the cost of hovering is measured too.
        Host.MovePointer(OnScreen(10, 10));
        // The first frames lay out texts and fill caches. They must be over before the two
        // counters are read, and nothing but the 60 frames may allocate between the readings.
        Frames(5);
        var (layouts, bytes) = (TextBlock.Layouts, GC.GetAllocatedBytesForCurrentThread());
        Frames(60);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - bytes);
        Assert.Equal(layouts, TextBlock.Layouts);
    }

    private static Font Font { get; } = Font.BuiltIn("Roboto-Bold")!;
}
