using System.Numerics;
using static Tactorix.Events.BattlePass.Tab.BattlePassRewardBlock;

namespace Tactorix.Events.BattlePass.Tab;

// What moves on the track, and what is in sight of it.
public sealed partial class BattlePassRewardsProgressBarController
{
    private BattlePassFinalReward RevealedFinalReward =>
        GetCurrentBPConfiguration() == BattlePassConfiguration.HasBothRewards ? _scrollableFinalReward : _finalReward;

    /// <summary>
    /// Once a frame: fills the blocks that have become visible, empties the others, and chooses the reward shown on the right.
    /// </summary>
    public void OnUpdate()
    {
        var left = Track.CarouselBoundsLeft.Position.X;
        var right = Track.CarouselBoundsRight.Position.X;
        var threshold = Track.FeatureThresholdPoint.Position.X;
        IBattlePassLot? featured = null;
        var freeLots = _battlePass.GetData().GetFreeLots();
        for (var i = 0; i < _rewards.Count; i++)
        {
            var (level, block) = _rewards.GetAt(i);
            var x = block.Transform.Position.X;
            if (x > left && x < right)
                block.ReInitVisuals();
            else
                block.PushVisuals();
            if (featured == null && level > _battlePass.Level && x > threshold && freeLots[i].IsEyeCatching)
                featured = freeLots[i];
        }
        if (featured != null)
            ShowFeatured(featured);
        else
            FinalLotsShenanigans();
    }

    /// <summary>Where the track begins, on all openings of a season but the first.</summary>
    public void OnBpOpened()
    {
        if (!_scrollToEndOnNextShow && _battlePass.Level < _battlePass.MaxLevel)
            Track.ScrollToItem(_rewards[_battlePass.Level + 1].Transform);
        else
            Track.ForceScrollNormalized(1);
        _scrollToEndOnNextShow = false;
    }

    /// <summary>Shows a new season from its end to its beginning.</summary>
    public void BigRevealAnimation(Action endCallback)
    {
        Track.ForceScrollNormalized(1);
        if (_battlePass.HasFinalReward)
            RevealedFinalReward.FirstRevealAnimation();
        var settings = Track.FirstRevealAnimationSettings;
        new Sequence()
            .AppendInterval(settings.delay)
            .Append(Tween.Float(() => 1, Track.ForceScrollNormalized, 0, settings.time).SetEase(settings.ease))
            .AppendCallback(() =>
            {
                if (_battlePass.HasFinalReward)
                    RevealedFinalReward.PushAllEffects();
                endCallback();
            })
            .SetTarget(Track);
        _scrollToEndOnNextShow = false;
    }

    public void OpenAnimation()
    {
        OnUpdate();
        Track.OpenAnimation([.. _rewards.Values.Where(block => !block.VisualsPushed)], OnOpenAnimationEnded);
    }

    public void OnOpenAnimationEnded() => _bpPresenter.OnOpenAnimationEnded();

    /// <summary>The reached premium lots are stamped as claimed, and the padlocks of the others spring off.</summary>
    public void OnPremiumBought()
    {
        var isSeen = Track.Owner.ActiveInHierarchy; // otherwise another window covers it
        var unlocked = new List<BattlePassRewardBlock>();
        var last = 0;
        foreach (var (level, block) in _rewards)
        {
            var state = GetLotState(PremiumLotOf(level));
            if (isSeen && level > _battlePass.Level && !block.VisualsPushed)
            {
                block.SetUnlocked(state);
                unlocked.Add(block);
                last = level;
                continue;
            }
            block.SetPremiumRewardState(state);
            if (level <= _battlePass.Level)
                block.PlayPremiumClaimAnimation();
        }
        if (last > 0 && last != _battlePass.MaxLevel) // it is half covered by the reward on the right
        {
            SetVisualsForReward(_rewards[last], last);
            unlocked.Remove(_rewards[last]);
        }
        if (!isSeen)
        {
            RenewFeatured();
            return;
        }
        _featuredReward.SetUnlocked(RewardBlockState.OpenNonClaimable);
        Track.AnimateRewardsUnlock(unlocked);
    }

    /// <summary>Shows the premium track as it is now, without effects.</summary>
    public void OnPremiumRestored()
    {
        RenewFeatured();
        UpadteAllRewards();
    }

    /// <summary>Follows claims and bought levels.</summary>
    public void OnLevelsBought()
    {
        UpdateFinalReward();
        for (var level = 1; level <= ReachedLevel; level++)
        {
            if (!_rewards.TryGetValue(level, out var block))
                continue;
            var (free, premium) = (block.FreeState, block.PremiumState);
            SetVisualsForReward(block, level);
            if (free != RewardBlockState.Claimed && block.FreeState == RewardBlockState.Claimed)
                block.PlayFreeClaimAnimation();
            if (premium != RewardBlockState.Claimed && block.PremiumState == RewardBlockState.Claimed)
                block.PlayPremiumClaimAnimation();
        }
        if (_battlePass.Level > _battlePass.MaxLevel)
            UpdateEndlessReward(playAnimation: false);
        else if (_battlePass.Level == _battlePass.MaxLevel)
            Track.ForceScrollNormalized(1);
        else
            Track.ScrollToItem(_rewards[_battlePass.Level + 1].Transform);
    }

    /// <summary>Makes the next frame refill it.</summary>
    private void RenewFeatured()
    {
        _featuredReward.PushVisuals();
        _featuredReward.LevelNumber = -1;
    }

    private void ShowFeatured(IBattlePassLot lot)
    {
        _featuredReward.Owner.SetActive(true);
        _endlessReward.Owner.SetActive(false);
        _finalReward.Owner.SetActive(false);
        if (_featuredReward.LevelNumber == lot.StepNumber)
            return;
        _featuredReward.Init(
            lot.GetRewards()[0], RewardBlockState.OpenNonClaimable, PremiumLotOf(lot.StepNumber).GetRewards()[0],
            _battlePass.IsPremium ? RewardBlockState.OpenNonClaimable : RewardBlockState.Locked, lot.StepNumber);
    }

    /// <summary>
    /// Without a featured level the large rewards are shown on the right; where there are two, they scroll in from there.
    /// </summary>
    private void FinalLotsShenanigans()
    {
        _featuredReward.Owner.SetActive(false);
        var configuration = GetCurrentBPConfiguration();
        if (configuration != BattlePassConfiguration.HasBothRewards)
        {
            _finalReward.Owner.SetActive(configuration == BattlePassConfiguration.HasFinalReward);
            _endlessReward.Owner.SetActive(configuration == BattlePassConfiguration.HasEndlessReward);
            return;
        }
        _scrollableEndlessReward.Owner.SetActive(true);
        _endlessReward.Owner.SetActive(IsFinalRewardClaimed);
        if (IsFinalRewardClaimed)
        {
            _finalReward.Owner.SetActive(false);
            return;
        }
        var isInPlace = FinalRewardShouldSwitch();
        _finalReward.Owner.SetActive(!isInPlace);
        _scrollableFinalReward.Owner.SetActive(isInPlace);
    }

    /// <summary>Whether the scrolling copy has reached the position of the fixed one.</summary>
    private bool FinalRewardShouldSwitch() => LeftOf(_finalReward) >= LeftOf(_scrollableFinalReward);

    private static float LeftOf(SceneNode widget)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        ((RectTransform)widget.Transform).WorldCorners(corners);
        return corners[0].X;
    }
}
