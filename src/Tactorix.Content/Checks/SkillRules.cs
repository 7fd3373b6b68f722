/*
 * Looks for skills whose words are valid one by one but don't work together. Run first collects
 * the uses of each skill, because some rules depend on who has it: a skill of a whole side has no
 * unit to act from. Each row of Skills then passes the checks of its triggers, actions and filter,
 * and each use is compared with its skill for the number of values, the variables and percentages.
 * Entries of trigger and trigger_param belong together by position, as do action, affecting_stat
 * and the values of a use.
 */
using System.Text.RegularExpressions;
using Tactorix.Content.Reporting;
using Tactorix.Content.Tables;

namespace Tactorix.Content.Checks;

/// <summary>Finds skills with valid words that do nothing, never end or trigger themselves for ever.</summary>
internal sealed partial class SkillRules : IContentCheck
{
    /// <summary>
    /// Filter words that start from a unit or its place, which a skill of a whole side doesn't
    /// have.
    /// </summary>
    private static readonly string[] _ofNoUnit =
    [
        "SELF", "TARGET", "ADJACENT", "MOST_NEAR", "MOST_FAR", "NEAREST_PLACE", "FARTHEST_PLACE", "THIS_PLACE",
    ];

    /// <summary>
    /// Triggers that come from the unit's own attack.
    /// </summary>
    private static readonly string[] _ownBlows = ["ATTACK", "DAMAGE_DEALT", "DAMAGE_DEALT_STACK", "KILL"];

    public void Run(ContentSet content, Report report)
    {
        var skills = content.Table("Skills");
        var uses = SkillUse.All(content).ToLookup(use => use.Skill);
        foreach (var skill in skills.Rows)
        {
            // One use by a side is enough, even if monsters have the skill too. It brings in the
            // rules of CheckSideSkill and turns off the one about actions that last for the whole
            // fight.
            var isOfSide = uses[skill["name"]].Any(use => use.IsOfSide);
            CheckTriggers(skill, report);
            CheckActions(skill, isOfSide, report);
            CheckFilter(skill, report);
            if (isOfSide)
                CheckSideSkill(skill, report);
        }
        foreach (var use in uses.SelectMany(use => use))
        {
            // A use of an unknown skill is passed over, as there is no row to compare it with.
            if (skills.Find(use.Skill).FirstOrDefault() is { } skill)
                CheckUse(use, skill, report);
        }
    }

    private static void CheckTriggers(Row skill, Report report)
    {
        var parameters = skill.Cell("trigger_param").Entries;
        foreach (var (trigger, i) in skill.Cell("trigger").Entries.Select((trigger, i) => (Inner(trigger), i)))
        {
            // A missing parameter and the word "no" both become empty, so the rules below have one
            // case to test.
            var parameter = parameters.ElementAtOrDefault(i) is { } text and not "no" ? text : "";
            if (trigger is "KILL" or "UNIT_DIE" or "UNIT_APPEAR" && parameter.Length == 0)
                report.Error(skill.Cell("trigger_param"), $"{trigger} needs to know whose: FRIENDS, ENEMIES, ...");
            // Exactly one word that isn't empty: "FRIENDS" passes, while "" and "FRIENDS,ENEMIES"
            // don't.
            if (trigger.StartsWith("SKILL_ACTIVATED_", StringComparison.Ordinal) && parameter.Split(',') is not [{ Length: > 0 }])
                report.Error(skill.Cell("trigger_param"), $"{trigger} needs exactly one word for whose skill it is");
            if (skill["trigger"].Contains("TIMED:", StringComparison.Ordinal))
                report.Error(skill.Cell("trigger"), "TIMED happens once: a count never comes");
            if (_ownBlows.Contains(trigger) && skill["cast_time"].Length > 0)
                report.Error(
                    skill.Cell("cast_time"), "the unit's own blow starts the skill: it isn't free to cast then, and the skill never comes");
            if (trigger is "DAMAGED" or "DAMAGE_DEALT" && skill["action"].Contains("DAMAGE", StringComparison.Ordinal))
                report.Error(skill.Cell("action"), $"damage as an answer to {trigger} answers itself for ever: use ATTACKED");
        }
        // Looks at the beginning of the whole cell, so only the first trigger decides whether the
        // skill counts as active.
        if (skill["trigger"].StartsWith("ACTIVE_SKILL", StringComparison.Ordinal)
            || skill["trigger"].StartsWith("ON_ACTIVE", StringComparison.Ordinal))
        {
            if (skill.Cell("filter").Entries.Contains("AFFECTED"))
                report.Error(skill.Cell("filter"), "an active skill hands over nobody: use TARGET instead of AFFECTED");
        }
    }

