using Tactorix.Config.Tutorials;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Tutorial.Actions;
using Tactorix.Meta.Tutorial.Elements;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Meta.Tutorial.Engine;

/// <summary>
/// Runs one tutorial at a time. A trigger goes to the one that runs; when none does, it starts the table's first one that waits for it.
/// </summary>
public sealed class TutorialController : ITutorialController, ITutorialProgressProvider
{
    private readonly ITutorialProgressSaver _tutorialProgressSaver;
    private readonly ITutorialActionsExecutor _actionsExecutor;
    private readonly ITutorialSkipProvider _tutorialSkipProvider;
    private readonly ClickPause _pauseToRead = PressCatcher.NewPauseToRead();
    private readonly ClickPause _pauseAfterTap = new(longest: 1);

    public TutorialController(
        IReadOnlyList<ITutorialData> tutorials, ITutorialProgressSaver progressSaver, ITutorialActionsExecutor actionsExecutor,
        ITutorialFlowController flowController, ITutorialSkipProvider skipProvider)
    {
        Tutorials = tutorials;
        _tutorialProgressSaver = progressSaver;
        _actionsExecutor = actionsExecutor;
        TutorialFlowController = flowController;
        _tutorialSkipProvider = skipProvider;
        RestoreTutorial();
    }

    public IReadOnlyList<ITutorialData> Tutorials { get; }

    public ITutorialData? ActiveTutorial { get; private set; }

    public ITutorialFlowController TutorialFlowController { get; }

    public bool IsTutorialActive => ActiveTutorial != null;

    /// <summary>What an action sets off may raise the next trigger: that one is dealt with at once, inside this one.</summary>
    public void ReceiveTrigger(string trigger, IReadOnlyDictionary<string, string>? parameters = null)
    {
        if (NetworkErrorWindow.IsInstantiatedAndShown())
            return;
        if (ActiveTutorial is { } tutorial)
            GoOn(tutorial, trigger);
        else if (Tutorials.FirstOrDefault(waiting => CanStart(waiting, trigger, parameters)) is { } next)
            Start(next);
    }

    public void Reset() => _actionsExecutor.Reset();

    /// <summary>
    /// While a lesson speaks or dims the screen, only what it points at can be pressed. A press anywhere else just ends that: the hand
    /// stays, and the next press counts.
    /// </summary>
    public bool TakesPress(SceneItem? at)
    {
        if (_pauseAfterTap.Swallows())
            return true;
        if (ActiveTutorial == null || TutorialFlowController.CurrentStep is not { } step || RaycastMask.IsEnabled
            || NetworkErrorWindow.IsInstantiatedAndShown() || Locator.GetService<IWarnings>() is { IsShown: true })
            return false;
        var actions = step.Actions.OfType<TutorialAction>().ToList();
        var inTheWay = actions.FindAll(action => action.IsInTheWay);
        if (inTheWay.Count == 0 || actions.Exists(action => action.Target?.Contains(at) == true))
            return false;
        if (_pauseToRead.Swallows())
            return true;
        _pauseAfterTap.Begin();
        if (!inTheWay.Exists(action => action is AddClickAnywhereTriggerAction)) // that one hears the press, too, and ends the step
            inTheWay.ForEach(action => _actionsExecutor.DisposeAction(action, hasSameActionInNextStep: false));
        return true;
    }

    public bool IsTutorialStarted(string tutorialId) =>
        Find(tutorialId) is { } tutorial && _tutorialProgressSaver.IsTutorialStarted(tutorial);

    public bool IsTutorialCompleted(string tutorialId)
    {
        if (Find(tutorialId) is { } tutorial)
            return _tutorialProgressSaver.IsTutorialCompleted(tutorial);
        Log.Warning($"Cannot found tutorial with id {tutorialId}!");
        return false;
    }

    public bool AllTutorialsCompleted() => _tutorialProgressSaver.AllTutorialsCompleted();

