using System.Numerics;

namespace Enginekit;

/// <summary>Cells of one size in lines from left to right.</summary>
public sealed class GridLayout : LayoutGroup
{
    [Data] private Vector2 _cellSize = new(100), _spacing;
    [Data] private int _columns;
    [Data] private bool _centerLastLine;

    public Vector2 CellSize
    {
        get => _cellSize;
        set => Change(ref _cellSize, value);
    }

    public Vector2 Spacing
    {
        get => _spacing;
        set => Change(ref _spacing, value);
    }

    /// <summary>Cells in a line; 0 for as many as have room.</summary>
    public int Columns
    {
        get => _columns;
        set => Change(ref _columns, value);
    }

    /// <summary>Whether a last line with fewer cells is centred.</summary>
    public bool CenterLastLine
    {
        get => _centerLastLine;
        set => Change(ref _centerLastLine, value);
    }

    private int InLine =>
        _columns > 0 ? _columns : Math.Max(1, (int)((Room.X + _spacing.X + 0.01f) / MathF.Max(_cellSize.X + _spacing.X, 0.01f)));

    internal override void Arrange()
    {
        var inLine = InLine;
        var start = Start(Needed());
        var count = Count();
        var indent = _centerLastLine && count > inLine ? (inLine - 1 - (count - 1) % inLine) / 2f : 0; // in cells
        var place = 0;
        for (var i = 0; Next(ref i) is { } child; place++)
        {
            var (line, column) = (place / inLine, (float)(place % inLine));
            if (line == (count - 1) / inLine)
                column += indent;
            Place(child, start + (_cellSize + _spacing) * new Vector2(column, line), _cellSize);
        }
    }

    private protected override Vector2 Needed()
    {
        var count = Count();
        if (count == 0)
            return Vector2.Zero;
        var inLine = InLine;
        return new Vector2(Math.Min(count, inLine), (count + inLine - 1) / inLine) * (_cellSize + _spacing) - _spacing;
    }

    private int Count()
    {
        var count = 0;
        for (var i = 0; Next(ref i) is not null;)
            count++;
        return count;
    }
}
