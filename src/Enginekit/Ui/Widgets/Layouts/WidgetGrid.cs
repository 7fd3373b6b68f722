/*
 * Turns a child's index into a row and column, and from these into a local position.
 * WidgetLayout.Reposition gathers and sorts the children, then calls Place, which hands each
 * target to Move. Move sets it at once or, when smooth, queues it for OnFrame to approach by a
 * spring.
 */
using System.Numerics;

namespace Enginekit;

/// <summary>Arranges its children in cells of one size.</summary>
public sealed class WidgetGrid : WidgetLayout
{
    private const float Strength = 15;

    private readonly List<(Transform Child, Vector3 To)> _moving = [];

    [field: Data] public float CellWidth { get; set; } = 200;

    [field: Data] public float CellHeight { get; set; } = 200;

    /// <summary>Cells in a row, or in a column when they are filled downwards; 0 for one endless line.</summary>
    [field: Data] public int MaxPerLine { get; set; }

    /// <summary>Fills columns first.</summary>
    [field: Data] public bool Downwards { get; set; }

    /// <summary>Moves children smoothly to new positions.</summary>
    [field: Data] public bool Smooth { get; set; }

    /// <summary>Some children have not reached their places yet.</summary>
    public bool IsGliding => _moving.Count > 0;

    private protected override void Place(List<Transform> children)
    {
        // Earlier goals are dropped, because each child placed below gets a new one.
        _moving.Clear();
        var perLine = MaxPerLine > 0 ? MaxPerLine : int.MaxValue;
        var along = Math.Min(perLine, children.Count);
        // Rounds up: 7 children at 3 per line give 6 / 3 + 1 = 3 lines.
        var lines = children.Count == 0 ? 0 : (children.Count - 1) / perLine + 1;
        var (columns, rows) = Downwards ? (lines, along) : (along, lines);
        // Spans from the first position to the last, not whole cells: centred, 3 columns of 200
        // start at -200.
        var start = Shift(new((columns - 1) * CellWidth, (rows - 1) * CellHeight));
        for (var i = 0; i < children.Count; i++)
        {
            var (line, step) = Math.DivRem(i, perLine);
            var (column, row) = Downwards ? (line, step) : (step, line);
            Move(children[i], new(start.X + column * CellWidth, start.Y - row * CellHeight, children[i].LocalPosition.Z));
        }
    }

    private protected override void Move(Transform child, Vector3 to)
    {
        if (Smooth && Started)
            _moving.Add((child, to));
        else
            base.Move(child, to);
    }

    protected override void OnFrame()
    {
        // Runs backwards so that RemoveAt shifts only entries already handled.
        for (var i = _moving.Count - 1; i >= 0; i--)
        {
            var (child, to) = _moving[i];
            if (child != null && Spring.Step(child.LocalPosition, to, Strength, Time.RealDelta, out var at))
            {
                child.LocalPosition = at;
                continue;
            }
            // Lands exactly on the goal once the spring has ended.
            if (child != null)
                child.LocalPosition = to;
            _moving.RemoveAt(i);
        }
    }
}
