using System.Numerics;

namespace Enginekit;

/// <summary>Layout at once, and measuring, for code over the canvas toolkit.</summary>
public static class LayoutTools
{
    /// <summary>Does all layouts from a rectangle down inside the call.</summary>
    public static void Rebuild(RectTransform r)
    {
        r.MustLive();
        Mark(r);
        LayoutPass.Run();
    }

    /// <summary>The upright box around an active rectangle and all active ones below it, in another item's space.</summary>
    public static Bounds RelativeBounds(Transform space, RectTransform content)
    {
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        Include(content, space.WorldToLocal, ref min, ref max);
        return Bounds.FromMinMax(min, max);
    }

    private static void Mark(Transform t)
    {
        if (t is RectTransform rect)
            rect.MarkLayouts();
        for (var i = 0; i < t.ChildCount; i++)
            Mark(t[i]);
    }

    private static void Include(Transform t, in Matrix4x4 toSpace, ref Vector3 min, ref Vector3 max)
    {
        if (t is RectTransform rect)
        {
            Span<Vector3> corners = stackalloc Vector3[4];
            rect.WorldCorners(corners);
            foreach (var corner in corners)
            {
                var p = Vector3.Transform(corner, toSpace);
                (min, max) = (Vector3.Min(min, p), Vector3.Max(max, p));
            }
        }
        for (var i = 0; i < t.ChildCount; i++)
        {
            if (t[i].Item.ActiveSelf)
                Include(t[i], toSpace, ref min, ref max);
        }
    }
}
