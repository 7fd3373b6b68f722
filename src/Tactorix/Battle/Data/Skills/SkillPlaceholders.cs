using System.Text.RegularExpressions;

namespace Tactorix.Battle.Data.Skills;

/// <summary>
/// The places in a skill text, written %name%, that each use of the skill fills with its own variables:
/// "RANDOM:%count%" with count = 2 reads "RANDOM:2".
/// </summary>
public static partial class SkillPlaceholders
{
    /// <summary>The placeholders of a text as written, percent signs included, in order.</summary>
    public static IReadOnlyList<string> Find(string text) =>
        text.Contains('%') ? [.. Pattern().Matches(text).Select(match => match.Value)] : [];

    /// <summary>Fills the found placeholders. Throws when a variable is missing, which keeps the skill from being built.</summary>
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
