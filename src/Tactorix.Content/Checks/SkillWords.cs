/*
 * Holds the keywords of the Skills table against fixed lists and reports those that aren't listed.
 * Run goes through the rows column by column: Check cuts each entry down to its keyword and looks
 * it up, while affecting_stat and modifiers are matched by regular expressions. CheckWhom then
 * looks up the monsters and skills that an action names in their own tables. Nothing is kept from
 * one row to the next, and whatever is found goes to the report.
 */
using System.Text.RegularExpressions;
using Tactorix.Content.Reporting;
using Tactorix.Content.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Content.Checks;

/// <summary>Finds words that the skill language doesn't have. Letter case counts.</summary>
internal sealed partial class SkillWords : IContentCheck
{
    /// <summary>
    /// Must stay above _filters and _actions: static fields are initialised in the order of the
    /// text, and both spread this array.
    /// </summary>
    private static readonly string[] _stats = CellWords.Stats.Split(' ');

    /// <summary>
    /// The "no" at the end is also what PlainTrigger returns for SKILL_ACTIVATED_ words, so without
    /// it each of those would be reported.
    /// </summary>
    private static readonly string[] _triggers =
    [
        "ACTIVE_SKILL", "ATTACK", "ATTACKED", "BEFORE_ATTACK", "DAMAGE_DEALT", "DAMAGE_DEALT_STACK", "DAMAGED", "DAMAGED_STACK", "KILL", "UNIT_DIE",
        "UNIT_APPEAR", "STUNNED", "Impervious", "INSTANT", "TIMED", "REPEAT_TIMED", "FULL_MANA", "MANA_VALUE", "HP_VALUE", "SUMMON_LIMIT_TRIGGER",
        "DUMMY", "PREVIEW_START", "PREVIEW_STOP", "no",
    ];

    private static readonly string[] _filters =
    [
        "AFFECTED", "NOT_AFFECTED", "FIELD_ALL", "EMPTY", "TARGET", "THIS_PLACE", "ADJACENT", "RANDOM", "NEAREST_PLACE", "FARTHEST_PLACE", "GEO_POINT",
        "GEO_FIELD", "WITH_INVIS", "WITH_INTACT", "SELF", "EXCEPT_THIS", "FRIENDS", "ENEMIES", "CLASS", "NOT_CLASS", "RACE", "NOT_RACE", "WOUNDED",
        "WITH_SKILL", "NO_SKILL", "WITH_STATUS", "NO_STATUS", "CAN_HAVE_MANA", "CANT_HAVE_MANA", "MOST", "LEAST", "MOST_WOUNDED", "MOST_DANGER",
        "MOST_MIGHT", "MOST_NEAR", "MOST_FAR", .. _stats,
    ];

    /// <summary>
    /// Each stat adds five keywords: a stat X gives BUFF_X, DEBUFF_X, SET_X, STEAL_X and
    /// STEAL_X_MAX.
    /// </summary>
    private static readonly string[] _actions =
    [
        "PHYSIC_DAMAGE", "MAGIC_DAMAGE", "PURE_DAMAGE", "HEAL", "VAMPIRIC", "MANA_RISE", "MANA_BURN", "SHIELD", "DUMMY", "STUN", "RESPITE", "RESPITE_FULL",
        "INTACT", "INVIS", "ROOT", "SILENCE", "DISARM", "IMPERVIOUS", "UNSTUN", "CLEANSE", "TAUNT", "SET_TARGET", "PHYSIC_DOT", "MAGIC_DOT", "PURE_DOT",
        "REGEN", "MANA_BURN_OT", "MANA_RISE_OT", "LEAP", "DESTROY_TOKEN", "SUMMON", "TRANSFORM", "HEX", "ADD_SKILL", "ADD_SKILL_PERMANENT",
        "ADD_SKILL_REPLACE", .. _stats.SelectMany(stat => (string[])[$"BUFF_{stat}", $"DEBUFF_{stat}", $"SET_{stat}", $"STEAL_{stat}", $"STEAL_{stat}_MAX"]),
    ];

    private static readonly string[] _animations =
    [
        "sound", "shot_fly", "effect_field", "effect_self", "effect_target", "freeze", "shield", "alpha", "animation_self", "buff_target", "buff_self",
        "replace_shot_fly", "replace_attack_effect", "one_time_icon",
    ];

