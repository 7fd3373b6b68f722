using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Enginekit.Platform;

/// <summary>How a part of a picture covers its background.</summary>
internal enum Cover : byte
{
    Empty,
    Mixed,
    Solid,
}

/// <summary>Stores which parts of a picture are empty or opaque, in cells of eight by eight pixels.</summary>
internal sealed class CoverMap
{
    private const int Cell = 8, Seen = 1, Opaque = 256;
    private const uint Alpha = 0xFF000000;

    // For each corner of a cell, the sum of all cells above and left of it. Sums overflow; the difference for a small area is still right.
    private readonly ushort[] _sums;
    private readonly int _columns, _rows;
    private readonly Cover _whole;

    [MethodImpl(MethodImplOptions.AggressiveOptimization)] // it runs at the start, before the runtime would find it hot
    public CoverMap(ReadOnlySpan<byte> pixels, int width, int height)
    {
        _columns = (width + Cell - 1) / Cell;
        _rows = (height + Cell - 1) / Cell;
        _sums = new ushort[(_columns + 1) * (_rows + 1)];
        var all = MemoryMarshal.Cast<byte, uint>(pixels);
        _whole = Cover.Solid;
        for (var row = 0; row < _rows; row++)
        {
            for (int column = 0, sum = 0; column < _columns; column++)
            {
                var cell = Look(
                    all[((row * width + column) * Cell)..], width,
                    Math.Min(Cell, width - column * Cell), Math.Min(Cell, height - row * Cell));
                sum += cell;
                _sums[(row + 1) * (_columns + 1) + column + 1] = (ushort)(Sum(column + 1, row) + sum);
                if (cell < Opaque)
                    _whole = Cover.Mixed;
            }
        }
    }

    /// <summary>Returns the cover of an area, in pixels from the top left. Outside the picture, its edge is repeated.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public Cover Of(Vector2 min, Vector2 max)
    {
        if (_whole == Cover.Solid)
            return Cover.Solid;
        var (left, right) = (Math.Clamp((int)min.X / Cell, 0, _columns - 1), Math.Clamp((int)max.X / Cell, 0, _columns - 1) + 1);
        var (top, bottom) = (Math.Clamp((int)min.Y / Cell, 0, _rows - 1), Math.Clamp((int)max.Y / Cell, 0, _rows - 1) + 1);
        var cells = (right - left) * (bottom - top);
        if (cells >= Opaque)
            return _whole;
        var sum = (ushort)(Sum(right, bottom) - Sum(left, bottom) - Sum(right, top) + Sum(left, top));
        return sum == 0 ? Cover.Empty : sum / Opaque == cells ? Cover.Solid : Cover.Mixed;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static int Look(ReadOnlySpan<uint> from, int stride, int width, int height)
    {
        Vector128<uint> any = default, every = Vector128.Create(Alpha);
        for (var y = 0; y < height; y++)
        {
            var row = from.Slice(y * stride, width);
            for (var x = 0; x < width; x += width == Cell ? 4 : 1)
            {
                var some = width == Cell ? Vector128.Create(row[x..]) : Vector128.Create(row[x]);
                any |= some;
                every &= some;
            }
        }
        return any == default ? 0 : every == Vector128.Create(Alpha) ? Seen + Opaque : Seen;
    }

    private int Sum(int column, int row) => _sums[row * (_columns + 1) + column];
}
