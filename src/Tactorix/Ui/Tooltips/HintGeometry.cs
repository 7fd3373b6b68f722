using System.Numerics;
using static Tactorix.Ui.Tooltips.HintArrowDirection;

namespace Tactorix.Ui.Tooltips;

/// <summary>The side of a tooltip that carries its arrow: with <see cref="Top"/> it hangs below its element.</summary>
public enum HintArrowDirection
{
    Top = 0,
    Left = 1,
    Right = 2,
    Bottom = 3,
}

/// <summary>Tints an arrow to match the edge of the body that it sits on.</summary>
public sealed record ArrowStateColors
{
    public bool active { get; init; }
    public Color top { get; init; } = Color.White;
    public Color left { get; init; } = Color.White;
    public Color right { get; init; } = Color.White;
    public Color bottom { get; init; } = Color.White;

    public Color Of(HintArrowDirection side) => side switch
    {
        Left => left,
        Right => right,
        Bottom => bottom,
        _ => top,
    };
}

/// <summary>The geometry that all kinds of tooltips share.</summary>
internal static class HintGeometry
{
    /// <summary>A body offset up to this size counts as none.</summary>
    public const float LeastBodyOffset = 0.5f;

    public static bool IsVertical(this HintArrowDirection side) => side is Top or Bottom;

    /// <summary>The unit vector from the body to the arrow.</summary>
    public static Vector2 ToArrow(this HintArrowDirection side) => side switch
    {
        Left => -Vector2.UnitX,
        Right => Vector2.UnitX,
        Bottom => -Vector2.UnitY,
        _ => Vector2.UnitY,
    };

    /// <summary>Degrees for an arrow that is drawn pointing up.</summary>
    public static float ArrowRotation(this HintArrowDirection side) => side switch
    {
        Left => 90,
        Right => -90,
        Bottom => 180,
        _ => 0,
    };

    /// <summary>The coordinate that runs along the arrow's edge.</summary>
    public static float Along(this HintArrowDirection side, Vector2 point) => side.IsVertical() ? point.X : point.Y;

    public static Vector2 WithAlong(this HintArrowDirection side, Vector2 point, float value) =>
        side.IsVertical() ? point with { X = value } : point with { Y = value };

    /// <summary>The middle of the element's edge that faces the body.</summary>
    public static Vector2 TipOn(this HintArrowDirection side, Rect element) =>
        (element.Min + element.Max - side.ToArrow() * element.Size) / 2;

    /// <summary>Tries this side, the opposite one, then the other two.</summary>
    public static HintArrowDirection? FirstThat(this HintArrowDirection preferred, Predicate<HintArrowDirection> fits)
    {
        ReadOnlySpan<HintArrowDirection> order = preferred switch
        {
            Left => [Left, Right, Top, Bottom],
            Right => [Right, Left, Top, Bottom],
            Bottom => [Bottom, Top, Left, Right],
            _ => [Top, Bottom, Left, Right],
        };
        foreach (var side in order)
        {
            if (fits(side))
                return side;
        }
        return null;
    }

    /// <summary>What a tooltip must not cover: a canvas element's rectangle, a button's collider, or else the item's widgets.</summary>
    public static Rect WorldRect(Transform element)
    {
        if (element is RectTransform rect)
            return Between(rect.Rect.Min, rect.Rect.Max);
        if (element.Get<BoxCollider>() is { } box)
            return Between((box.Center - box.Size / 2).AsVector2(), (box.Center + box.Size / 2).AsVector2());
        var bounds = WidgetTools.AbsoluteBounds(element);
        return Rect.FromMinMax(bounds.Min.AsVector2(), bounds.Max.AsVector2());

        Rect Between(Vector2 localMin, Vector2 localMax)
        {
            var one = element.ToWorld(new(localMin, 0)).AsVector2();
            var other = element.ToWorld(new(localMax, 0)).AsVector2();
            return Rect.FromMinMax(Vector2.Min(one, other), Vector2.Max(one, other));
        }
    }
}
