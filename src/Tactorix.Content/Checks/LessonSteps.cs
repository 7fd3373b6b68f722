/*
 * Reads the lessons of the table "Tutorial" through Lesson.All and reports what is wrong on the
 * lesson's own cells, since steps have no cell of their own. Run checks the start trigger and
 * conditions first, then the lesson as a whole, then each step with its words, its end and its
 * actions. Triggers are judged by one LessonTriggers made for the run. Settings are judged by
 * name, from the records that LessonAction has read, and unknown words from the JSON source
 * itself.
 */
using System.Text.Json.Nodes;
using Tactorix.Content.Reporting;
using Tactorix.Content.Tables;
using Tactorix.Meta.Hub.Home;
using Tactorix.Meta.Tutorial;
using Tactorix.Meta.Tutorial.Actions;
using Tactorix.Meta.Tutorial.Engine;

namespace Tactorix.Content.Checks;

/// <summary>
/// Finds mistakes in lessons that the game would ignore without an error: unknown words, texts, windows, rows and triggers, and steps that
/// nothing ends. What they point at is looked for with the blueprints.
/// </summary>
internal sealed class LessonSteps : IContentCheck
{
    private const string EndOfVisit = $"{TutorialTriggers.WindowUnfocused}_{nameof(MainWindow)}";

    private static readonly string[] _ofStep = ["Actions", "EndTrigger", "CheckPoint"];
    private static readonly string[] _ofAction = ["Type", "Attributes"];

    /// <summary>Settings that name a row, with its table.</summary>
    private static readonly Dictionary<string, string> _tables = new()
    {
        ["ModeId"] = "ModesConfiguration", ["DialogId"] = "Dialogs",
        ["RewardId"] = "Rewards", ["Units"] = "Monsters", ["UnitIds"] = "Monsters",
    };

    /// <summary>
    /// The keys that a condition may ask for. One that the factory accepts but that isn't listed
    /// here is still reported by CheckConditions.
    /// </summary>
    private static readonly HashSet<string> _values =
    [
        TutorialStartConditions.ModeId, TutorialStartConditions.RoundNumber, TutorialStartConditions.CanBuySlot,
        TutorialStartConditions.NotEmptyHand, TutorialStartConditions.HasMaxSlots,
        TutorialStartConditions.PlayerHasLessSlotsThenEnemy, TutorialStartConditions.HasBankPimp,
        TutorialStartConditions.CanFillForge,
    ];

    public void Run(ContentSet content, Report report)
    {
        var triggers = new LessonTriggers(content);
        foreach (var lesson in Lesson.All(content.Table("Tutorial")))
        {
            // The start trigger must match in letter case, while CheckEnd ignores case for the
            // ends of steps.
            if (triggers.FaultOf(lesson.Row["start_trigger"], ignoreCase: false) is { } fault)
                report.Error(lesson.Row.Cell("start_trigger"), fault);
            CheckConditions(lesson.Row.Cell("conditions"), report);
            if (lesson.Steps.Count == 0)
                report.Error(lesson.Cell, "a lesson needs a step");
            // With no steps Any is false, so Steps[0] is never read for an empty lesson.
            if (lesson.Steps.Any(step => step.IsCheckpoint)
                && lesson.Steps[0].Actions.Any(action => action.Type != TutorialActionType.LifetimeAction))
                report.Error(lesson.Cell, "after a restart the first step's actions run for good, so a lesson with a checkpoint must begin with a step that only waits");
            foreach (var step in lesson.Steps)
            {
                CheckWords(step.Source, _ofStep, lesson.Cell, report);
                CheckEnd(step, lesson.Cell, triggers, report);
                // The comparison with true also catches a step without EndTrigger, where the chain
                // gives null. Splitting at "|" alone means that the end of the visit must be an
                // alternative by itself: "X|" before it passes, "X&" before it doesn't.
                if (PointsAtHub(step)
                    && step.EndTrigger?.Replace(" ", "").Split('|').Contains(EndOfVisit, StringComparer.InvariantCultureIgnoreCase) != true)
                    report.Error(lesson.Cell, $"a step that points at the hub must end with {EndOfVisit}, or it keeps all other lessons away from who ignores it");
                foreach (var action in step.Actions)
                    CheckAction(action, lesson, content, report);
            }
        }
    }

    /// <summary>
    /// Looks for the window's name between two slashes, so a longer name that only contains it
    /// doesn't count. Values also brings settings nested inside others.
    /// </summary>
    private static bool PointsAtHub(LessonStep step) => step.Actions.SelectMany(action => action.Values)
        .Any(value =>
            value.Value is ObjectRelativePosition { Path: { } path } && path.Contains($"/{nameof(MainWindow)}/", StringComparison.Ordinal));

