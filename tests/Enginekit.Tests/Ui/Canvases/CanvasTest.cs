/*
 * Sets up a camera, an event system and a canvas for tests of the user interface, and gives them
 * pointer gestures in canvas units. Item and Add build the elements below a parent, while Click
 * and Drag move the host's pointer and run frames in between so that the input is processed. The
 * constructor sets the window size first, and OnScreen depends on that size.
 */
using System.Numerics;

namespace Enginekit.Tests.Ui.Canvases;

/// <summary>A window of 1600 x 800 pixels, so that one unit of the canvas is one pixel and its middle is (800, 400).</summary>
public abstract class CanvasTest : EngineTest
{
    protected CanvasTest()
    {
        (Host.Width, Host.Height) = (1600, 800);
        Camera = new SceneItem("UI_Camera").Add<Camera>();
        Camera.Transform.Position = new(0, 0, -100);
        Events = new SceneItem("Events").Add<EventSystem>();
        Canvas = new SceneItem("Canvas").Add<Canvas>();
    }

    protected Camera Camera { get; }
    protected EventSystem Events { get; }
    protected Canvas Canvas { get; }

    protected static RectTransform Item(
        SceneNode parent, string name = "Item", float x = 0, float y = 0, float width = 100, float height = 100)
    {
        // The cast needs an item below a canvas or another rectangle, whose transform is a
        // RectTransform.
        var rect = (RectTransform)new SceneItem(name, parent.Owner).Transform;
        rect.AnchoredPosition = new(x, y);
        rect.SizeDelta = new(width, height);
        return rect;
    }

    protected static T Add<T>(SceneNode parent, string name = "Item", float x = 0, float y = 0, float width = 100, float height = 100)
        where T : UiBehaviour =>
        Item(parent, name, x, y, width, height).Owner.Add<T>();

    /// <summary>
    /// Shifts from the canvas's middle to pixels. It holds only while the window stays 1600 x 800
    /// and the canvas isn't rescaled.
    /// </summary>
    protected static Vector2 OnScreen(float x, float y) => new(800 + x, 400 + y);

    protected void Click(float x, float y)
    {
        Host.Press(OnScreen(x, y));
        // Press and release need a frame each, otherwise the press could be over before anything
        // has seen it.
        Frames(1);
        Host.Release();
        Frames(1);
    }

    /// <summary>Presses, moves in steps and lets go.</summary>
    protected void Drag(Vector2 from, Vector2 by, int frames = 10)
    {
        Host.Press(OnScreen(from.X, from.Y));
        Frames(1);
        for (var i = 1; i <= frames; i++)
        {
            // Each place is reckoned from the start and not from the last step, so the final one
            // is exactly from + by, for example 1/2 and 2/2 of the way with two frames.
            Host.MovePointer(OnScreen(from.X, from.Y) + by * i / frames);
            Frames(1);
        }
        Host.Release();
        Frames(1);
    }
}
