using System.Numerics;

namespace Enginekit;

/// <summary>
/// A text in a box: shaped, broken into lines and placed. Only changed parts are computed again. Positions are relative to
/// the box's bottom left corner.
/// </summary>
public sealed partial class TextBlock
{
    private static readonly MarkupReader Reader = new();

    private readonly StyledText _styled = new();
    private readonly List<ShapedGlyph> _glyphs = [];
    private readonly List<Vector2> _places = [];
    private readonly List<TextLine> _lines = [];
    private string _text = "";
    private Markup _markup;
    private Font? _font;
    private float _size = 20, _minSize = 10, _fitted;
    private Vector2 _box, _spacing, _measured;
    private Vector4 _margins;
    private TextAlign _align;
    private Fit _fit;
    private bool _wrap, _upperCase, _textStale = true, _layoutStale = true;
    private int _fontVersion;

    public string Text
    {
        get => _text;
        set => Change(ref _text, value ?? "", text: true);
    }

    public Markup Markup
    {
        get => _markup;
        set => Change(ref _markup, value, text: true);
    }

    /// <summary>Shows the text in capitals; the markup keeps its letters.</summary>
    public bool UpperCase
    {
        get => _upperCase;
        set => Change(ref _upperCase, value, text: true);
    }

    public Font? Font
    {
        get => _font;
        set
        {
            if (ReferenceEquals(_font, value))
                return;
            _font = value;
            _textStale = true;
        }
    }

    /// <summary>Height of the font in units.</summary>
    public float Size
    {
        get => _size;
        set => Change(ref _size, value);
    }

    /// <summary>How far <see cref="Enginekit.Fit.Shrink"/> may go.</summary>
    public float MinSize
    {
        get => _minSize;
        set => Change(ref _minSize, value);
    }

    public Vector2 Box
    {
        get => _box;
        set => Change(ref _box, value);
    }

    public TextAlign Align
    {
        get => _align;
        set => Change(ref _align, value);
    }

    /// <summary>Breaks lines that are wider than the box.</summary>
    public bool Wrap
    {
        get => _wrap;
        set => Change(ref _wrap, value);
    }

    public Fit Fit
    {
        get => _fit;
        set => Change(ref _fit, value);
    }

    /// <summary>Added between letters and between lines.</summary>
    public Vector2 Spacing
    {
        get => _spacing;
        set => Change(ref _spacing, value);
    }

    /// <summary>Kept free inside the box: left, top, right, bottom.</summary>
    public Vector4 Margins
    {
        get => _margins;
        set => Change(ref _margins, value);
    }

    public int LineCount
    {
        get
        {
            Update();
            return _lines.Count;
        }
    }

    /// <summary>Width of the widest line and height of all lines, without margins.</summary>
    public Vector2 Size2D
    {
        get
        {
            Update();
            return _measured;
        }
    }

    /// <summary>The font size in use; below <see cref="Size"/> where the text had to shrink.</summary>
    public float FittedSize
    {
        get
        {
            Update();
            return _fitted;
        }
    }

    /// <summary>Characters without markup.</summary>
    public int Length
    {
        get
        {
            Update();
            return _styled.Chars.Length;
        }
    }

    /// <summary>Brings everything up to date; costs nothing when nothing has changed.</summary>
    public void Update()
    {
        if (_font.Live() is { } font && font.Version != _fontVersion)
        {
            _fontVersion = font.Version;
            _textStale = true;
        }
        if (_textStale)
        {
            Reader.Read(_text, _markup, _upperCase, _styled);
            if (_font == null)
                _glyphs.Clear();
            else
                TextShaper.Shape(_styled, _font, _glyphs);
            _textStale = false;
            _layoutStale = true;
        }
        if (!_layoutStale)
            return;
        Layout();
        _layoutStale = false;
        _quadsStale = true;
        Layouts++;
    }

    /// <summary>The id of the link at a position, or null.</summary>
    public string? LinkAt(Vector2 local)
    {
        Update();
        for (int i = 0, span = 0; i < _glyphs.Count; i++)
        {
            span = _styled.SpanAt(_glyphs[i].Char, span);
            if (_styled.Spans[span].Link is { } link && Cell(i).Contains(local))
                return link;
        }
        return null;
    }

    /// <summary>The index of the character whose left edge is nearest; the text's length after the last one.</summary>
    public int IndexAt(Vector2 local)
    {
        Update();
        var line = 0;
        while (line + 1 < _lines.Count && local.Y < _lines[line].Bottom)
            line++;
        if (_lines.Count == 0)
            return 0;
        var (first, end) = (_lines[line].First, _lines[line].End);
        for (var i = first; i < end; i++)
        {
            if (local.X < _places[i].X + Advance(_glyphs[i], _fitted) / 2)
                return _glyphs[i].Char;
        }
        return end < _glyphs.Count ? _glyphs[end].Char : _styled.Chars.Length;
    }

    /// <summary>The lower end of a text cursor before the given character.</summary>
    public Vector2 CaretAt(int character)
    {
        Update();
        for (var i = 0; i < _glyphs.Count; i++)
        {
            if (_glyphs[i].Char >= character)
                return Cell(i).Min;
        }
        return _glyphs.Count == 0 ? new(StartOf(0), EmptyLineBottom()) : new(Cell(_glyphs.Count - 1).Max.X, Cell(_glyphs.Count - 1).Y);
    }

    /// <summary>Total number of text layouts, for measurements.</summary>
    internal static int Layouts { get; private set; }

    private void Change<T>(ref T field, T value, bool text = false)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        _layoutStale = true;
        _textStale |= text;
    }
}
