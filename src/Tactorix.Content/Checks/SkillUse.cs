using Tactorix.Content.Tables;

namespace Tactorix.Content.Checks;

/// <summary>
/// One place that assigns a skill: "regrow[sec=3]" with the value "(4%,no)" in a table, or "ADD_SKILL(regrow[sec=3]:4%)"
/// in another skill.
/// </summary>
internal sealed record SkillUse(Cell Cell, string Skill, IReadOnlyDictionary<string, string> Variables, string[] Values)
{
    private static readonly (string Table, string Skills, string Values)[] _columns =
    [
        ("Monsters", "skill_ids", "skill_values"), ("Synergy", "skill_id", "skill_value"), ("WarlordSynergy", "skill_id", "skill_value"),
        ("MagicEquip", "skill_ids_star_1", "skill_values_star_1"), ("MagicEquip", "skill_ids_star_2", "skill_values_star_2"),
        ("MagicEquip", "skill_ids_star_3", "skill_values_star_3"), ("MagicEquip", "skill_ids_star_4", "skill_values_star_4"),
    ];

    /// <summary>Whether the skill belongs to a company or host, and so to no unit.</summary>
    public bool IsOfSide => Cell.Row.Table is "Synergy" or "WarlordSynergy";

    public static IEnumerable<SkillUse> All(ContentSet content) => OfTables(content).Concat(HandedOut(content));

    /// <summary>Once for each set of variables with which a table assigns the skill that hands it out.</summary>
    public static IEnumerable<SkillUse> HandedOut(ContentSet content)
    {
        var givers = OfTables(content).ToLookup(use => use.Skill, use => use.Variables);
        return from skill in content.Table("Skills").Rows
               let cell = skill.Cell("action")
               from action in cell.Entries
               where action.StartsWith("ADD_SKILL", StringComparison.Ordinal)
               from reference in givers[skill["name"]].Select(variables => Filled(action, variables)).DefaultIfEmpty(action).Distinct()
               let parts = reference[(reference.IndexOf('(') + 1)..].Split(':')
               select Of(cell, parts[0], parts[^1]);
    }

    private static IEnumerable<SkillUse> OfTables(ContentSet content) =>
        from column in _columns
        from row in content.Table(column.Table).Rows
        from use in row.Cell(column.Skills).Entries.Zip(row.Cell(column.Values).Entries.Concat(Enumerable.Repeat("", 9)))
        select Of(row.Cell(column.Skills), use.First, use.Second);

    /// <summary>Variables that the use lacks stay as they are.</summary>
    private static string Filled(string action, IReadOnlyDictionary<string, string> variables) =>
        variables.Aggregate(action, (text, variable) => text.Replace($"%{variable.Key}%", variable.Value));

    private static SkillUse Of(Cell cell, string reference, string value)
    {
        var parts = reference.TrimEnd(']').Split('[');
        var variables = parts.Length > 1 ? parts[1].Split('|').Select(pair => pair.Split('=')).DistinctBy(pair => pair[0]) : [];
        return new SkillUse(cell, parts[0], variables.ToDictionary(pair => pair[0], pair => pair[^1]), value.Trim('(', ')').Split(','));
    }
}
