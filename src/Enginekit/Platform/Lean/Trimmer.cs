using System.Numerics;
using System.Runtime.CompilerServices;
using Enginekit.Platform.OpenGl;

namespace Enginekit.Platform.Lean;

/// <summary>
/// Selects what must be drawn of a frame, from front to back. Shapes are cut along the window's tiles, and skipped where their picture
/// is empty, where something opaque covers them, and where the tile has not changed since the last frame.
/// </summary>
internal sealed class Trimmer(PageStore pages, ParameterCopy rows, CallList into, Backdrop backdrop)
{
    private const int TilesHigh = 45, SmallestTile = 8, LargeTiles = 12;

    private readonly TileSet _hidden = new(), _unchanged = new(), _solid = new(), _mixed = new();
    private readonly TileChanges _changes = new();
    private Vector2 _window;
    private int _tile = SmallestTile;
    private ulong _frames;
    private Action? _copy;
    private int _veil; // the number of the shape, or -1

    /// <summary>If false, everything is drawn completely and with blending. Tests compare both results.</summary>
    public bool IsOn { get; set; } = true;

    public void Resize(int width, int height)
    {
        _window = new(width, height);
        _tile = Math.Max(SmallestTile, Math.Max(height / TilesHigh, (width + TileSet.Side - 1) / TileSet.Side));
        ForgetWindow();
        backdrop.Resize(width, height, _tile);
    }

    /// <summary>The next frame is drawn in all tiles.</summary>
    public void ForgetWindow()
    {
        _changes.Forget();
        backdrop.Forget();
    }

    /// <summary>The first pass: finds the pages that are seen, and the tiles that have changed.</summary>
    /// <param name="isWhole">Whether the shapes fill the window. Otherwise they are drawn over its current picture.</param>
    public void Survey(ReadOnlySpan<Shape> shapes, ReadOnlySpan<GpuVertex> vertices, bool isWhole)
    {
        _hidden.Clear();
        _frames++;
        _veil = -1;
        ulong? veil = null;
        for (var i = shapes.Length - 1; i >= 0; i--)
        {
            var print = new Footprint(shapes[i], vertices, _window);
            if (_veil < 0 && isWhole && IsVeil(shapes[i], print))
            {
                _veil = i;
                veil = ChecksumOf(shapes[i], print);
            }
            Survey(shapes[i], print, isBehind: i < _veil);
        }
        if (!isWhole)
            ForgetWindow();
        backdrop.EndSurvey(TilesOf(Vector2.Zero, _window), _changes, veil);
        _changes.FindUnchanged(TilesOf(Vector2.Zero, _window), _unchanged);
        if (!isWhole)
            ForgetWindow();
    }

    /// <summary>The second pass, over the same shapes.</summary>
    public void Trim(ReadOnlySpan<Shape> shapes, ReadOnlySpan<GpuVertex> vertices)
    {
        _hidden.CopyFrom(_unchanged);
        for (var i = shapes.Length - 1; i >= 0; i--)
        {
            if (i == _veil)
                UseBackdrop(withVeil: true);
            Trim(shapes[i], new(shapes[i], vertices, _window));
            if (i == _veil)
                UseBackdrop(withVeil: false);
        }
    }

    private static Needs NeedsOf(in Shape shape, Effect effect) =>
        (shape.Glyphs != null ? Needs.Glyphs : shape.Picture is { IsPlain: false } ? Needs.Picture : Needs.None)
        | effect switch
        {
            Effect.None => Needs.None,
            <= Effect.Tint or Effect.Grayscale or Effect.Darkscale or Effect.MixedGold or Effect.White or Effect.WhiteFlash => Needs.Shades,
            _ => Needs.Shades | Needs.Effects,
        };

