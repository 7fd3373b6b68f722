using System.Numerics;
using Enginekit.Platform;

namespace Enginekit;

public sealed partial class TextBlock
{
    private const float LargestGlyph = 200; // pixels; larger letters are stretched

    private readonly QuadMesh _quads = new();
    private Color _color = Color.White;
    private Color? _bottomColor;
    private Outline _outline;
    private int _visible = int.MaxValue, _generation;
    private bool _quadsStale = true;
    private float _ratio, _lastRatio; // pixels per unit: that of the letters, that of the last frame
    private Vector2 _lastOrigin;

    public Color Color
    {
        get => _color;
        set => Restyle(ref _color, value);
    }

    /// <summary>Colours letters downwards from <see cref="Color"/> to this one.</summary>
    public Color? BottomColor
    {
        get => _bottomColor;
        set => Restyle(ref _bottomColor, value);
    }

    public Outline Outline
    {
        get => _outline;
        set => Restyle(ref _outline, value);
    }

    /// <summary>How many characters show, markup not counted; all of them by default.</summary>
    public int VisibleCharacters
    {
        get => _visible;
        set => Restyle(ref _visible, value);
    }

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
        _quads.Draw(painter, at, material, tint);
    }

    /// <summary>Draws letters in the size they are seen. While the scale changes they are stretched: an animation must not fill the pages.</summary>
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
            (_ratio, _quadsStale) = (ratio, true);
    }

    private void Fill()
    {
        _quadsStale = false;
        _generation = GlyphPages.Generation;
        _quads.Clear();
        if (_outline.IsVisible)
            AddLetters(PageSlot.GlyphOutlines);
        AddPictures();
        AddLetters(PageSlot.Glyphs);
    }

    private void AddLetters(PageSlot slot)
    {
        var below = slot == PageSlot.GlyphOutlines;
        var shrunk = _size > 0 ? _fitted / _size : 1;
        var pixels = Steps(MathF.Min(_fitted * _ratio, LargestGlyph));
        var stretch = _fitted * _ratio <= LargestGlyph ? 1 : _fitted * _ratio / LargestGlyph;
        var rim = Steps(_outline.Width * shrunk * _ratio / stretch);
        var drop = _outline.Offset * shrunk * _ratio / stretch;
        var lip = rim > 0 && _outline.Color.A > 0 ? (int)MathF.Round(-drop.Y) : 0;
        var shadow = below && rim == 0 ? drop : default;
        var phases = stretch > 1 || pixels > 40 ? 1 : pixels > 18 || rim > 0 ? 2 : 4; // places between two pixels that letters may take
        var unit = stretch / _ratio;
        var span = 0;
        foreach (var line in _lines)
        {
            var baseLine = MathF.Round(line.BaseLine / unit);
            for (var i = line.First; i < line.End; i++)
            {
                var glyph = _glyphs[i];
                if (glyph.Face is not { } face || glyph.Char >= _visible)
                    continue;
                var x = (_places[i].X + glyph.X * _fitted) / unit;
                var whole = MathF.Floor(x + 0.5f / phases);
                var phase = (byte)((int)((x + 0.5f / phases - whole) * phases) * (4 / phases));
                var place = GlyphPages.Get(new(face.Id, glyph.Id, pixels, _outline.Color.A > 0 ? rim : 0, Math.Max(0, lip), phase), face);
                if (place.Page == null)
                    continue;
                span = _styled.SpanAt(glyph.Char, span);
                var rect = new Rect((whole + place.Rect.X + shadow.X) * unit, (baseLine + MathF.Round(glyph.Y * pixels) + place.Rect.Y + shadow.Y) * unit, place.Rect.Width * unit, place.Rect.Height * unit);
                _quads.Use(place.Page, below && rim > 0 ? PageSlot.GlyphOutlines : PageSlot.Glyphs);
                if (below)
                    Add(rect, place.Uv, _outline.Color.WithAlpha(_outline.Color.A * _color.A));
                else if (_styled.Spans[span].Color is { } own)
                    Add(rect, place.Uv, own.WithAlpha(own.A * _color.A));
                else
                    Add(rect, place.Uv, ColorAt(rect.Y, line), ColorAt(rect.Y + rect.Height, line));
            }
        }
    }

    private void AddPictures()
    {
        if (_styled.Pictures.Count == 0)
            return;
        foreach (var line in _lines)
        {
            for (var i = line.First; i < line.End; i++)
            {
                var glyph = _glyphs[i];
                if (glyph.Face is not null || CharOf(i) != StyledText.PictureMark || glyph.Char >= _visible)
                    continue;
                var picture = _styled.Pictures[glyph.Id];
                if (picture.Sprite is not { } sprite || sprite == null)
                    continue;
                var height = picture.Height * _fitted;
                var rect = new Rect(_places[i].X, line.BaseLine + 0.355f * _fitted - height / 2, picture.Width * _fitted, height); // centred on the capitals
                _quads.Use(sprite.Texture);
                Add(rect, sprite.Uv, Color.White.WithAlpha(_color.A));
            }
        }
    }

    private void Add(Rect rect, in Vector4 uv, Color color) => Add(rect, uv, color, color);

    private void Add(Rect rect, in Vector4 uv, Color bottom, Color top) => _quads.Add(rect, uv, bottom.Premultiplied(), top.Premultiplied());

    private Color ColorAt(float y, in TextLine line) =>
        _bottomColor is { } bottom ? Color.Lerp(bottom, _color, Math.Clamp((y - line.BaseLine) / (0.711f * _fitted), 0, 1)) : _color;

    private static float Steps(float pixels) => MathF.Round(pixels * 4) / 4;

    private void Restyle<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        _quadsStale = true;
    }
}