    private static void CheckConditions(Cell conditions, Report report)
    {
        foreach (var condition in conditions.Entries.Where(entry => entry.Length > 0))
        {
            try
            {
                var key = TriggerConditionFactory.CreateCondition(condition).Key;
                if (!_values.Contains(key))
                    report.Error(conditions, $"no trigger brings \"{key}\"{Words.DidYouMean(key, _values)}");
            }
            catch (NotSupportedException e)
            {
                // The factory refuses a condition with NotSupportedException, whose message
                // becomes the error. Other exceptions aren't caught and end the run.
                report.Error(conditions, e.Message);
            }
        }
    }

    private static void CheckEnd(LessonStep step, Cell steps, LessonTriggers triggers, Report report)
    {
        if (string.IsNullOrEmpty(step.EndTrigger))
        {
            report.Error(steps, "a step has no EndTrigger");
            return;
        }
        // Triggers named in the step's own actions are accepted as they are, without asking
        // LessonTriggers, because they needn't be among the game's fixed ones.
        var own = step.Actions
            .SelectMany(action => action.Values)
            .Where(value => value.Name == "Trigger")
            .Select(value => value.Value.ToString()!)
            .ToHashSet(StringComparer.InvariantCultureIgnoreCase);
        // Each part is checked, whether all or one of them must come: "A & B|C" gives A, B and C.
        foreach (var trigger in step.EndTrigger.Replace(" ", "").Split('&', '|').Where(trigger => !own.Contains(trigger)))
        {
            if (triggers.FaultOf(trigger, ignoreCase: true) is { } fault)
                report.Error(steps, fault);
            else if (trigger == TutorialTriggers.Lifetime && step.Actions.All(action => action.Type != TutorialActionType.LifetimeAction))
                report.Error(steps, "the step waits for its lifetime, but has none");
        }
    }

    private static void CheckAction(LessonAction action, Lesson lesson, ContentSet content, Report report)
    {
        CheckWords(action.Source, _ofAction, lesson.Cell, report);
        if (action.Fault != null)
            report.Error(lesson.Cell, $"the game can't read an action: {action.Fault}");
        // An action without settings has neither Record nor Fault, so it leaves here without an
        // error; one that couldn't be read has been reported just above.
        if (action.Record == null)
            return;
        // The allowed words come from the members of the record, so a new public field or writable
        // property of a settings class is known here without a change.
        if (action.Source["Attributes"] is JsonObject given)
            CheckWords(given, [.. LessonAction.WordsOf(action.Record)], lesson.Cell, report);
        // These names are matched exactly, at any depth of the settings. A new setting that names
        // a row only needs an entry in _tables.
        foreach (var (name, value) in action.Values)
        {
            if (name == "TextKey" && !content.Texts.English.Has($"{value}"))
                report.Error(lesson.Cell, $"no English text {value}");
            if (name == "windowName" && !LessonTriggers.IsWindow($"{value}"))
                report.Error(lesson.Cell, $"there is no window {value}");
            if (name == "Scale" && value is System.Numerics.Vector3 { X: 0 })
                report.Error(lesson.Cell, "a hand without a Scale can't be seen");
            if (_tables.TryGetValue(name, out var table))
                CheckRows(value, content.Table(table), lesson.Cell, report);
        }
        if (action.Type == TutorialActionType.AddTutorialRewards && lesson.Row["reward_id"].Length == 0)
            report.Error(lesson.Cell, "only a lesson with a reward_id can give a present");
    }

    private static void CheckRows(object value, Table table, Cell steps, Report report)
    {
        const int None = -1;
        // In a list of ids -1 stands for no row and is skipped: 12 and -1 look only for "12". Any
        // other value is compared as text, with the first key cell of the rows.
        var keys = value is IEnumerable<int> ids ? ids.Where(id => id != None).Select(id => $"{id}") : [$"{value}"];
        foreach (var key in keys.Where(key => table.Rows.All(row => row.KeyCells.First().Text != key)))
            report.Error(steps, $"no \"{key}\" in {table.Name}");
    }

    private static void CheckWords(JsonObject of, string[] known, Cell steps, Report report)
    {
        // Except ignores letter case and gives a repeated unknown word once.
        foreach (var word in of.Select(member => member.Key).Except(known, StringComparer.OrdinalIgnoreCase))
            report.Error(steps, $"steps know no \"{word}\"{Words.DidYouMean(word, known)}");
    }
}
