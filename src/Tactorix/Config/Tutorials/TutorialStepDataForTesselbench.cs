using Tactorix.Meta.Tutorial;
using Tactorix.Meta.Tutorial.Engine;

namespace Tactorix.Config.Tutorials;

/// <summary>A step as authoring tools keep it.</summary>
/// <remarks>Not used yet. For an editor of lessons, as the next class.</remarks>
public sealed class TutorialStepSerializeData
{
    public List<TutorialActionData> Actions { get; set; } = [];
    public string EndTrigger { get; set; } = "";
    public bool CheckPoint { get; set; }
}

/// <summary>A step for authoring tools, whose actions are run and undone by hand.</summary>
public sealed class TutorialStepDataForTesselbench(string endTrigger, bool checkPoint, List<ITutorialAction>? tutorialActions)
    : ITutorialStepData
{
    public TutorialStepDataForTesselbench() : this("", false, null)
    {
    }

    public List<ITutorialAction> Actions { get; set; } = tutorialActions ?? [];

    public string EndTrigger { get; set; } = endTrigger;

    public bool CheckPoint { get; set; } = checkPoint;

    public TutorialActionsExecutor ActionsExecutor => field ??= new();

    public ITutorialActionFabric ActionFabric => field ??= Locator.Require<ITutorialActionFabric>();

    /// <summary>The actions run, so that the tools offer to undo them.</summary>
    public bool IsDispose { get; private set; }

    public bool IsEndTriggerSatisfied(IReadOnlyList<string> triggers)
    {
        Log.Error("TutorialStepDataForTesselbench doesnt support IsEndTriggerSatisfied");
        return false;
    }

    /// <summary>Runs fresh copies, so that whatever has been changed in their settings counts.</summary>
    public void ExecuteStepActions()
    {
        IsDispose = !IsDispose;
        Actions = Actions.ConvertAll(action => ActionFabric.CreateAction(action.CreateActionData()));
        Actions.ForEach(ActionsExecutor.ExecuteAction);
    }

    public void DisposeStepActions()
    {
        IsDispose = !IsDispose;
        Actions.ForEach(action => ActionsExecutor.DisposeAction(action, hasSameActionInNextStep: false));
    }
}
