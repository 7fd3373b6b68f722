/*
 * Draws one level of the track on top of what BattlePassRewardPair handles: the level number with
 * its circle, the collect button, the glows and the claim and opening animations. Init stores the
 * data and draws at once if the visuals are out; otherwise the base's ReInitVisuals draws them
 * later. The state setters extend those of the base, so a redraw started there also updates the
 * parts kept here. A click on the collect button goes to the event receiver, after which the block
 * marks its free reward as claimed.
 */
using System.Numerics;
using Tactorix.Economy.Rewards;
using Tactorix.Ui.Framework.CanvasButtons;
using static Tactorix.Economy.Rewards.RewardUtils;

namespace Tactorix.Events.BattlePass.Tab;

/// <summary>One level of the track: its free reward above, the premium one below.</summary>
public sealed class BattlePassRewardBlock : BattlePassRewardPair
{
    public const string UnlockAnimation = "BattlePassRewardBlockUnlock";
    public const string ShowAnimation = "BattlePassRewardBlockShow";
    public const string ClaimRewardAnimation = "BattlePassRewardBlockClaim";
    private const string circleEffectName = "fx_window_rewards_stroke_glow_BP";

    /// <summary>
    /// Scale of the free card while its reward can be claimed; in other states it is 1.
    /// </summary>
    private const float Lifted = 1.08f;

    internal const VisualOptions CardOptions =
        VisualOptions.HideMonsterPromote | VisualOptions.GetMonsterFromCollection | VisualOptions.ShowInfo;

    // From the blueprint.
    private CNVSButtonListener collectButton = null!;
    private SceneItem levelFilledCircle = null!;
    private SceneItem levelEmptyCircle = null!;
    private Color pastLevelColor;
    private Color nextLevelColor;
    private SceneItem freeRewardVisualContainer = null!;
    private SceneItem freeCircleEffectParent = null!;
    private Animator freeAnimator = null!;
    private SceneItem premiumRewardVisualContainer = null!;
    private SceneItem premiumCircleEffectParent = null!;
    private CNVSButtonListener premiumInfoButton = null!;

    private readonly PassEffect _freeCircleEffect = new(circleEffectName);
    private readonly PassEffect _premiumCircleEffect = new(circleEffectName);

    /// <summary>
    /// Whether the level is reached, which picks the filled or the empty circle and the colour of
    /// the number.
    /// </summary>
    private bool _levelCircleFull;
    private bool _rewardFeatured;
    /// <summary>
    /// Keeps the collect button visible even if the free reward itself is not claimable. Init and a
    /// click reset it.
    /// </summary>
    private bool _collectsAll;
    private string _levelNumber = "";
    private IProgressBarEventReceiver? _eventReceiver;

    public enum RewardBlockState
    {
        Claimed = 0,
        Locked = 1,
        Claimable = 2,

        /// <summary>Reached, but not to be claimed at this place.</summary>
        OpenNonClaimable = 3,
        /// <summary>
        /// The state of both rewards before Init has given them one.
        /// </summary>
        UnOpened = 4,
        None = 5,
    }

    /// <param name="active">Whether the level is reached.</param>
    /// <param name="featuredReward">Lets the rewards flame.</param>
    public void Init(
        IReward freeReward, RewardBlockState freeRewardState, IReward premiumReward, RewardBlockState premiumRewardState,
        bool active, bool featuredReward, string levelNumber, IProgressBarEventReceiver eventReceiver)
    {
        SetRewards(freeReward, freeRewardState, premiumReward, premiumRewardState);
        _levelCircleFull = active;
        _rewardFeatured = featuredReward;
        // A reused block may still offer the collect button from its former level, so this is
        // reset before anything is drawn.
        _collectsAll = false;
        _levelNumber = levelNumber;
        _eventReceiver = eventReceiver;
        if (!VisualsPushed)
            InitVisuals();
    }

    public override void InitVisuals()
    {
        // The base calls the overridden state setters, which draw the circle, button and glows as
        // well.
        base.InitVisuals();
        levelText.Text = _levelNumber;
        // HideParts switched the card containers off when the visuals were pushed.
        SetCardsActive(true);
        UpdateFeatureEffects(_rewardFeatured);
    }

    public void Clear()
    {
        // The states are set directly rather than through the setters, which would redraw a block
        // that is about to be hidden.
        FreeState = PremiumState = RewardBlockState.None;
        PushVisuals();
    }

