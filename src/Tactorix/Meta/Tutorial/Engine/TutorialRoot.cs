using Tactorix.Analytics;
using Tactorix.Config.Tutorials;
using Tactorix.Match.Tutorial;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Tutorial.Actions;
using Tactorix.Meta.Tutorial.Dialogs;
using Tactorix.Player.SaveBits;
using Tactorix.Startup;

namespace Tactorix.Meta.Tutorial.Engine;

/// <summary>Puts the tutorial together, in two stages of the game's start.</summary>
public interface ITutorialRoot
{
    /// <summary>Before the tables are read: their lessons are made of these actions.</summary>
    void InitializeTutorialActionFabric(ITutorialStatisticsHandler statisticsHandler);

    /// <summary>Profile and tables are there. Lessons can begin, and one that was left at a checkpoint does.</summary>
    void InitializeTutorial();

    /// <summary>Before the tables are read, too.</summary>
    void InitializeTutorialConditionFactory();
}

/// <inheritdoc cref="ITutorialRoot"/>
public sealed class TutorialRoot : SceneNode, ITutorialRoot
{
    [Data] private DialogRoot? _dialogRoot; // from the blueprint, or found

    private Func<ITutorialData>? _editorTutorialGetter;

    public TutorialController? Controller { get; private set; }

    /// <summary>The one record of it, which the newbie flow writes to as well.</summary>
    internal TutorialBit Progress { get; private set; } = new();

    /// <summary>For tools: one lesson in place of all.</summary>
    public void SetEditorTutorialGetter(Func<ITutorialData>? getter) => _editorTutorialGetter = getter;

    public void InitializeTutorialActionFabric(ITutorialStatisticsHandler statisticsHandler)
    {
        var dialogRoot = _dialogRoot.Live() ?? (_dialogRoot = SceneItem.FindNode<DialogRoot>()!);
        var matches = new TutorialMatchController();
        Locator.Register<ITutorialMatchController>(matches);
        var popups = new ShowPopupsController();
        Locator.Register<IShowPopupsProvider>(popups);
        Locator.Register<IShowPopupsController>(popups);
        Locator.Register<ITutorialActionFabric>(new TutorialActionFabric(
            matches, Locator.Require<IFightMatchTypeProvider>(), Locator.Require<IStartGameResolver>(), dialogRoot.InitializeDialogSystem(),
            statisticsHandler, dialogRoot.Transform, popups));
    }

    public void InitializeTutorialConditionFactory() => Locator.Register<ITriggerConditionFactory>(new TriggerConditionFactory());

    public void InitializeTutorial()
    {
        Progress = new();
        Progress.Load();
        IReadOnlyList<ITutorialData> tutorials = _editorTutorialGetter is { } getter
            ? [getter()]
            : [.. Locator.Require<ITutorialDataProvider>().GetTutorials()];
        Controller = new(
            tutorials, new TutorialServerProgressSaver(Progress), new TutorialActionsExecutor(),
            new TutorialFlowController(), new TestUtilTutorialSkipProvider());
        Locator.Register<ITutorialController>(Controller);
        Locator.Register<ITutorialProgressProvider>(Controller);
        Controller.ReceiveTrigger(TutorialTriggers.StartGame);
    }

    /// <summary>A lesson lies above all windows. It waits, unseen, while the player answers a question.</summary>
    protected override void OnFrame() => _dialogRoot.Live()?.Owner.SetActive(Locator.GetService<IWarnings>() is not { IsShown: true });
}
