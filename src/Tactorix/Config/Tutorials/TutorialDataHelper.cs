/*
 * Turns the table's parallel columns into tutorials, one for each row index, with the steps read
 * from JSON inside a cell. The action and condition factories are looked up during reading, so
 * they must be registered before it; without them the tutorials still load, but with no actions or
 * no conditions.
 */
using Tactorix.Config.Tables;
using Tactorix.Config.Unlocks;
using Tactorix.Foundation.Json;
using Tactorix.Meta.Tutorial;
using Tactorix.Serialization.Tables;

namespace Tactorix.Config.Tutorials;

public interface ITutorialDataProvider
{
    /// <summary>In the table's order, in which they are tried.</summary>
    IReadOnlyList<ITutorialData> GetTutorials();
}

/// <summary>The table "Tutorial". The tutorial engine's factories make the steps' actions and the start conditions.</summary>
public sealed class TutorialDataHelper(bool read_xml) : XMLHandler("Tutorial", read_xml), ITutorialDataProvider
{
    private List<ITutorialData> _tutorials = [];

    /// <summary>
    /// A read-only view of the present list. Reading the table again puts a new list in its place,
    /// so a view taken earlier keeps showing the old tutorials.
    /// </summary>
    public IReadOnlyList<ITutorialData> GetTutorials() => _tutorials.AsReadOnly();

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        var tutorials = new List<ITutorialData>();
        if (ReadXmlObjectFromZipFile<TutorialConfigData>() is { } table)
            ReadRows(table.id, "preset", i => tutorials.Add(ParseTutorial(table, i)));
        // Assigned only once the rows are done, so callers never get a half-filled list. A missing
        // table leaves no tutorials.
        _tutorials = tutorials;
    }

    /// <summary>
    /// An empty is_final_tutor cell means false, but is_repeatable must hold "true" or "false", or
    /// bool.Parse throws. An empty binary_unlock_type makes a tutorial that is always unlocked.
    /// </summary>
    private static TutorialData ParseTutorial(TutorialConfigData table, int i) => new()
    {
        Id = table.id[i],
        Steps = ParseSteps(table.steps[i]),
        StartTrigger = table.start_trigger[i],
        IsRepeatable = bool.Parse(table.is_repeatable[i]),
        Conditions = Locator.GetService<ITriggerConditionFactory>()?.CreateListOfConditions(table.conditions[i]) ?? [],
        IsFinal = table.is_final_tutor[i].Length > 0 && bool.Parse(table.is_final_tutor[i]),
        Unlock = new BinaryUnlock(table.binary_unlock_type[i], table.binary_unlock_value[i]),
        RewardId = table.reward_id[i],
    };

    private static List<ITutorialStepData> ParseSteps(string steps)
    {
        var fabric = Locator.GetService<ITutorialActionFabric>();
        // EndTrigger is required, as GetProperty throws when it is absent, whereas an action may
        // leave out Attributes. The cast of Type doesn't check that the enum has such a value.
        return JsonMembers.ReadList<ITutorialStepData>(steps, step => new TutorialStepData(
            step.GetProperty("EndTrigger").GetString()!, step.Flag("CheckPoint"),
            fabric == null ? [] : step.List("Actions", action => fabric.CreateAction(new()
            {
                Type = (TutorialActionType)action.Int("Type"),
                Attributes = action.Has("Attributes", out var attributes) ? attributes : default,
            }))));
    }
}
