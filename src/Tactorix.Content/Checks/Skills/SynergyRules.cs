/*
 * Checks the levels of the companies in Synergy, and the might multipliers of both Synergy and
 * WarlordSynergy. For each company Run has ReadLevels turn activate_rules into ranges, compares
 * their number with the columns that need an entry per level, and holds the start of the last
 * level against CountFriends. A company whose levels can't be read skips those steps, but the
 * second loop still takes it to CheckMight.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Tactorix.Battle.Simulation.Synergies;
using Tactorix.Content.Reporting;
using Tactorix.Content.Tables;

namespace Tactorix.Content.Checks.Skills;

/// <summary>Finds companies and hosts whose levels don't fit together or can't be reached.</summary>
internal sealed partial class SynergyRules : IContentCheck
{
    public void Run(ContentSet content, Report report)
    {
        foreach (var row in content.Table("Synergy").Rows)
        {
            var rules = row.Cell("activate_rules");
            // Null stands for an unreadable entry as well as for no entries, so levels[^1] below
            // has something to take.
            if (ReadLevels(rules, report) is not { } levels)
                continue;
            foreach (var column in new[] { "skill_id", "skill_value", "might_multipliers" })
                if (row.Cell(column).Entries.Length != levels.Count)
                    report.Error(row.Cell(column), $"{row.Cell(column).Entries.Length} entries for {levels.Count} levels");
            // Only the start of the last level must be reached: for 2-3 and 4-5, three friends are
            // too few and four are enough.
            if (CountFriends(row.Key, content) is var friends && friends < levels[^1].From)
                report.Error(rules, $"nobody reaches {levels[^1].From}: there are only {friends} different friends");
        }
        foreach (var row in content.Table("Synergy").Rows.Concat(content.Table("WarlordSynergy").Rows))
            CheckMight(row, report);
    }

    private static List<(int From, int To)>? ReadLevels(Cell rules, Report report)
    {
        var levels = new List<(int From, int To)>();
        foreach (var entry in rules.Entries)
        {
            var match = Range().Match(entry);
            if (!match.Success)
            {
                report.Error(rules, $"\"{entry}\" is not a number of friends such as 2-3");
                return null;
            }
            var from = Number(match.Groups[1]);
            // A bare number is a range of one: 3 becomes (3, 3).
            var level = (from, match.Groups[2].Success ? Number(match.Groups[2]) : from);
            // The level is kept even after this error, so the next one is compared with it. 3-4
            // after 2-3 is reported, while a gap as in 2-3 and 5-6 passes.
            if (from > level.Item2 || (levels.Count > 0 && from <= levels[^1].To))
                report.Error(rules, $"\"{entry}\" must begin where the level before ends");
            levels.Add(level);
        }
        return levels.Count > 0 ? levels : null;
    }

    private static int CountFriends(string company, ContentSet content)
    {
        // "race:" and a name picks the race column; any other key is taken for a battle class, by
        // what follows its last colon.
        var (column, word) = company.Split(':') is ["race", var race] ? ("race", race) : ("battle_class", company.Split(':')[^1]);
        // Rows that share an id count as one friend.
        return content.Table("Monsters").Rows
            .Where(monster => monster["availability"] == "available" && monster[column].Equals(word, StringComparison.OrdinalIgnoreCase))
            .Select(monster => monster["id"]).Distinct().Count();
    }

    private static void CheckMight(Row row, Report report)
    {
        var (multipliers, filters) = (row.Cell("might_multipliers"), row.Cell("might_multipliers_filter"));
        if (multipliers.Entries.Length != filters.Entries.Length)
            report.Error(filters, $"{filters.Entries.Length} groups of filters for {multipliers.Entries.Length} multipliers");
        // The percent sign is optional: both 10% and 1.5 pass, with a point in any locale.
        foreach (var multiplier in multipliers.Entries.Where(entry => !float.TryParse(entry.TrimEnd('%'), CultureInfo.InvariantCulture, out _)))
            report.Error(multipliers, $"\"{multiplier}\" is not a number");
        // Only whether the handler throws matters; what it chooses is not looked at.
        foreach (var group in filters.Entries)
            report.Try(filters, () => new SynergiesMightHandler().UseFilter(group.Split(',')), $" (\"{group}\" chooses among monsters that stand on no board)");
    }

    private static int Number(Group digits) => int.Parse(digits.ValueSpan, CultureInfo.InvariantCulture);

    [GeneratedRegex(@"^(\d+)(?:-(\d+))?$")]
    private static partial Regex Range();
}
