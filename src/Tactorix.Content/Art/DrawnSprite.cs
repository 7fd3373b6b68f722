using System.IO.Compression;
using System.Numerics;
using System.Text;
using SkiaSharp;

namespace Tactorix.Content.Art;

/// <summary>
/// A sprite as it was drawn: the visible pixels (premultiplied, the top row first) and where they lie on its canvas. Lengths are
/// pixels, margins and slices go left, top, right, bottom. A sprite can have several names, with blanks between them.
/// </summary>
public sealed record DrawnSprite(string Name, int Width, int Height, byte[] Pixels)
{
    public required float PixelsPerUnit { get; init; }

    /// <summary>From the edges of the canvas to the visible pixels; negative where they are outside of it.</summary>
    public required Sides Margins { get; init; }

    /// <summary>The edges of a stretchable sprite that keep their size.</summary>
    public Sides Slices { get; init; }

    /// <summary>The point that lies on an item's place, in shares of the canvas from the top left.</summary>
    public (float X, float Y) Pivot { get; init; } = (0.5f, 0.5f);

    /// <summary>Whether something is seen at a place of the canvas, in the drawing's own units.</summary>
    public bool Covers(Vector2 place)
    {
        var (x, y) = ((int)(place.X * PixelsPerUnit) - Margins.Left, (int)(place.Y * PixelsPerUnit) - Margins.Top);
        return x >= 0 && y >= 0 && x < Width && y < Height && Pixels[(y * Width + x) * 4 + 3] > 128;
    }

    /// <summary>Where the visible pixels lie, in the drawing's own units.</summary>
    internal SKRect Seen =>
        SKRect.Create(Margins.Left / PixelsPerUnit, Margins.Top / PixelsPerUnit, Width / PixelsPerUnit, Height / PixelsPerUnit);

    /// <summary>Lays it where it was drawn.</summary>
    internal void DrawOn(SKCanvas canvas)
    {
        using var image = SKImage.FromPixelCopy(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul), Pixels);
        canvas.DrawImage(image, Seen, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }

    /// <summary>Puts the sprites of one source into bytes, for the steps that come after the drawing.</summary>
    public static byte[] Write(IReadOnlyList<DrawnSprite> sprites)
    {
        using var bytes = new MemoryStream();
        using (var zip = new ZLibStream(bytes, CompressionLevel.Fastest))
        using (var to = new BinaryWriter(zip, Encoding.UTF8))
        {
            to.Write(sprites.Count);
            foreach (var s in sprites)
            {
                to.Write(s.Name);
                to.Write(s.Width);
                to.Write(s.Height);
                to.Write(s.PixelsPerUnit);
                s.Margins.Write(to);
                s.Slices.Write(to);
                to.Write(s.Pivot.X);
                to.Write(s.Pivot.Y);
                to.Write(s.Pixels);
            }
        }
        return bytes.ToArray();
    }

    public static List<DrawnSprite> Read(byte[] bytes)
    {
        using var from = new BinaryReader(new ZLibStream(new MemoryStream(bytes), CompressionMode.Decompress), Encoding.UTF8);
        var sprites = new List<DrawnSprite>(from.ReadInt32());
        for (var i = sprites.Capacity; i > 0; i--)
        {
            var (name, width, height) = (from.ReadString(), from.ReadInt32(), from.ReadInt32());
            var pixelsPerUnit = from.ReadSingle();
            var (margins, slices) = (Sides.Read(from), Sides.Read(from));
            var pivot = (from.ReadSingle(), from.ReadSingle());
            sprites.Add(new(name, width, height, from.ReadBytes(width * height * 4))
            {
                PixelsPerUnit = pixelsPerUnit,
                Margins = margins,
                Slices = slices,
                Pivot = pivot,
            });
        }
        return sprites;
    }
}

/// <summary>Lengths at the four sides of a rectangle.</summary>
public readonly record struct Sides(int Left, int Top, int Right, int Bottom)
{
    internal void Write(BinaryWriter to)
    {
        to.Write(Left);
        to.Write(Top);
        to.Write(Right);
        to.Write(Bottom);
    }

    internal static Sides Read(BinaryReader from) => new(from.ReadInt32(), from.ReadInt32(), from.ReadInt32(), from.ReadInt32());
}
