/*
 * Leads a new player through the table's steps, each a fight or a puzzle. The position and the
 * completed mark live in the TutorialBit; AdvanceStep and SetCompleted change them through
 * SendUpdateNewbieFlow, which also passes them to the profile. LaunchCurrentStep plays the current
 * step but doesn't advance it, so the caller has to call AdvanceStep.
 */
using System.Globalization;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens;
using Tactorix.Match.Tutorial;
using Tactorix.Meta.Tutorial.Puzzles;
using Tactorix.Net;
using Tactorix.Player.SaveBits;

namespace Tactorix.Meta.Tutorial.NewbieFlow;

/// <inheritdoc cref="INewbieFlowModule"/>
public sealed class NewbieFlowModule(
    INewbieFlowDataHelper newbieFlowDataHelper, TutorialBit tutorialBit, ITutorialSkipProvider tutorialSkipProvider) : INewbieFlowModule
{
    private const string CurrentStepInfoKey = "newbie_step", IsCompletedInfoKey = "newbie_complete";

    /// <summary>
    /// Copied to fields because Init swaps both while the module lives on; code here must use the
    /// fields, not the constructor's parameters.
    /// </summary>
    private TutorialBit _tutorialBit = tutorialBit;
    private ITutorialSkipProvider _tutorialSkipProvider = tutorialSkipProvider;

    public bool IsTutorSkipped => _tutorialSkipProvider.CanSkipTutorial(null);

    /// <summary>
    /// A step out of range becomes 0 and isn't wrapped: of 5 steps, 5, 7 and -1 all give the first.
    /// An empty table has no first row and the index throws, so check IsNewbieFlowCompleted before.
    /// </summary>
    public INewbieFlowData GetNewbieFlowDataByOrder(int step) =>
        newbieFlowDataHelper.Levels[step >= 0 && step < GetNewbieFlowStepsCount() ? step : 0];

    public void Init(TutorialBit bit, ITutorialSkipProvider skipProvider)
    {
        _tutorialBit = bit;
        _tutorialSkipProvider = skipProvider;
    }

    public int GetNewbieFlowStepsCount() => newbieFlowDataHelper.Levels.Count;

    public bool IsNewbieFlowCompleted() => _tutorialBit.newbieComplete || GetCurrentNewbieFlowStep() >= GetNewbieFlowStepsCount();

    public int GetCurrentNewbieFlowStep() => _tutorialBit.newbieStep;

    public INewbieFlowData GetCurrentNewbieFlowData() => GetNewbieFlowDataByOrder(GetCurrentNewbieFlowStep());

    /// <summary>
    /// The step isn't capped. From step 4 of 5, advancing by 1 saves 5, which IsNewbieFlowCompleted
    /// counts as completed even without the mark.
    /// </summary>
    public void AdvanceStep(int stepsNum, bool setAsCompleted) =>
        SendUpdateNewbieFlow(GetCurrentNewbieFlowStep() + stepsNum, setAsCompleted || _tutorialBit.newbieComplete);

    /// <summary>
    /// Unlike AdvanceStep, this can clear the mark. The flow still counts as completed if the saved
    /// step is past the table's end.
    /// </summary>
    public void SetCompleted(bool completed) => SendUpdateNewbieFlow(GetCurrentNewbieFlowStep(), completed);

    public void PreloadCurrentCreativeStep()
    {
        if (!IsNewbieFlowCompleted() && GetCurrentNewbieFlowData() is { Type: NewbieFlowStepType.Creative } step)
            PreloadCreativeStep(step.Mode, step.Level);
    }

    public void UnloadCreativeStepIfPreloaded()
    {
        if (PuzzleWindow.IsInstantiated())
            PuzzleWindow.instance.UnloadPuzzle();
    }

    public IPromise LaunchCurrentStep(bool showLobby, Action? matchStartedAction)
    {
        // Has to come first: past the end, GetCurrentNewbieFlowData would give the first step
        // again and it would be replayed.
        if (IsNewbieFlowCompleted())
            return new Deferred().Resolve();
        var step = GetCurrentNewbieFlowData();
        // The match type chosen for a fight holds for that launch only. Always resets it on
        // failure too, so the hub's fight button doesn't keep a tutorial match.
        return step.Type == NewbieFlowStepType.Creative
            ? LaunchCreativeStep(step.Mode, step.Level)
            : LaunchBattleStep(step.Mode, showLobby, matchStartedAction).Always(() => Locator.Require<IFightMatchTypeProvider>().Reset());
    }

    public IPromise LaunchCreativeStep(string assetName, string level) =>
        Locator.Require<IPuzzleWindow>().ShowPuzzleWindow(assetName, level, win: null, lose: null, onInit: null, [], fromNewbieFlow: true);

    public IPromise LaunchBattleStep(string mode, bool showLobby, Action? matchStartedAction)
    {
        // A mode that is no number is logged and the promise resolves at once, so the caller goes
        // on without a match.
        if (!int.TryParse(mode, CultureInfo.InvariantCulture, out var modeId))
        {
            Log.Error($"\"{mode}\" isn't a valid fight mode id!");
            return new Deferred().Resolve();
        }
        var matchTypes = Locator.Require<IFightMatchTypeProvider>();
        // An unknown mode id gives null here, which isn't Tutorial, so it is launched with the
        // usual match type.
        if (Locator.Require<IModeDataHelper>().GetModeDataById(modeId)?.ModeType == ModeType.Tutorial)
        {
            var tutorial = Locator.Require<ITutorialMatchController>();
            tutorial.GetModeSelector().SetModeId(modeId);
            matchTypes.ChangeMatchType(new TutorialMatchType(tutorial));
        }
        else
        {
            matchTypes.Reset();
        }
        return new BattleLauncher().OnStartFight(matchTypes.GetMatchType(), modeId, showLobby, matchStartedAction);
    }

    public void PreloadCreativeStep(string assetName, string level) => Locator.Require<IPuzzleWindow>().PreloadPuzzle(assetName, level);

    /// <summary>
    /// The bit is changed before the profile action is built, so the getters give the new values at
    /// once. Both values go out even when only one has changed.
    /// </summary>
    private void SendUpdateNewbieFlow(int step, bool completed)
    {
        _tutorialBit.newbieStep = step;
        _tutorialBit.newbieComplete = completed;
        var profile = Locator.Require<IProfileHandler>();
        var action = profile.InitAction(UpdateActionType.UpdateNewbieFlow);
        profile.AddInfo(action, CurrentStepInfoKey, step);
        profile.AddInfo(action, IsCompletedInfoKey, completed);
        profile.FinishAction(action);
    }
}
