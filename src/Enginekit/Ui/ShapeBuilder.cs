/*
 * Turns a picture and a rectangle into coloured quads in a QuadMesh. The static Add works out
 * where the picture lies without its margins and which part of that shows, then sends a builder
 * down one path: fan, tiles, slices or one stretched quad. The last three pass their pieces
 * through the private Add, which clips them to the shown part and trims their texture coordinates
 * to match. The fan writes its triangles straight to the mesh.
 */
using System.Numerics;

namespace Enginekit;

/// <summary>Makes the quads of a sprite in one of its shapes.</summary>
internal readonly struct ShapeBuilder
{
    /// <summary>
    /// Caps the quads of one tiled sprite, counted over all rows together: tiles of 4 by 4 units
    /// can just fill 256 by 256.
    /// </summary>
    private const int MostTiles = 4096;

    private readonly QuadMesh _into;
    private readonly Picture _picture;
    /// <summary>
    /// The colour gradient is measured over this, so the pieces of one sprite share a single
    /// gradient.
    /// </summary>
    private readonly Rect _whole;
    private readonly Rect _shown; // what region and fill leave of it
    private readonly Color _bottom, _top;

    private ShapeBuilder(QuadMesh into, in Picture picture, Rect whole, Rect shown, Color bottom, Color top)
    {
        _into = into;
        _picture = picture;
        _whole = whole;
        _shown = shown;
        _bottom = bottom;
        _top = top;
    }

    /// <param name="region">The part of the rectangle that shows: left, bottom, right, top, each 0..1.</param>
    /// <param name="bottom">Colour at the lower edge; it changes evenly to <paramref name="top"/>.</param>
    public static void Add(
        QuadMesh into, in Picture picture, Rect rect, SpriteShape shape, Fill fill, float amount, Vector4 region, Color bottom, Color top)
    {
        var visible = Inner(picture, rect, shape);
        var shown = Shown(rect, visible, Vector4.Clamp(region, Vector4.Zero, Vector4.One));
        amount = shape == SpriteShape.Filled ? Math.Clamp(amount, 0, 1) : 1;
        // Leaving before Use means that a sprite with nothing to show does not touch the mesh.
        if (amount <= 0 || shown.Width <= 0 || shown.Height <= 0)
            return;
        into.Use(picture.Page);
        var round = fill is Fill.Clockwise or Fill.CounterClockwise;
        // A straight fill only narrows what shows, so the picture is uncovered, not squeezed: 100
        // units at 0.25 to the right show the first 25.
        if (amount < 1 && !round)
            shown = Grown(shown, fill, amount);
        var builder = new ShapeBuilder(into, picture, rect, shown, bottom, top);
        // A full round fill takes the ordinary paths below and keeps its slices; a partial one
        // stretches the whole picture, borders included.
        if (amount < 1 && round)
            builder.AddFan(visible, amount, fill == Fill.Clockwise ? 1 : -1);
        else if (shape == SpriteShape.Tiled)
            builder.AddTiles(visible);
        else if (shape != SpriteShape.Simple && picture.Border != default)
            builder.AddSlices(visible);
        else
            builder.Add(visible, picture.Uv);
    }

    /// <summary>
    /// The part that the region leaves visible. A picture larger than its rectangle is cut only on sides where the region cuts.
    /// </summary>
    private static Rect Shown(Rect rect, Rect visible, Vector4 region)
    {
        var min = rect.Min + rect.Size * new Vector2(region.X, region.Y);
        var max = rect.Min + rect.Size * new Vector2(region.Z, region.W);
        return Rect.FromMinMax(
            new(region.X > 0 ? min.X : MathF.Min(min.X, visible.X), region.Y > 0 ? min.Y : MathF.Min(min.Y, visible.Y)),
            new(region.Z < 1 ? max.X : MathF.Max(max.X, visible.Max.X), region.W < 1 ? max.Y : MathF.Max(max.Y, visible.Max.Y)));
    }

    /// <summary>The rectangle without the sprite's empty margins, which are stretched with it unless it is sliced.</summary>
    private static Rect Inner(in Picture picture, Rect rect, SpriteShape shape)
    {
        if (picture.Padding == default)
            return rect;
        var stretch = shape is SpriteShape.Simple or SpriteShape.Filled && picture.Border == default
            ? rect.Size / picture.FullSize
            : Vector2.One;
        // The factors follow the order left, bottom, right, top. A 40 wide picture with margins of
        // 5 has a full width of 50; stretched to 100, each margin becomes 10 and 80 remain.
        var p = picture.Padding * new Vector4(stretch, stretch.X, stretch.Y);
        return new(rect.X + p.X, rect.Y + p.Y, rect.Width - p.X - p.Z, rect.Height - p.Y - p.W);
    }

    /// <summary>
    /// The side opposite to the growth stays in place. Round fills are not sent here, so the
    /// default case is Right.
    /// </summary>
    private static Rect Grown(Rect r, Fill fill, float amount) => fill switch
    {
        Fill.Left => new(r.X + r.Width * (1 - amount), r.Y, r.Width * amount, r.Height),
        Fill.Up => new(r.X, r.Y, r.Width, r.Height * amount),
        Fill.Down => new(r.X, r.Y + r.Height * (1 - amount), r.Width, r.Height * amount),
        _ => new(r.X, r.Y, r.Width * amount, r.Height),
    };

    private void AddSlices(Rect r)
    {
        // One factor shrinks the borders on both axes, which keeps the corners in proportion:
        // borders of 10 and 10 in a width of 15 become 7.5 each, with no middle.
        var b = _picture.Border;
        // No room for the borders.
        var small = MathF.Min(1, MathF.Min(r.Width / MathF.Max(b.X + b.Z, 0.001f), r.Height / MathF.Max(b.Y + b.W, 0.001f)));
        var uv = _picture.Uv;
        var step = new Vector2(uv.Z - uv.X, uv.W - uv.Y) / _picture.Size;
        ReadOnlySpan<float> x = [r.X, r.X + b.X * small, r.X + r.Width - b.Z * small, r.X + r.Width];
        ReadOnlySpan<float> y = [r.Y, r.Y + b.Y * small, r.Y + r.Height - b.W * small, r.Y + r.Height];
        // Taken from the unshrunk borders, so borders without room are squeezed rather than
        // cropped.
        var (left, right, low, high) = (uv.X + b.X * step.X, uv.Z - b.Z * step.X, uv.Y + b.Y * step.Y, uv.W - b.W * step.Y);
        ReadOnlySpan<(float From, float To)> u = [(uv.X, left), Middle(left, right, (x[2] - x[1]) * step.X), (right, uv.Z)];
        ReadOnlySpan<(float From, float To)> v = [(uv.Y, low), Middle(low, high, (y[2] - y[1]) * step.Y), (high, uv.W)];
        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
                Add(
                    new(x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]),
                    new(u[column].From, v[row].From, u[column].To, v[row].To));
        }
    }

    /// <summary>
    /// Where little is left between the borders, the whole middle would be squeezed to a blur: then only its centre shows.
    /// </summary>
    private static (float From, float To) Middle(float from, float to, float room)
    {
        const float mostSqueezed = 2;
        // With room for 0.2 of the middle, its central 0.4 shows, squeezed to half size; from a
        // half upwards all of it shows.
        var part = MathF.Min(1, MathF.Abs(room / (to - from)) * mostSqueezed);
        var (centre, half) = ((from + to) / 2, (to - from) / 2 * part);
        // If the picture has no middle and there is no room either, 0 / 0 gives NaN, and the range
        // is kept as it came.
        return float.IsFinite(half) ? (centre - half, centre + half) : (from, to);
    }

    private void AddTiles(Rect r)
    {
        var size = _picture.Size;
        if (size.X <= 0 || size.Y <= 0)
            return; // an atlas made by hand may hold an empty sprite
        var tiles = 0;
        for (var y = r.Y; y < r.Y + r.Height - 0.01f; y += size.Y)
        {
            for (var x = r.X; x < r.X + r.Width - 0.01f && tiles < MostTiles; x += size.X, tiles++)
            {
                // The last tile of a row or column is cropped, not squeezed: 40 wide tiles in 100
                // units end with a half one. The 0.01 in the loops avoids an extra sliver from
                // rounding.
                var part = Vector2.Min(Vector2.One, new Vector2(r.X + r.Width - x, r.Y + r.Height - y) / size);
                var uv = _picture.Uv;
                Add(
                    new(x, y, size.X * part.X, size.Y * part.Y),
                    new(uv.X, uv.Y, uv.X + (uv.Z - uv.X) * part.X, uv.Y + (uv.W - uv.Y) * part.Y));
            }
        }
    }

    /// <summary>Triangles around the middle, from the top on.</summary>
    private void AddFan(Rect r, float amount, int way)
    {
        // The angle from straight up to the top right corner, 45 degrees in a square. Stopping at
        // each corner keeps the outer edge of a triangle on one side of the rectangle.
        var corner = MathF.Atan2(r.Width, r.Height);
        var end = amount * MathF.Tau;
        var from = 0f;
        foreach (var to in (ReadOnlySpan<float>)[corner, MathF.PI - corner, MathF.PI + corner, MathF.Tau - corner, MathF.Tau])
        {
            var until = MathF.Min(to, end);
            if (until <= from)
                break;
            var middle = CornerAt(r, r.Center);
            // The middle is given twice to fold a quad into a triangle. A negative way mirrors the
            // angles.
            _into.Add(middle, CornerAt(r, EdgeAt(r, from * way)), CornerAt(r, EdgeAt(r, until * way)), middle);
            from = until;
        }
    }

    private static Vector2 EdgeAt(Rect r, float angle)
    {
        // Sine goes to x and cosine to y, so angle 0 points up and grows clockwise.
        var (x, y) = MathF.SinCos(angle);
        // The nearer side ends the ray; the lower bound avoids division by zero when it runs
        // parallel to a side.
        var reach = MathF.Min(r.Width / 2 / MathF.Max(MathF.Abs(x), 1e-6f), r.Height / 2 / MathF.Max(MathF.Abs(y), 1e-6f));
        return r.Center + new Vector2(x, y) * reach;
    }

    private Vertex CornerAt(Rect r, Vector2 at)
    {
        var part = (at - r.Min) / r.Size;
        var uv = _picture.Uv;
        return new(new(at, 0), new(uv.X + (uv.Z - uv.X) * part.X, uv.Y + (uv.W - uv.Y) * part.Y), ColorAt(at.Y));
    }

    /// <summary>Adds what shows of a rectangle.</summary>
    private void Add(Rect r, Vector4 uv)
    {
        var min = Vector2.Max(r.Min, _shown.Min);
        var max = Vector2.Min(r.Max, _shown.Max);
        if (max.X <= min.X || max.Y <= min.Y)
            return;
        // Pieces without area have already returned, so the size is not zero here. If the left
        // quarter is hidden, a.X is 0.25 and the texture starts a quarter in.
        var a = (min - r.Min) / r.Size;
        var b = (max - r.Min) / r.Size;
        var cut = new Vector4(
            uv.X + (uv.Z - uv.X) * a.X, uv.Y + (uv.W - uv.Y) * a.Y, uv.X + (uv.Z - uv.X) * b.X, uv.Y + (uv.W - uv.Y) * b.Y);
        _into.Add(Rect.FromMinMax(min, max), cut, ColorAt(min.Y), ColorAt(max.Y));
    }

    /// <summary>
    /// The clamp holds the end colours where a picture reaches beyond its rectangle. Blending comes
    /// before premultiplying.
    /// </summary>
    private Color32 ColorAt(float y) =>
        (_bottom == _top ? _top : Color.Lerp(_bottom, _top, Math.Clamp((y - _whole.Y) / _whole.Height, 0, 1))).Premultiplied();
}
