using System.Numerics;

namespace Enginekit;

/// <summary>Checks what remains visible inside a clip area.</summary>
internal static class Overlaps
{
    private const float Overhang = 20; // outlines and sprites may extend beyond their rectangle

    /// <summary>False if one rectangle lies wholly outside another that may be moved, turned and scaled against it.</summary>
    public static bool In(Rect clip, Transform clipItem, Rect rect, Transform item)
    {
        var m = item.LocalToWorld * clipItem.WorldToLocal;
        var middle = Vector3.Transform(new Vector3(rect.Center, 0), m);
        var reach = new Vector2(
            MathF.Abs(m.M11) * rect.Width + MathF.Abs(m.M21) * rect.Height,
            MathF.Abs(m.M12) * rect.Width + MathF.Abs(m.M22) * rect.Height) / 2 + new Vector2(Overhang);
        var away = Vector2.Abs(new Vector2(middle.X, middle.Y) - clip.Center) - reach - clip.Size / 2;
        return away.X < 0 && away.Y < 0;
    }

    /// <summary>False if anything on an item or above it, of whichever toolkit, has cut a point of the world away.</summary>
    public static bool Shows(Transform? item, Vector3 at)
    {
        for (; item != null && Drawing.Clippers > 0; item = item.Parent)
        {
            foreach (var node in item.Item.Nodes)
            {
                if (node is IClips clips && node.Running && !clips.Shows(at))
                    return false;
            }
        }
        return true;
    }
}
