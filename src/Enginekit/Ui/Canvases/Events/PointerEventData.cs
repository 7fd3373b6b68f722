using System.Numerics;

namespace Enginekit;

public enum PointerButton
{
    Left,
    Right,
    Middle,
}

/// <summary>
/// What the pointer does. Places are pixels from the bottom left. One object serves a whole press: copy what must outlive the call.
/// </summary>
public sealed class PointerEventData
{
    public PointerButton Button { get; set; }
    public Vector2 Position { get; set; }

    /// <summary>Where the latest press began.</summary>
    public Vector2 PressPosition { get; set; }

    /// <summary>Since the last frame.</summary>
    public Vector2 Delta { get; set; }

    public Vector2 ScrollDelta { get; set; }

    /// <summary>The camera through which the pressed thing was seen.</summary>
    public Camera? PressCamera { get; set; }

    /// <summary>The item under the pointer, whether or not it listens.</summary>
    public SceneItem? Over { get; set; }

    /// <summary>The press has become a drag.</summary>
    public bool Dragging { get; set; }
}

/// <summary>A graphic under a point of the screen.</summary>
public readonly record struct UiHit(Graphic Graphic)
{
    public SceneItem Item => Graphic.Owner;
}
