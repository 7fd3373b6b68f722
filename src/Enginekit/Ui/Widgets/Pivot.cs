using System.Numerics;

namespace Enginekit;

/// <summary>The point of a widget that is at its item's position.</summary>
public enum Pivot
{
    TopLeft,
    Top,
    TopRight,
    Left,
    Center,
    Right,
    BottomLeft,
    Bottom,
    BottomRight,
}

internal static class Pivots
{
    /// <summary>0..1 from the bottom left.</summary>
    public static Vector2 Point(this Pivot pivot) => new((int)pivot % 3 / 2f, 1 - (int)pivot / 3 / 2f);
}
