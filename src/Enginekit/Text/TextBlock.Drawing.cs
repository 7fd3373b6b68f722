using System.Numerics;
using Enginekit.Platform;

namespace Enginekit;

public sealed partial class TextBlock
{
    private const float LargestGlyph = 200; // pixels; larger letters are stretched
    private const float CapitalHeight = 0.71f; // of the font size

    private readonly QuadMesh _quads = new();
    private QuadMesh? _changed; // the same after the effect
    private int _generation;
    private bool _quadsStale = true;
    private float _ratio, _lastRatio; // pixels per unit: that of the letters, that of the last frame
    private Vector2 _lastOrigin;

    public Color Color { get; set => Restyle(ref field, value); } = Color.White;

    /// <summary>Colours letters downwards from <see cref="Color"/> to this one.</summary>
    public Color? BottomColor { get; set => Restyle(ref field, value); }

    public Outline Outline { get; set => Restyle(ref field, value); }

    /// <summary>How many characters show, markup not counted; all of them by default.</summary>
    public int VisibleCharacters { get; set => Restyle(ref field, value); } = int.MaxValue;

    /// <summary>Changes the letters' quads; call <see cref="Repaint"/> when it has changed itself.</summary>
    internal IQuadEffect? Effect { get; set; }

    internal void Repaint() => _quadsStale = true;

    /// <param name="toWorld">From the box's corner; with <paramref name="origin"/> from elsewhere.</param>
    /// <param name="tint">Premultiplied.</param>
    internal void Draw(Painter painter, in Matrix4x4 toWorld, Vector2 origin, Material? material, Color32 tint)
    {
        Update();
        if (_glyphs.Count == 0)
            return;
        var at = Matrix4x4.CreateTranslation(origin.X, origin.Y, 0) * toWorld;
        var grid = new PixelGrid(painter.Camera, at);
        if (grid.Scale < 0.01f)
            return;
        ChooseRatio(grid);
        if (_quadsStale || _generation != GlyphPages.Generation)
            Fill();
        if (grid.Upright && grid.Scale == _ratio && grid.Origin == _lastOrigin)
            at = grid.Snapped(at); // letters at rest lie exactly on the screen's pixels
        _lastOrigin = grid.Origin;
        (Effect == null ? _quads : _changed!).Draw(painter, at, material, tint);
    }

    /// <summary>
    /// Draws letters in the size they are seen. While the scale changes they are stretched: an animation must not fill the pages.
    /// </summary>
    private void ChooseRatio(in PixelGrid grid)
    {
        var now = grid.Scale;
        if (now == _ratio)
            return;
        var resting = now == _lastRatio;
        _lastRatio = now;
        if (!resting && _ratio > 0)
            return;
        var ratio = resting ? now : MathF.Max(now, grid.Unscaled); // what appears small is likely to grow
        if (ratio != _ratio)
        {
            _ratio = ratio;
            _quadsStale = true;
        }
    }

    private void Fill()
    {
        _quadsStale = false;
        _generation = GlyphPages.Generation;
        _quads.Clear();
        var raster = ChooseRaster();
        if (Outline.IsVisible)
            AddLetters(raster, below: true);
        AddPictures();
        AddLetters(raster, below: false);
        Effect?.Apply(_quads, _changed ??= new());
    }

    private Raster ChooseRaster()
    {
        var wanted = _fitted * _ratio;
        var stretch = MathF.Max(1, wanted / LargestGlyph);
        var outline = Size > 0 ? _fitted / Size * _ratio / stretch : 0; // it shrinks with the letters
        var size = Steps(wanted / stretch);
        var rim = Outline.Color.A > 0 ? Steps(Outline.Width * outline) : 0;
        return new()
        {
            Size = size,
            Unit = stretch / _ratio,
            Rim = rim,
            Lip = rim > 0 ? Math.Max(0, (int)MathF.Round(-Outline.Offset.Y * outline)) : 0,
            Shadow = rim > 0 ? default : Outline.Offset * outline,
            Phases = stretch > 1 || size > 40 ? 1 : size > 18 || rim > 0 ? 2 : 4,
        };
    }

