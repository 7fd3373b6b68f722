using System.Numerics;

namespace Enginekit;

/// <summary>How a picture that fills the letters is spread. Ours are filled with plain colour, so that all look the same.</summary>
public enum TextMapping
{
    Character,
    Line,
    Paragraph,
    MatchAspect,
}

/// <summary>Shows a text with tags in angle brackets.</summary>
public class CanvasText : Graphic, IMeasured
{
    private readonly TextBlock _block = new();
    [Data] private string _text = "";
    [Data] private Font? _font;
    [Data] private Material? _look;
    [Data] private float _size = 24, _smallest = 10;
    [Data] private bool _autoSize, _upperCase, _wrap = true, _richText = true;
    [Data] private Vector4 _margins;
    [Data] private Vector2 _spacing;
    [Data] private TextAlign _align = TextAlign.Center;
    [Data] private int _visible = int.MaxValue;
    private bool _ownLook;

    public string Text
    {
        get => _text;
        set => Change(ref _text, value ?? "");
    }

    public Font? Font
    {
        get => _font;
        set
        {
            if (ReferenceEquals(_font, value))
                return;
            _font = value;
            SetDirty();
        }
    }

    /// <summary>The look of the letters, shared with other texts; the font's first one unless another is set.</summary>
    public Material? FontSharedMaterial
    {
        get => _look.Live() is { } set ? set : _font.Live() is { } font ? font.Material : null;
        set
        {
            _look = value;
            _ownLook = false;
            SetDirty();
        }
    }

    /// <summary>Reading gives the text a look of its own to change; what is set is taken as it is.</summary>
    public Material? FontMaterial
    {
        get
        {
            if (!_ownLook && FontSharedMaterial.Live() is { } shared)
            {
                _look = new(shared);
                _ownLook = true;
            }
            return _look;
        }
        set
        {
            _look = value;
            _ownLook = true;
            SetDirty();
        }
    }

    public float FontSize
    {
        get => _size;
        set => Change(ref _size, value);
    }

    /// <summary>Reduces the font size until the text fits, at most to <see cref="FontSizeMin"/>.</summary>
    public bool AutoSize
    {
        get => _autoSize;
        set => Change(ref _autoSize, value);
    }

    public float FontSizeMin
    {
        get => _smallest;
        set => Change(ref _smallest, value);
    }

    /// <summary>Breaks lines at the rectangle's width.</summary>
    public bool Wrap
    {
        get => _wrap;
        set => Change(ref _wrap, value);
    }

    /// <summary>Shows capitals; the text stays as it is.</summary>
    public bool UpperCase
    {
        get => _upperCase;
        set => Change(ref _upperCase, value);
    }

    /// <summary>Kept free inside the rectangle: left, top, right, bottom.</summary>
    public Vector4 Margins
    {
        get => _margins;
        set => Change(ref _margins, value);
    }

    /// <summary>Added between letters and between lines.</summary>
    public Vector2 Spacing
    {
        get => _spacing;
        set => Change(ref _spacing, value);
    }

    public TextAlign Align
    {
        get => _align;
        set => Change(ref _align, value);
    }

    [field: Data]
    public TextMapping HorizontalMapping { get; set; }

    /// <summary>Characters that show, tags not counted.</summary>
    public int MaxVisibleCharacters
    {
        get => _visible;
        set => Change(ref _visible, value);
    }

    /// <summary>Whether tags count; off, they are plain text.</summary>
    public bool RichText
    {
        get => _richText;
        set => Change(ref _richText, value);
    }

    /// <summary>The box around all lines, in the item's own space.</summary>
    public Bounds TextBounds
    {
        get
        {
            var (rect, size) = (Rect.Rect, Block.Size2D);
            var free = rect.Size - new Vector2(_margins.X + _margins.Z, _margins.Y + _margins.W) - size;
            var min = new Vector2(
                rect.X + _margins.X + free.X * ((int)_align % 3) / 2, rect.Y + _margins.W + free.Y * (2 - (int)_align / 3) / 2);
            return Bounds.FromMinMax(new(min, 0), new(min + size, 0));
        }
    }

    /// <summary>The laid out text.</summary>
    internal TextBlock Block
    {
        get
        {
            Settle(_wrap);
            return _block;
        }
    }

    Vector2 IMeasured.Measure(bool freeWidth)
    {
        Settle(_wrap && !freeWidth);
        return _block.Size2D + new Vector2(_margins.X + _margins.Z, _margins.Y + _margins.W);
    }

    /// <summary>Updates the layout at once. Reading any measure of the text does so too.</summary>
    public void ForceUpdate() => Block.Update();

    /// <summary>The id of the link at a point of the screen; null beside all links.</summary>
    /// <param name="camera">Through which the point is seen; null for the canvas's own.</param>
    public string? LinkAt(Vector2 screen, Camera? camera)
    {
        if (camera == null)
            camera = Around.Canvas.Live() is { } canvas ? canvas.Camera : Camera.Main;
        return camera == null ? null : Block.LinkAt(camera.PointOn(Transform, screen) - Rect.Rect.Min);
    }

    public override void SetDirty()
    {
        base.SetDirty();
        _block.Repaint();
        if (Running)
            Rect.MarkLayouts();
    }

    internal override void Draw(Painter painter, Color32 tint)
    {
        if (_text.Length > 0 && Color.A > 0)
            Block.Draw(painter, Item.Transform.LocalToWorld, Rect.Rect.Min, Material, tint);
    }

    /// <summary>Brings the text block in line. Its own checks make this cheap where nothing has changed.</summary>
    private void Settle(bool wrap)
    {
        _block.Text = _text;
        _block.Markup = _richText ? Markup.Angles : Markup.None;
        _block.Font = _font;
        _block.Size = _size;
        _block.MinSize = _smallest;
        _block.Fit = _autoSize ? Fit.Shrink : Fit.Overflow;
        _block.Box = Rect.Rect.Size;
        _block.Wrap = wrap;
        _block.Margins = _margins;
        _block.UpperCase = _upperCase;
        _block.Spacing = _spacing;
        _block.Align = _align;
        _block.VisibleCharacters = _visible;
        _block.Color = Color;
        _block.Outline = FontSharedMaterial.Live() is { } look ? Outline.Of(look, _size) : default;
        _block.Effect = Gradient;
    }
}
