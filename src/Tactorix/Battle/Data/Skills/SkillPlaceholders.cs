namespace Tactorix.Battle.Data.Skills;

/// <summary>
/// Placeholders in skill texts, written %name%, which each reference to the skill fills with its own variables:
/// "RANDOM:%count%" with count = 2 becomes "RANDOM:2".
/// </summary>
public static class SkillPlaceholders
{
    /// <summary>Returns the placeholders of a text in order, including the percent signs.</summary>
    public static IReadOnlyList<string> Find(string text)
    {
        var found = new List<string>();
        var start = text.IndexOf('%');
        while (start >= 0 && text.IndexOf('%', start + 1) is > 0 and var end)
        {
            var isPlaceholder = end > start + 1 && text[(start + 1)..end].All(c => char.IsLetterOrDigit(c) || c == '_');
            if (isPlaceholder)
                found.Add(text[start..(end + 1)]);
            start = isPlaceholder ? text.IndexOf('%', end + 1) : end;
        }
        return found;
    }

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
}
