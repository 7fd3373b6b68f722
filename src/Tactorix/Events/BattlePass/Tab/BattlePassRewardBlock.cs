using System.Numerics;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Ui.Framework.CanvasButtons;
using static Tactorix.Economy.Rewards.RewardUtils;

namespace Tactorix.Events.BattlePass.Tab;

/// <summary>
/// One level of the track: its free reward above, the premium one below. While it is out of sight it keeps no cards and effects: its
/// visuals are "pushed" to their pools.
/// </summary>
public sealed class BattlePassRewardBlock : SceneNode
{
    public const string UnlockAnimation = "BattlePassRewardBlockUnlock";
    public const string ShowAnimation = "BattlePassRewardBlockShow";
    public const string ClaimRewardAnimation = "BattlePassRewardBlockClaim";
    internal const string FlameEffectName = "fx_monster_window_skill_foil_BattlePass";
    internal const string LockEffectName = "fx_window_battle_pass_reward_unlockCNVS";
    private const string circleEffectName = "fx_window_rewards_stroke_glow_BP";

    private const float Lifted = 1.08f;

    internal const VisualOptions CardOptions = VisualOptions.HideMonsterPromote | VisualOptions.GetMonsterFromCollection | VisualOptions.ShowInfo;

    // From the blueprint.
    private CNVSButtonListener collectButton = null!;
    private CanvasText levelText = null!;
    private SceneItem levelFilledCircle = null!;
    private SceneItem levelEmptyCircle = null!;
    private Color pastLevelColor;
    private Color nextLevelColor;
    private SceneItem freeRewardVisualContainer = null!;
    private RewardVisualContainer freeRewardVisual = null!;
    private SceneItem freeFlameEffectParent = null!;
    private SceneItem freeCircleEffectParent = null!;
    private Animator freeAnimator = null!;
    private SceneItem freeFade = null!;
    private SceneItem freeCheck = null!;
    private RewardVisualContainer premiumRewardVisual = null!;
    private SceneItem premiumRewardVisualContainer = null!;
    private SceneItem premiumFlameEffectParent = null!;
    private SceneItem premiumCircleEffectParent = null!;
    private Animator premiumAnimator = null!;
    private SceneItem lockEffectParent = null!;
    private SceneItem premiumFade = null!;
    private SceneItem premiumCheck = null!;
    private SceneItem premiumLock = null!;
    private CNVSButtonListener premiumInfoButton = null!;

    private readonly PassEffect _freeFlameEffect = new(FlameEffectName);
    private readonly PassEffect _freeCircleEffect = new(circleEffectName);
    private readonly PassEffect _premiumFlameEffect = new(FlameEffectName);
    private readonly PassEffect _premiumCircleEffect = new(circleEffectName);
    private readonly PassEffect _lockEffect = new(LockEffectName);