    [MethodImpl(
        MethodImplOptions.AggressiveOptimization)] // else the first seconds of play would run unoptimised code for each shape and tile
    private void Survey(in Shape shape, in Footprint print, bool isBehind)
    {
        if (!Place(shape, print, out var place))
            return;
        var (range, isSeen) = (place.Tiles, false);
        if (place.IsLarge)
            Sort(shape.Picture!, print, place);
        // What can't be cut is drawn in every frame, and with it all that shares its tiles.
        var sum = place.CanBeCut ? ChecksumOf(shape, print) : _frames;
        for (var row = range.Bottom; row < range.Top; row++)
        {
            var seen = place.IsLarge ? _solid[row] | _mixed[row] : place.CanBeCut ? range.Columns & ~_hidden[row] : range.Columns;
            _changes.Note(row, seen, sum);
            if (isBehind)
                backdrop.Note(row, seen, sum);
            isSeen |= seen != 0;
            _solid[row] = _mixed[row] = 0;
        }
        if (isSeen)
            Want(shape, (Effect)print.Brush.Effect, place.Density);
    }

    private ulong ChecksumOf(in Shape shape, in Footprint print) =>
        TileChanges.Mix(print.Checksum, [rows.ChecksumOf(print.Brush), shape.Checksum]);

    /// <summary>Whether it darkens the whole window evenly.</summary>
    private bool IsVeil(in Shape shape, in Footprint print) => IsOn && shape is { IsQuad: true, Picture.IsPlain: true } && !print.IsOpaque
        && !print.IsUnseen && Vector2.Max(print.Min, Vector2.Zero) == Vector2.Zero && Vector2.Min(print.Max, _window) == _window;

    /// <summary>What follows is drawn only where the copy of the last frames isn't true.</summary>
    private void UseBackdrop(bool withVeil)
    {
        if (backdrop.Restore(TilesOf(Vector2.Zero, _window), _hidden, _unchanged, withVeil))
            into.RunBetween(_copy ??= backdrop.Copy);
    }