    private void AddLetters(in Raster raster, bool below)
    {
        var span = 0;
        foreach (var line in _lines)
        {
            for (var i = line.First; i < line.End; i++)
            {
                var glyph = _glyphs[i];
                if (glyph.Face == null || glyph.Char >= VisibleCharacters)
                    continue;
                span = _styled.SpanAt(glyph.Char, span);
                AddLetter(glyph, _places[i].X, line, raster, below, _styled.Spans[span].Color);
            }
        }
    }

    private void AddLetter(in ShapedGlyph glyph, float x, in TextLine line, in Raster raster, bool below, Color? own)
    {
        // Letters begin at a whole pixel or one of a few places between two.
        var at = (x + glyph.X * _fitted) / raster.Unit + 0.5f / raster.Phases;
        var whole = MathF.Floor(at);
        var phase = (byte)((int)((at - whole) * raster.Phases) * (4 / raster.Phases));
        var slot = GlyphPages.Get(new(glyph.Face!.Id, glyph.Id, raster.Size, raster.Rim, raster.Lip, phase), glyph.Face);
        if (slot.Page == null)
            return;
        var corner = new Vector2(whole, MathF.Round(line.BaseLine / raster.Unit) + MathF.Round(glyph.Y * raster.Size))
            + slot.Rect.Min + (below ? raster.Shadow : default);
        var rect = Rect.FromMinMax(corner * raster.Unit, (corner + slot.Rect.Size) * raster.Unit);
        _quads.Use(slot.Page, below && raster.Rim > 0 ? PageSlot.GlyphOutlines : PageSlot.Glyphs);
        if (below)
            Add(rect, slot.Uv, Outline.Color.WithAlpha(Outline.Color.A * Color.A));
        else if (own is { } color)
            Add(rect, slot.Uv, color.WithAlpha(color.A * Color.A));
        else
            Add(rect, slot.Uv, ColorAt(rect.Y, line), ColorAt(rect.Y + rect.Height, line));
    }

    private void AddPictures()
    {
        if (_styled.Pictures.Count == 0)
            return;
        foreach (var line in _lines)
        {
            for (var i = line.First; i < line.End; i++)
            {
                if (CharOf(i) != StyledText.PictureMark || _glyphs[i].Char >= VisibleCharacters)
                    continue;
                var picture = _styled.Pictures[_glyphs[i].Id];
                if (picture.Sprite.Live() is not { } sprite)
                    continue;
                var scale = picture.Height * _fitted / sprite.Size.Y;
                var middle = new Vector2(_places[i].X + picture.Width * _fitted / 2, line.BaseLine + CapitalHeight / 2 * _fitted);
                var part = sprite.LocalRect.Min + (sprite.Pivot - new Vector2(0.5f)) * sprite.Size;
                _quads.Use(sprite.Texture);
                Add(
                    Rect.FromMinMax(middle + part * scale, middle + (part + sprite.LocalRect.Size) * scale),
                    sprite.Uv, Color.White.WithAlpha(Color.A));
            }
        }
    }

    private void Add(Rect rect, in Vector4 uv, Color color) => Add(rect, uv, color, color);

    private void Add(Rect rect, in Vector4 uv, Color bottom, Color top) =>
        _quads.Add(rect, uv, bottom.Premultiplied(), top.Premultiplied());

    private Color ColorAt(float y, in TextLine line) =>
        BottomColor is { } bottom ? Color.Lerp(bottom, Color, Math.Clamp((y - line.BaseLine) / (CapitalHeight * _fitted), 0, 1)) : Color;

    private static float Steps(float pixels) => MathF.Round(pixels * 4) / 4;

    private void Restyle<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        _quadsStale = true;
    }

    /// <summary>How letters are drawn on their pages. Lengths are pixels.</summary>
    private readonly struct Raster
    {
        public float Size { get; init; }

        /// <summary>Units of the text for one pixel.</summary>
        public float Unit { get; init; }

        public float Rim { get; init; }
        public int Lip { get; init; }
        public Vector2 Shadow { get; init; }

        /// <summary>Places between one pixel and the next at which a letter may begin: small ones show the difference.</summary>
        public int Phases { get; init; }
    }
}
