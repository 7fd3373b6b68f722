using System.Runtime.InteropServices;
using SkiaSharp;

namespace Tactorix.Content.Art;

/// <summary>One picture full of sprites.</summary>
internal sealed class AtlasPage
{
    /// <summary>Only a larger sprite gets a larger page, its own.</summary>
    private const int Largest = 2048;

    /// <summary>From so many pixels on a sprite gets a page of its own: the game holds only the pages that it shows.</summary>
    private const int Large = 100 * 100;

    /// <summary>
    /// Each sprite's edge is repeated outwards for this many pixels, so that smaller versions of the page don't mix neighbours.
    /// </summary>
    private const int Rim = 4;

    private readonly List<(int X, int Y, int Width)> _skyline;
    private readonly int _mostHeight;
    private int _height;

    private AtlasPage(int width, int mostHeight)
    {
        Width = width;
        _mostHeight = mostHeight;
        _skyline = [(0, 0, width)];
    }

    public int Width { get; }

    public int Height => (_height + 7) / 8 * 8;

    /// <summary>The sprites with the place of their upper left corner.</summary>
    public List<(DrawnSprite Sprite, int X, int Y)> Sprites { get; } = [];

    /// <summary>Takes the smallest single page that holds all, or as many of the largest size as it needs.</summary>
    /// <param name="seenTogether">The sprites are the parts of one figure.</param>
    public static List<AtlasPage> Pack(IReadOnlyList<DrawnSprite> sprites, bool seenTogether)
    {
        var byHeight = sprites
            .OrderByDescending(s => s.Height)
            .ThenByDescending(s => s.Width)
            .ThenBy(s => s.Name, StringComparer.Ordinal).ToList();
        var pages = new List<AtlasPage>();
        foreach (var sprite in byHeight.Where(s =>
            Math.Max(s.Width, s.Height) + 2 * Rim > Largest || !seenTogether && s.Width * s.Height >= Large).ToList())
        {
            pages.Add(new(sprite.Width + 2 * Rim, sprite.Height + 2 * Rim));
            pages[^1].TryAdd(sprite);
            byHeight.Remove(sprite);
        }
        if (byHeight.Count > 0)
            pages.AddRange(SmallestWithAll(byHeight) is { } one ? [one] : Fill(byHeight));
        return pages;
    }

    /// <summary>The page as a PNG. The engine reads it without undoing the colours, so they are stored as they will be drawn.</summary>
    /// <param name="small">For pages that are downloaded: takes three times as long.</param>
    public byte[] Encode(bool small)
    {
        var pixels = new byte[Width * Height * 4];
        foreach (var (sprite, x, y) in Sprites)
            Copy(sprite, pixels, Width, x, y);
        var info = new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        var handle = GCHandle.Alloc(pixels, GCHandleType.Pinned);
        try
        {
            using var pixmap = new SKPixmap(info, handle.AddrOfPinnedObject());
            using var data = pixmap.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Up, small ? 5 : 1));
            return data!.ToArray();
        }
        finally
        {
            handle.Free();
        }
    }

    private static void Copy(DrawnSprite sprite, byte[] page, int pageWidth, int left, int top)
    {
        var from = MemoryMarshal.Cast<byte, int>(sprite.Pixels.AsSpan());
        var to = MemoryMarshal.Cast<byte, int>(page.AsSpan());
        for (var y = -Rim; y < sprite.Height + Rim; y++)
        {
            var row = from.Slice(Math.Clamp(y, 0, sprite.Height - 1) * sprite.Width, sprite.Width);
            var target = to.Slice((top + y) * pageWidth + left - Rim, sprite.Width + 2 * Rim);
            row.CopyTo(target[Rim..]);
            target[..Rim].Fill(row[0]);
            target[(Rim + sprite.Width)..].Fill(row[^1]);
        }
    }

    private static AtlasPage? SmallestWithAll(List<DrawnSprite> sprites)
    {
        AtlasPage? best = null;
        for (var width = 64; width <= Largest; width += 64)
        {
            var page = new AtlasPage(width, Largest);
            if (sprites.All(page.TryAdd) && (best == null || width * page._height < best.Width * best._height))
                best = page;
        }
        return best;
    }

    private static List<AtlasPage> Fill(List<DrawnSprite> sprites)
    {
        var pages = new List<AtlasPage>();
        foreach (var sprite in sprites)
        {
            if (pages.Any(page => page.TryAdd(sprite)))
                continue;
            pages.Add(new(Largest, Largest));
            pages[^1].TryAdd(sprite);
        }
        return pages;
    }

    /// <summary>Places the sprite as high as possible; the skyline is the lower border of the occupied area.</summary>
    private bool TryAdd(DrawnSprite sprite)
    {
        var (width, height) = (sprite.Width + 2 * Rim, sprite.Height + 2 * Rim);
        var (best, bestY) = (-1, int.MaxValue);
        for (var i = 0; i < _skyline.Count; i++)
        {
            if (_skyline[i].X + width <= Width && TopAt(i, width) is var y && y < bestY && y + height <= _mostHeight)
            {
                best = i;
                bestY = y;
            }
        }
        if (best < 0)
            return false;
        var x = _skyline[best].X;
        Raise(best, x, bestY + height, width);
        _height = Math.Max(_height, bestY + height);
        Sprites.Add((sprite, x + Rim, bestY + Rim));
        return true;
    }

    private int TopAt(int first, int width)
    {
        var (y, end) = (0, _skyline[first].X + width);
        for (var i = first; i < _skyline.Count && _skyline[i].X < end; i++)
            y = Math.Max(y, _skyline[i].Y);
        return y;
    }

    private void Raise(int at, int x, int y, int width)
    {
        _skyline.Insert(at, (x, y, width));
        for (var i = at + 1; i < _skyline.Count;)
        {
            var (left, top, wide) = _skyline[i];
            var covered = x + width - left;
            if (covered <= 0)
                break;
            if (covered < wide)
            {
                _skyline[i] = (left + covered, top, wide - covered);
                break;
            }
            _skyline.RemoveAt(i);
        }
    }
}
