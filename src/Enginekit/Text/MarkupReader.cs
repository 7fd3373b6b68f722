/*
 * Walks a text once, copying plain characters into a StyledText and turning tags into style
 * changes or pictures. Read offers what stands between an opening and closing mark to Take; when
 * that returns false, the opening mark is copied as text and scanning goes on right behind it.
 * Open colours and links are on two stacks whose tops Restyle passes on, so the innermost wins.
 * Read clears this state first, so one reader serves many texts, one after another.
 */
using System.Globalization;

namespace Enginekit;

/// <summary>Takes the markup out of a text.</summary>
internal sealed class MarkupReader
{
    private readonly Stack<Color> _colors = [];
    private readonly Stack<string> _links = [];
    private StyledText _into = null!;
    private bool _skipsBlank;

    public void Read(string text, Markup markup, bool upperCase, StyledText into)
    {
        _into = into;
        _colors.Clear();
        _links.Clear();
        _skipsBlank = false;
        into.Clear();
        var (open, close) = markup switch { Markup.Brackets => ('[', ']'), Markup.Angles => ('<', '>'), _ => ('\0', '\0') };
        for (var i = 0; i < text.Length; i++)
        {
            var c = text[i];
            // In "[a [coin]" the first try sees "a [coin" and fails, then the inner bracket gets
            // its own try.
            if (c == open && open != '\0' && text.IndexOf(close, i) is >= 0 and var end && Take(text.AsSpan(i + 1, end - i - 1), markup))
                i = end;
            else if (c != '\r')
            {
                if (c != ' ' || !_skipsBlank)
                    into.Add(upperCase ? char.ToUpper(c, CultureInfo.InvariantCulture) : c);
                _skipsBlank = false;
            }
        }
    }

    private bool Take(ReadOnlySpan<char> tag, Markup markup) => markup == Markup.Brackets ? TakeBrackets(tag) : TakeAngles(tag);

    private bool TakeBrackets(ReadOnlySpan<char> tag)
    {
        switch (tag)
        {
            case "-":
                _colors.TryPop(out _);
                break;
            case "C" or "/C":
                return true; // only encloses colours
            default:
                // Only six characters can be a colour here; other lengths are looked up as
                // pictures.
                if (tag.Length != 6 || !Color.TryParse(tag, out var color))
                    return TakePicture(tag);
                _colors.Push(color);
                break;
        }
        Restyle();
        return true;
    }

    private bool TakeAngles(ReadOnlySpan<char> tag)
    {
        if (Value(tag, "sprite name") is { Length: > 0 } picture)
            return TakePicture(picture);
        // A surplus closing tag pops nothing but is still swallowed.
        if (tag is "/color")
            _colors.TryPop(out _);
        else if (tag is "/link")
            _links.TryPop(out _);
        else if (Value(tag, "link") is { Length: > 0 } link)
            _links.Push(link.ToString());
        else if (Value(tag, "color") is { Length: > 0 } value
            && (value[0] == '#' ? Color.TryParse(value, out var color) : NamedColor.TryGet(value, out color)))
            _colors.Push(color);
        else
            return false;
        Restyle();
        return true;
    }

    private bool TakePicture(ReadOnlySpan<char> name)
    {
        if (!InlinePictures.TryGet(name, out var picture))
            return false;
        // A known picture without a sprite still counts as taken, so its tag vanishes: "a [coin]
        // b" becomes "a b", not "a  b".
        if (picture.Sprite != null)
            _into.Add(picture);
        else
            _skipsBlank = _into.Chars is [] or [.., ' ']; // there is nothing between the two blanks
        return true;
    }

    private void Restyle() =>
        _into.Begin(_colors.TryPeek(out var color) ? color : null, _links.TryPeek(out var link) ? link : null);

    /// <summary>The value after "name=", with or without quotes.</summary>
    private static ReadOnlySpan<char> Value(ReadOnlySpan<char> tag, string name) =>
        tag.StartsWith(name) && tag.Length > name.Length && tag[name.Length] == '=' ? tag[(name.Length + 1)..].Trim('"') : default;
}
