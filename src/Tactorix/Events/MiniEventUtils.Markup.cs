namespace Tactorix.Events;

// Texts that were written for widgets, on canvases.
public static partial class MiniEventUtils
{
    /// <summary>The pictures that texts may name in brackets.</summary>
    private static readonly string[] customWords = ["coin", "gem", "swords", "star", "star_general"];

    /// <summary>Rewrites the colour marks of widget texts for canvas texts. Pictures keep their brackets.</summary>
    public static string ConvertColorStringFromWdgtToCnvs(string text)
    {
        foreach (var word in customWords)
            text = text.Replace($"[{word}]", $"!!{word}!!", StringComparison.Ordinal);
        text = text.Replace("[C][", "<color=#", StringComparison.Ordinal)
            .Replace("[-][/C]", "</color>", StringComparison.Ordinal)
            .Replace(']', '>');
        foreach (var word in customWords)
            text = text.Replace($"!!{word}!!", $"[{word}]", StringComparison.Ordinal);
        return text;
    }

    /// <summary>Rewrites the pictures of widget texts for canvas texts. Convert the colours first.</summary>
    public static string GetSpriteForCnvs(string text) =>
        customWords.Aggregate(text, (result, word) => result.Replace($"[{word}]", $"<sprite name=\"{word}\">", StringComparison.Ordinal));
}
