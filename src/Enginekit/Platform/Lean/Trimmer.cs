using System.Numerics;
using Enginekit.Platform.OpenGl;

namespace Enginekit.Platform.Lean;

/// <summary>
/// Goes through a frame from the front to the back and keeps what can be seen. Large quads are cut along the window's tiles: where
/// their picture is empty or something opaque lies in front they are left out, and where it is opaque they hide what comes behind.
/// </summary>
internal sealed class Trimmer(PageStore pages, ParameterCopy rows, CallList into)
{
    private const int TilesHigh = 45, SmallestTile = 8, LargeTiles = 12;

    private readonly TileSet _hidden = new(), _solid = new(), _mixed = new();
    private Vector2 _window;
    private int _tile;

    /// <summary>Off, everything is drawn whole and blended: what the result is compared with.</summary>
    public bool IsOn { get; set; } = true;

    public void Resize(int width, int height) =>
        (_window, _tile) = (new(width, height), Math.Max(SmallestTile, Math.Max(height / TilesHigh, (width + TileSet.Side - 1) / TileSet.Side)));

    public void Trim(ReadOnlySpan<Shape> shapes, ReadOnlySpan<GpuVertex> vertices)
    {
        _hidden.Clear();
        for (var i = shapes.Length - 1; i >= 0; i--)
            Trim(shapes[i], new(shapes[i], vertices, _window));
    }

    private static Needs NeedsOf(Effect effect) => effect switch
    {
        Effect.None => Needs.None,
        <= Effect.Tint or Effect.Grayscale or Effect.Darkscale or Effect.MixedGold or Effect.White or Effect.WhiteFlash => Needs.Shades,
        _ => Needs.Shades | Needs.Effects,
    };

    private void Trim(in Shape shape, in Footprint print)
    {
        var needs = NeedsOf((Effect)print.Brush.Effect) | (shape.Glyphs != null ? Needs.Glyphs : shape.Picture is { IsPlain: false } ? Needs.Picture : Needs.None);
        var density = (needs & Needs.Picture) != 0 ? print.Density(shape.Picture!.Size) : 0;
        if (!(density < Page.NextLevelAt / Page.Leeway))
            needs |= Needs.Levels;
        if (!IsOn || !print.IsInFront)
        {
            Want(shape, print, float.NaN);
            into.AddWhole(shape, needs | Needs.Levels | Needs.Shades | Needs.Blending, 0);
            return;
        }
        Vector2 min = Vector2.Max(print.Min, Vector2.Zero), max = Vector2.Min(print.Max, _window);
        var clip = rows.Clip(print.Brush.ClipRow, ref min, ref max);
        if (!(min.X < max.X && min.Y < max.Y) || print.IsUnseen)
            return;
        var range = new TileRange((int)min.X / _tile, (int)min.Y / _tile, ((int)MathF.Ceiling(max.X) - 1) / _tile + 1, ((int)MathF.Ceiling(max.Y) - 1) / _tile + 1);
        if (_hidden.HasAll(range))
            return;
        var area = (max.X - min.X) * (max.Y - min.Y);
        if (area < LargeTiles * _tile * _tile || shape.Picture?.Cover == null || !shape.IsQuad || !print.IsEven)
            into.AddWhole(shape, needs | Needs.Blending | (clip == ClipKind.None ? Needs.None : Needs.Shades), area);
        else if (!Cut(shape, print, needs | (clip == ClipKind.Soft ? Needs.Shades : Needs.None), density, range, min, max))
            return;
        Want(shape, print, density);
    }

    private void Want(in Shape shape, in Footprint print, float density)
    {
        if (shape.Pattern is { } pattern)
            pages.Want(pattern, PageLevels.All);
        if (shape.Picture is not { } picture)
            return;
        var full = density > Page.NextLevelAt * Page.Leeway && print.Brush.Effect != (byte)Effect.Frozen ? PageLevels.None : PageLevels.Full; // frost is sized by the page
        pages.Want(picture, full | (density < Page.NextLevelAt / Page.Leeway ? PageLevels.None : PageLevels.Smaller));
    }

    /// <summary>False if nothing is left of it.</summary>
    private bool Cut(in Shape shape, in Footprint print, Needs needs, float density, TileRange range, Vector2 min, Vector2 max)
    {
        Sort(shape.Picture!, print, mayHide: print.IsOpaque && (needs & Needs.Shades) == 0, density, range, min, max);
        var isSeen = false;
        for (var solid = 0; solid < 2; solid++)
        {
            for (var row = range.Bottom; row < range.Top; row++)
            {
                while ((solid == 1 ? _solid : _mixed).TryTake(row, out var part))
                {
                    Vector2 from = new Vector2(part.Left, part.Bottom) * _tile, to = new Vector2(part.Right, part.Top) * _tile;
                    into.AddPart(shape, print, solid == 1 ? needs : needs | Needs.Blending, Vector2.Max(from, min), Vector2.Min(to, max));
                    isSeen = true;
                }
            }
        }
        return isSeen;
    }

    /// <summary>Puts each tile in which something is seen of the quad with the solid or the mixed ones.</summary>
    private void Sort(Page page, in Footprint print, bool mayHide, float density, TileRange range, Vector2 min, Vector2 max)
    {
        var blur = new Vector2(density < Page.NextLevelAt / Page.Leeway ? 1 : 2 * density); // how far the filter reads around a place
        Vector2 perX = Vector2.Abs(print.PerX), perY = Vector2.Abs(print.PerY), middle = new(0.5f);
        for (var row = range.Bottom; row < range.Top; row++)
        {
            for (var open = range.Columns & ~_hidden[row]; open != 0; open &= open - 1)
            {
                // From the middle of the tile's first pixel to that of its last.
                var column = (int)UInt128.TrailingZeroCount(open);
                Vector2 first = new Vector2(column, row) * _tile + middle, last = Vector2.Min(first + new Vector2(_tile - 1), _window - middle);
                Vector2 centre = print.SharesAt((first + last) / 2), reach = (perX * (last.X - first.X + 0.1f) + perY * (last.Y - first.Y + 0.1f)) / 2;
                Vector2 low = Vector2.Max(centre - reach, Vector2.Zero), high = Vector2.Min(centre + reach, Vector2.One);
                if (low.X > high.X || low.Y > high.Y)
                    continue;
                Vector2 at = print.UvAt((low + high) / 2) * page.Size, around = print.UvAround((high - low) / 2) * page.Size + blur;
                var cover = page.Cover!.Of(at - around, at + around);
                if (cover == Cover.Empty)
                    continue;
                var fillsTile = low == centre - reach && high == centre + reach && Vector2.Max(first, min) == first && Vector2.Min(last, max) == last;
                (mayHide && fillsTile && cover == Cover.Solid ? _solid : _mixed)[row] |= UInt128.One << column;
            }
            _hidden[row] |= _solid[row];
        }
    }
}
