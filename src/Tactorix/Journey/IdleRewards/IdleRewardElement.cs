/*
 * Draws one playtime gift as a card and keeps it in step with the reward controller. Init must
 * come first: it stores the controller and the reward, fills in time, quantity and picture, and
 * calls UpdateVisual. UpdateVisual derives whether the card is claimed, current or claimable, and
 * ClaimReward relies on the flags it left. OnFrame calls it again when the current reward's time
 * is reached.
 */
using System.Globalization;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Ui.Framework.Atlases;
using static Tactorix.Economy.Rewards.RewardUtils;

namespace Tactorix.Journey.IdleRewards;

/// <summary>The card of one gift for time played.</summary>
public sealed class IdleRewardElement : SceneNode
{
    private static readonly int Show = Animator.Hash("RewardCardShow"),
        Hidden = Animator.Hash("RewardCardHidden"), CanClaim = Animator.Hash("CanClaim");

    // From the blueprint.
    private CanvasText _rewardTimeLabel = null!, _rewardQuantity = null!;
    private SceneItem _claimedContainer = null!, _standardContainer = null!, _currentContainer = null!;
    private RewardVisualContainerBig _rewardContainer = null!;
    private Animator _animator = null!;
    private CanvasImage _amountImage = null!;
    private Color _standardColor, _highlightColor;

    private IIdleRewardData? _idleReward;
    private IIdleRewardController _rewardController = null!;
    /// <summary>
    /// Set by UpdateVisual alone; _canClaim implies _isCurrent.
    /// </summary>
    private bool _canClaim, _isCurrent;

    public void Init(IIdleRewardController controller, IIdleRewardData reward)
    {
        _rewardController = controller;
        _idleReward = reward;
        var time = TimeSpan.FromSeconds(reward.StaticData.RequiredPlaytime);
        // 45 seconds ask for the full string with seconds, 2 hours for the full string without
        // them, and 90 minutes for neither.
        _rewardTimeLabel.Text = DateTimeModule.GetTimeBetween(
            time, fullString: time.TotalHours < 1 || time.Minutes == 0, withSeconds: time.TotalMinutes < 1);
        SetUpReward(reward.Reward, reward.StaticData);
        _animator.Rebind();
        _animator.Play(Show, time: 1);
        UpdateVisual();
    }

    public void UpdateVisual()
    {
        var status = _rewardController.GetRewardStatus(_idleReward!);
        _isCurrent = _rewardController.NextReward() == _idleReward;
        // Enough playtime is not sufficient: a reward further down the line can't be claimed until
        // it is the next one.
        _canClaim = _isCurrent && status == IdleRewardStatus.Available;
        _claimedContainer.SetActive(status == IdleRewardStatus.Claimed);
        _standardContainer.SetActive(!_isCurrent);
        _currentContainer.SetActive(_isCurrent);
        _rewardTimeLabel.Color = _isCurrent ? _highlightColor : _standardColor;
        _animator.SetBool(CanClaim, _canClaim);
    }

    public void ClaimReward()
    {
        if (_canClaim)
            _rewardController.ClaimAndShow(_idleReward!);
    }

    public void AnimateShow()
    {
        _animator.Play(Show);
        _rewardContainer.AnimateShow();
    }

    public void AnimateHidden()
    {
        _animator.Play(Hidden);
        _rewardContainer.ResetAlpha();
    }

    /// <summary>A friend's figure doesn't fade with the window by itself.</summary>
    public void AnimateHide() => _rewardContainer.AnimateHide(instantComplete: false);

    protected override void OnFrame()
    {
        // The controller's event reports claims and draws, not the passing of time, so the card
        // checks for itself. The check ends once UpdateVisual has set _canClaim.
        if (_isCurrent && !_canClaim && _rewardController.CurrentPlaytime >= _idleReward!.StaticData.RequiredPlaytime)
            UpdateVisual();
    }

    private void SetUpReward(IReward reward, IIdleRewardStaticData row)
    {
        // An empty image name switches the picture off and skips the atlas lookup.
        _amountImage.Owner.SetActive(row.AmountImage.Length > 0);
        if (row.AmountImage.Length > 0)
            _amountImage.Sprite = AtlasesCollectionLoader.GetSpriteByName(row.AmountImage);
        // Three pieces of equipment read x3, three of another reward just 3.
        _rewardQuantity.Text = (reward.RewardType == RewardType.equip ? "x" : "") + reward.Quantity.ToString(CultureInfo.InvariantCulture);
        _rewardContainer.Init(reward, row.CustomImage, VisualOptions.HideMonsterPromote | VisualOptions.ShowInfo);
    }
}
