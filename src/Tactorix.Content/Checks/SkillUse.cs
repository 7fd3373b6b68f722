using Tactorix.Content.Tables;

namespace Tactorix.Content.Checks;

/// <summary>One place where a table gives a skill to somebody: "regrow[sec=3]" with the value "(4%,no)".</summary>
internal sealed record SkillUse(Cell Cell, string Skill, IReadOnlyCollection<string> Variables, string[] Values)
{
    private static readonly (string Table, string Skills, string Values)[] _columns =
    [
        ("Monsters", "skill_ids", "skill_values"), ("Synergy", "skill_id", "skill_value"), ("WarlordSynergy", "skill_id", "skill_value"),
        ("MagicEquip", "skill_ids_star_1", "skill_values_star_1"), ("MagicEquip", "skill_ids_star_2", "skill_values_star_2"),
        ("MagicEquip", "skill_ids_star_3", "skill_values_star_3"), ("MagicEquip", "skill_ids_star_4", "skill_values_star_4"),
    ];

    /// <summary>Whether the skill belongs to a company or host, and so to no unit.</summary>
    public bool IsOfSide => Cell.Row.Table is "Synergy" or "WarlordSynergy";

    public static IEnumerable<SkillUse> All(ContentSet content) =>
        from column in _columns
        from row in content.Table(column.Table).Rows
        from use in row.Cell(column.Skills).Entries.Zip(row.Cell(column.Values).Entries.Concat(Enumerable.Repeat("", 9)))
        select Of(row.Cell(column.Skills), use.First, use.Second);

    private static SkillUse Of(Cell cell, string reference, string value)
    {
        var parts = reference.TrimEnd(']').Split('[');
        var variables = parts.Length > 1 ? parts[1].Split('|').Select(pair => pair.Split('=')[0]).ToArray() : [];
        return new SkillUse(cell, parts[0], variables, value.Trim('(', ')').Split(','));
    }
}
