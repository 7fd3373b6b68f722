/*
 * Breaks shaped glyphs into lines and gives each glyph a position inside the box. Update calls
 * Layout once the glyphs are current. Break fills the lines and sets the font size in use, Measure
 * derives the text's extent from both, and Place turns that extent and the alignment into base
 * lines and glyph positions. Each step reads what the one before left in the shared fields, so the
 * order matters.
 */
using System.Numerics;

namespace Enginekit;

/// <summary>The letters of one line, blanks at its end left out of the width.</summary>
internal readonly record struct TextLine(int First, int End, float Width, float BaseLine = 0, float Bottom = 0);

public sealed partial class TextBlock
{
    private bool _wordBroken;

    /// <summary>A word is wider than the box. This and the next two describe the last layout.</summary>
    internal bool IsWordBroken => _wordBroken;

    /// <summary>Some lines do not fit and are left out.</summary>
    internal bool IsCut => _lines.Count > 0 && _lines[^1].End < _glyphs.Count;

    /// <summary>The text without its markup.</summary>
    internal ReadOnlySpan<char> Shown => _styled.Chars;

    internal Vector2 Room => new(Box.X - Margins.X - Margins.Z, Box.Y - Margins.Y - Margins.W);

    private void Layout()
    {
        _fitted = Size;
        Break(Size);
        if (Fit == Fit.Shrink && !Fits())
            Shrink();
        // Cutting comes before the final Measure, so that alignment counts just the lines that are
        // kept.
        if (Fit == Fit.Clip && _lines.Count > 1)
            _lines.RemoveRange(LinesWithRoom(), _lines.Count - LinesWithRoom());
        Measure();
        Place();
    }

    /// <summary>Finds the largest half unit of font size at which the text fits.</summary>
    private void Shrink()
    {
        // Sizes are counted in halves, and Size itself has already failed. From 20 down to 10 the
        // search covers 20 to 39 and first tries 30, a size of 15.
        int low = (int)MathF.Ceiling(MinSize * 2), high = (int)MathF.Ceiling(Size * 2) - 1;
        while (low < high)
        {
            // Rounding up lets the range shrink even when low and high are neighbours; rounding
            // down would loop forever.
            var middle = (low + high + 1) / 2;
            Break(middle / 2f);
            if (Fits())
                low = middle;
            else
                high = middle - 1;
        }
        // The smallest size is taken without a test, so the text may still be too large.
        _fitted = MathF.Min(Size, MathF.Max(low / 2f, MinSize));
        // The last size tried may have been another one, so the lines are broken again.
        Break(_fitted);
    }

    private bool Fits()
    {
        Measure();
        return !_wordBroken && _measured.X <= Room.X + 0.01f && _measured.Y <= Room.Y + 0.01f;
    }

    /// <summary>
    /// The last line needs no spacing below it. With room 50, spacing 5 and step 25, 55 / 25 gives
    /// two lines. The first line stays even without room.
    /// </summary>
    private int LinesWithRoom() => Math.Clamp((int)((Room.Y + Spacing.Y + 0.01f) / LineStep(_fitted)), 1, _lines.Count);

    private void Break(float size)
    {
        _fitted = size;
        _wordBroken = false;
        _lines.Clear();
        if (_glyphs.Count == 0)
            return;
        var widest = Wrap && Box.X > 0 ? Room.X + 0.01f : float.MaxValue;
        int first = 0, lastBreak = -1;
        var x = 0f;
        for (var i = 0; i < _glyphs.Count; i++)
        {
            var c = CharOf(i);
            if (c == '\n')
            {
                // The line break itself belongs to no line: it lies between one line's End and the
                // next one's First.
                AddLine(first, i, size);
                first = i + 1;
                lastBreak = -1;
                x = 0;
                continue;
            }
            if (i > first && LineBreaks.Between(CharOf(i - 1), c) && !IsUnitOfNumber(i))
                lastBreak = i;
            x += Advance(_glyphs[i], size);
            // Spacing after the last letter does not count, blanks may hang over the edge, and a
            // line takes at least one glyph, so the loop always advances.
            if (x - Spacing.X <= widest || i == first || LineBreaks.IsBlank(c))
                continue;
            var next = lastBreak > first ? lastBreak : i; // a word wider than the box is broken anywhere
            _wordBroken |= next == i && lastBreak != i;
            AddLine(first, next, size);
            first = next;
            lastBreak = -1;
            x = 0;
            // The loop's increment then resumes at the first glyph of the new line, measuring
            // again what moved down.
            i = next - 1;
        }
        AddLine(first, _glyphs.Count, size);
    }

