using System.Globalization;
using System.Text;

namespace Enginekit;

/// <summary>Turns characters into letters of fonts. Each run of characters goes to the first face that has them.</summary>
internal static class TextShaper
{
    /// <summary>Line breaks and inline pictures become entries without a face; a picture's id is its number in the text.</summary>
    public static void Shape(StyledText text, Font font, List<ShapedGlyph> into)
    {
        into.Clear();
        var chars = text.Chars;
        var pictures = 0;
        for (var i = 0; i < chars.Length;)
        {
            if (chars[i] == '\n')
            {
                into.Add(new(null, 0, i++, 0, 0, 0));
            }
            else if (chars[i] == StyledText.PictureMark)
            {
                into.Add(new(null, (ushort)pictures, i++, text.Pictures[pictures++].Width, 0, 0));
            }
            else
            {
                var length = RunLength(chars[i..], font, out var face);
                face?.Shape(chars, i, length, into);
                i += length;
            }
        }
    }

    private static int RunLength(ReadOnlySpan<char> chars, Font font, out FontFace? face)
    {
        face = null;
        var at = 0;
        while (at < chars.Length && chars[at] is not ('\n' or StyledText.PictureMark))
        {
            Rune.DecodeFromUtf16(chars[at..], out var rune, out var length);
            if (at == 0)
                face = font.FaceFor(rune.Value);
            else if (!Joins(rune) && !ReferenceEquals(face, font.FaceFor(rune.Value)))
                break;
            at += length;
        }
        return at;
    }

    /// <summary>Marks belong to the letter before them, whatever font that came from.</summary>
    private static bool Joins(Rune rune) =>
        Rune.GetUnicodeCategory(rune) is UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark or UnicodeCategory.Format;
}
