/*
 * Checks each company of the Synergy table by itself and then against the others. Run compares the
 * number of entries in the columns that need one per level, counts the available friends of the
 * company's race or class, and has CheckLevels go through the ranges with that count. The users
 * dictionary lasts for the whole run and shows when two companies name the same skill.
 */
using Tactorix.Content.Reporting;
using Tactorix.Content.Tables;

namespace Tactorix.Content.Checks;

/// <summary>Finds companies whose levels overlap, can't be reached, or lack a skill, a value or a multiplier.</summary>
internal sealed class SynergyLevels : IContentCheck
{
    private static readonly string[] _perLevel = ["skill_id", "skill_value", "might_multipliers", "might_multipliers_filter"];

    public void Run(ContentSet content, Report report)
    {
        // Only rows with one star are taken, so that higher grades don't add to the count.
        var friends = content.Table("Monsters").Rows
            .Where(monster => monster["stars"] == "1" && monster["availability"] == "available").ToList();
        var users = new Dictionary<string, string>();
        foreach (var company in content.Table("Synergy").Rows)
        {
            var rules = company.Cell("activate_rules").Entries;
            foreach (var column in _perLevel.Where(column => company.Cell(column).Entries.Length != rules.Length))
                report.Error(company.Cell(column), $"{company.Cell(column).Entries.Length} entries for {rules.Length} levels");

            var word = company["uid"].Split(':')[^1];
            CheckLevels(company, friends.Count(friend => friend["race"] == word || friend["battle_class"] == word), report);
            // Without Distinct, a company that names a skill at two levels would clash with itself
            // in the dictionary below.
            var skills = company.Cell("skill_id").Entries.Select(entry => entry.Split('[')[0]).Distinct();
            foreach (var skill in skills.Where(skill => !users.TryAdd(skill, company["uid"])))
                report.Error(company.Cell("skill_id"), $"{skill} belongs to {users[skill]} already: the game would mix up their values");
        }
    }

    private static void CheckLevels(Row company, int members, Report report)
    {
        // Starts at 0, so the first level must begin at 1 or more. With 2-3 and 3-4, last is 3
        // when the second begins at 3, which is an overlap.
        var last = 0;
        foreach (var rule in company.Cell("activate_rules").Entries)
        {
            if (rule.Split('-') is not [var from, var to] || !int.TryParse(from, out var first) || !int.TryParse(to, out var end))
            {
                report.Error(company.Cell("activate_rules"), $"\"{rule}\" is not a range such as 2-3; a bare number counts only exactly");
                // Leaves last as it was, so the next range is compared with the last readable one.
                continue;
            }
            if (first <= last)
                report.Error(company.Cell("activate_rules"), $"{rule} overlaps the level before it");
            if (first > members)
                report.Error(company.Cell("activate_rules"), $"{rule} can't be reached: there are {members} friends");
            last = end;
        }
    }
}