    private void AddLine(int first, int end, float size)
    {
        var last = end;
        while (last > first && LineBreaks.IsBlank(CharOf(last - 1)))
            last--;
        var width = 0f;
        for (var i = first; i < last; i++)
            width += Advance(_glyphs[i], size);
        _lines.Add(new(first, end, last > first ? width - Spacing.X : 0));
    }

    private void Measure()
    {
        var width = 0f;
        foreach (var line in _lines)
            width = MathF.Max(width, line.Width);
        _measured = new(width, _lines.Count == 0 ? 0 : _lines.Count * LineStep(_fitted) - Spacing.Y);
    }

    private void Place()
    {
        _places.Clear();
        // Dividing by 3 gives the row: 0 top, 1 middle, 2 bottom. Center with 60 units to spare
        // moves the text down by 30.
        var top = Box.Y - Margins.Y - (Room.Y - _measured.Y) * ((int)Align / 3) / 2;
        var step = LineStep(_fitted);
        var baseLine = top - AscentOf(_fitted);
        for (var n = 0; n < _lines.Count; n++, baseLine -= step)
        {
            var line = _lines[n];
            _lines[n] = line with { BaseLine = baseLine, Bottom = top - (n + 1) * step };
            var x = StartOf(line.Width);
            // Places share their index with the glyphs, so skipped line breaks need an entry too.
            while (_places.Count < line.First)
                _places.Add(new(x, baseLine)); // line breaks
            for (var i = line.First; i < line.End; i++)
            {
                _places.Add(new(x, baseLine));
                x += Advance(_glyphs[i], _fitted);
            }
        }
        // Glyphs of lines cut off take the last position, which keeps lookups by glyph index in
        // range.
        while (_places.Count < _glyphs.Count)
            _places.Add(_places.Count > 0 ? _places[^1] : default);
    }

    private float StartOf(float width) => Margins.X + (Room.X - width) * ((int)Align % 3) / 2;

    private float EmptyLineBottom() => Box.Y - Margins.Y - (Room.Y - LineStep(_fitted)) * ((int)Align / 3) / 2 - LineStep(_fitted);

    /// <summary>
    /// Line breaks take no room, not even spacing; pictures have no face either, but their width
    /// counts.
    /// </summary>
    private float Advance(in ShapedGlyph glyph, float size) =>
        glyph.Face is null && glyph.Advance == 0 ? 0 : glyph.Advance * size + Spacing.X;

    private float LineStep(float size) => (_font.Live()?.LineHeight ?? 1) * size + Spacing.Y;

    private float AscentOf(float size) => (_font.Live()?.Ascent ?? 1) * size;

    /// <summary>A single letter after a number, as in "5 s", stays on the number's line.</summary>
    private bool IsUnitOfNumber(int glyph) =>
        glyph >= 2 && char.IsDigit(CharOf(glyph - 2)) && CharOf(glyph - 1) == ' ' && char.IsLower(CharOf(glyph))
        && (glyph + 1 == _glyphs.Count || !char.IsLetter(CharOf(glyph + 1)));

    private char CharOf(int glyph) => _styled.Chars[_glyphs[glyph].Char];

    /// <summary>The letter's share of its line.</summary>
    private Rect Cell(int glyph)
    {
        var place = _places[glyph];
        var height = LineStep(_fitted) - Spacing.Y;
        return new(place.X, place.Y + AscentOf(_fitted) - height, Advance(_glyphs[glyph], _fitted), height);
    }
}
