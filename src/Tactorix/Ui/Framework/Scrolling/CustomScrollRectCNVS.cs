using System.Numerics;

namespace Tactorix.Ui.Framework.Scrolling;

/// <summary>A scroll view whose content can be pulled past its end only so far, and that the wheel throws.</summary>
public sealed class CustomScrollRectCNVS : ScrollRect
{
    /// <summary>The farthest way past the end on each axis; 0 for both sets no bound.</summary>
    private readonly Vector2 _maxOffset;

    public override void OnScroll(PointerEventData e)
    {
        var delta = e.ScrollDelta with { Y = -e.ScrollDelta.Y };
        if (Vertical && !Horizontal)
            delta = new(0, MathF.Abs(delta.X) > MathF.Abs(delta.Y) ? delta.X : delta.Y);
        else if (Horizontal && !Vertical)
            delta = new(MathF.Abs(delta.Y) > MathF.Abs(delta.X) ? delta.Y : delta.X, 0);
        if (delta != Vector2.Zero)
            Velocity = Vector2.Normalize(delta) * ScrollSensitivity;
    }

    protected override void OnLateFrame()
    {
        if (_maxOffset != Vector2.Zero && Content.Live() is { } content && Offset(Vector2.Zero) is var offset && offset != Vector2.Zero)
            HoldBack(content, offset);
        base.OnLateFrame();
    }

    private void HoldBack(RectTransform content, Vector2 offset)
    {
        var (place, speed) = (content.AnchoredPosition, Velocity);
        if (Horizontal)
            (place.X, speed.X) = HoldBack(place.X, speed.X, offset.X, _maxOffset.X);
        if (Vertical)
            (place.Y, speed.Y) = HoldBack(place.Y, speed.Y, offset.Y, _maxOffset.Y);
        content.AnchoredPosition = place;
        Velocity = speed;
    }

    /// <summary>The farther the content is out, the more of its way outwards is stopped.</summary>
    /// <param name="offset">The way back.</param>
    private static (float Place, float Speed) HoldBack(float place, float speed, float offset, float most)
    {
        if (offset == 0)
            return (place, speed);
        var farness = most > 0 ? MathF.Abs(offset) / most : float.PositiveInfinity;
        if (farness > 1)
            place += offset - MathF.Sign(offset) * most;
        return (place, speed * offset < 0 ? speed * (1 - MathF.Min(farness, 1)) : speed);
    }
}
