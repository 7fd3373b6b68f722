namespace Enginekit;

/// <summary>Where a line may end: after blanks and hyphens, and between the characters of scripts that write without blanks.</summary>
internal static class LineBreaks
{
    private const string NeverFirst = "、。，．・：；？！゛゜ヽヾゝゞ々ー’”）〕］｝〉》」』】℃％ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ)]},.!?:;";
    private const string NeverLast = "‘“（〔［｛〈《「『【([{";

    public static bool Between(char before, char after)
    {
        if (before is ' ' or '\t' or '\u200B')
            return true;
        if (before == '-')
            return char.IsLetter(after);
        return (IsIdeographic(before) || IsIdeographic(after)) && after != ' '
            && !NeverFirst.Contains(after) && !NeverLast.Contains(before);
    }

    public static bool IsBlank(char c) => c is ' ' or '\t' or '\u200B' or '\n';

    private static bool IsIdeographic(char c) =>
        c is >= '\u2E80' and <= '\uD7AF' or >= '\uF900' and <= '\uFAFF' or >= '\uFF00' and <= '\uFFEF';
}
