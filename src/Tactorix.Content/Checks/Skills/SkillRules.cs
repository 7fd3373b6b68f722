/*
 * Judges skills that SkillBook could read by how their trigger, filter, actions and users go
 * together. Run builds the book, joins the faults that the methods yield as pairs of column and
 * text, and reports each at that column of the skill's row. The rules for companies and hosts join
 * in only if such a side uses the skill. WarnOfPlainNumbers writes to the report itself, because
 * its warnings belong to the cell with the values and not to the skill's row.
 */
using Tactorix.Battle.Data.Skills;
using Tactorix.Battle.Simulation.Skills.Actions;
using Tactorix.Content.Reporting;

namespace Tactorix.Content.Checks.Skills;

/// <summary>Finds skills that can be read, but would do nothing, too much, or the same thing for ever.</summary>
internal sealed class SkillRules : IContentCheck
{
    private static readonly string[] _damage = ["PHYSIC_DAMAGE", "MAGIC_DAMAGE", "PURE_DAMAGE"];

    /// <summary>
    /// Takes in _damage, which therefore has to be initialised above it.
    /// </summary>
    private static readonly string[] _growing = [.. _damage, "HEAL", "SHIELD", "PHYSIC_DOT", "MAGIC_DOT", "PURE_DOT", "REGEN"];

    /// <summary>
    /// Bare keywords without what follows a colon. Buffs, debuffs and the like are not listed, as
    /// IsLasting knows them by the flags of the action.
    /// </summary>
    private static readonly string[] _lasting =
    [
        "STUN", "RESPITE", "RESPITE_FULL", "INTACT", "INVIS", "ROOT", "SILENCE", "DISARM", "IMPERVIOUS", "TAUNT", "SET_TARGET", "SHIELD",
        "PHYSIC_DOT", "MAGIC_DOT", "PURE_DOT", "REGEN", "MANA_BURN_OT", "MANA_RISE_OT", "HEX",
    ];

    private static readonly string[] _needsPlace = ["SELF", "THIS_PLACE", "NEAREST_PLACE", "FARTHEST_PLACE"];

    public void Run(ContentSet content, Report report)
    {
        var book = new SkillBook(content, report);
        foreach (var (row, skill) in book.Skills)
        {
            var uses = book.UsesOf(skill);
            // These methods are iterators: nothing in them runs before the loop below asks for the
            // faults.
            var faults = TriggerFaults(skill).Concat(TargetFaults(skill)).Concat(ActionFaults(skill, uses, book));
            // A skill used by units and by a side as well goes through both sets of rules.
            if (uses.Any(use => !use.OfUnit))
                faults = faults.Concat(CompanyFaults(skill, uses));
            foreach (var (column, text) in faults)
                report.Error(row.Cell(column), text);
            WarnOfPlainNumbers(skill, uses, report);
        }
    }

    private static IEnumerable<(string Column, string Text)> TriggerFaults(SkillStaticData skill)
    {
        foreach (var trigger in skill.GetStartTriggerData().triggers)
        {
            var signature = Signature(trigger);
            // The keyword is what stands before the first colon. If the signature is longer than
            // that, as in TIMED:3, the trigger carries a count.
            var keyword = signature.Split(':')[0];
            if (trigger.TriggerParameter.Length == 0 && (keyword is "KILL" or "UNIT_DIE" or "UNIT_APPEAR" || trigger.PreparedData.IsSkillActivatedPrefix))
                yield return ("trigger_param", $"{keyword} must know whom it means, such as FRIENDS");
            if (keyword == "TIMED" && signature != keyword)
                yield return ("trigger", "TIMED goes off once: it can't be counted");
            // The "or" patterns bind more tightly than &&, so the cast time is a condition for all
            // four keywords.
            if (keyword is "ATTACK" or "DAMAGE_DEALT" or "DAMAGE_DEALT_STACK" or "KILL" && skill.GetAnimationData().castTime > 0)
                yield return ("cast_time", $"a unit that has just struck isn't free to cast: with {keyword} the skill never comes");
            if (keyword is "DAMAGED" or "DAMAGE_DEALT" && skill.GetActions().Any(action => _damage.Contains(action.ActionName)))
                yield return ("action", $"damage in answer to {keyword} answers itself for ever: take ATTACKED or ATTACK");
        }
    }

