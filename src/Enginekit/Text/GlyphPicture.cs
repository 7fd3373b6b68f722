using System.Runtime.InteropServices;
using SkiaSharp;

namespace Enginekit;

/// <summary>A freshly drawn letter, good until the next one is drawn.</summary>
internal readonly ref struct GlyphPicture
{
    private const int Most = 512; // pixels; no letter is drawn larger than that

    private static readonly SKBitmap Fill = new(new(Most, Most, SKColorType.Alpha8, SKAlphaType.Premul));
    private static readonly SKBitmap Rim = new(new(Most, Most, SKColorType.Alpha8, SKAlphaType.Premul));
    private static readonly SKCanvas FillCanvas = new(Fill), RimCanvas = new(Rim);
    private static readonly SKPaint Paint = new() { IsAntialias = true, Color = SKColors.White, StrokeJoin = SKStrokeJoin.Round };
    private static byte[] _pixels = new byte[Most * Most * 4];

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
        int left = (int)MathF.Floor(b.Left - reach + MathF.Min(0, key.Drop.X)), right = (int)MathF.Ceiling(b.Right + reach + MathF.Max(0, key.Drop.X));
        int top = (int)MathF.Floor(b.Top - reach - MathF.Max(0, key.Drop.Y)), bottom = (int)MathF.Ceiling(b.Bottom + reach - MathF.Min(0, key.Drop.Y));
        int width = Math.Min(right - left, Most), height = Math.Min(bottom - top, Most);

        Begin(FillCanvas, left, top, width, height);
        Paint.Style = SKPaintStyle.Fill;
        FillCanvas.DrawPath(path, Paint);
        FillCanvas.Restore();
        if (key.Rim > 0)
        {
            Begin(RimCanvas, left, top, width, height);
            Paint.Style = SKPaintStyle.StrokeAndFill;
            Paint.StrokeWidth = key.Rim * 2;
            RimCanvas.DrawPath(path, Paint);
            if (key.Drop != default)
            {
                RimCanvas.Translate(key.Drop.X, -key.Drop.Y);
                RimCanvas.DrawPath(path, Paint);
            }
            RimCanvas.Restore();
        }
        return new() { Width = width, Height = height, Left = left, Bottom = -top - height, Pixels = Join(width, height, key.Rim > 0) };
    }

    private static void Begin(SKCanvas canvas, int left, int top, int width, int height)
    {
        canvas.Save();
        canvas.ClipRect(new(0, 0, width, height));
        canvas.Clear();
        canvas.Translate(-left, -top);
    }

    private static ReadOnlySpan<byte> Join(int width, int height, bool rim)
    {
        var fill = Fill.GetPixelSpan();
        var outline = Rim.GetPixelSpan();
        var to = MemoryMarshal.Cast<byte, uint>(_pixels.AsSpan())[..(width * height)];
        for (var y = 0; y < height; y++)
        {
            var from = fill.Slice(y * Most, width);
            var below = outline.Slice(y * Most, width);
            var row = to.Slice(y * width, width);
            for (var x = 0; x < width; x++)
                row[x] = rim ? from[x] | (uint)below[x] << 8 : from[x];
        }
        return _pixels.AsSpan(0, width * height * 4);
    }
}
