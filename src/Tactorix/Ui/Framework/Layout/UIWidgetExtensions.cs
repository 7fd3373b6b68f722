using System.Numerics;

namespace Tactorix.Ui.Framework.Layout;

public static class UIWidgetExtensions
{
    /// <summary>From the middle of a box to the point of it that a pivot names.</summary>
    public static Vector3 GetPivotOffset(Pivot widgetPivot, Bounds bounds)
    {
        if (!Enum.IsDefined(widgetPivot))
            throw new ArgumentOutOfRangeException(nameof(widgetPivot), widgetPivot, null);
        return bounds.Extents * new Vector3((int)widgetPivot % 3 - 1, 1 - (int)widgetPivot / 3, 0);
    }

    /// <summary>That point of the box around all widgets below an item, in the world.</summary>
    public static Vector2 GetPivotPosition(this Transform transform, Pivot pivot)
    {
        var bounds = WidgetTools.AbsoluteBounds(transform);
        var point = bounds.Center + GetPivotOffset(pivot, bounds);
        return new(point.X, point.Y);
    }
}
