/*
 * Moves, presses and scrolls the pointer of Host over widgets and checks which of them are told,
 * and in what order. Listen gives a widget a collider and an Ear, a frame has to run after the
 * pointer has changed, and then the words in Ear.Heard are compared. Where the whole list is
 * compared, an extra or misplaced event fails the test as well as a missing one. Positions go
 * through OnScreen, so (0, 0) is the middle of the panel.
 */
namespace Enginekit.Tests.Ui.Widgets;

public sealed class EventTests : WidgetTest
{
    [Fact]
    public void Only_the_front_most_widget_receives_a_click()
    {
        var back = Listen(Add<Widget>(Panel, depth: 9));
        var upper = new SceneItem("Upper", Panel.Owner).Add<Panel>();
        // The depth of the panel outranks that of the widget: front has 0 and back has 9, yet
        // front is hit because its panel stands one higher.
        upper.DepthDelta = 1;
        var front = Listen(Add<Widget>(upper, depth: 0));
        var behind = Listen(Add<Widget>(upper, depth: -1));
        Click(0, 0);
        Assert.Equal(["over", "down", "up", "click"], front.Heard);
        Assert.Empty(back.Heard.Concat(behind.Heard));
        upper.Alpha = 0; // what can't be seen can't be hit
        Click(0, 0);
        Assert.Equal(["over", "down", "up", "click"], back.Heard);
    }

    [Fact]
    public void A_card_leaves_clicks_to_its_buttons_and_takes_the_others()
    {
        var card = new SceneItem("Card", Panel.Owner);
        card.Add<BoxCollider>().Size = new(100, 100, 0);
        var around = card.Add<Ear>();
        var button = Listen(Add<Widget>(around, width: 20, height: 20));
        // This child has no collider and so takes no clicks, but its depth of 9 lifts the card
        // above the widget at 5 that follows.
        Add<Widget>(around, "Name", depth: 9);
        var between = Listen(Add<Widget>(Panel, depth: 5)); // behind the card, though before the button
        Frames(1);
        Click(0, 0);
        Assert.Equal(["over", "down", "up", "click"], button.Heard);
        Assert.Empty(around.Heard);
        // 30 lies outside of the button, which reaches to 10, and inside of the card, which
        // reaches to 50.
        Click(30, 0);
        Assert.Equal(["over", "down", "up", "click"], around.Heard);
        Assert.Empty(between.Heard);
    }

    [Fact]
    public void Released_elsewhere_it_is_no_click()
    {
        var ear = Listen(Add<Widget>(Panel));
        Host.Press(OnScreen(0, 0));
        Frames(1);
        // Five pixels are too few to count as a drag, so no word is heard for this step. The move
        // to 200 leaves the widget, which ends at 50, and gives "out" and then "drag".
        Host.MovePointer(OnScreen(5, 0));
        Frames(1);
        Host.MovePointer(OnScreen(200, 0));
        Frames(1);
        Host.Release();
        Frames(1);
        Assert.Equal(["over", "down", "out", "drag", "up"], ear.Heard);
    }

    [Fact]
    public void A_press_and_release_between_two_frames_clicks()
    {
        var ear = Listen(Add<Widget>(Panel));
        Host.Press(OnScreen(0, 0));
        Host.Release();
        // Both changes came before any frame, and still neither may swallow the other.
        Frames(2);
        Assert.Equal(["over", "down", "up", "click"], ear.Heard);
    }

    [Fact]
    public void Clipped_parts_hear_nothing()
    {
        var ear = Listen(Add<Widget>(Panel));
        // The region is given by its middle and size: 50 wide around -25, it shows x from -50 to
        // 0. So 20 is cut off and -20 is not.
        Panel.ClipRegion = new(-25, 0, 50, 100);
        Click(20, 0);
        Assert.Empty(ear.Heard);
        Click(-20, 0);
        Assert.Contains("click", ear.Heard);
    }

    [Fact]
    public void Switched_off_the_toolkit_drops_the_release()
    {
        var ear = Listen(Add<Widget>(Panel));
        Host.Press(OnScreen(0, 0));
        Frames(1);
        WidgetTools.IgnoreAllEvents = true;
        Host.Release();
        Frames(1);
        WidgetTools.IgnoreAllEvents = false;
        // With its camera off the whole click goes unheard, just as the release did while events
        // were ignored.
        EventCamera.Enabled = false;
        Click(0, 0);
        Assert.Equal(["over", "down"], ear.Heard);
        Host.MovePointer(OnScreen(200, 0));
        Frames(1);
        EventCamera.Enabled = true;
        // The pointer left while the camera was off, so "out" can only come now, in the first
        // frame after it is on again.
        Frames(1);
        Assert.Equal(["over", "down", "out"], ear.Heard); // no button stays lit
    }

    [Fact]
    public void The_wheel_goes_to_what_lies_under_the_pointer()
    {
        var ear = Listen(Add<Widget>(Panel));
        Host.MovePointer(OnScreen(0, 0));
        Host.Scroll(new(0, 1));
        Frames(1);
        Assert.Equal(["over", "wheel"], ear.Heard);
        Assert.Same(ear.Owner, WidgetTools.Hovered);
    }

    [Fact]
    public void Widgets_in_a_perspective_view_hear_too()
    {
        var camera = new SceneItem("Battle").Add<Camera>();
        camera.Orthographic = false;
        // The mask is a set of bits, one for each layer. Bit 5 picks the layer of the board below,
        // which has a panel of its own outside of Root.
        camera.CullingMask = 1 << 5;
        camera.Order = -1;
        camera.Owner.Add<WidgetEventCamera>();
        var board = new SceneItem("Board") { Layer = 5 }.Add<Panel>();
        board.Transform.Position = new(200, 0, 1000);
        board.Transform.LocalEuler = new(30, 0, 0);
        var ear = Listen(Add<Widget>(board));
        // Distance and tilt decide where the board appears, so the camera is asked for the pixel
        // instead of OnScreen.
        var at = camera.WorldToScreen(board.Transform.Position);
        Host.Press(new(at.X, at.Y));
        Frames(1);
        Assert.Equal(["over", "down"], ear.Heard);
    }
}
