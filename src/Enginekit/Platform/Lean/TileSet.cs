namespace Enginekit.Platform.Lean;

/// <summary>Tiles of the window from the bottom left, up to but without the right and the top one.</summary>
internal readonly record struct TileRange(int Left, int Bottom, int Right, int Top)
{
    public UInt128 Columns => UInt128.MaxValue >> (TileSet.Side - (Right - Left)) << Left;
}

/// <summary>Some of the window's tiles: a bit for each.</summary>
internal sealed class TileSet
{
    /// <summary>The most tiles in a row or a column.</summary>
    public const int Side = 128;

    private readonly UInt128[] _rows = new UInt128[Side];

    public ref UInt128 this[int row] => ref _rows[row];

    public void Clear() => Array.Clear(_rows);

    public void CopyFrom(TileSet other) => other._rows.CopyTo(_rows, 0);

    public bool HasAny(TileRange range)
    {
        var columns = range.Columns;
        for (var row = range.Bottom; row < range.Top; row++)
        {
            if ((_rows[row] & columns) != 0)
                return true;
        }
        return false;
    }

    public bool HasAll(TileRange range)
    {
        var columns = range.Columns;
        for (var row = range.Bottom; row < range.Top; row++)
        {
            if ((_rows[row] & columns) != columns)
                return false;
        }
        return true;
    }

    /// <summary>
    /// Takes out a rectangle that begins in this row, as wide and then as high as it can be. False when the row is empty.
    /// </summary>
    public bool TryTake(int row, out TileRange range)
    {
        range = default;
        if (_rows[row] == 0)
            return false;
        var left = (int)UInt128.TrailingZeroCount(_rows[row]);
        range = new(left, row, left + (int)UInt128.TrailingZeroCount(~(_rows[row] >> left)), row);
        var columns = range.Columns;
        for (; row < Side && (_rows[row] & columns) == columns; row++)
            _rows[row] &= ~columns;
        range = range with { Top = row };
        return true;
    }
}
