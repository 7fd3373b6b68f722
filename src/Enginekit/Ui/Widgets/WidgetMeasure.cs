/*
 * Grows a box around the corners of the widgets met on a walk down the hierarchy, in the world or
 * in the given space. The walk widens two shared fields that are not reset, so each measurement
 * needs a new instance.
 */
using System.Numerics;

namespace Enginekit;

/// <summary>Finds the bounding box of widgets. A clipping panel counts with its clip region instead of its contents.</summary>
internal struct WidgetMeasure(Transform? space, bool inactive)
{
    /// <summary>
    /// Starts inside out: the first corner sets both ends, and a minimum still above the maximum
    /// means nothing was added.
    /// </summary>
    private Vector3 _min = new(float.MaxValue), _max = new(float.MinValue);

    public Bounds Of(Transform content)
    {
        Add(content, top: true);
        if (_min.X > _max.X)
            return new(space == null ? content.Position : space.ToLocal(content.Position), Vector3.Zero);
        return Bounds.FromMinMax(_min, _max);
    }

    private void Add(Transform t, bool top)
    {
        if (!inactive && !(top || t.Item.ActiveSelf))
            return;
        foreach (var node in t.Item.Nodes)
        {
            // Leaves out the children too, even at the top item.
            if (node is Panel { IgnoreBounds: true })
                return;
            // The top item is exempt, so measuring a clipping panel itself measures its contents.
            if (node is Panel { ClipRect: not null } clipped && !top)
            {
                Add(clipped);
                return;
            }
            if (node is Widget { IgnoreBounds: false } widget && (inactive || widget.Enabled))
                Add(widget);
        }
        for (var i = 0; i < t.ChildCount; i++)
            Add(t[i], top: false);
    }

    private void Add(WidgetRect rect)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        rect.WorldCorners(corners);
        foreach (var corner in corners)
        {
            var p = space == null ? corner : space.ToLocal(corner);
            (_min, _max) = (Vector3.Min(_min, p), Vector3.Max(_max, p));
        }
    }
}