    private static void CheckActions(Row skill, bool isOfSide, Report report)
    {
        foreach (var action in skill.Cell("action").Entries)
        {
            // Without a stop trigger nothing ends a lasting action. Skills of a side are let
            // through.
            if (Lasting().IsMatch(action) && skill["stop_trigger"].Length == 0 && !isOfSide)
                report.Error(skill.Cell("stop_trigger"), $"{action} would last for the whole fight");
            if (action.StartsWith("ADD_SKILL", StringComparison.Ordinal) && action.Contains($"({skill["name"]}", StringComparison.Ordinal))
                report.Error(skill.Cell("action"), "a skill can't hand out itself");
            // STEAL_ARMOR has one underscore and passes, STEAL_MAX_HP has two and doesn't.
            if (action.StartsWith("STEAL_", StringComparison.Ordinal) && action.Count(c => c == '_') > 1)
                report.Error(skill.Cell("action"), $"{action}: only a stat of one word can be stolen");
            if (action.StartsWith("TRANSFORM", StringComparison.Ordinal) && skill["filter"] == "SELF")
                report.Error(skill.Cell("action"), "a unit that transforms itself is changed back at once");
        }
    }

    private static void CheckFilter(Row skill, Report report)
    {
        var filter = skill.Cell("filter").Entries;
        // Filter words work in order, so it matters what stands before the comparison of mana.
        // FindIndex gives -1 when there is none.
        var mana = Array.FindIndex(filter, word => word is "MOST:MANA" or "LEAST:MANA");
        if (mana >= 0 && !filter.Take(mana).Contains("CAN_HAVE_MANA"))
            report.Error(skill.Cell("filter"), $"{filter[mana]} needs CAN_HAVE_MANA before it: a unit without mana would win");
        // 0 is the first place and -1 means that the word isn't there. Both are fine.
        if (Array.IndexOf(filter, "AFFECTED") > 0)
            report.Error(skill.Cell("filter"), "AFFECTED must come first");
    }

    /// <summary>Skills of companies and hosts have no unit with a position, a cast or an attack.</summary>
    private static void CheckSideSkill(Row skill, Report report)
    {
        foreach (var trigger in skill.Cell("trigger").Entries.Where(trigger => !SideTrigger().IsMatch(trigger)))
            report.Error(skill.Cell("trigger"), $"{trigger} needs a unit, and this skill belongs to a whole side");
        // Cut at the colon, so a word with a parameter is recognised too.
        foreach (var word in skill.Cell("filter").Entries.Where(word => _ofNoUnit.Contains(word.Split(':')[0])))
            report.Error(skill.Cell("filter"), $"{word} needs a unit, and this skill belongs to a whole side");
        foreach (var action in skill.Cell("action").Entries
            .Where(action => action == "LEAP" || action.StartsWith("STEAL_", StringComparison.Ordinal)))
            report.Error(skill.Cell("action"), $"{action} needs a unit, and this skill belongs to a whole side");
        // A stat without a colon names no unit and passes.
        if (skill.Cell("affecting_stat").Entries.Any(stat => stat.Contains(':') && !stat.EndsWith(":TARGET", StringComparison.Ordinal)))
            report.Error(skill.Cell("affecting_stat"), "only a stat of the TARGET: this skill belongs to a whole side");
        if (skill["cast_time"].Length > 0)
            report.Error(skill.Cell("cast_time"), "nobody casts a skill of a whole side");
    }

