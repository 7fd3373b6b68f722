using System.Numerics;
using Enginekit.Platform;

namespace Enginekit;

/// <summary>A rectangle of the window and the widths of its fading edges, in pixels: left, bottom, right, top.</summary>
internal readonly record struct ClipArea(Vector4 Edges, Vector4 Softness)
{
    /// <summary>What both leave; each edge keeps its own softness.</summary>
    public ClipArea Within(ClipArea o)
    {
        var (e, s) = (Edges, Softness);
        if (o.Edges.X > e.X)
            (e.X, s.X) = (o.Edges.X, o.Softness.X);
        if (o.Edges.Y > e.Y)
            (e.Y, s.Y) = (o.Edges.Y, o.Softness.Y);
        if (o.Edges.Z < e.Z)
            (e.Z, s.Z) = (o.Edges.Z, o.Softness.Z);
        if (o.Edges.W < e.W)
            (e.W, s.W) = (o.Edges.W, o.Softness.W);
        return new(e, s);
    }
}

/// <summary>The rows that vertices name. Equal rows are shared and stay from frame to frame; row 0 is "none".</summary>
internal sealed class ParameterRows
{
    private readonly Vector4[] _values = new Vector4[GpuVertex.Rows * GpuVertex.RowLength];
    private readonly Dictionary<EffectRow, byte> _effects = [];
    private readonly Dictionary<ClipArea, byte> _clips = [];
    private int _changedFrom = GpuVertex.Rows, _changedTo = -1;

    /// <summary>False when all rows are taken.</summary>
    public bool TryFind(in EffectRow row, out byte number)
    {
        if (_effects.TryGetValue(row, out number))
            return true;
        if (_effects.Count == GpuVertex.Rows - 1)
            return false;
        _effects[row] = number = (byte)(_effects.Count + 1);
        ((ReadOnlySpan<Vector4>)row).CopyTo(Change(number));
        return true;
    }

    public bool TryFind(in ClipArea clip, out byte number)
    {
        if (_clips.TryGetValue(clip, out number))
            return true;
        if (_clips.Count == GpuVertex.Rows - 1)
            return false;
        _clips[clip] = number = (byte)(_clips.Count + 1);
        var row = Change(number);
        row[EffectRow.Length] = clip.Edges;
        row[EffectRow.Length + 1] = clip.Softness;
        return true;
    }

    public void Send(IGpu gpu)
    {
        if (_changedTo >= _changedFrom)
            gpu.SetRows(
                _changedFrom, _values.AsSpan(_changedFrom * GpuVertex.RowLength, (_changedTo - _changedFrom + 1) * GpuVertex.RowLength));
        _changedFrom = GpuVertex.Rows;
        _changedTo = -1;
    }

    public void Clear()
    {
        _effects.Clear();
        _clips.Clear();
    }

    private Span<Vector4> Change(int row)
    {
        _changedFrom = Math.Min(_changedFrom, row);
        _changedTo = Math.Max(_changedTo, row);
        return _values.AsSpan(row * GpuVertex.RowLength, GpuVertex.RowLength);
    }
}
