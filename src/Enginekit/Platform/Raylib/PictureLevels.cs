using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Enginekit.Platform.Raylib;

/// <summary>A picture with its smaller versions, each half as large, down to one pixel. Software drivers take half a second to make them for a large page.</summary>
internal static class PictureLevels
{
    /// <summary>All levels one after another, as the GPU takes them.</summary>
    public static uint[] Make(ReadOnlySpan<byte> picture, int width, int height, out int count)
    {
        var size = 0;
        count = 0;
        for (var (w, h) = (width, height); ; (w, h) = (Math.Max(1, w / 2), Math.Max(1, h / 2)))
        {
            size += w * h;
            count++;
            if (w == 1 && h == 1)
                break;
        }
        var all = GC.AllocateUninitializedArray<uint>(size);
        MemoryMarshal.Cast<byte, uint>(picture).CopyTo(all);
        var from = 0;
        for (var level = 1; level < count; level++)
        {
            var to = from + width * height;
            Halve(all, from, width, height, to);
            (from, width, height) = (to, Math.Max(1, width / 2), Math.Max(1, height / 2));
        }
        return all;
    }

    private static void Halve(uint[] all, int from, int width, int height, int to)
    {
        var (halfWidth, halfHeight) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
        Parallel.For(0, (halfHeight + 63) / 64, band =>
        {
            for (var y = band * 64; y < Math.Min(halfHeight, band * 64 + 64); y++)
            {
                var upper = all.AsSpan(from + y * 2 * width, width);
                HalveRow(upper, height == 1 ? upper : all.AsSpan(from + (y * 2 + 1) * width, width), all.AsSpan(to + y * halfWidth, halfWidth));
            }
        });
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)] // it runs at the start, before the runtime would find it hot
    private static void HalveRow(ReadOnlySpan<uint> upper, ReadOnlySpan<uint> lower, Span<uint> result)
    {
        for (var x = 0; x < result.Length; x++)
        {
            var (left, right) = (x * 2, Math.Min(x * 2 + 1, upper.Length - 1));
            result[x] = MeanDown(MeanUp(upper[left], upper[right]), MeanUp(lower[left], lower[right]));
        }
    }

    // The mean of all four bytes at once; rounding up first and down then keeps the brightness.
    private static uint MeanUp(uint a, uint b) => (a | b) - ((a ^ b) >> 1 & 0x7f7f7f7f);
    private static uint MeanDown(uint a, uint b) => (a & b) + ((a ^ b) >> 1 & 0x7f7f7f7f);
}
