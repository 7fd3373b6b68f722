/*
 * Edits label texts: drops control characters, swaps or strips colour tags, and reverses a text.
 * The two swaps walk the same table of pairs in opposite directions, while stripping goes by a
 * pattern and so also removes tags that the table lacks.
 */
using System.Text.RegularExpressions;

namespace Tactorix.Foundation.Util;

public static partial class MyUtil
{
    // The colours that widget labels use on light and on dark backgrounds.
    private static readonly (string Dark, string Light)[] ColorTags =
    [
        ("[224400]", "[77ff00]"), ("[883300]", "[ff7700]"), ("[453000]", "[ffffaa]"),
    ];

    public static string RemoveControlChars(string str) => string.Concat(str.Where(c => !char.IsControl(c)));

    /// <summary>
    /// The match is case-sensitive: "[883300]" becomes "[ff7700]", but a tag written "[FF7700]"
    /// would not be turned back by the darker swap.
    /// </summary>
    public static string ReplaceColorsToLighter(string str) => ColorTags.Aggregate(str, (text, tag) => text.Replace(tag.Dark, tag.Light));

    public static string ReplaceColorsToDarker(string str) => ColorTags.Aggregate(str, (text, tag) => text.Replace(tag.Light, tag.Dark));

    /// <summary>Removes the colour tags of widget labels.</summary>
    public static string DelAllColorsFromString(string str) => ColorTag().Replace(str, "");

    public static string Reverse(string s) => string.Concat(Enumerable.Reverse(s));

    /// <summary>
    /// Takes "[-]" or any six word characters in brackets, so "[ff7700]" goes, and so does a
    /// bracketed word like "[button]".
    /// </summary>
    [GeneratedRegex(@"\[-\]|\[\w{6}\]")]
    private static partial Regex ColorTag();
}