    private void Want(in Shape shape, Effect effect, float density)
    {
        if (shape.Pattern is { } pattern)
            pages.Want(pattern, PageLevels.All);
        if (shape.Picture is not { } picture)
            return;
        // Frost is sized by the page.
        var full = Page.ReadsSmallerOnly(density) && effect != Effect.Frozen ? PageLevels.None : PageLevels.Full;
        pages.Want(picture, full | (Page.ReadsFullOnly(density) ? PageLevels.None : PageLevels.Smaller));
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void Trim(in Shape shape, in Footprint print)
    {
        if (!Place(shape, print, out var place))
            return;
        var (range, needs, level) = (place.Tiles, NeedsOf(shape, (Effect)print.Brush.Effect), shape.Picture?.LevelAt(place.Density) ?? 0);
        if (!place.IsLarge && !_unchanged.HasAny(range))
        {
            into.AddWhole(
                shape, needs | Needs.Blending | (place.Clip == ClipKind.None ? Needs.None : Needs.Shades),
                level, (place.Max - place.Min).X * (place.Max - place.Min).Y);
            return;
        }
        if (place.IsLarge)
            Sort(shape.Picture!, print, place);
        needs |= place.Clip == ClipKind.Soft ? Needs.Shades : Needs.None;
        for (var row = range.Bottom; row < range.Top && !place.IsLarge; row++)
            _mixed[row] = range.Columns & ~_hidden[row];
        AddParts(_mixed, shape, print, needs | Needs.Blending, level, place);
        AddParts(_solid, shape, print, needs, level, place);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void AddParts(TileSet tiles, in Shape shape, in Footprint print, Needs needs, byte level, in Placement place)
    {
        for (var row = place.Tiles.Bottom; row < place.Tiles.Top; row++)
        {
            while (tiles.TryTake(row, out var part))
            {
                Vector2 min = new Vector2(part.Left, part.Bottom) * _tile, max = new Vector2(part.Right, part.Top) * _tile;
                into.AddPart(shape, print, needs, level, Vector2.Max(min, place.Min), Vector2.Min(max, place.Max));
            }
        }
    }

    /// <summary>False if nothing of the shape can be seen.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private bool Place(in Shape shape, in Footprint print, out Placement place)
    {
        place = new(Vector2.Zero, _window, TilesOf(Vector2.Zero, _window), ClipKind.Soft, float.NaN, CanBeCut: false, IsLarge: false);
        if (!IsOn || !print.IsInFront)
            return true;
        Vector2 min = Vector2.Max(print.Min, Vector2.Zero), max = Vector2.Min(print.Max, _window);
        var clip = rows.Clip(print.Brush.ClipRow, ref min, ref max);
        if (!(min.X < max.X && min.Y < max.Y) || print.IsUnseen)
            return false;
        var tiles = TilesOf(min, max);
        if (_hidden.HasAll(tiles))
            return false;
        var density = shape.Picture is { IsPlain: false } picture ? print.Density(picture.Size) : 0;
        var isLarge = shape is { IsQuad: true, Picture.Cover: not null } && (max - min).X * (max - min).Y >= LargeTiles * _tile * _tile;
        place = new(min, max, tiles, clip, density, print.IsFacing, isLarge && print.IsFacing);
        return true;
    }

    private TileRange TilesOf(Vector2 min, Vector2 max) =>
        new(
            (int)min.X / _tile, (int)min.Y / _tile, ((int)MathF.Ceiling(max.X) - 1) / _tile + 1,
            ((int)MathF.Ceiling(max.Y) - 1) / _tile + 1);

    /// <summary>
    /// Sorts the tiles in which a large quad is visible into solid and mixed ones. Solid tiles hide the shapes behind them.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void Sort(Page page, in Footprint print, in Placement place)
    {
        var mayHide = print.IsOpaque && print.Brush.Effect == (byte)Effect.None && place.Clip != ClipKind.Soft;
        var blur = new Vector2(Page.ReadsFullOnly(place.Density) ? 1 : 2 * place.Density); // how far the filter reads around a place
        Vector2 perX = Vector2.Abs(print.PerX), perY = Vector2.Abs(print.PerY), middle = new(0.5f);
        for (var row = place.Tiles.Bottom; row < place.Tiles.Top; row++)
        {
            for (var open = place.Tiles.Columns & ~_hidden[row]; open != 0; open &= open - 1)
            {
                // From the middle of the tile's first pixel to that of its last.
                var column = (int)UInt128.TrailingZeroCount(open);
                Vector2 first = new Vector2(column, row) * _tile + middle,
                    last = Vector2.Min(first + new Vector2(_tile - 1), _window - middle);
                Vector2 centre = print.SharesAt((first + last) / 2),
                    reach = (perX * (last.X - first.X + 0.1f) + perY * (last.Y - first.Y + 0.1f)) / 2;
                Vector2 low = Vector2.Max(centre - reach, Vector2.Zero), high = Vector2.Min(centre + reach, Vector2.One);
                if (low.X > high.X || low.Y > high.Y)
                    continue;
                Vector2 at = print.UvAt((low + high) / 2) * page.Size, around = print.UvAround((high - low) / 2) * page.Size + blur;
                var cover = page.Cover!.Of(at - around, at + around);
                if (cover == Cover.Empty)
                    continue;
                var fillsTile = low == centre - reach && high == centre + reach
                    && Vector2.Max(first, place.Min) == first && Vector2.Min(last, place.Max) == last;
                (mayHide && fillsTile && cover == Cover.Solid ? _solid : _mixed)[row] |= UInt128.One << column;
            }
            _hidden[row] |= _solid[row];
        }
    }

    /// <summary>The part of the window that a shape may touch.</summary>
    /// <param name="IsLarge">Worth a look at each of its tiles.</param>
    private readonly record struct Placement(
        Vector2 Min, Vector2 Max, TileRange Tiles, ClipKind Clip, float Density, bool CanBeCut, bool IsLarge);
}
