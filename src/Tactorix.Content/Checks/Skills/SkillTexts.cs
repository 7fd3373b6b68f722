/*
 * Lets the game's own factories build the triggers, filters, actions, modifiers and values of
 * skills, and reports what they throw. Run takes the skills and their uses from SkillBook, so a
 * skill that nobody uses isn't built at all. For each use Check picks an owner and sends the
 * pieces one by one through its local Try; CheckValues then does the same for the values. The
 * field and the factories are made once and shared by all uses.
 */
using Tactorix.Battle.Data.Skills;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Headless;
using Tactorix.Battle.Simulation.Skills.Actions;
using Tactorix.Battle.Simulation.Skills.Filters;
using Tactorix.Battle.Simulation.Skills.Performers;
using Tactorix.Battle.Simulation.Skills.Triggers;
using Tactorix.Battle.Simulation.Skills.Values;
using Tactorix.Battle.Simulation.Synergies;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Content.Reporting;
using Tactorix.Content.Tables;

namespace Tactorix.Content.Checks.Skills;

/// <summary>Builds every skill for each of its uses, piece by piece, as a fight would.</summary>
internal sealed class SkillTexts : IContentCheck
{
    /// <summary>
    /// The factories ask for a field, and so does the owner of a side's skill. Its timeline and its
    /// random source are passed on to them as well.
    /// </summary>
    private readonly FieldController _field =
        new(new FieldDataProviderForLauncher(0, null), new SynergyControllerFabric(), new DefaultTimeline(), FightVisualType.NoVisual);

    private readonly TriggerFabric _triggers = new();
    private readonly FilterFactory _filters = new();
    private readonly SkillValueFabric _values = new();
    private readonly ActionFabric _actions = new();
    private readonly PerformModifierFactory _modifiers = new();

    public void Run(ContentSet content, Report report)
    {
        var book = new SkillBook(content, report);
        foreach (var (row, skill) in book.Skills)
            foreach (var use in book.UsesOf(skill))
                Check(row, skill, use, content, report);
    }

    private void Check(Row row, SkillStaticData skill, SkillUse use, ContentSet content, Report report)
    {
        // The owner must fit the use, since a company's or host's skill has no unit behind it.
        IFieldElement owner = use.OfUnit ? new FilterUnit() : new SynergySource(ArmySide.Left, _field);
        // The variables come from the use and not from the skill, so one use may build while
        // another fails.
        var variables = use.Reference.Variables;
        Triggers("trigger", skill.GetStartTriggerData());
        Triggers("stop_trigger", skill.GetStopTriggerData());
        foreach (var filter in skill.GetFilterData().filterParams)
            Try("filter", filter, () => _filters.CreateFilter(new(filter), _field, owner, _field.GetRandom(), variables));
        foreach (var action in skill.GetActions())
        {
            Try("action", action.ActionName, () => CheckAction(action));
            // Built with a fixed "100%", so a failure here speaks of the stat and not of the use's
            // value.
            Try("affecting_stat", action.AffectingStat ?? "", () => _values.CreateSkillValue(owner, owner, "100%", action.AffectingStat));
        }
        Try("modifiers", skill.Modifiers, () => _modifiers.CreatePerformModifier(_field, variables, skill.Modifiers, owner, _field.GetRandom()));
        CheckValues(skill, use, owner, report);

        void Triggers(string column, SkillTriggerData data)
        {
            // Each trigger is wrapped in data of its own, so an error can name the one that
            // failed.
            foreach (var trigger in data.triggers)
                Try(column, $"{trigger.TriggerName} {trigger.TriggerParameter}".Trim(), () => _triggers.CreateTrigger(new([trigger]), _field, _field.GetBattleTimeline(), owner, variables));
        }

        void Try(string column, string entry, Action build)
        {
            try
            {
                build();
            }
            catch (KeyNotFoundException e)
            {
                // A missing variable is the fault of the use, so its cell is blamed and not the
                // skill's row. The name is taken from the placeholder in the message: %sec% gives
                // sec.
                var variable = SkillPlaceholders.Find(e.Message)[0].Trim('%');
                report.Error(use.Cell, $"{skill.NameId} needs a value for its {variable}: {skill.NameId}[{variable}=…]");
            }
            catch (Exception e)
            {
                // The failed entry itself is left out, or it would be its own best suggestion.
                var known = content.Table("Skills").Rows.SelectMany(other => other.Cell(column).Entries).Where(other => other != entry);
                report.Error(row.Cell(column), $"{e.Message} (\"{entry}\"{Words.DidYouMean(entry, known)})");
            }
        }

        void CheckAction(SkillActionData action)
        {
            // SUMMON:12 is looked up as 12. The exception goes to the Try around this call, which
            // reports it at the action.
            if ((action.IsSummonAction || action.IsTransformAction) && !content.Table("Monsters").Contains(action.ActionName.Split(':')[^1]))
                throw new FormatException("no such monster");
            if (!action.IsSummonAction && !action.IsAddSkillAction) // those look into the game's tables; the book has read the latter
                _actions.CreateActionStack([action], [], _field, owner, owner, variables, preloadVisual: false);
        }
    }

    private void CheckValues(SkillStaticData skill, SkillUse use, IFieldElement owner, Report report)
    {
        var actions = skill.GetActions();
        var values = use.Reference.Value.Split(',');
        // Fewer values than actions are no error here: Zip below then leaves the last actions
        // without a check.
        if (values.Length > actions.Count)
            report.Error(use.ValueCell, $"{values.Length} values for the {actions.Count} actions of {skill.NameId}");
        foreach (var (value, action) in values.Zip(actions))
        {
            // The reverse of the test in Check: the stat is a fixed one, so that a failure speaks
            // of the value. An action without a stat gets none, since the value is built with or
            // without one.
            var stat = action.AffectingStat is null or "" or SkillStaticData.EmptyParamKeyword ? null : "HP:TARGET";
            report.Try(use.ValueCell, () => _values.CreateSkillValue(owner, owner, value, stat), $" (\"{value}\" for {action.ActionName} of {skill.NameId})");
        }
    }
}
