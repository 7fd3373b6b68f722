using System.Numerics;

namespace Enginekit;

/// <summary>
/// A component that places or sizes rectangles. It works once what it depends on has changed: at the end of the frame, or when asked.
/// </summary>
public abstract class LayoutNode : UiBehaviour
{
    /// <summary>Belongs to <see cref="LayoutPass"/>.</summary>
    internal bool IsWaiting { get; set; }

    /// <summary>How often it has worked in one pass.</summary>
    internal int Turns { get; set; }

    internal int Pass { get; set; }

    internal RectTransform Rect => (RectTransform)Item.Transform;

    internal abstract void Arrange();

    private protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        if (Running)
            LayoutPass.Mark(this);
    }

    protected override void OnEnabled()
    {
        Rect.Add(this);
        Rect.MarkLayouts();
    }

    protected override void OnDisabled() => Rect.Remove(this);
}

/// <summary>Something with a size of its own.</summary>
internal interface IMeasured
{
    /// <param name="freeWidth">As wide as it likes, whatever its rectangle.</param>
    Vector2 Measure(bool freeWidth);
}
