/*
 * Checks which node hears the pointer, and in what order, when images, groups, scroll lists and
 * the widget toolkit compete for it. Each test builds a small scene, hangs recording components on
 * it, drives the simulated pointer and compares the recorded strings. The recorders write into the
 * one list _heard, so its order is the order of calls across nodes, and a test with several scenes
 * clears it in between. Where a test moves the pointer by hand, a frame must pass after each step
 * so that the engine sees it.
 */
using System.Numerics;

namespace Enginekit.Tests.Ui.Canvases;

public sealed class EventTests : CanvasTest
{
    private readonly List<string> _heard = [];

    [Fact]
    public void A_press_goes_to_the_nearest_handler_upwards()
    {
        var button = Listen(Add<CanvasImage>(Canvas, "button", width: 200));
        // A second Ear on the same item: both must hear each event, in the order they were added.
        // The label has no handler, so a press on it climbs to the button and stops there, and the
        // canvas hears nothing.
        Listen(button, "second");
        Add<CanvasImage>(button, "label", width: 50);
        Listen(Canvas, "canvas");
        Click(0, 0);
        Assert.Equal(["button down", "second down", "button up", "second up", "button click", "second click"], _heard);
        _heard.Clear();
        Host.Press(OnScreen(0, 0));
        Frames(1);
        // The button spans -100 to 100, so -300 is outside. The release still reaches the pressed
        // button as an up, but makes no click.
        Host.MovePointer(OnScreen(-300, 0));
        Host.Release();
        Frames(1);
        Assert.Equal(["button down", "second down", "button up", "second up"], _heard);
    }

    [Fact]
    public void Moving_onto_a_child_ends_no_hover()
    {
        var hint = Add<CanvasImage>(Canvas, "hint", width: 200);
        hint.Owner.Add<Hovered>().Heard = _heard;
        Add<CanvasImage>(hint, "button", x: 50, width: 50).Owner.Add<Hovered>().Heard = _heard;
        // The hint spans -100 to 100 and its button 25 to 75. So the pointer enters the hint, its
        // button, the hint alone again, then nothing; while it is on the button the hint still
        // counts as hovered.
        foreach (var x in (float[])[-50, 50, -50, 300])
        {
            Host.MovePointer(OnScreen(x, 0));
            Frames(1);
        }
        Assert.Equal(["hint in", "button in", "button out", "hint out"], _heard);
    }

    [Fact]
    public void A_list_that_is_dragged_takes_the_press_from_its_button()
    {
        var list = Add<ScrollRect>(Canvas, "list", width: 300, height: 300);
        list.Owner.Add<CanvasImage>();
        list.Content = Item(list, "content", width: 300, height: 1000);
        Listen(Add<CanvasImage>(list.Content, "button"));
        // Once the list begins to drag, the button gets its up and loses the click.
        Drag(Vector2.Zero, new(0, 100));
        Assert.Equal(["button down", "button up"], _heard);
        Assert.Equal(100, list.Content.AnchoredPosition.Y, 15f);
    }

    [Fact]
    public void Groups_and_clips_keep_the_pointer_off()
    {
        Listen(Add<CanvasImage>(Canvas, "behind", width: 400));
        var group = Add<CanvasGroup>(Canvas);
        // The clip shows only -20 to 20 of the front image, which itself reaches from -100 to 100.
        // A click at 50 therefore passes it and lands on the image behind.
        var clip = Add<RectClip>(group, width: 40);
        Listen(Add<CanvasImage>(clip, "front", width: 200));
        Click(50, 0); // outside the clip
        Assert.Equal("behind down", _heard[0]);
        _heard.Clear();
        // A group that is not interactable still stops the pointer: the front image hears nothing
        // and neither does the one behind. Only with BlocksRaycasts off does the click fall
        // through.
        group.Interactable = false;
        Click(0, 0);
        Assert.Empty(_heard);
        group.BlocksRaycasts = false;
        Click(0, 0);
        Assert.Equal("behind down", _heard[0]);
    }

    [Fact]
    public void A_press_goes_to_one_toolkit()
    {
        Camera.Owner.Add<WidgetEventCamera>();
        var panel = new SceneItem("Panel", new SceneItem("Root").Add<UIRoot>().Owner).Add<Panel>();
        var widget = new SceneItem("widget", panel.Owner).Add<BoxCollider>();
        widget.Size = new(100, 100, 0);
        widget.Owner.Add<Pressed>().Heard = _heard;
        var image = Add<CanvasImage>(Canvas, "image", width: 200);
        Click(0, 0); // nobody listens to the image, so that it covers nothing
        Assert.Equal(["widget True", "widget False"], _heard);
        _heard.Clear();
        Listen(image);
        // SortingOrder and Depth are weighed against each other across the toolkits: order 1 lifts
        // the canvas over the panel, and depth 2 then lifts the panel over the canvas.
        Canvas.SortingOrder = 1;
        Click(0, 0);
        Assert.Equal(["image down", "image up", "image click"], _heard);
        _heard.Clear();
        panel.Depth = 2;
        Click(0, 0);
        Assert.Equal(["widget True", "widget False"], _heard);
        Events.Enabled = false;
        panel.Owner.SetActive(false);
        _heard.Clear();
        Click(0, 0);
        Assert.Empty(_heard);
        Assert.True(EventSystem.Current == null);
    }

    [Fact]
    public void All_graphics_under_a_point_can_be_asked_for()
    {
        var below = Add<CanvasImage>(Canvas, "below");
        var above = Add<CanvasImage>(Canvas, "above", x: 30);
        Add<CanvasImage>(Canvas, "deaf").RaycastTarget = false;
        var hits = new List<UiHit>();
        // The topmost comes first, so the later sibling leads. The image that is no raycast target
        // is left out, though it was added last.
        Events.RaycastAll(new() { Position = OnScreen(10, 10) }, hits);
        Assert.Equal([above, below], hits.Select(h => h.Graphic));
    }

    /// <summary>
    /// Adds a recorder that writes to _heard and returns the node, so that calls can wrap the
    /// creation of it. Pass a name to tell several recorders on one node apart.
    /// </summary>
    private SceneNode Listen(SceneNode node, string? name = null)
    {
        var ear = node.Owner.Add<Ear>();
        ear.Heard = _heard;
        ear.Called = name ?? node.Name;
        return node;
    }

    private sealed class Ear : UiBehaviour, IPointerDown, IPointerUp, IPointerClick
    {
        public List<string> Heard { get; set; } = [];
        public string Called { get; set; } = "";

        public void OnPointerDown(PointerEventData e) => Heard.Add($"{Called} down");
        public void OnPointerUp(PointerEventData e) => Heard.Add($"{Called} up");
        public void OnPointerClick(PointerEventData e) => Heard.Add($"{Called} click");
    }

    private sealed class Hovered : UiBehaviour, IPointerEnter, IPointerExit
    {
        public List<string> Heard { get; set; } = [];

        public void OnPointerEnter(PointerEventData e) => Heard.Add($"{Name} in");
        public void OnPointerExit(PointerEventData e) => Heard.Add($"{Name} out");
    }

    /// <summary>
    /// The widget toolkit reports both press and release through this one method, which is why its
    /// entries read "widget True" and "widget False".
    /// </summary>
    private sealed class Pressed : SceneNode, IPress
    {
        public List<string> Heard { get; set; } = [];

        public void OnPress(bool down) => Heard.Add($"{Name} {down}");
    }
}
