using SkiaSharp;

namespace Enginekit;

/// <summary>The system's fonts, the last fallback for characters that the game's fonts lack. There may be none.</summary>
internal static class SystemFonts
{
    private static readonly List<FontFace> Faces = [];
    private static readonly HashSet<int> Missing = [];

    public static FontFace? FaceFor(int character)
    {
        foreach (var face in Faces)
        {
            if (face.Has(character))
                return face;
        }
        if (!Missing.Add(character))
            return null; // asked in vain before
        if (SKFontManager.Default.MatchCharacter(null, SKFontStyle.Bold, null, character) is not { } match)
            return null;
        Missing.Remove(character);
        var found = new FontFace(match);
        if (!found.Has(character))
            return null;
        Faces.Add(found);
        return found;
    }
}
