namespace Tactorix.Meta.Tutorial.Actions;

/// <summary>Lets designers try an action out in a running scene: each request runs it, or undoes it when it runs.</summary>
/// <remarks>Not used yet. For a designer's own scene.</remarks>
public sealed class TestTutorialAction : SceneNode
{
    private ITutorialAction? _tutorialAction;

    public TutorialActionData actionData { get; set; } = new();

    /// <summary>The request.</summary>
    public bool executeAction { get; set; }

    protected override void OnFrame()
    {
        if (!executeAction)
            return;
        executeAction = false;
        if (_tutorialAction == null)
        {
            _tutorialAction = Locator.Require<ITutorialActionFabric>().CreateAction(actionData);
            _tutorialAction.Execute();
            Log.Error($"Action {MyUtil.ToJson(actionData)} executed");
            return;
        }
        _tutorialAction.Dispose();
        _tutorialAction = null;
        Log.Error($"Action {MyUtil.ToJson(actionData)} disposed");
    }
}

/// <summary>What authoring tools say of each type of action.</summary>
public sealed class SOActionInfo : SettingsAsset
{
    public Dictionary<TutorialActionType, string> ActionsInfo { get; set; } = [];
}
