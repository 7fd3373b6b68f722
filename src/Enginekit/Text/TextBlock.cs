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
    private Font? _font;
    private float _fitted;
    private Vector2 _measured;
    private bool _textStale = true, _layoutStale = true;
    private int _fontVersion;

    public string Text { get; set => Change(ref field, value ?? "", text: true); } = "";

    public Markup Markup { get; set => Change(ref field, value, text: true); }

    /// <summary>Shows the text in capitals; the markup keeps its letters.</summary>
    public bool UpperCase { get; set => Change(ref field, value, text: true); }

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
    public float Size { get; set => Change(ref field, value); } = 20;

    /// <summary>How far <see cref="Enginekit.Fit.Shrink"/> may go.</summary>
    public float MinSize { get; set => Change(ref field, value); } = 10;

    public Vector2 Box { get; set => Change(ref field, value); }

    public TextAlign Align { get; set => Change(ref field, value); }

    /// <summary>Breaks lines that are wider than the box.</summary>
    public bool Wrap { get; set => Change(ref field, value); }

    public Fit Fit { get; set => Change(ref field, value); }

    /// <summary>Added between letters and between lines.</summary>
    public Vector2 Spacing { get; set => Change(ref field, value); }

    /// <summary>Kept free inside the box: left, top, right, bottom.</summary>
    public Vector4 Margins { get; set => Change(ref field, value); }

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
            Reader.Read(Text, Markup, UpperCase, _styled);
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
