/*
 * Shows the day's rewards as cards and lets the player claim the next one. ShowIdleRewards hands
 * the controller to the shared window, and Show then hooks up the buttons, rebuilds the cards and
 * starts a routine that reveals them one by one. Controller updates during the reveal are only
 * noted, and applied when it ends. OnFrame runs the refresh countdown and watches for the playtime
 * at which the claim button may appear; Hide ends the subscription.
 */
using System.Collections;
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Lists;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Journey.IdleRewards;

/// <summary>The day's gifts for time played, and the time until the next are drawn.</summary>
public sealed class IdleRewardsWindow : CNVSBaseWindow<IdleRewardsWindow>
{
    // From the blueprint.
    private CanvasText _refreshDescription = null!, _refreshTimer = null!;
    private List<IdleRewardElement> _rewardElements = [];
    private CNVSButtonListener _claimNextButton = null!, _closeButton = null!;
    /// <summary>
    /// In seconds: with these values the third card starts after about 0.1 + 2 * 0.05 = 0.2.
    /// </summary>
    private float showDelay = 0.1f, showInterval = 0.05f;

    private IIdleRewardController? _idleRewardController;
    private IReadOnlyList<IIdleRewardData> _rewards = [];
    private DateTime _nextRefresh;
    private bool _isAnimatingRewards, _hasPendingUpdate;
    /// <summary>
    /// The playtime at which to check the claim button again, or -1 when a reward can be claimed
    /// already or none is left.
    /// </summary>
    private float _targetPlaytime = -1;
    private ShownSeconds _shown;

    /// <summary>
    /// There may be more cards than rewards, so only those in use are animated.
    /// </summary>
    private IEnumerable<IdleRewardElement> Cards => _rewardElements.Take(_rewards.Count);

    public static void ShowIdleRewards(IIdleRewardController? controller)
    {
        if (controller == null)
        {
            Log.Error("[IdleRewards] Controller is NULL!");
            return;
        }
        // Must come before Show, which stops early when there is no controller.
        instance._idleRewardController = controller;
        instance.Show(showFade: false);
    }

    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        base.Show(onAnimation, onHideAction);
        if (_idleRewardController == null)
            return;
        ButtonEventListener.SetFunctionToButton(_closeButton, Close);
        ButtonEventListener.SetFunctionToButton(_claimNextButton, TryClaimReward);
        // Removing the handler first keeps a single subscription when the window is shown again
        // without a Hide between.
        _idleRewardController.OnUpdated -= OnUpdated;
        _idleRewardController.OnUpdated += OnUpdated;
        // Sets _rewards, which Cards depends on, so it has to run before the cards are hidden for
        // the reveal.
        Rebuild();
        foreach (var card in Cards)
            card.AnimateHidden();
        StopRoutines();
        RunRoutine(AnimateRewards());
    }

    public override void Close()
    {
        if (isAnimating)
            return;
        foreach (var card in Cards)
            card.AnimateHide();
        base.Close();
    }

    public override void Hide()
    {
        base.Hide();
        // The reveal may have been cut short before the point where it clears the flag itself.
        _isAnimatingRewards = false;
        if (_idleRewardController != null)
            _idleRewardController.OnUpdated -= OnUpdated;
    }

    public void TryClaimReward() => RewardToClaim().Live()?.ClaimReward();

    protected override void OnFrame()
    {
        if (_idleRewardController == null)
            return;
        // Stays at zero once the refresh time has passed, until an update brings the next one.
        var left = Math.Max(0, (_nextRefresh - DateTimeModule.ServerNow).TotalSeconds);
        if (_shown.Change(left))
            _refreshTimer.Text = DateTimeModule.TimeSpanToString(left);
        if (_targetPlaytime > 0 && _idleRewardController.CurrentPlaytime >= _targetPlaytime)
            UpdateClaimButton();
    }

    private IdleRewardElement? RewardToClaim()
    {
        // Pairs by position, as InitRewards filled the cards. Only the first unclaimed reward
        // counts: if it isn't available yet, later ones are not offered. When all are claimed, the
        // default pair has a null reward.
        var (reward, card) = _rewards.Zip(_rewardElements)
            .FirstOrDefault(pair => _idleRewardController!.GetRewardStatus(pair.First) != IdleRewardStatus.Claimed);
        return reward != null && _idleRewardController!.GetRewardStatus(reward) == IdleRewardStatus.Available ? card : null;
    }

    private void OnUpdated()
    {
        if (_isAnimatingRewards)
            _hasPendingUpdate = true;
        else
            Rebuild();
    }

    private void Rebuild()
    {
        _hasPendingUpdate = false;
        InitRewards(_idleRewardController!);
        Localization.Localize(_refreshDescription, "#idle_rewards_next_refresh");
        _nextRefresh = _idleRewardController!.GetNextRefresh();
        UpdateClaimButton();
    }

    private void InitRewards(IIdleRewardController controller)
    {
        _rewards = controller.GetCurrentRewards();
        if (_rewardElements.Count == 0)
        {
            Log.Error("[IdleRewards] No RewardElements found!");
            return;
        }
        _rewardElements.GrowTo(_rewards.Count).Fill(_rewards, (card, reward) => card.Init(controller, reward));
    }

    private void UpdateClaimButton()
    {
        var canClaim = RewardToClaim() != null;
        _claimNextButton.Owner.SetActive(canClaim);
        // With the next reward at 600, the target is 600 and OnFrame calls back here at that
        // playtime. If the reward still isn't available then, the target stays and the next frame
        // tries again.
        _targetPlaytime = canClaim ? -1 : _idleRewardController!.NextReward()?.StaticData.RequiredPlaytime ?? -1;
    }

    private IEnumerator AnimateRewards()
    {
        _isAnimatingRewards = true;
        if (showDelay > 0)
            yield return Wait.Seconds(showDelay);
        // A copy, because the list of cards could change during the waits and break the
        // enumeration.
        foreach (var card in Cards.ToList())
        {
            card.AnimateShow();
            if (showInterval > 0)
                yield return Wait.Seconds(showInterval);
        }
        // Cleared before the rebuild, so later updates go straight to Rebuild again.
        _isAnimatingRewards = false;
        if (_hasPendingUpdate)
            Rebuild();
    }
}
