/*
 * Sets up the scene that the widget tests share: a window, a camera that passes on events, a
 * UIRoot and one Panel. Tests add widgets with Add, make them listen with Listen, and work the
 * pointer with Click or through Host and OnScreen. What a listener was told is kept in its Ear, in
 * the order in which it came.
 */
using System.Numerics;

namespace Enginekit.Tests.Ui.Widgets;

/// <summary>A window of 1296 x 648 pixels, so that one unit is one pixel and the middle of the screen is (648, 324).</summary>
public abstract class WidgetTest : EngineTest
{
    protected WidgetTest()
    {
        (Host.Width, Host.Height) = (1296, 648);
        var camera = new SceneItem("UI_Camera").Add<Camera>();
        camera.Transform.Position = new(0, 0, -100);
        EventCamera = camera.Owner.Add<WidgetEventCamera>();
        Root = new SceneItem("Root").Add<UIRoot>();
        Panel = new SceneItem("Panel", Root.Owner).Add<Panel>();
    }

    protected WidgetEventCamera EventCamera { get; }
    protected UIRoot Root { get; }
    protected Panel Panel { get; }

    /// <summary>
    /// Makes a new item below that of the parent and puts the widget on it. A widget can be the
    /// parent as well as a panel, and x and y count from the parent's own position.
    /// </summary>
    protected static T Add<T>(
        SceneNode parent, string name = "Widget", float x = 0, float y = 0,
        int width = 100, int height = 100, int depth = 0) where T : Widget, new()
    {
        var widget = new SceneItem(name, parent.Owner).Add<T>();
        widget.Width = width;
        widget.Height = height;
        widget.Depth = depth;
        widget.Transform.LocalPosition = new(x, y, 0);
        return widget;
    }

    /// <summary>Gives the widget a collider of its size and a listener.</summary>
    protected static Ear Listen(Widget widget)
    {
        // The collider gets the size the widget has at this moment, so the size has to be set
        // before.
        widget.Owner.Add<BoxCollider>().Size = new(widget.Width, widget.Height, 0);
        return widget.Owner.Add<Ear>();
    }

    /// <summary>
    /// Turns a place counted from the middle of the window into pixels: (20, 0) becomes (668, 324).
    /// It holds only for the size set in the constructor.
    /// </summary>
    protected static Vector2 OnScreen(float x, float y) => new(648 + x, 324 + y);

    /// <summary>
    /// Press and release each get a frame of their own, and the pointer stays where it is
    /// afterwards.
    /// </summary>
    protected void Click(float x, float y)
    {
        Host.Press(OnScreen(x, y));
        Frames(1);
        Host.Release();
        Frames(1);
    }

    /// <summary>Writes down what it hears.</summary>
    protected sealed class Ear : SceneNode, IPress, IClick, IHover, IDrag, IScroll
    {
        public List<string> Heard { get; } = [];

        public void OnPress(bool down) => Heard.Add(down ? "down" : "up");
        public void OnClick() => Heard.Add("click");
        public void OnHover(bool over) => Heard.Add(over ? "over" : "out");
        public void OnDrag(Vector2 delta) => Heard.Add("drag");
        /// <summary>
        /// Neither the wheel nor a drag records how far it went, so tests can compare plain words.
        /// </summary>
        public void OnScroll(float delta) => Heard.Add("wheel");
    }
}
