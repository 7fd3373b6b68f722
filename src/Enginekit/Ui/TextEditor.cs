namespace Enginekit;

/// <summary>The typing of a text field: text, cursor and what keys do with them.</summary>
internal sealed class TextEditor
{
    private const float BlinkTime = 0.5f, SelectionAlpha = 0.35f;

    private string _text = "";
    private int _cursor;
    private float _blinkStart;

    public string Text
    {
        get => _text;
        set
        {
            _text = value;
            Cursor = value.Length;
        }
    }

    /// <summary>The number of characters before the cursor.</summary>
    public int Cursor
    {
        get => _cursor;
        set
        {
            _cursor = Math.Clamp(value, 0, _text.Length);
            _blinkStart = Time.RealNow;
            IsAllSelected = false;
        }
    }

    /// <summary>The next typing or deleting replaces the whole text. Whatever moves the cursor ends it.</summary>
    public bool IsAllSelected { get; set; }

    /// <summary>The character that a line begins with which is longer than its field.</summary>
    public int First { get; private set; }

    /// <summary>The caret blinks, and shows at once wherever the cursor is put. What is selected stays marked.</summary>
    public bool IsCaretLit => IsAllSelected || (Time.RealNow - _blinkStart) % (2 * BlinkTime) < BlinkTime;

    /// <summary>0 for none.</summary>
    public int Limit { get; set; }

    /// <summary>The Return key begins a new line.</summary>
    public bool MultiLine { get; set; }

    /// <summary>Gets text, position and character; returns the character to insert, or '\0' to refuse it.</summary>
    public Func<string, int, char, char>? Validator { get; set; }

    // Some characters, such as emoji, take two chars.
    private int Before => _cursor > 1 && char.IsSurrogatePair(_text, _cursor - 2) ? _cursor - 2 : _cursor - 1;
    private int After => _cursor + 1 < _text.Length && char.IsSurrogatePair(_text, _cursor) ? _cursor + 2 : _cursor + 1;

    /// <summary>Says what has happened; several things may.</summary>
    public TextEdits Take(string typed, IReadOnlyList<int> keys)
    {
        var before = _text;
        var (cursor, wasAllSelected) = (_cursor, IsAllSelected);
        _blinkStart = Time.RealNow;
        if (IsAllSelected && typed.Length > 0)
            Text = "";
        foreach (var c in typed)
        {
            if (MultiLine || c is not ('\n' or '\r')) // only the Return key ends a single line, not a pasted break
                Insert(c);
        }
        var done = TextEdits.None;
        foreach (var key in keys)
            done |= Press((Key)key);
        if (_text != before)
            done |= TextEdits.Changed;
        return _cursor != cursor || IsAllSelected != wasAllSelected ? done | TextEdits.Moved : done;
    }

    /// <summary>The part of a line that its field has room for: around the cursor or, while nobody types, the beginning.</summary>
    /// <param name="shown">Shows the whole line.</param>
    public string Cut(string line, TextBlock shown, float room, bool isTyping)
    {
        First = isTyping ? Math.Min(First, _cursor) : 0;
        while (First > 0 && Width(First - 1, line.Length) <= room)
            First--; // the text has become shorter
        if (First > 0 && First < line.Length && char.IsLowSurrogate(line[First]))
            First++;
        while (isTyping && First < _cursor && Width(First, _cursor) > room)
            First += char.IsSurrogatePair(line, First) ? 2 : 1;
        var end = line.Length;
        while (end > First && Width(First, end) > room)
            end--;
        return line[First..(end < line.Length && char.IsLowSurrogate(line[end]) ? end - 1 : end)];

        float Width(int from, int to) => shown.CaretAt(to).X - shown.CaretAt(from).X;
    }

    /// <summary>Where the caret stands in the field's text. It lies over all that is selected.</summary>
    public Rect PlaceCaret(TextBlock shown, float fontSize)
    {
        var height = fontSize * 1.2f;
        if (!IsAllSelected)
        {
            var at = shown.CaretAt(_text.Length == 0 ? 0 : _cursor - First);
            return new(at.X, at.Y, MathF.Max(1, fontSize / 12), height);
        }
        var (start, end) = (shown.CaretAt(0), shown.CaretAt(int.MaxValue));
        return new(start.X, end.Y, shown.Size2D.X, start.Y + height - end.Y);
    }

    public Color CaretColor(Color color) => IsAllSelected ? color with { A = color.A * SelectionAlpha } : color;

    private TextEdits Press(Key key)
    {
        switch (key)
        {
            case Key.SelectAll:
                IsAllSelected = _text.Length > 0;
                break;
            case Key.Backspace or Key.Delete when IsAllSelected:
                Text = "";
                break;
            case Key.Return when MultiLine:
                Insert('\n');
                break;
            case Key.Return:
                return TextEdits.Submitted;
            case Key.Escape:
                return TextEdits.Left;
            case Key.Backspace when _cursor > 0:
                var end = _cursor;
                _cursor = Before;
                _text = _text.Remove(_cursor, end - _cursor);
                break;
            case Key.Delete when _cursor < _text.Length:
                _text = _text.Remove(_cursor, After - _cursor);
                break;
            case Key.Left:
                Cursor = IsAllSelected ? 0 : Before;
                break;
            case Key.Right:
                Cursor = IsAllSelected ? _text.Length : After;
                break;
            case Key.Home:
                Cursor = 0;
                break;
            case Key.End:
                Cursor = _text.Length;
                break;
        }
        return TextEdits.None;
    }

    /// <summary>Calls the validator before checking the limit: it may inform the player that the text is full.</summary>
    private void Insert(char c)
    {
        if (Validator != null)
            c = Validator(_text, _cursor, c);
        var room = Limit > 0 ? Limit - _text.Length : int.MaxValue;
        if (c < ' ' && !(MultiLine && c == '\n') || room < (char.IsHighSurrogate(c) ? 2 : 1))
            return;
        if (char.IsLowSurrogate(c) && (_cursor == 0 || !char.IsHighSurrogate(_text[_cursor - 1])))
            return; // its first half was refused
        _text = _text.Insert(_cursor++, c.ToString());
    }
}

[Flags]
internal enum TextEdits
{
    None = 0,
    Changed = 1,
    Moved = 2,
    Submitted = 4,
    Left = 8,
}
