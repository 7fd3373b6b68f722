/*
 * Gathers the numbers in a skill's own columns and compares them with those in the description, in
 * each language. Uses of skills are grouped by the text that describes them, so a text shared by
 * several skills may name the numbers of them all. Formulas, placeholders and colours are taken
 * out of the text first, as the numbers in them aren't written for the reader.
 */
using System.Text.RegularExpressions;
using Tactorix.Content.Reporting;

namespace Tactorix.Content.Checks;

/// <summary>
/// Finds descriptions with outdated numbers: a number that is written out, as in "for 6 s", must be one of the skill's own.
/// </summary>
internal sealed partial class SkillNumbers : IContentCheck
{
    private static readonly string[] _columns = ["trigger_param", "stop_trigger_param", "action", "filter", "modifiers"];

    public void Run(ContentSet content, Report report)
    {
        // A lookup gives an empty sequence for an unknown skill, where a dictionary would throw.
        var skills = content.Table("Skills").Rows
            .ToLookup(row => row["name"], row => string.Join(' ', _columns.Select(column => row[column])));
        foreach (var uses in SkillUse.All(content).Where(IsDescribed).GroupBy(TextKey).Where(uses => uses.Key != null))
        {
            var known = Numbers(string.Join(' ', uses.Select(use => use.Skill).Distinct().SelectMany(WithHandedOut))).ToHashSet();
            // A language without this text yields no numbers, so the error line below is reached
            // only when text isn't null.
            foreach (var text in content.Texts.Languages.Select(language => language.Find(uses.Key!)))
                foreach (var number in Numbers(Filled().Replace(text?.Text ?? "", " ")).Except(known))
                    report.Error(text!.Place, $"{text.Key}: says {number}, which is no number of \"{uses.First().Skill}\"");
        }

        // Adds the numbers of skills that this one hands out, one step deep: what those hand out
        // in turn isn't followed.
        IEnumerable<string> WithHandedOut(string skill) => skills[skill].Concat(
            SkillUse.HandedOut(content).Where(use => use.Cell.Row["name"] == skill).SelectMany(use => skills[use.Skill]));
    }

    /// <summary>A host's text is about the first skill only.</summary>
    private static bool IsDescribed(SkillUse use) =>
        use.Cell.Row.Table != "WarlordSynergy" || use.Cell.Entries[0].Split('[')[0] == use.Skill;

    /// <summary>
    /// Null means that no text is known for the table, and Run then drops the whole group. For
    /// Synergy the key takes what follows the last colon of the uid.
    /// </summary>
    private static string? TextKey(SkillUse use) => use.Cell.Row.Table switch
    {
        "Monsters" => $"#monster_{use.Cell.Row["id"]}_skill_descr",
        "Synergy" => $"#synergy_detail_{use.Cell.Row["uid"].Split(':')[^1]}",
        "WarlordSynergy" => $"#synergy_warlord_{use.Cell.Row["warlord_id"]}",
        _ => null,
    };

    /// <summary>
    /// "1,5" and "1.5" become the same number, so languages with a decimal comma match the skill's
    /// data. The comparison is by text: "2.0" isn't "2".
    /// </summary>
    private static IEnumerable<string> Numbers(string text) => Number().Matches(text).Select(match => match.Value.Replace(',', '.'));

    [GeneratedRegex(@"\d+([.,]\d+)?")]
    private static partial Regex Number();

    /// <summary>Formulas, placeholders and colours.</summary>
    [GeneratedRegex(@"<[^>]*>|%\w[\w-]*%|\[[^\]]*\]")]
    private static partial Regex Filled();
}
