/*
 * Lays out the scrolling track, fills its bar and runs the animations that go through its blocks
 * in turn. SetScrollRect fits the margins to the kind of season, CreateRewardBlock adds the
 * blocks, and ReorderFinalScrollable then moves the large rewards behind them. Scrolling depends
 * on measured widths, so the scroll methods call FitTrack first. The opening shares the _unserved
 * queue and the _onServed callback between its routine and OnDisabled, so that it is completed
 * even if the track is hidden halfway.
 */
using System.Collections;
using System.Numerics;
using Tactorix.Ui.Framework.Motion;

namespace Tactorix.Events.BattlePass.Tab;

/// <summary>The scrolling track: one block for each level over a bar that fills, and the large rewards at its right end.</summary>
public sealed class BattlePassRewardsProgressBar : SceneNode
{
    // From the blueprint.
    private RectTransform content = null!;
    private ScrollRect scrollRect = null!;
    private RectTransform rewardScrollTransform = null!;
    private RectTransform scrollTransform = null!;
    private HorizontalLayout contentLayout = null!;
    private RectTransform scrollableFinalRewardParent = null!;
    private CanvasImage progressSprite = null!;
    private RectTransform progressSpriteParent = null!;
    private float barRightOffset;
    private ScrollSettings twoRewardsSettings = null!;
    private ScrollSettings noRewardsSettings = null!;
    private ScrollSettings singleRewardSettings = null!;
    private RectTransform carouselBoundsLeft = null!;
    private RectTransform carouselBoundsRight = null!;
    private RectTransform featureThreshold = null!;
    private BattlePassRewardBlock rewardBlockRef = null!;
    private BattlePassFinalReward finalReward = null!;
    private BattlePassFinalReward scrollableFinalReward = null!;
    private BattlePassEndlessReward endlessReward = null!;
    private BattlePassEndlessReward scrollableEndlessReward = null!;
    private BattlePassFeaturedReward featuredReward = null!;
    private TweenSettings firstRevealAnimationSettings = null!;
    private float unlockAnimationInitialDelay;
    private float unlockAnimationDelayBetweenItems;
    private float openAnimationInitialDelay;
    private float openAnimationDelayBetweenItems;

    /// <summary>
    /// Blocks whose cards the opening has hidden and not yet shown again. Whatever takes a block
    /// out must play its opening animation, or its cards stay hidden.
    /// </summary>
    private readonly Queue<BattlePassRewardBlock> _unserved = [];
    /// <summary>
    /// Runs on each frame of the track. There is one slot, so setting a new action replaces the
    /// former.
    /// </summary>
    private Action? _onUpdate;
    private Action? _onServed;

    public BattlePassFeaturedReward FeaturedRewardVisual => featuredReward;

    public BattlePassFinalReward FinalRewardVisual => finalReward;

    public BattlePassFinalReward ScrollableFinalRewardVisual => scrollableFinalReward;

    public BattlePassEndlessReward ScrollableEndlessRewardVisual => scrollableEndlessReward;

    public BattlePassEndlessReward EndlessRewardVisual => endlessReward;

    public TweenSettings FirstRevealAnimationSettings => firstRevealAnimationSettings;

    public RectTransform CarouselBoundsLeft => carouselBoundsLeft;

    public RectTransform CarouselBoundsRight => carouselBoundsRight;

    public RectTransform FeatureThresholdPoint => featureThreshold;

    /// <summary>
    /// Is 0 until the layout has run, which UpdateProgressBar has to allow for.
    /// </summary>
    public float barTotalWidth => ((RectTransform)progressSprite.Transform).Rect.Width;

    /// <summary>Leaves room on the right for what the season has there.</summary>
    public void SetScrollRect(BattlePassConfiguration configuration)
    {
        var isBoth = configuration == BattlePassConfiguration.HasBothRewards;
        // A season with exactly one of the two large rewards, final or endless, falls through to
        // singleRewardSettings.
        var settings = isBoth ? twoRewardsSettings
            : configuration == BattlePassConfiguration.NoEndlessNoFinal ? noRewardsSettings
            : singleRewardSettings;
        // The copy of the final reward inside the scrolling part is needed when both large rewards
        // exist.
        scrollableFinalRewardParent.Owner.SetActive(isBoth);
        SetRight(rewardScrollTransform, settings.RewardScrollRight);
        SetRight(scrollTransform, settings.ScrollRight);
        SetRight(progressSpriteParent, settings.ProgressBarRight);
        // Z is the right-hand side of the padding. The cast drops the fraction, so 40.7 becomes
        // 40.
        contentLayout.Padding = contentLayout.Padding with { Z = (int)settings.LayoutGroupPaddingRight };
    }

    public BattlePassRewardBlock CreateRewardBlock()
    {
        var block = Blueprint.Clone(rewardBlockRef, content);
        block.Transform.LocalPosition = Vector3.Zero;
        block.Transform.LocalRotation = Quaternion.Identity;
        // The clone and its children take the layer of the track, so that they are rendered
        // together with it.
        MyUtil.SetLayerRecursively(block.Owner, content.Owner.Layer);
        // The clone is switched on whether or not the template it was copied from is active.
        block.Owner.SetActive(true);
        return block;
    }

    public void UpdateProgressBar(float fillAmount, bool ignoreRightOffset)
    {
        if (ignoreRightOffset)
            progressSprite.FillAmount = fillAmount;
        else if (barTotalWidth <= 0) // the layout has not been done yet
            Initializer.WaitForOneFrame(() => this.Live()?.FillBeforeOffset(fillAmount));
        else
            FillBeforeOffset(fillAmount);
    }