    private static void CheckUse(SkillUse use, Row skill, Report report)
    {
        var actions = skill.Cell("action").Entries;
        // Fewer values than actions are allowed. More would have no action to go to.
        if (use.Values.Length > actions.Length)
            report.Error(use.Cell, $"{use.Skill} has {use.Values.Length} values for {actions.Length} actions");
        // Variables are collected from all cells of the skill. A cell with %sec% asks each use for
        // [sec=...], and a use that lacks it gets one error however often the name occurs.
        var variables = skill.Cells.SelectMany(cell => Variable().Matches(cell.Text)).Select(match => match.Groups[1].Value).Distinct();
        foreach (var variable in variables.Where(name => !use.Variables.ContainsKey(name)))
            report.Error(use.Cell, $"{use.Skill} needs [{variable}=...]");

        var stats = skill.Cell("affecting_stat").Entries;
        for (var i = 0; i < Math.Min(use.Values.Length, actions.Length); i++)
        {
            // A colon in the stat, as in "HP:TARGET", makes the value a share of it: "50%" passes
            // and "50" is an error. Stats may be fewer than actions, and an action without one is
            // no share.
            var isShare = stats.ElementAtOrDefault(i) is { } stat && stat.Contains(':');
            if (isShare && !use.Values[i].Contains('%'))
                report.Error(
                    use.Cell, $"{use.Skill}: {actions[i]} takes a share of {stats[i]}, so \"{use.Values[i]}\" must be a percentage");
            else if (Growing().IsMatch(actions[i]) && !use.Values[i].Contains('%') && use.Values[i] is not "0")
                report.Warning(use.Cell, $"{use.Skill}: {actions[i]} by {use.Values[i]} doesn't grow with the unit: use a percentage");
        }
    }

    /// <summary>
    /// "ON_ACTIVE(KILL:3)" loses its wrapper and then its count, which leaves "KILL". A plain
    /// "KILL" stays as it is.
    /// </summary>
    private static string Inner(string trigger) => trigger.Replace("ON_ACTIVE(", "").TrimEnd(')').Split(':')[0];

    /// <summary>
    /// Actions with a lasting effect. The part in (?!...) leaves out names that go on with TARGET
    /// and those that end right after MANA: SET_MANA is done at once, while SET_MANA_MAX lasts.
    /// </summary>
    [GeneratedRegex("^(STUN|RESPITE|RESPITE_FULL|INTACT|INVIS|ROOT|SILENCE|DISARM|IMPERVIOUS|TAUNT|SHIELD|REGEN|HEX:.*|ADD_SKILL(_REPLACE)?\\(.*|.*_DOT|.*_OT|(BUFF|DEBUFF|SET|STEAL)_(?!TARGET|MANA$).*)$")]
    private static partial Regex Lasting();

    /// <summary>
    /// Actions whose amount should grow with the unit. CheckUse only warns about a plain number
    /// here, and "0" is exempt.
    /// </summary>
    [GeneratedRegex("^(PHYSIC_DAMAGE|MAGIC_DAMAGE|PURE_DAMAGE|HEAL|SHIELD|REGEN|.*_DOT)$")]
    private static partial Regex Growing();

    /// <summary>
    /// Triggers that can do without a unit. SKILL_ACTIVATED_ and PREVIEW_ take any ending, the
    /// others must match whole.
    /// </summary>
    [GeneratedRegex("^(INSTANT|TIMED|REPEAT_TIMED|UNIT_DIE|UNIT_APPEAR|SKILL_ACTIVATED_.*|PREVIEW_.*|DUMMY)$")]
    private static partial Regex SideTrigger();

    [GeneratedRegex(@"%(\w+)%")]
    private static partial Regex Variable();
}