    public override void SetFreeRewardState(RewardBlockState state)
    {
        base.SetFreeRewardState(state);
        if (VisualsPushed)
            return;
        // The button and the level number share one place, so number and circles are hidden while
        // the button shows. A reached level with a claimed reward gets the filled circle and
        // pastLevelColor, an unreached one the empty circle and nextLevelColor.
        var isClaimable = state == RewardBlockState.Claimable || _collectsAll;
        collectButton.Owner.SetActive(isClaimable);
        levelText.Owner.SetActive(!isClaimable);
        levelFilledCircle.SetActive(!isClaimable && _levelCircleFull);
        levelEmptyCircle.SetActive(!isClaimable && !_levelCircleFull);
        levelText.Color = !isClaimable && _levelCircleFull ? pastLevelColor : nextLevelColor;
        // This tests the state and not isClaimable: a claimed card is not lifted just because the
        // button collects rewards elsewhere.
        freeAnimator.Transform.LocalScale = new(new Vector2(state == RewardBlockState.Claimable ? Lifted : 1), 1);
        SetGlow(_freeCircleEffect, freeCircleEffectParent, state);
    }

    /// <summary>
    /// Puts the button for all that is reached in the place of the level, also where only the golden row has something left.
    /// </summary>
    public void OfferToCollect()
    {
        // Must be set before the state, as the setter reads it. With the free reward Claimed and a
        // premium one still open, the free card keeps its check mark while the button replaces the
        // number.
        _collectsAll = true;
        SetFreeRewardState(FreeState == RewardBlockState.Claimed ? RewardBlockState.Claimed : RewardBlockState.Claimable);
    }

    public override void SetPremiumRewardState(RewardBlockState state)
    {
        base.SetPremiumRewardState(state);
        if (VisualsPushed)
            return;
        premiumInfoButton.Owner.SetActive(state == RewardBlockState.OpenNonClaimable);
        SetGlow(_premiumCircleEffect, premiumCircleEffectParent, state);
    }

    public override void PushAllEffects()
    {
        base.PushAllEffects();
        _freeCircleEffect.Push();
        _premiumCircleEffect.Push();
    }

    public void PlayFreeClaimAnimation() => PlayClaim(freeAnimator);

    public void PlayPremiumClaimAnimation() => PlayClaim(premiumAnimator);

    public void PlayPreOpenAnimation() => SetCardsActive(false);

    public void PlayOpenAnimation()
    {
        SetCardsActive(true);
        freeAnimator.Play(ShowAnimation);
        premiumAnimator.Play(ShowAnimation);
    }

    protected override void OnCreated()
    {
        if (VisualsPushed)
            HideParts(); // it may never come into sight, and its edge would show
    }

    protected override void OnStarted()
    {
        ButtonEventListener.SetFunctionToButton(collectButton, () =>
        {
            // Were this still true, setting the state to Claimed below would leave the button
            // standing.
            _collectsAll = false;
            // The receiver is called while FreeState still has its value from before the click;
            // the block turns to Claimed afterwards.
            _eventReceiver?.OnRewardsClaimClick(this);
            SetFreeRewardState(RewardBlockState.Claimed);
        });
        ButtonEventListener.SetFunctionToButton(premiumInfoButton, OnPremiumInfo);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // The base has just redrawn the states and with them the glows; the flames, which
        // OnDisabled also pushed, do not depend on a state and are restored here.
        if (!VisualsPushed)
            UpdateFeatureEffects(_rewardFeatured);
    }

    protected override void OnDisabled() => PushAllEffects();

    private protected override void HideParts()
    {
        base.HideParts();
        foreach (var item in new[] { collectButton.Owner, levelFilledCircle, levelEmptyCircle, premiumInfoButton.Owner })
            item.SetActive(false);
        SetCardsActive(false);
    }

    /// <summary>
    /// Claimable, OpenNonClaimable and None let the card glow; the three states listed turn it off.
    /// </summary>
    private static void SetGlow(PassEffect glow, SceneItem parent, RewardBlockState state) =>
        glow.Set(state is not (RewardBlockState.Claimed or RewardBlockState.Locked or RewardBlockState.UnOpened), parent);

    private void SetCardsActive(bool active)
    {
        freeRewardVisualContainer.SetActive(active);
        premiumRewardVisualContainer.SetActive(active);
    }

    private void PlayClaim(Animator side)
    {
        // While the visuals are pushed there is no card to animate.
        if (!VisualsPushed)
            side.Play(ClaimRewardAnimation);
    }

    private void OnPremiumInfo()
    {
        // A locked reward shows its details without asking the receiver. Otherwise the receiver
        // may open the premium offer, and the details appear if it declines or there is none.
        if (PremiumState == RewardBlockState.Locked || _eventReceiver?.TryOpenPremiumOnRewardClicked() != true)
            premiumRewardVisual.ShowInfo();
    }
}
