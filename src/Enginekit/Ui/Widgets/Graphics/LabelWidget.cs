using System.Numerics;

namespace Enginekit;

/// <summary>Shows a text with bracket markup.</summary>
public class LabelWidget : Widget
{
    private const float SmallestFont = 6;

    private readonly TextBlock _block = new() { MinSize = SmallestFont };
    [Data] private string _text = "";
    [Data] private Font? _font;
    [Data] private LabelEffect _effect;
    [Data] private LabelEffect? _baseEffect;
    [Data] private Vector2 _spacing;
    [Data] private Vector2? _baseSpacing;
    [Data] private TextAlign? _align;
    private bool _unsettled = true, _newText = true;

    public string Text
    {
        get => _text;
        set
        {
            if (_text == (value ?? ""))
                return;
            _text = value ?? "";
            ProcessText();
        }
    }

    public Font? BitmapFont
    {
        get => _font;
        set
        {
            if (ReferenceEquals(_font, value))
                return;
            _font = value;
            MarkChanged();
        }
    }

    [field: Data] public int FontSize { get; set => Change(ref field, value); } = 20;

    /// <summary>Smaller than <see cref="FontSize"/> where the text had to shrink.</summary>
    public float ShownFontSize => Block.FittedSize;

    public LabelEffect EffectStyle
    {
        get => _effect;
        set
        {
            if (Created)
                _baseEffect ??= _effect;
            Change(ref _effect, value);
        }
    }

    /// <summary>Right and down in units. An outline is as thick as the first; what the second is larger makes a lip below it.</summary>
    [field: Data] public Vector2 EffectDistance { get; set => Change(ref field, value); } = Vector2.One;

    [field: Data] public Color EffectColor { get; set => Change(ref field, value); } = Color.Black;

    /// <summary>Added between letters and between lines.</summary>
    public Vector2 Spacing
    {
        get => _spacing;
        set
        {
            if (Created)
                _baseSpacing ??= _spacing;
            Change(ref _spacing, value);
        }
    }

    /// <summary>The style from before code first set one.</summary>
    public LabelEffect BaseEffectStyle => _baseEffect ?? _effect;

    /// <summary>The spacing from before code first set one.</summary>
    public Vector2 BaseSpacing => _baseSpacing ?? _spacing;

    /// <summary>Colours the letters downwards from <see cref="Widget.Color"/> to this one.</summary>
    [field: Data] public Color? BottomColor { get; set => Change(ref field, value); }

    /// <summary>Follows the pivot unless it is set.</summary>
    public TextAlign Align
    {
        get => _align ?? (TextAlign)Pivot;
        set => Change(ref _align, value);
    }

    [field: Data] public LabelOverflow Overflow { get; set => Change(ref field, value); }

    /// <summary>Breaks lines at the widget's width.</summary>
    [field: Data] public bool Wrap { get; set => Change(ref field, value); } = true;

    /// <summary>Shows capitals; the text itself stays.</summary>
    [field: Data] public bool UpperCase { get; set => Change(ref field, value); }

    /// <summary>Whether brackets name colours and pictures; off, they are plain text.</summary>
    [field: Data] public bool UseMarkup { get; set => Change(ref field, value); } = true;

    public int LineCount => Block.LineCount;

    /// <summary>The size of the text itself.</summary>
    public Vector2 PrintedSize => Block.Size2D;

    /// <summary>Notified when the label's font has changed.</summary>
    [field: Data] public List<IScaleKeeper> ScaleKeepers { get; set; } = [];

    /// <summary>The laid out text.</summary>
    internal TextBlock Block
    {
        get
        {
            Settle();
            return _block;
        }
    }

    /// <summary>Updates the layout, after looking up font and spacing again.</summary>
    public void ProcessText()
    {
        _newText = true;
        MarkChanged();
    }

    /// <summary>For code that has changed font and scale.</summary>
    public void UpdateNormalScales()
    {
        foreach (var keeper in ScaleKeepers)
            keeper.UpdateNormalScale();
    }

    public override void MarkChanged()
    {
        _unsettled = true;
        base.MarkChanged();
    }

    internal override void Draw(Painter painter, Color32 tint)
    {
        if (_text.Length > 0)
            Block.Draw(painter, Item.Transform.LocalToWorld, LocalRect.Min, Material, tint);
    }

    /// <summary>Brings the text block in line. Its own checks make this cheap where nothing has changed.</summary>
    private protected override void Settle()
    {
        if (!_unsettled)
            return;
        _unsettled = false;
        if (_newText && Created)
        {
            _newText = false;
            AskForFont();
        }
        Style();
        Fit();
        _unsettled = false;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        OnLocalize();
    }

    /// <summary>Called by name when the language has changed.</summary>
    private void OnLocalize()
    {
        if (_font != null && WDGTDependencyResolver.Fonts is { } fonts)
            fonts.CheckAndChangeLabelFont(this, "");
        ProcessText();
    }

    private void AskForFont()
    {
        if (_font == null || WDGTDependencyResolver.Fonts is not { } fonts)
            return;
        fonts.TryCheckAndChangeLabelFont(this, _text);
        Style();
        Fit(); // how many lines there are decides on the spacing
        fonts.CheckSpacing(this);
    }

    private void Style()
    {
        _block.Text = _text;
        _block.Markup = UseMarkup ? Markup.Brackets : Markup.None;
        _block.UpperCase = UpperCase;
        _block.Font = _font;
        _block.Size = FontSize;
        _block.Spacing = _spacing;
        _block.Align = Align;
        _block.Color = Color;
        _block.BottomColor = BottomColor;
        _block.Outline = _effect switch
        {
            LabelEffect.Shadow => new(EffectColor, 0, new(EffectDistance.X, -EffectDistance.Y)),
            LabelEffect.Outline => new(EffectColor, EffectDistance.X, new(0, MathF.Min(0, EffectDistance.X - EffectDistance.Y))),
            _ => default,
        };
    }

    private void Fit()
    {
        var free = Overflow == LabelOverflow.Resize;
        _block.Wrap = Wrap && !free;
        _block.Fit = Overflow switch
        {
            LabelOverflow.Shrink => Enginekit.Fit.Shrink,
            LabelOverflow.Clip => Enginekit.Fit.Clip,
            _ => Enginekit.Fit.Overflow,
        };
        if (Overflow is LabelOverflow.Shrink or LabelOverflow.Clip)
        {
            _block.Box = new(Width, Height);
            return;
        }
        if (!free)
            _block.Box = new(Width, Height);
        var size = _block.Size2D;
        SetSize(free ? (int)MathF.Ceiling(size.X) : Width, (int)MathF.Ceiling(size.Y));
        _block.Box = new(Width, Height);
    }
}