    /// <summary>Scrolls at once until the item lies where the track is anchored, as far as the track's ends allow.</summary>
    public void ScrollToItem(Transform item)
    {
        FitTrack();
        var (view, track) = (scrollRect.Transform, scrollRect.Content!);
        // Both positions are taken in the view's coordinates, and their difference is how far the
        // item lies from the track's own origin. With the track at -200 and the item at 500, X
        // becomes -700, which moves the item to the anchor.
        track.AnchoredPosition = track.AnchoredPosition with { X = view.ToLocal(track.Position).X - view.ToLocal(item.Position).X };
        // An item near either end would pull the track past its edge; the clamp to 0 and 1 stops
        // it there.
        scrollRect.NormalizedPosition = Vector2.Clamp(scrollRect.NormalizedPosition, Vector2.Zero, Vector2.One);
    }

    /// <param name="position">0 shows the track's beginning, 1 its end.</param>
    public void ForceScrollNormalized(float position)
    {
        // The normalized position relates to the width of the content, so that width has to be
        // current before it is set.
        FitTrack();
        scrollRect.NormalizedPosition = scrollRect.NormalizedPosition with { X = position };
    }

    public void SetOnUpdateAction(Action onUpdate) => _onUpdate = onUpdate;

    /// <summary>Lets the padlocks spring off one after another, the featured reward's last.</summary>
    public void AnimateRewardsUnlock(IReadOnlyList<BattlePassRewardBlock> blocks) => RunRoutine(UnlockRewards(blocks));

    /// <summary>Serves the rewards one after another; all at once when another window covers them.</summary>
    public void OpenAnimation(IReadOnlyList<BattlePassRewardBlock> blocks, Action onEnd)
    {
        // Set before the routine starts, so that EndOpening finds it whichever way the opening
        // ends.
        _onServed = onEnd;
        RunRoutine(OpenRewards(blocks));
    }

    /// <summary>New blocks come before the large rewards.</summary>
    public void ReorderFinalScrollable()
    {
        // Sibling indexes start at 0, so the count less one is the last place.
        scrollableFinalRewardParent.SiblingIndex = content.ChildCount - 1;
        FitTrack();
    }

    /// <summary>Despite its name, lets the player scroll the track when <paramref name="on"/> is true, and stops it when false.</summary>
    public void DisableScroll(bool on) => scrollRect.Enabled = on;

    public void OnClose()
    {
    }

    protected override void OnFrame() => _onUpdate?.Invoke();

    protected override void OnDisabled()
    {
        // Blocks still waiting have hidden cards, and they are shown now rather than left empty.
        // Live() skips blocks that were destroyed together with the track. Without an opening in
        // progress the queue is empty and nothing happens.
        while (_unserved.TryDequeue(out var block))
            block.Live()?.PlayOpenAnimation();
        EndOpening();
    }

    /// <summary>
    /// OffsetMax is measured from the right anchor and grows to the right, so the inset is negated:
    /// 120 puts the edge 120 units inside.
    /// </summary>
    private static void SetRight(RectTransform rect, float inset) => rect.OffsetMax = rect.OffsetMax with { X = -inset };

    private void FillBeforeOffset(float fillAmount) =>
        progressSprite.FillAmount = fillAmount * (barTotalWidth - barRightOffset) / barTotalWidth;

    /// <summary>Makes what scrolls as wide as the blocks in it. The bar under them follows.</summary>
    private void FitTrack()
    {
        // The order matters: the rebuild gives content its real width, the next line copies it to
        // the scrolled rect, and the canvas update makes positions valid for the caller to read.
        LayoutTools.Rebuild(content);
        scrollRect.Content!.SetSize(Axis.Horizontal, content.Rect.Width);
        Canvas.UpdateAll();
    }

    private IEnumerator UnlockRewards(IReadOnlyList<BattlePassRewardBlock> blocks)
    {
        yield return Wait.Seconds(unlockAnimationInitialDelay);
        foreach (var block in blocks)
        {
            block.AnimateUnlock();
            // The pause also follows the last block. With delays of 0.5 and 0.2 seconds and three
            // blocks, the padlocks open at 0.5, 0.7 and 0.9, and the featured reward at 1.1.
            yield return Wait.Seconds(unlockAnimationDelayBetweenItems);
        }
        featuredReward.PlayUnlockAnimation();
    }

    private IEnumerator OpenRewards(IReadOnlyList<BattlePassRewardBlock> blocks)
    {
        // The cards of all blocks are hidden before the first wait; otherwise later ones would be
        // visible, vanish and appear again.
        foreach (var block in blocks)
        {
            block.PlayPreOpenAnimation();
            _unserved.Enqueue(block);
        }
        featuredReward.PlayPreOpenAnimation();
        yield return Wait.Seconds(openAnimationInitialDelay);
        while (_unserved.TryDequeue(out var block))
        {
            block.PlayOpenAnimation();
            yield return Wait.Seconds(openAnimationDelayBetweenItems);
        }
        // Together with the pause after the last block this makes a double gap before the featured
        // reward. With delays of 0.3 and 0.1 seconds and five blocks, the last block opens at 0.7
        // and the featured reward at 0.9.
        yield return Wait.Seconds(openAnimationDelayBetweenItems);
        featuredReward.PlayOpenAnimation();
        EndOpening();
    }

    private void EndOpening()
    {
        var onServed = _onServed;
        // Cleared before the call, so the callback runs once even if both the routine and
        // OnDisabled arrive here, and it may itself start a new opening.
        _onServed = null;
        onServed?.Invoke();
    }

    /// <summary>How much room a kind of season leaves on the right.</summary>
    public sealed class ScrollSettings
    {
        public float RewardScrollRight { get; set; }
        public float ScrollRight { get; set; }
        public float LayoutGroupPaddingRight { get; set; }
        public float ProgressBarRight { get; set; }
    }
}
