using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;
using Buffer = HarfBuzzSharp.Buffer;

namespace Enginekit;

/// <summary>One letter as the font places it. Lengths are parts of the font size.</summary>
internal readonly record struct ShapedGlyph(FontFace? Face, ushort Id, int Char, float Advance, float X, float Y);

/// <summary>One font file: which letters it has, how they follow each other, how they look.</summary>
internal sealed class FontFace : IDisposable
{
    private const int Scale = 2048;
    // A letter can have a colour of its own, and appear alone.
    private static readonly Feature[] Features = [new(new Tag('l', 'i', 'g', 'a'), 0)];
    private static readonly Buffer Buffer = new();
    private static int _lastId;

    private readonly HarfBuzzSharp.Font _shaper;
    private readonly SKFont _outlines;

    /// <param name="isHeavy">Thickens a light font, so that it fits among heavy ones.</param>
    public FontFace(SKTypeface typeface, bool isHeavy = false)
    {
        using var stream = typeface.OpenStream(out var index);
        using var blob = stream.ToHarfBuzzBlob();
        using var face = new Face(blob, index) { UnitsPerEm = typeface.UnitsPerEm };
        _shaper = new(face);
        _shaper.SetFunctionsOpenType();
        _shaper.SetScale(Scale, Scale);
        _outlines = new(typeface, Scale)
        {
            Hinting = SKFontHinting.None,
            Subpixel = true,
            LinearMetrics = true,
            Embolden = isHeavy && typeface.FontWeight < (int)SKFontStyleWeight.SemiBold,
        };
        var metrics = _outlines.Metrics;
        Ascent = -metrics.Ascent / Scale;
        LineHeight = _outlines.Spacing / Scale;
    }

    public int Id { get; } = ++_lastId;

    /// <summary>Above the base line, as a part of the font size.</summary>
    public float Ascent { get; }
    public float LineHeight { get; }

    public static FontFace? Read(ReadOnlySpan<byte> file, bool isHeavy = false)
    {
        var typeface = SKTypeface.FromData(SKData.CreateCopy(file));
        return typeface is null ? null : new(typeface, isHeavy);
    }

    public bool Has(int character) => _outlines.GetGlyph(character) != 0;

    /// <summary>Adds the letters of a part of the text.</summary>
    public void Shape(ReadOnlySpan<char> text, int start, int length, List<ShapedGlyph> into)
    {
        Buffer.ClearContents();
        Buffer.AddUtf16(text, start, length);
        Buffer.GuessSegmentProperties();
        Buffer.Direction = Direction.LeftToRight;
        _shaper.Shape(Buffer, Features);
        var infos = Buffer.GetGlyphInfoSpan();
        var places = Buffer.GetGlyphPositionSpan();
        for (var i = 0; i < infos.Length; i++)
        {
            ref readonly var place = ref places[i];
            into.Add(new(
                this, (ushort)infos[i].Codepoint, (int)infos[i].Cluster, (float)place.XAdvance / Scale,
                (float)place.XOffset / Scale, (float)place.YOffset / Scale));
        }
    }

    /// <summary>The letter's shape at a font size, y downwards from the base line; null for blanks.</summary>
    public SKPath? PathOf(ushort glyph, float size)
    {
        var path = _outlines.GetGlyphPath(glyph);
        if (path is null || path.IsEmpty)
            return null;
        path.Transform(SKMatrix.CreateScale(size / Scale, size / Scale));
        return path;
    }

    public void Dispose()
    {
        _shaper.Dispose();
        _outlines.Dispose();
    }
}
