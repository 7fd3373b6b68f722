using System.Runtime.InteropServices;

namespace Enginekit;

/// <summary>The look of the characters from <see cref="Start"/> up to the next span.</summary>
internal readonly record struct TextSpan(int Start, Color? Color, string? Link);

/// <summary>A text without its markup, and the styles that the markup gave to its characters.</summary>
internal sealed class StyledText
{
    /// <summary>The placeholder for an inline picture; <see cref="Pictures"/> has them in their order.</summary>
    public const char PictureMark = '\uFFFC';

    private readonly List<char> _chars = [];

    public ReadOnlySpan<char> Chars => CollectionsMarshal.AsSpan(_chars);
    public List<TextSpan> Spans { get; } = [];
    public List<InlinePicture> Pictures { get; } = [];

    public void Clear()
    {
        _chars.Clear();
        Spans.Clear();
        Pictures.Clear();
        Spans.Add(default);
    }

    public void Add(char c) => _chars.Add(c == PictureMark ? ' ' : c);

    public void Add(InlinePicture picture)
    {
        _chars.Add(PictureMark);
        Pictures.Add(picture);
    }

    public void Begin(Color? color, string? link)
    {
        if (Spans[^1].Start == _chars.Count)
            Spans.RemoveAt(Spans.Count - 1);
        Spans.Add(new(_chars.Count, color, link));
    }

    /// <summary>The index of the span that contains a character. Called in rising order, so the search begins at the last result.</summary>
    public int SpanAt(int character, int from = 0)
    {
        while (from + 1 < Spans.Count && Spans[from + 1].Start <= character)
            from++;
        return from;
    }
}
