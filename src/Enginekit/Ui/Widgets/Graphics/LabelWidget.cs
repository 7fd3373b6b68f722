using System.Numerics;

namespace Enginekit;

/// <summary>Shows a text with bracket markup.</summary>
public class LabelWidget : Widget
{
    private const float SmallestFont = 6;

    private readonly TextBlock _block = new() { MinSize = SmallestFont };
    [Data] private string _text = "";
    [Data] private Font? _font;
    [Data] private int _fontSize = 20;
    [Data] private LabelEffect _effect;
    [Data] private LabelEffect? _baseEffect;
    [Data] private Vector2 _effectDistance = Vector2.One, _spacing;
    [Data] private Vector2? _baseSpacing;
    [Data] private Color _effectColor = Color.Black;
    [Data] private Color? _bottomColor;
    [Data] private TextAlign? _align;
    [Data] private LabelOverflow _overflow;
    [Data] private bool _upperCase, _wrap = true, _useMarkup = true;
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

    public int FontSize
    {
        get => _fontSize;
        set => Change(ref _fontSize, value);
    }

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
    public Vector2 EffectDistance
    {
        get => _effectDistance;
        set => Change(ref _effectDistance, value);
    }

    public Color EffectColor
    {
        get => _effectColor;
        set => Change(ref _effectColor, value);
    }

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
    public Color? BottomColor
    {
        get => _bottomColor;
        set => Change(ref _bottomColor, value);
    }

    /// <summary>Follows the pivot unless it is set.</summary>
    public TextAlign Align
    {
        get => _align ?? (TextAlign)Pivot;
        set => Change(ref _align, value);
    }

    public LabelOverflow Overflow
    {
        get => _overflow;
        set => Change(ref _overflow, value);
    }

    /// <summary>Breaks lines at the widget's width.</summary>
    public bool Wrap
    {
        get => _wrap;
        set => Change(ref _wrap, value);
    }

    /// <summary>Shows capitals; the text itself stays.</summary>
    public bool UpperCase
    {
        get => _upperCase;
        set => Change(ref _upperCase, value);
    }

    /// <summary>Whether brackets name colours and pictures; off, they are plain text.</summary>
    public bool UseMarkup
    {
        get => _useMarkup;
        set => Change(ref _useMarkup, value);
    }

    public int LineCount => Block.LineCount;

    /// <summary>The size of the text itself.</summary>
    public Vector2 PrintedSize => Block.Size2D;

    /// <summary>Notified when the label's font has changed.</summary>
    [field: Data]
    public List<IScaleKeeper> ScaleKeepers { get; set; } = [];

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
        _block.Markup = _useMarkup ? Markup.Brackets : Markup.None;
        _block.UpperCase = _upperCase;
        _block.Font = _font;
        _block.Size = _fontSize;
        _block.Spacing = _spacing;
        _block.Align = Align;
        _block.Color = Color;
        _block.BottomColor = _bottomColor;
        _block.Outline = _effect switch
        {
            LabelEffect.Shadow => new(_effectColor, 0, new(_effectDistance.X, -_effectDistance.Y)),
            LabelEffect.Outline => new(_effectColor, _effectDistance.X, new(0, MathF.Min(0, _effectDistance.X - _effectDistance.Y))),
            _ => default,
        };
    }

    private void Fit()
    {
        var free = _overflow == LabelOverflow.Resize;
        _block.Wrap = _wrap && !free;
        _block.Fit = _overflow switch
        {
            LabelOverflow.Shrink => Enginekit.Fit.Shrink,
            LabelOverflow.Clip => Enginekit.Fit.Clip,
            _ => Enginekit.Fit.Overflow,
        };
        if (_overflow is LabelOverflow.Shrink or LabelOverflow.Clip)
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
