using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Enginekit.Platform;

/// <summary>Creates a picture's mipmaps. Software drivers would need half a second for those of a large page.</summary>
internal static class PictureLevels
{
    /// <summary>Size in bytes of a picture with all its levels, which follow each other.</summary>
    public static int Size(int width, int height, out int count)
    {
        var pixels = width * height;
        for (count = 1; width > 1 || height > 1; count++)
        {
            (width, height) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
            pixels += width * height;
        }
        return pixels * 4;
    }

    /// <summary>Makes all levels after the first.</summary>
    public static void Fill(Span<byte> levels, int width, int height)
    {
        var all = MemoryMarshal.Cast<byte, uint>(levels);
        while (width > 1 || height > 1)
        {
            var (halfWidth, halfHeight) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
            var from = all[..(width * height)];
            var to = all.Slice(width * height, halfWidth * halfHeight);
            for (var y = 0; y < halfHeight; y++)
                HalveRow(
                    from.Slice(y * 2 * width, width), from.Slice(Math.Min(y * 2 + 1, height - 1) * width, width),
                    to.Slice(y * halfWidth, halfWidth));
            all = all[(width * height)..];
            (width, height) = (halfWidth, halfHeight);
        }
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
