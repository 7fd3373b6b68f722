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
    [Data] private Font? _font;
    [Data] private Material? _look;
    private bool _ownLook;

    [field: Data] public string Text { get; set => Change(ref field, value ?? ""); } = "";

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

    [field: Data] public float FontSize { get; set => Change(ref field, value); } = 24;

    /// <summary>Reduces the font size until the text fits, at most to <see cref="FontSizeMin"/>.</summary>
    [field: Data] public bool AutoSize { get; set => Change(ref field, value); }

    [field: Data] public float FontSizeMin { get; set => Change(ref field, value); } = 10;

    /// <summary>Breaks lines at the rectangle's width.</summary>
    [field: Data] public bool Wrap { get; set => Change(ref field, value); } = true;

    /// <summary>Shows capitals; the text stays as it is.</summary>
    [field: Data] public bool UpperCase { get; set => Change(ref field, value); }

    /// <summary>Kept free inside the rectangle: left, top, right, bottom.</summary>
    [field: Data] public Vector4 Margins { get; set => Change(ref field, value); }

    /// <summary>Added between letters and between lines.</summary>
    [field: Data] public Vector2 Spacing { get; set => Change(ref field, value); }

    [field: Data] public TextAlign Align { get; set => Change(ref field, value); } = TextAlign.Center;

    [field: Data] public TextMapping HorizontalMapping { get; set; }

    /// <summary>Characters that show, tags not counted.</summary>
    [field: Data] public int MaxVisibleCharacters { get; set => Change(ref field, value); } = int.MaxValue;

    /// <summary>Whether tags count; off, they are plain text.</summary>
    [field: Data] public bool RichText { get; set => Change(ref field, value); } = true;

    /// <summary>The box around all lines, in the item's own space.</summary>
    public Bounds TextBounds
    {
        get
        {
            var (rect, size) = (Rect.Rect, Block.Size2D);
            var free = rect.Size - new Vector2(Margins.X + Margins.Z, Margins.Y + Margins.W) - size;
            var min = new Vector2(
                rect.X + Margins.X + free.X * ((int)Align % 3) / 2, rect.Y + Margins.W + free.Y * (2 - (int)Align / 3) / 2);
            return Bounds.FromMinMax(new(min, 0), new(min + size, 0));
        }
    }

    /// <summary>The laid out text.</summary>
    internal TextBlock Block
    {
        get
        {
            Settle(Wrap);
            return _block;
        }
    }

    Vector2 IMeasured.Measure(bool freeWidth)
    {
        Settle(Wrap && !freeWidth);
        return _block.Size2D + new Vector2(Margins.X + Margins.Z, Margins.Y + Margins.W);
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
        if (Text.Length > 0 && Color.A > 0)
            Block.Draw(painter, Item.Transform.LocalToWorld, Rect.Rect.Min, Material, tint);
    }

    /// <summary>Brings the text block in line. Its own checks make this cheap where nothing has changed.</summary>
    private void Settle(bool wrap)
    {
        _block.Text = Text;
        _block.Markup = RichText ? Markup.Angles : Markup.None;
        _block.Font = _font;
        _block.Size = FontSize;
        _block.MinSize = FontSizeMin;
        _block.Fit = AutoSize ? Fit.Shrink : Fit.Overflow;
        _block.Box = Rect.Rect.Size;
        _block.Wrap = wrap;
        _block.Margins = Margins;
        _block.UpperCase = UpperCase;
        _block.Spacing = Spacing;
        _block.Align = Align;
        _block.VisibleCharacters = MaxVisibleCharacters;
        _block.Color = Color;
        _block.Outline = FontSharedMaterial.Live() is { } look ? Outline.Of(look, FontSize) : default;
        _block.Effect = Gradient;
    }
}
