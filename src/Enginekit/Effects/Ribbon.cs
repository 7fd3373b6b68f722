using System.Numerics;

namespace Enginekit;

/// <summary>A place that something has passed, and when.</summary>
internal readonly record struct TrailPoint(Vector3 Position, float Time);

/// <summary>How wide and of what colour a ribbon is, from 0 at its head to 1 at its end.</summary>
internal interface IRibbonLook
{
    float WidthAt(float share);

    /// <summary>Premultiplied.</summary>
    Color32 ColorAt(float share);
}

/// <summary>Remembers the way of something that moves and draws a band along it. Ways begin with the newest point.</summary>
internal static class Ribbon
{
    private const int MostPoints = 64;
    private static readonly Vertex[] Corners = new Vertex[MostPoints * 4];

    /// <summary>
    /// Adds the position to the trail if a point is due, and drops points older than <paramref name="seconds"/>. Returns the new count.
    /// </summary>
    public static int Follow(Span<TrailPoint> way, int count, Vector3 position, float now, float seconds)
    {
        while (count > 1 && now - way[count - 2].Time >= seconds)
            count--; // one older point stays, because the trail ends between two points
        if (count > 0 && now - way[0].Time < seconds / (way.Length - 2))
            return count;
        count = Math.Min(count, way.Length - 1);
        way[..count].CopyTo(way[1..]);
        way[0] = new(position, now);
        return count + 1;
    }

    public static void Draw<T>(
        Painter painter, ReadOnlySpan<TrailPoint> way, Vector3 head, float now,
        float seconds, in T look, in Matrix4x4 toWorld, in Vector4 uv)
        where T : struct, IRibbonLook
    {
        var corners = 0;
        var last = new TrailPoint(head, now);
        var (left, right, color, u) = (head, head, default(Color32), uv.X);
        var begun = false;
        foreach (var point in way)
        {
            if (last.Time <= now - seconds)
                break;
            var next = point.Time >= now - seconds ? point : Between(last, point, now - seconds);
            var along = next.Position - last.Position;
            if (along.LengthSquared() < 1e-14f) // interfaces are small in the world
                continue;
            var across = Vector3.Normalize(new(-along.Y, along.X, 0)) / 2;
            if (!begun)
            {
                begun = true;
                color = look.ColorAt(0);
                (left, right) = (head + across * look.WidthAt(0), head - across * look.WidthAt(0));
            }
            var share = (now - next.Time) / seconds;
            var (width, nextColor, nextU) = (look.WidthAt(share), look.ColorAt(share), uv.X + (uv.Z - uv.X) * share);
            var (nextLeft, nextRight) = (next.Position + across * width, next.Position - across * width);
            Corners[corners++] = new(left, new(u, uv.W), color);
            Corners[corners++] = new(right, new(u, uv.Y), color);
            Corners[corners++] = new(nextRight, new(nextU, uv.Y), nextColor);
            Corners[corners++] = new(nextLeft, new(nextU, uv.W), nextColor);
            last = next;
            left = nextLeft;
            right = nextRight;
            color = nextColor;
            u = nextU;
        }
        painter.Quads(Corners.AsSpan(0, corners), toWorld);
    }

    private static TrailPoint Between(TrailPoint newer, TrailPoint older, float time) =>
        new(Vector3.Lerp(newer.Position, older.Position, (newer.Time - time) / (newer.Time - older.Time)), time);
}
