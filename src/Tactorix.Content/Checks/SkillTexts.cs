/*
 * Feeds the skill table to the factories that the fight uses and turns their exceptions into
 * errors on the cell the text came from. Run reads each row into a SkillStaticData, and Build then
 * creates its triggers, filters, actions and modifiers once for each different set of variables
 * among its uses. After that come the values of the uses and the might filters of the synergies.
 * All of it goes through Try, which needs _content and _report, so Run sets these first.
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

namespace Tactorix.Content.Checks;

/// <summary>Finds skills that no fight could build: the fight's own parsers read each word, with the variables of each use.</summary>
internal sealed class SkillTexts : IContentCheck
{
    private static readonly string[] _animations =
    [
        "sound", "shot_fly", "effect_field", "effect_self", "effect_target", "freeze", "shield", "alpha",
        "animation_self", "buff_target", "buff_self", "replace_shot_fly", "replace_attack_effect", "one_time_icon",
    ];

    /// <summary>
    /// Stands in for the variables of a skill that nobody uses, so that it is still built once.
    /// </summary>
    private static readonly Dictionary<string, string> _none = [];

    /// <summary>
    /// A field without visuals, there only because the factories ask for one. No fight is run on
    /// it.
    /// </summary>
    private readonly FieldController _field =
        new(new FieldDataProviderForLauncher(0, null), new SynergyControllerFabric(), new DefaultTimeline(), FightVisualType.NoVisual);

    /// <summary>
    /// Plays both owner and target wherever a parser asks for units.
    /// </summary>
    private readonly FilterUnit _owner = new();
    private readonly TriggerFabric _triggers = new();
    private readonly FilterFactory _filters = new();
    private readonly SkillValueFabric _values = new();
    private readonly ActionFabric _actions = new();
    private readonly PerformModifierFactory _modifiers = new();

    /// <summary>
    /// Set at the start of Run and used by Try and BuildAction. One instance can therefore serve
    /// only one run at a time.
    /// </summary>
    private ContentSet _content = null!;
    private Report _report = null!;

    public void Run(ContentSet content, Report report)
    {
        _content = content;
        _report = report;
        var uses = SkillUse.All(content).ToLookup(use => use.Skill);
        foreach (var row in content.Table("Skills").Rows)
        {
            // Only the keyword before the first colon is compared. Except also removes repeats, so
            // a wrong keyword is reported once for a cell.
            foreach (var column in (string[])["cast_animations", "activation_animations", "perform_animations"])
                foreach (var word in row.Cell(column).Entries.Select(entry => entry.Split(':')[0]).Except(_animations))
                    report.Error(row.Cell(column), $"no keyword \"{word}\"{Words.DidYouMean(word, _animations)}");
            // Stays null if reading the row throws. Try has then reported it on the trigger cell,
            // and there is nothing to build.
            SkillStaticData? skill = null;
            Try(row.Cell("trigger"), row["trigger"], () => skill = Read(row));
            // Uses with the same variables would give the same errors, so each set is built once.
            // The sets are compared as joined text.
            foreach (var variables in uses[row["name"]].Select(use => use.Variables)
                .DefaultIfEmpty(_none)
                .DistinctBy(map => string.Join('|', map)))
                if (skill != null)
                    Build(row, skill, variables);
        }
        // Empty values are skipped. The stat is null because a use knows only its values; the
        // stats are read in Build.
        foreach (var use in uses.SelectMany(use => use))
            foreach (var value in use.Values.Where(value => value.Length > 0))
                Try(use.Cell, value, () => _values.CreateSkillValue(_owner, _owner, value, null));
        foreach (var row in content.Table("Synergy").Rows.Concat(content.Table("WarlordSynergy").Rows))
            foreach (var group in row.Cell("might_multipliers_filter").Entries)
                Try(row.Cell("might_multipliers_filter"), group, () => new SynergiesMightHandler().UseFilter(group.Split(',')));
    }

    private static SkillStaticData Read(Row row) => new(new SkillRow
    {
        Name = row["name"],
        Trigger = row["trigger"],
        TriggerParam = row["trigger_param"],
        StopTrigger = row["stop_trigger"],
        StopTriggerParam = row["stop_trigger_param"],
        Action = row["action"],
        AffectingStat = row["affecting_stat"],
        Filter = row["filter"],
        Modifiers = row["modifiers"],
    });

    /// <summary>
    /// Each word has a Try of its own, so a bad trigger doesn't hide a bad filter. The modifiers
    /// are the exception: they are parsed as one text and give one error at most.
    /// </summary>
    private void Build(Row row, SkillStaticData skill, IReadOnlyDictionary<string, string> variables)
    {
        foreach (var trigger in skill.GetStartTriggerData().triggers)
            TryTrigger(trigger, row.Cell("trigger"));
        foreach (var trigger in skill.GetStopTriggerData().triggers)
            TryTrigger(trigger, row.Cell("stop_trigger"));
        foreach (var filter in skill.GetFilterData().filterParams)
            Try(row.Cell("filter"), filter, () => _filters.CreateFilter(new(filter), _field, _owner, _field.GetRandom(), variables));
        foreach (var action in skill.GetActions())
        {
            Try(row.Cell("action"), action.ActionName, () => BuildAction(action, variables));
            // "no" and an empty stat mean that the action depends on none.
            if (action.AffectingStat is not (null or "" or "no"))
                Try(row.Cell("affecting_stat"), action.AffectingStat, () => ReadStat(action.AffectingStat));
        }
        Try(row.Cell("modifiers"), skill.Modifiers, () =>
            _modifiers.CreatePerformModifier(_field, variables, skill.Modifiers, _owner, _field.GetRandom()));

        // The error text joins the trigger's name and parameter. Trim removes the space that an
        // empty parameter leaves.
        void TryTrigger(SkillTriggerConfigData trigger, Cell cell) => Try(
            cell, $"{trigger.TriggerName} {trigger.TriggerParameter}".Trim(),
            () => _triggers.CreateTrigger(new([trigger]), _field, _field.GetBattleTimeline(), _owner, variables));
    }

    private void BuildAction(SkillActionData action, IReadOnlyDictionary<string, string> variables)
    {
        // The fight looks up monsters and skills in its own tables, which aren't there yet.
        if (action.IsSummonAction || action.IsTransformAction)
            Find("Monsters", action.ActionName.Split(':')[^1]);
        // An added skill is only looked up by name and a summoned monster only by key. A
        // transformation is looked up and also built, as its action can be created without the
        // fight's tables.
        if (action.IsAddSkillAction)
            Find("Skills", AddedSkill.ParseAddSkillActionSignature(action.ActionName).Name);
        else if (!action.IsSummonAction)
            _actions.CreateActionStack([action], [], _field, _owner, _owner, variables, preloadVisual: false);

        // Throws instead of reporting, because the Try around BuildAction knows the cell and adds
        // it to the message.
        void Find(string table, string key)
        {
            if (!_content.Table(table).Contains(key))
                throw new FormatException($"no \"{key}\" in {table}");
        }
    }

    private void ReadStat(string stat)
    {
        // The percentage is only there so that the parser has a value to read along with the stat.
        // It runs before the test below, so its own message comes first for a stat it refuses.
        _values.CreateSkillValue(_owner, _owner, "100%", stat);
        if (stat.Split(':')[1] is not ("SELF" or "TARGET" or "PARENT")) // the fight takes any other word for SELF
            throw new FormatException($"\"{stat}\" must be of SELF, TARGET or PARENT");
    }

    /// <summary>
    /// Runs one parser and reports on the given cell if it throws, so that one bad word doesn't
    /// stop the check. The text is only for the message: read must bring along whatever it parses.
    /// </summary>
    private void Try(Cell cell, string text, Action read)
    {
        try
        {
            read();
        }
        catch (KeyNotFoundException)
        {
            // A missing variable is a mistake of the use: see SkillRules.
        }
        catch (Exception e) // parsers refuse a text with whatever fits
        {
            // Suggestions come from the other entries of the same column. The text itself is left
            // out, or it would be its own best match.
            var others = _content.Table(cell.Row.Table).Rows
                .SelectMany(row => row.Cell(cell.Column.Name).Entries)
                .Where(entry => entry != text);
            _report.Error(cell, $"{text}: {e.Message}{Words.DidYouMean(text, others)}");
        }
    }
}
