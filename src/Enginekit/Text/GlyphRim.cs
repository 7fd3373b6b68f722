using System.Numerics;
using System.Runtime.InteropServices;

namespace Enginekit;

/// <summary>
/// Widens a letter to its outline: each pixel gets the highest value within the outline's width. That is ten times faster than
/// drawing the letter's shape with a thick pen, and a new screen needs hundreds of them.
/// </summary>
internal static class GlyphRim
{
    private const int Slack = 64; // rows are worked on in steps that run over their end

    private static byte[] _from = [], _to = [];

    /// <summary>Gives rows of <paramref name="width"/> bytes, good until the next call.</summary>
    /// <param name="stride">Bytes from one row of <paramref name="fill"/> to the next.</param>
    public static ReadOnlySpan<byte> Draw(ReadOnlySpan<byte> fill, int stride, int width, int height, float rim)
    {
        var reach = (int)MathF.Ceiling(rim + 0.5f);
        var row = width + 2 * reach;
        Take(ref _from, row * (height + 2 * reach) + Slack);
        Take(ref _to, width * height + Slack);
        for (var y = 0; y < height; y++)
            fill.Slice(y * stride, width).CopyTo(_from.AsSpan((y + reach) * row + reach));
        for (var dy = -reach; dy <= reach; dy++)
        {
            for (var dx = -reach; dx <= reach; dx++)
            {
                var weight = Math.Clamp(rim + 0.6f - MathF.Sqrt(dx * dx + dy * dy), 0, 1);
                if (weight <= 0)
                    continue;
                for (var y = 0; y < height; y++)
                    Lay(_from.AsSpan((y + reach + dy) * row + reach + dx), _to.AsSpan(y * width), width, (ushort)(weight * 256));
            }
        }
        return _to.AsSpan(0, width * height);
    }

    /// <summary>
    /// Keeps the larger of each pair of bytes. What runs over the row's end is the next row's beginning and must not change.
    /// </summary>
    private static void Lay(ReadOnlySpan<byte> from, Span<byte> to, int width, ushort weight)
    {
        var x = 0;
        for (; x + Vector<byte>.Count <= width; x += Vector<byte>.Count)
        {
            ref var target = ref MemoryMarshal.AsRef<Vector<byte>>(MemoryMarshal.AsBytes(to[x..]));
            target = Vector.Max(target, Weighted(new(from[x..]), weight));
        }
        for (; x < width; x++)
            to[x] = Math.Max(to[x], (byte)(from[x] * weight >> 8));
    }

    private static Vector<byte> Weighted(Vector<byte> bytes, ushort weight)
    {
        if (weight == 256)
            return bytes;
        Vector.Widen(bytes, out var low, out var high);
        return Vector.Narrow(Vector.ShiftRightLogical(low * weight, 8), Vector.ShiftRightLogical(high * weight, 8));
    }

    private static void Take(ref byte[] buffer, int length)
    {
        if (buffer.Length < length)
            buffer = new byte[length * 2];
        else
            buffer.AsSpan(0, length).Clear();
    }
}
