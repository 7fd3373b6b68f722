using Tactorix.Economy.Rewards;
using Tactorix.Journey;
using Tactorix.Meta.Tutorial;
using Tactorix.Ui.Framework.CanvasButtons;

namespace Tactorix.Meta.Results.Matches;

// The result of a puzzle, which can be tried again or skipped.
public sealed partial class MatchCompletedWindow
{
    private const string AnimationSkipTrigger = "SkipTrigger";

    private static readonly int SkipTrigger = Animator.Hash(AnimationSkipTrigger);

    // From the blueprint.
    private CNVSButtonListener creativeSkipButton = null!, creativeTryAgainButton = null!;

    private bool _canClick = true;

    /// <summary>Absent while no puzzle is open, as when the campaign skips one.</summary>
    private static IPuzzleWindow? Puzzle => Locator.GetService<IPuzzleWindow>();

    /// <summary>A defeat that the player skips is shown again as a victory, and gets its rewards.</summary>
    /// <param name="winAction">Runs at once on a victory, and is to grant the rewards.</param>
    public static IPromise ShowCreativeResult(
        IReadOnlyList<IReward> rewards, bool isVictory, bool skipped,
        Action<IReadOnlyList<IRewardInfo>>? winAction, Action? loseAction, bool fromNewbieFlow)
    {
        var window = instance;
        window._canClick = true;
        window.Open(isVictory, isVictory ? window.victoryCreativeYPos : window.defeatCreativeYPos, isPuzzle: true).InitPVE(isVictory);
        if (isVictory)
            window.SetNewbieBar(fromNewbieFlow && TryAdvanceFlow(step => step.Type == NewbieFlowStepType.Creative));
        Puzzle?.HideWebView();
        var hidden = ResultWindows.Show(NAME, hideOthers: false, onShown: isVictory ? () => ShowNewMonsters(rewards) : null);
        if (isVictory)
        {
            winAction?.Invoke(ConvertToJourneyRewards(rewards));
            ButtonEventListener.SetFunctionToButton(window.bgButton, skipped ? window.OnCreativeSkip : window.OnCreativeContinue);
            if (skipped && fromNewbieFlow)
                window.Get<Animator>()!.SetTrigger(SkipTrigger);
            if (rewards.Count > 0)
                window.ShowRewards(rewards);
        }
        else
        {
            ButtonEventListener.RemoveFunctionsFromButton(window.bgButton); // the two buttons are the only ways on
            loseAction?.Invoke();
        }
        window.BindOnce(window.creativeTryAgainButton, window.OnCreativeTryAgain);
        window.BindOnce(window.creativeSkipButton, () =>
            ShowCreativeResult(rewards, isVictory: true, skipped: true, winAction, loseAction, fromNewbieFlow));
        return hidden;
    }

    public static List<IRewardInfo> ConvertToJourneyRewards(IEnumerable<IReward> rewards) =>
        [.. rewards.Select(AbstractRewardInfo.ToAbstractRewardInfo)];

    public void OnCreativeContinue() => Close(() => Puzzle?.OnContinue());

    public void OnCreativeSkip() => Close(() => Puzzle?.OnSkip());

    /// <summary>The puzzle hides this window when its level begins again.</summary>
    public void OnCreativeTryAgain()
    {
        if (!isAnimating)
            Puzzle?.OnTryAgain();
    }

    private void BindOnce(CNVSButtonListener button, Action action) => ButtonEventListener.SetFunctionToButton(button, () =>
    {
        if (!_canClick || isAnimating)
            return;
        _canClick = false;
        action();
    });
}
