/*
 * Mirrors the card's parameter rows in memory, so that they can be compared, hashed and used for
 * clipping there. A row holds effect values before ClipAt and clip values from it on; a brush
 * names a row for each, so their uses are tracked apart.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Enginekit.Platform.Lean;

internal enum ClipKind
{
    /// <summary>Nothing is clipped.</summary>
    None,
    Hard,
    Soft,
}

/// <summary>The rows of parameters as the card has them, and which of them are read by shapes that still wait.</summary>
internal sealed class ParameterCopy
{
    private const int Length = GpuVertex.RowLength, ClipAt = EffectRow.Length;

    private readonly Vector4[] _values = new Vector4[GpuVertex.Rows * Length];
    private readonly bool[] _effectInUse = new bool[GpuVertex.Rows], _clipInUse = new bool[GpuVertex.Rows];

    public void NoteUse(GpuBrush brush) => _effectInUse[brush.EffectRow] = _clipInUse[brush.ClipRow] = true;

    public void ForgetUses()
    {
        Array.Clear(_effectInUse);
        Array.Clear(_clipInUse);
    }

    /// <summary>
    /// Ask before Set, which overwrites the old values compared here. New clip values in a row that
    /// is read only for its effect don't count.
    /// </summary>
    public bool ChangesWhatIsInUse(int first, ReadOnlySpan<Vector4> rows)
    {
        for (var i = 0; i < rows.Length; i++)
        {
            if ((i % Length < ClipAt ? _effectInUse : _clipInUse)[first + i / Length] && rows[i] != _values[first * Length + i])
                return true;
        }
        return false;
    }

    public void Set(int first, ReadOnlySpan<Vector4> rows) => rows.CopyTo(_values.AsSpan(first * Length));

    /// <summary>
    /// Mixes in values, not row numbers, so equal settings in different rows give equal sums.
    /// </summary>
    public ulong ChecksumOf(GpuBrush brush) => Add(Add(0, brush.EffectRow, 0..ClipAt), brush.ClipRow, ClipAt..);

    /// <summary>Narrows a rectangle of the window to the whole pixels that a clip leaves.</summary>
    public ClipKind Clip(int row, ref Vector2 min, ref Vector2 max)
    {
        if (row == 0)
            return ClipKind.None;
        var (edges, soft) = (_values[row * Length + ClipAt], _values[row * Length + ClipAt + 1]);
        // Inside the soft margins too, the clip alters no pixel.
        if (min.X >= edges.X + soft.X && min.Y >= edges.Y + soft.Y && max.X <= edges.Z - soft.Z && max.Y <= edges.W - soft.W)
            return ClipKind.None;
        // A pixel stays if its centre is inside: a left edge of 10.4 gives 10, but 10.6 gives 11.
        // Min may end up beyond max, which the caller must check.
        min = Vector2.Max(min, new(MathF.Floor(edges.X + 0.5f), MathF.Floor(edges.Y + 0.5f)));
        max = Vector2.Min(max, new(MathF.Ceiling(edges.Z - 0.5f), MathF.Ceiling(edges.W - 0.5f)));
        return soft == Vector4.Zero ? ClipKind.Hard : ClipKind.Soft;
    }

    /// <summary>
    /// Row 0 leaves the sum as it is.
    /// </summary>
    private ulong Add(ulong sum, int row, Range part) =>
        row == 0 ? sum : TileChanges.Mix(sum, MemoryMarshal.Cast<Vector4, ulong>(_values.AsSpan(row * Length, Length)[part]));
}
