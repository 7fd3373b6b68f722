using System.Runtime.InteropServices;
using SkiaSharp;

namespace Enginekit;

/// <summary>A freshly drawn letter, good until the next one is drawn.</summary>
internal readonly ref struct GlyphPicture
{
    private const int Most = 512; // pixels; no letter is drawn larger than that

    private static readonly SKBitmap Fill = new(new(Most, Most, SKColorType.Alpha8, SKAlphaType.Premul));
    private static readonly SKCanvas Canvas = new(Fill);
    private static readonly SKPaint Paint = new() { IsAntialias = true, Color = SKColors.White };
    private static uint[] _pixels = [];

    public int Width { get; private init; }
    public int Height { get; private init; }

    /// <summary>Of the picture's corner from the letter's start on its base line, y upwards.</summary>
    public int Left { get; private init; }
    public int Bottom { get; private init; }

    /// <summary>Four bytes each, the top row first: fill, outline, and two that mean nothing.</summary>
    public ReadOnlySpan<byte> Pixels { get; private init; }

    public static GlyphPicture Draw(in GlyphKey key, FontFace face)
    {
        using var path = face.PathOf(key.Id, key.Size);
        if (path is null)
            return default;
        path.Transform(SKMatrix.CreateTranslation(key.Phase / 4f, 0));
        var b = path.TightBounds;
        var reach = key.Rim + 1; // one empty pixel around, for smoothing
        int left = (int)MathF.Floor(b.Left - reach), right = (int)MathF.Ceiling(b.Right + reach);
        int top = (int)MathF.Floor(b.Top - reach), bottom = (int)MathF.Ceiling(b.Bottom + reach) + key.Drop;
        int width = Math.Min(right - left, Most), height = Math.Min(bottom - top, Most);

        Canvas.Save();
        Canvas.ClipRect(new(0, 0, width, height));
        Canvas.Clear();
        Canvas.Translate(-left, -top);
        Canvas.DrawPath(path, Paint);
        Canvas.Restore();
        var rim = key.Rim > 0 ? GlyphRim.Draw(Fill.GetPixelSpan(), Most, width, height, key.Rim) : default;
        return new() { Width = width, Height = height, Left = left, Bottom = -top - height, Pixels = Join(width, height, rim, key.Drop) };
    }

    /// <summary>Draws the outline twice, the second time lower.</summary>
    private static ReadOnlySpan<byte> Join(int width, int height, ReadOnlySpan<byte> rim, int drop)
    {
        var fill = Fill.GetPixelSpan();
        if (_pixels.Length < width * height)
            _pixels = new uint[width * height];
        var to = _pixels.AsSpan(0, width * height);
        for (var y = 0; y < height; y++)
        {
            var from = fill.Slice(y * Most, width);
            var row = to.Slice(y * width, width);
            if (rim.IsEmpty)
            {
                for (var x = 0; x < width; x++)
                    row[x] = from[x];
                continue;
            }
            var here = rim.Slice(y * width, width);
            var above = y >= drop ? rim.Slice((y - drop) * width, width) : here;
            for (var x = 0; x < width; x++)
                row[x] = from[x] | (uint)Math.Max(here[x], above[x]) << 8;
        }
        return MemoryMarshal.AsBytes(to);
    }
}
