/*
 * Lays active children out in rows of equal cells, filling each row before the next. Arrange takes
 * the row length from InLine and the aligned origin from Start, which relies on the size from
 * Needed. The inherited Measure reports that same size plus padding.
 */
using System.Numerics;

namespace Enginekit;

/// <summary>Cells of one size in lines from left to right.</summary>
public sealed class GridLayout : LayoutGroup
{
    [field: Data] public Vector2 CellSize { get; set => Change(ref field, value); } = new(100);

    [field: Data] public Vector2 Spacing { get; set => Change(ref field, value); }

    /// <summary>Cells in a line; 0 for as many as have room.</summary>
    [field: Data] public int Columns { get; set => Change(ref field, value); }

    /// <summary>Whether a last line with fewer cells is centred.</summary>
    [field: Data] public bool CenterLastLine { get; set => Change(ref field, value); }

    /// <summary>
    /// The last cell has no gap behind it, hence the added spacing: room 320, cells 100 and gaps 10
    /// give 330.01 / 110, so 3. The 0.01 absorbs rounding.
    /// </summary>
    private int InLine =>
        Columns > 0 ? Columns : Math.Max(1, (int)((Room.X + Spacing.X + 0.01f) / MathF.Max(CellSize.X + Spacing.X, 0.01f)));

    internal override void Arrange()
    {
        var inLine = InLine;
        var start = Start(Needed());
        var count = Count();
        // Seven children in lines of three leave one over: (2 - 6 % 3) / 2 shifts it by 1 cell.
        var indent = CenterLastLine && count > inLine ? (inLine - 1 - (count - 1) % inLine) / 2f : 0; // in cells
        var place = 0;
        for (var i = 0; Next(ref i) is { } child; place++)
        {
            var (line, column) = (place / inLine, (float)(place % inLine));
            if (line == (count - 1) / inLine)
                column += indent;
            Place(child, start + (CellSize + Spacing) * new Vector2(column, line), CellSize);
        }
    }

    private protected override Vector2 Needed()
    {
        var count = Count();
        // Without this, an empty grid would measure minus one spacing.
        if (count == 0)
            return Vector2.Zero;
        var inLine = InLine;
        return new Vector2(Math.Min(count, inLine), (count + inLine - 1) / inLine) * (CellSize + Spacing) - Spacing;
    }

    private int Count()
    {
        var count = 0;
        for (var i = 0; Next(ref i) is not null;)
            count++;
        return count;
    }
}