    private static IEnumerable<(string Column, string Text)> TargetFaults(SkillStaticData skill)
    {
        var filters = skill.GetFilterData().filterParams.ToList();
        // Above zero leaves out both -1, where AFFECTED is missing, and 0, where it stands first.
        // FRIENDS before AFFECTED gives 1 and is reported.
        if (filters.IndexOf("AFFECTED") > 0)
            yield return ("filter", "AFFECTED forgets what stands before it: put it first");
        if (filters.Contains("AFFECTED") && skill.GetStartTriggerData().triggers.Any(trigger =>
            trigger.TriggerName == "ACTIVE_SKILL" || trigger.PreparedData.IsActiveSkillWrapperTrigger))
            yield return ("filter", "a skill that mana starts affects nobody yet: take TARGET for AFFECTED");
        // Only the filters before the first MOST:MANA or LEAST:MANA count. With ENEMIES,
        // CAN_HAVE_MANA, MOST:MANA the place is 2 and the rule is kept; with CAN_HAVE_MANA behind
        // it, it is broken.
        if (filters.FindIndex(filter => filter is "MOST:MANA" or "LEAST:MANA") is >= 0 and var place && !filters.Take(place).Contains("CAN_HAVE_MANA"))
            yield return ("filter", $"{filters[place]} may choose somebody without any mana: put CAN_HAVE_MANA before it");
    }

    private static IEnumerable<(string Column, string Text)> ActionFaults(SkillStaticData skill, IReadOnlyList<SkillUse> uses, SkillBook book)
    {
        // Skills that only companies or hosts use may do without a stop trigger. One lasting
        // action is enough for the error, so only the first is named.
        if (skill.GetStopTriggerData().triggers.Count == 0 && uses.Any(use => use.OfUnit) && skill.GetActions().FirstOrDefault(IsLasting) is { } lasting)
            yield return ("stop_trigger", $"{lasting.ActionName} would last for the whole fight: say when it ends, such as TIMED");
        // Compared by its beginning, because the monster's id follows, as in TRANSFORM:12.
        if (skill.GetActions().Any(action => action.ActionName.StartsWith("TRANSFORM", StringComparison.Ordinal)) && skill.GetFilterData().filterParams.Contains("SELF"))
            yield return ("action", "a unit that transforms itself loses the skill that does it, and is itself again");
        if (book.HandsOutItself(skill))
            yield return ("action", "the skill hands out itself");
    }

    private static IEnumerable<(string Column, string Text)> CompanyFaults(SkillStaticData skill, IReadOnlyList<SkillUse> uses)
    {
        if (skill.GetAnimationData().castTime > 0)
            yield return ("cast_time", "a company's or host's skill belongs to no unit that could cast it");
        foreach (var filter in skill.GetFilterData().filterParams.Where(_needsPlace.Contains))
            yield return ("filter", $"{filter} means nothing here: a company's or host's skill belongs to no unit");
        foreach (var action in skill.GetActions().Where(action => action.ActionName is "TAUNT" or "SET_TARGET"))
            yield return ("action", $"{action.ActionName} means nothing here: a company's or host's skill belongs to no unit");
        // Counts rows and not mentions: a company that names the skill at several levels is one
        // owner. A skill that other skills hand out counts as a unit's and adds no owner here.
        var owners = uses.Where(use => !use.OfUnit).Select(use => use.Cell.Row.Key).Distinct().ToList();
        if (owners.Count > 1)
            yield return ("name", $"{string.Join(" and ", owners)} share the skill: their values would be added up");
    }

    private static void WarnOfPlainNumbers(SkillStaticData skill, IReadOnlyList<SkillUse> uses, Report report)
    {
        // The first value belongs to the first action and so on; whatever has no partner is
        // skipped. "50" for HEAL parses as a number and is warned of, "50%" doesn't parse and
        // passes.
        foreach (var use in uses)
            foreach (var (value, action) in use.Reference.Value.Split(',').Zip(skill.GetActions()))
                if (_growing.Contains(action.ActionName) && float.TryParse(value, out _))
                    report.Warning(use.ValueCell, $"{action.ActionName} of {value} doesn't grow with the unit: take a percentage");
    }

    /// <summary>
    /// The colon is cut off so that HEX:12 counts as HEX. A skill handed out for good is left out,
    /// as it isn't expected to end.
    /// </summary>
    private static bool IsLasting(SkillActionData action) =>
        action.IsBuffAction || action.IsDeBuffAction || action.IsSetActionNotTarget || _lasting.Contains(action.ActionName.Split(':')[0])
        || (action.IsAddSkillAction && AddedSkill.Parse(action.ActionName).Kind != AddSkillKind.Permanent);

    // What is inside ON_ACTIVE(…) counts like the rest.
    private static string Signature(SkillTriggerConfigData trigger) => trigger.PreparedData.ActiveSkillWrapperInternalSignature ?? trigger.TriggerName;
}
