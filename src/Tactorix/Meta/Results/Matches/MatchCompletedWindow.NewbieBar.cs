/*
 * Moves the newbie flow on when a fitting result is shown, and shows or hides the bar that
 * pictures it. The flow advances before SetNewbieBar runs, so the bar is filled after the step has
 * been counted.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Config.GameConstants;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Results.NewbieBar;
using Tactorix.Meta.Tutorial;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Meta.Results.Matches;

// The bar of a new player's first steps. Showing a result is what completes a step of the newbie flow.
public sealed partial class MatchCompletedWindow
{
    private RectTransform newbieBarRoot = null!; // from the blueprint
    /// <summary>
    /// Null until a result first needs the bar; later results use the same one again.
    /// </summary>
    private MatchCompletedNewbieBar? _matchCompletedNewbieBar;

    /// <summary>Returns whether the match was one of the first steps.</summary>
    private static bool CountMatchForBar(ModeType mode) => Constants.use_newbie_flow
        ? TryAdvanceFlow(step => GameModeUtils.ModeOf(step) == mode)
        : Constants.newbie_bar_active && mode is ModeType.Casual or ModeType.Tutorial
            && GameModeUtils.CurrentCasualAndTutorialGamesPlayed <= Constants.NewbieTutorialStepsCount;

    private static bool TryAdvanceFlow(Func<INewbieFlowData, bool> isWhatWasPlayed)
    {
        if (!Constants.use_newbie_flow || Locator.GetService<INewbieFlowModule>() is not { } flow || flow.IsNewbieFlowCompleted()
            || !isWhatWasPlayed(flow.GetCurrentNewbieFlowData()))
            return false;
        // The last step also completes the flow: with five steps, a current step of 4 gives 4 >= 4
        // and completes it, while 3 only advances.
        flow.AdvanceStep(1, setAsCompleted: flow.GetCurrentNewbieFlowStep() >= flow.GetNewbieFlowStepsCount() - 1);
        return true;
    }

    private void SetNewbieBar(bool isShown)
    {
        newbieBarRoot.Owner.SetActive(isShown);
        if (isShown && _matchCompletedNewbieBar == null)
        {
            _matchCompletedNewbieBar = BlueprintCreator.CreateDefault<MatchCompletedNewbieBar>(newbieBarRoot)!;
            _matchCompletedNewbieBar.Init();
        }
        if (_matchCompletedNewbieBar.Live() is not { } bar)
            return;
        bar.Owner.SetActive(isShown);
        if (!isShown)
            return;
        // The bar is prepared before the window is shown, so its animations wait until it is
        // active in the hierarchy. A bar that is gone ends the wait too, and then nothing is
        // played.
        Initializer.WaitForCondition(() => bar == null || bar.Owner.ActiveInHierarchy, () => bar.Live()?.PlayShowAnimations());
        bar.SetFillBar();
    }
}