    /// <summary>
    /// After a restart the actions of the first step run, and stay; those of the step that was reached don't, so that a gift is not
    /// given twice. The first step's own checkpoint is not saved again: it would take the player back.
    /// </summary>
    private void RestoreTutorial()
    {
        foreach (var tutorial in Tutorials)
        {
            if (_tutorialProgressSaver.IsTutorialCompleted(tutorial) || _tutorialProgressSaver.GetCurrentStep(tutorial) is not { } reached)
                continue;
            Begin(tutorial);
            RunActions(TutorialFlowController.CurrentStep!);
            TutorialFlowController.SetCurrentStep(reached);
            return;
        }
    }

    private ITutorialData? Find(string id) => Tutorials.FirstOrDefault(tutorial => tutorial.Id == id);

    private bool CanStart(ITutorialData tutorial, string trigger, IReadOnlyDictionary<string, string>? parameters) =>
        tutorial.StartTrigger == trigger && tutorial.Steps.Count > 0 && tutorial.IsUnlocked
        && (tutorial.IsRepeatable || !_tutorialProgressSaver.IsTutorialCompleted(tutorial))
        && (parameters == null
            ? tutorial.Conditions.Count == 0
            : tutorial.Conditions.TrueForAll(condition => condition.CheckParameters(parameters)));

    private void Start(ITutorialData tutorial)
    {
        if (!_tutorialSkipProvider.CanSkipTutorial(tutorial))
        {
            Begin(tutorial);
            StartStep(tutorial, TutorialFlowController.CurrentStep!);
            return;
        }
        if (tutorial.RewardId.Length > 0)
            Locator.Register<ITutorialRewardsProvider>(new TutorialRewardsProvider(TutorialRewardsProvider.Roll(tutorial.RewardId)));
        _tutorialProgressSaver.SaveCompleteTutorial(tutorial);
    }

    private void Begin(ITutorialData tutorial)
    {
        Log.Info($"TutorialController: StartTutorial: {tutorial.Id}");
        ActiveTutorial = tutorial;
        TutorialFlowController.Initialize(tutorial.Steps);
    }

    private void GoOn(ITutorialData tutorial, string trigger)
    {
        if (TutorialFlowController.IsCompleted)
            return;
        var step = TutorialFlowController.CurrentStep!;
        var result = TutorialFlowController.ReceiveTrigger(trigger);
        var isSkipped = _tutorialSkipProvider.CanSkipTutorial(tutorial);
        if (result == TutorialTriggerResult.TutorialCompleted || isSkipped)
        {
            EndStep(step, next: null);
            try
            {
                _tutorialProgressSaver.SaveCompleteTutorial(tutorial);
            }
            finally
            {
                ActiveTutorial = null;
            }
        }
        else if (result == TutorialTriggerResult.StepEnded)
        {
            var next = TutorialFlowController.CurrentStep!;
            EndStep(step, next);
            if (IsCurrent(next)) // else what ended has raised a trigger that led further
                StartStep(tutorial, next);
        }
    }

    private bool IsCurrent(ITutorialStepData step) => IsTutorialActive && ReferenceEquals(TutorialFlowController.CurrentStep, step);

    private void StartStep(ITutorialData tutorial, ITutorialStepData step)
    {
        _pauseToRead.Begin();
        if (RunActions(step) && step.CheckPoint)
            _tutorialProgressSaver.SaveTutorialStep(tutorial, step);
    }

    /// <summary>An action may end its own step by what it sets off. Nobody would undo the ones after it, so they don't run.</summary>
    /// <returns>Whether the step goes on.</returns>
    private bool RunActions(ITutorialStepData step)
    {
        foreach (var action in step.Actions)
        {
            _actionsExecutor.ExecuteAction(action);
            if (!IsCurrent(step))
                return false;
        }
        return true;
    }

    private void EndStep(ITutorialStepData step, ITutorialStepData? next)
    {
        foreach (var action in step.Actions)
            _actionsExecutor.DisposeAction(action, hasSameActionInNextStep: next?.Actions.Contains(action) == true);
    }
}
