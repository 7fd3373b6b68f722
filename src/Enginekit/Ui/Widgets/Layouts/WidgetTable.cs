/*
 * Sizes each column by its widest child and each row by its tallest, padding included. Place first
 * calls Measure, which fills the shared bounds, widths and heights, then walks the cells from the
 * top left corner that Shift gives for the summed size.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Enginekit;

/// <summary>Arranges its children in rows and columns that fit their content.</summary>
public sealed class WidgetTable : WidgetLayout
{
    /// <summary>
    /// Same indices as the children of the latest Measure.
    /// </summary>
    private readonly List<Bounds> _bounds = [];
    private readonly List<float> _widths = [], _heights = [];

    /// <summary>Children in a row; 0 puts all into one.</summary>
    [field: Data] public int Columns { get; set; }

    /// <summary>Kept free on each side of every child.</summary>
    [field: Data] public Vector2 Padding { get; set; }

    private protected override void Place(List<Transform> children)
    {
        Measure(children);
        var perRow = _widths.Count;
        var start = Shift(new(Sum(_widths), Sum(_heights)));
        var y = start.Y;
        for (var row = 0; row < _heights.Count; row++)
        {
            var x = start.X;
            // The second condition ends a last row that is only partly filled.
            for (var column = 0; column < perRow && row * perRow + column < children.Count; column++)
            {
                var child = children[row * perRow + column];
                var b = _bounds[row * perRow + column];
                // Aligns the content's top left corner, not the child's origin: with x 0, padding
                // 10 and Min.X -50, the child goes to 60.
                Move(child, new(x + Padding.X - b.Min.X, y - Padding.Y - b.Max.Y, child.LocalPosition.Z));
                x += _widths[column];
            }
            y -= _heights[row];
        }
    }

    private void Measure(List<Transform> children)
    {
        // Capped at the child count, so there are no empty columns; without children it is 0 and
        // the loop below doesn't run.
        var perRow = Columns > 0 ? Math.Min(Columns, children.Count) : children.Count;
        _bounds.Clear();
        CollectionsMarshal.SetCount(_widths, perRow);
        CollectionsMarshal.SetCount(_heights, perRow == 0 ? 0 : (children.Count - 1) / perRow + 1);
        // SetCount keeps old entries, and MathF.Max below would never let a column or row shrink.
        CollectionsMarshal.AsSpan(_widths).Clear();
        CollectionsMarshal.AsSpan(_heights).Clear();
        for (var i = 0; i < children.Count; i++)
        {
            var b = WidgetTools.RelativeBounds(children[i], children[i]);
            var scale = children[i].LocalScale;
            // Scales from the child's own space to its parent's, where Place sets positions.
            b = new(b.Center * scale, b.Size * scale);
            _bounds.Add(b);
            _widths[i % perRow] = MathF.Max(_widths[i % perRow], b.Size.X + 2 * Padding.X);
            _heights[i / perRow] = MathF.Max(_heights[i / perRow], b.Size.Y + 2 * Padding.Y);
        }
    }

    private static float Sum(List<float> values)
    {
        var sum = 0f;
        foreach (var value in values)
            sum += value;
        return sum;
    }
}
