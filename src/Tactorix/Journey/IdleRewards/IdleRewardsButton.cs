/*
 * Drives the hub's gift button from the registered idle reward controller. Enabling the node
 * fetches the controller, subscribes Refresh to its updates and refreshes at once; disabling it
 * unsubscribes. Refresh picks the next unclaimed reward and redraws everything. Between updates
 * OnFrame moves the countdown, and at zero has UpdateVisual ask whether the gift can be taken.
 */
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Journey.IdleRewards;

/// <summary>The hub's hen: shows the next gift for time played and counts down to it. A tap takes it, or opens the list.</summary>
public sealed class IdleRewardsButton : SceneNode
{
    // From the blueprint.
    private SceneItem _timerContainer = null!, _rewardButton = null!, _pimp = null!, _effectContainer = null!, _rewardContainer = null!;
    private LabelWidget _timerLabel = null!;
    private RewardItemVisualWdgt _rewardItem = null!;

    private IIdleRewardController? _rewardController;
    private IIdleRewardData? _nextRewardData;
    /// <summary>
    /// As of the last UpdateVisual; both the countdown and a tap go by it.
    /// </summary>
    private bool _canClaimNext;
    private ShownSeconds _shown;

    public void Init()
    {
        // Lets go of the earlier controller first, so a repeated Init doesn't subscribe Refresh
        // twice.
        Unsubscribe();
        _rewardController = Locator.GetService<IIdleRewardController>();
        if (_rewardController == null)
            return;
        _rewardController.OnUpdated += Refresh;
        Refresh();
    }

    protected override void OnCreated() => ButtonEventListener.AddFunctionToButton(_rewardButton, OnClick);

    protected override void OnEnabled() => Init();

    protected override void OnDisabled() => Unsubscribe();

    protected override void OnDestroyed() => ButtonEventListener.RemoveFunctionFromButton(_rewardButton);

    protected override void OnFrame()
    {
        // Without a controller the comparison with null is false, so nothing is forced.
        if (_rewardController?.GetNextRefresh() <= DateTimeModule.ServerNow)
            _rewardController.ForceUpdate(); // its own wait doesn't advance while the machine sleeps
        UpdateTimer();
    }

    private void UpdateTimer()
    {
        if (_rewardController == null || _nextRewardData == null || _canClaimNext)
            return;
        var left = _nextRewardData.StaticData.RequiredPlaytime - _rewardController.CurrentPlaytime;
        // With 300 required and 180 played, 120 are left. At zero the status is asked again each
        // frame until the controller reports the reward as available.
        if (left <= 0)
            UpdateVisual();
        else if (_shown.Change(left))
            _timerLabel.Text = DateTimeModule.TimeSpanToString(left);
    }

    private void Unsubscribe()
    {
        if (_rewardController != null)
            _rewardController.OnUpdated -= Refresh;
    }

    private void Refresh()
    {
        _nextRewardData = _rewardController!.NextReward();
        _shown = default;
        UpdateVisual();
        if (_nextRewardData != null)
            _rewardItem.Init(_nextRewardData.Reward, RewardItemVisualWdgt.VisualOptions.HideMonsterPromote);
        // Comes after UpdateVisual, because it relies on the fresh _canClaimNext.
        UpdateTimer();
    }

    private void UpdateVisual()
    {
        _canClaimNext = _nextRewardData != null && _rewardController!.GetRewardStatus(_nextRewardData) == IdleRewardStatus.Available;
        _pimp.SetActive(_canClaimNext);
        _effectContainer.SetActive(_canClaimNext);
        // The timer and the claim effects exclude each other; with no reward left, both are
        // hidden.
        _timerContainer.SetActive(_nextRewardData != null && !_canClaimNext);
        _rewardContainer.SetActive(_nextRewardData != null);
    }

    private void OnClick()
    {
        if (_rewardController == null || _nextRewardData == null)
            return;
        if (_canClaimNext)
            _rewardController.ClaimAndShow(_nextRewardData);
        else
            IdleRewardsWindow.ShowIdleRewards(_rewardController);
    }
}