    public void Run(ContentSet content, Report report)
    {
        foreach (var skill in content.Table("Skills").Rows)
        {
            foreach (var column in (string[])["trigger", "stop_trigger"])
                Check(skill.Cell(column), _triggers, PlainTrigger, report);
            Check(skill.Cell("filter"), _filters, word => word, report);
            Check(skill.Cell("action"), _actions, word => word, report);
            foreach (var column in (string[])["cast_animations", "activation_animations", "perform_animations"])
                Check(skill.Cell(column), _animations, word => word, report);
            // A failed match gives an empty group instead of an exception, so malformed entries
            // and unknown stats are caught by the same lookup.
            foreach (var stat in skill.Cell("affecting_stat").Entries.Where(stat => stat is not ("no" or "") && !_stats.Contains(AffectedStat().Match(stat).Groups[1].Value)))
                report.Error(skill.Cell("affecting_stat"), $"\"{stat}\" is no share of a stat such as MAGIC_ATTACK:SELF");
            // The column is matched as a whole and not entry by entry, so a skill has at most one
            // modifier. CHAIN:3(ENEMIES) passes, CHAIN:(ENEMIES) lacks its number and is reported.
            if (skill["modifiers"].Length > 0 && !Modifier().IsMatch(skill["modifiers"]))
                report.Error(skill.Cell("modifiers"), $"\"{skill["modifiers"]}\" is not TOKEN, NO_REPEAT, CHAIN:n(filter) or CHAIN_REP:n(filter)");
            CheckWhom(skill, content, report);
        }
    }

    /// <summary>
    /// ON_ACTIVE(KILL) becomes KILL. Left as it is, Check would cut it at the bracket and look up
    /// ON_ACTIVE, which is no known trigger. What follows SKILL_ACTIVATED_ is not checked.
    /// </summary>
    private static string PlainTrigger(string word) =>
        word.StartsWith("SKILL_ACTIVATED_", StringComparison.Ordinal) ? "no" : word.Replace("ON_ACTIVE(", "").TrimEnd(')');

    private static void Check(Cell cell, string[] known, Func<string, string> plain, Report report)
    {
        // Only the part before the first colon or bracket is looked up: SUMMON:12 counts as
        // SUMMON.
        foreach (var word in cell.Entries.Select(entry => plain(entry).Split(':', '(')[0]).Where(word => !known.Contains(word)))
            report.Error(cell, $"no keyword \"{word}\"{Words.DidYouMean(word, known)}");
    }

    /// <summary>Skills call monsters and hand out other skills.</summary>
    private static void CheckWhom(Row skill, ContentSet content, Report report)
    {
        foreach (var action in skill.Cell("action").Entries)
        {
            // The pattern takes digits only, so an action with a placeholder instead of an id is
            // passed over here.
            if (Called().Match(action) is { Success: true } called && !content.Table("Monsters").Contains(called.Groups[1].Value))
                report.Error(skill.Cell("action"), $"no \"{called.Groups[1].Value}\" in Monsters");
            if (Given().Match(action) is { Success: true } given && !content.Table("Skills").Contains(given.Groups[1].Value))
                report.Error(skill.Cell("action"), $"no \"{given.Groups[1].Value}\" in Skills");
        }
    }

    /// <summary>
    /// The prefix is taken off before the name is captured: CURRENT_HP:TARGET gives HP.
    /// </summary>
    [GeneratedRegex(@"^(?:CURRENT_|MISS_)?(\w+):(?:SELF|TARGET|PARENT)$")]
    private static partial Regex AffectedStat();

    [GeneratedRegex(@"^(TOKEN|NO_REPEAT|CHAIN(_REP)?:\d+\([^ ]+\))$")]
    private static partial Regex Modifier();

    [GeneratedRegex(@"^(?:SUMMON|TRANSFORM|HEX):(\d+)$")]
    private static partial Regex Called();

    /// <summary>
    /// The name ends at the first character that is no word character: ADD_SKILL(regrow[sec=3]:4%)
    /// gives regrow.
    /// </summary>
    [GeneratedRegex(@"^ADD_SKILL\w*\((\w+)")]
    private static partial Regex Given();
}
