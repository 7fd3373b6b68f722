namespace Tactorix.Battle.Data.Skills;

/// <summary>
/// A reference to a skill in other tables: "fire[sec=3|count=2]", with its values "(10,25%)" in a separate cell.
/// </summary>
public sealed record SkillReference(string Name, string Value, IReadOnlyDictionary<string, string> Variables)
{
    /// <summary>Reads two cells with lists, of references and of their values.</summary>
    /// <param name="onUnknown">Gets the names that the skill table lacks; they are left out.</param>
    public static List<(SkillStaticData Skill, SkillReference Reference)> FindAll(
        string references, string values, Action<string> onUnknown)
    {
        var skills = new List<(SkillStaticData, SkillReference)>();
        if (references.Length == 0)
            return skills;
        foreach (var (text, value) in references.Split(';').Zip(values.Split(';')))
        {
            var reference = Parse(text, value);
            if (SkillDataHelper.GetSkillByName(reference.Name) is { } skill)
                skills.Add((skill, reference));
            else
                onUnknown(reference.Name);
        }
        return skills;
    }

    /// <summary>Throws when a variable has no value or is given twice.</summary>
    public static SkillReference Parse(string reference, string value)
    {
        var parts = reference.Replace("]", "").Split('[');
        return new SkillReference(
            parts[0], value.Replace("(", "").Replace(")", ""), parts.Length > 1 ? ParseVariables(parts[1]) : NoVariables);
    }

    private static readonly Dictionary<string, string> NoVariables = [];

    private static Dictionary<string, string> ParseVariables(string text)
    {
        var variables = new Dictionary<string, string>();
        foreach (var variable in text.Split('|'))
        {
            if (variable.Split('=') is not [var name, var value, ..])
                throw new FormatException($"The skill variable '{variable}' has no value");
            variables.Add(name, value);
        }
        return variables;
    }
}