    private IReward _freeReward = null!;
    private IReward _premiumReward = null!;
    private bool _levelCircleFull;
    private bool _rewardFeatured;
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
        UnOpened = 4,
        None = 5,
    }

    public RewardBlockState FreeState { get; private set; } = RewardBlockState.UnOpened;

    public RewardBlockState PremiumState { get; private set; } = RewardBlockState.UnOpened;

    public bool VisualsPushed { get; private set; } = true;

    /// <param name="active">Whether the level is reached.</param>
    /// <param name="featuredReward">Lets the rewards flame.</param>
    public void Init(
        IReward freeReward, RewardBlockState freeRewardState, IReward premiumReward, RewardBlockState premiumRewardState, bool active, bool featuredReward,
        string levelNumber, IProgressBarEventReceiver eventReceiver)
    {
        _freeReward = freeReward;
        FreeState = freeRewardState;
        _premiumReward = premiumReward;
        PremiumState = premiumRewardState;
        _levelCircleFull = active;
        _rewardFeatured = featuredReward;
        _collectsAll = false;
        _levelNumber = levelNumber;
        _eventReceiver = eventReceiver;
        if (!VisualsPushed)
            InitVisuals();
    }

    public void InitVisuals()
    {
        Owner.SetActive(true);
        freeRewardVisual.Init(_freeReward, CardOptions);
        SetFreeRewardState(FreeState);
        premiumRewardVisual.Init(_premiumReward, CardOptions);
        SetPremiumRewardState(PremiumState);
        levelText.Text = _levelNumber;
        SetCardsActive(true);
        UpdateFeatureEffects(_rewardFeatured);
    }

    public void ReInitVisuals()
    {
        if (!VisualsPushed)
            return;
        VisualsPushed = false;
        InitVisuals();
    }

    public void PushVisuals()
    {
        if (VisualsPushed)
            return;
        VisualsPushed = true;
        freeRewardVisual.PushToPool();
        premiumRewardVisual.PushToPool();
        SceneItem[] shown =
            [collectButton.Owner, levelText.Owner, levelFilledCircle, levelEmptyCircle, freeFade, freeCheck, premiumFade, premiumCheck, premiumLock, premiumInfoButton.Owner];
        foreach (var item in shown)
            item.SetActive(false);
        SetCardsActive(false);
        PushAllEffects();
    }

    public void Clear()
    {
        FreeState = PremiumState = RewardBlockState.None;
        PushVisuals();
    }

    public void SetFreeRewardState(RewardBlockState state)
    {
        FreeState = state;
        if (VisualsPushed)
            return;
        var isClaimable = state == RewardBlockState.Claimable || _collectsAll;
        freeFade.SetActive(state == RewardBlockState.Claimed);
        freeCheck.SetActive(state == RewardBlockState.Claimed);
        collectButton.Owner.SetActive(isClaimable);
        levelText.Owner.SetActive(!isClaimable);
        levelFilledCircle.SetActive(!isClaimable && _levelCircleFull);
        levelEmptyCircle.SetActive(!isClaimable && !_levelCircleFull);
        levelText.Color = !isClaimable && _levelCircleFull ? pastLevelColor : nextLevelColor;
        freeAnimator.Transform.LocalScale = new(new Vector2(state == RewardBlockState.Claimable ? Lifted : 1), 1);
        SetGlow(_freeCircleEffect, freeCircleEffectParent, state);
    }

    /// <summary>Puts the button for all that is reached in the place of the level, also where only the golden row has something left.</summary>
    public void OfferToCollect()
    {
        _collectsAll = true;
        SetFreeRewardState(FreeState == RewardBlockState.Claimed ? RewardBlockState.Claimed : RewardBlockState.Claimable);
    }

    public void SetPremiumRewardState(RewardBlockState state)
    {
        PremiumState = state;
        if (VisualsPushed)
            return;
        premiumFade.SetActive(state == RewardBlockState.Claimed);
        premiumCheck.SetActive(state == RewardBlockState.Claimed);
        premiumLock.SetActive(state == RewardBlockState.Locked);
        premiumInfoButton.Owner.SetActive(state == RewardBlockState.OpenNonClaimable);
        SetGlow(_premiumCircleEffect, premiumCircleEffectParent, state);
    }

    public void UpdateFeatureEffects(bool isFeatured)
    {
        _freeFlameEffect.Set(isFeatured, freeFlameEffectParent);
        _premiumFlameEffect.Set(isFeatured, premiumFlameEffectParent);
    }

    public void AddLockEffect()
    {
        if (!VisualsPushed)
            _lockEffect.Activate(lockEffectParent);
    }

    public void PushAllEffects()
    {
        _freeCircleEffect.Push();
        _premiumCircleEffect.Push();
        _freeFlameEffect.Push();
        _premiumFlameEffect.Push();
        _lockEffect.Push();
    }

    /// <summary>The padlock springs off.</summary>
    public void AnimateUnlock()
    {
        lockEffectParent.SetActive(false);
        AddLockEffect();
        premiumAnimator.Play(UnlockAnimation);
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

    protected override void OnStarted()
    {
        ButtonEventListener.SetFunctionToButton(collectButton, () =>
        {
            _collectsAll = false;
            _eventReceiver?.OnRewardsClaimClick(this);
            SetFreeRewardState(RewardBlockState.Claimed);
        });
        ButtonEventListener.SetFunctionToButton(premiumInfoButton, OnPremiumInfo);
    }

    protected override void OnDisabled() => PushAllEffects();

    private static void SetGlow(PassEffect glow, SceneItem parent, RewardBlockState state) =>
        glow.Set(state is not (RewardBlockState.Claimed or RewardBlockState.Locked or RewardBlockState.UnOpened), parent);

    private void SetCardsActive(bool active)
    {
        freeRewardVisualContainer.SetActive(active);
        premiumRewardVisualContainer.SetActive(active);
    }

    private void PlayClaim(Animator side)
    {
        if (!VisualsPushed)
            side.Play(ClaimRewardAnimation);
    }

    private void OnPremiumInfo()
    {
        if (PremiumState == RewardBlockState.Locked || _eventReceiver?.TryOpenPremiumOnRewardClicked() != true)
            premiumRewardVisual.ShowInfo();
    }
}
