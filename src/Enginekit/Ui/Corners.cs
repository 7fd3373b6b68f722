using System.Numerics;

namespace Enginekit;

internal static class Corners
{
    /// <summary>Those of a rectangle in an item's own space, in the world: bottom left, top left, top right, bottom right.</summary>
    public static void InWorld(Rect rect, Transform item, Span<Vector3> four)
    {
        var toWorld = item.LocalToWorld;
        four[0] = Vector3.Transform(new Vector3(rect.Min, 0), toWorld);
        four[1] = Vector3.Transform(new Vector3(rect.X, rect.Max.Y, 0), toWorld);
        four[2] = Vector3.Transform(new Vector3(rect.Max, 0), toWorld);
        four[3] = Vector3.Transform(new Vector3(rect.Max.X, rect.Y, 0), toWorld);
    }
}
