using System.Text.RegularExpressions;

namespace Tactorix.Battle.Data.Skills;

/// <summary>
/// Placeholders in skill texts, written %name%, which each reference to the skill fills with its own variables:
/// "RANDOM:%count%" with count = 2 becomes "RANDOM:2".
/// </summary>
public static partial class SkillPlaceholders
{
    /// <summary>Returns the placeholders of a text in order, including the percent signs.</summary>
    public static IReadOnlyList<string> Find(string text) =>
        text.Contains('%') ? [.. Pattern().Matches(text).Select(match => match.Value)] : [];

    /// <summary>Replaces the given placeholders. Throws when a variable is missing, so that the skill is not built.</summary>
    public static string Fill(string text, IReadOnlyList<string> placeholders, IReadOnlyDictionary<string, string> variables)
    {
        foreach (var placeholder in placeholders)
        {
            var key = placeholder.Replace("%", "");
            if (!variables.TryGetValue(key, out var value))
                throw new KeyNotFoundException($"Parameters doesn't contain key {placeholder}");
            text = text.Replace($"%{key}%", value);
        }
        return text;
    }

    [GeneratedRegex(@"%\w+%")]
    private static partial Regex Pattern();
}
