using System.Globalization;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Cards;
using static Tactorix.Events.BattlePass.Tab.BattlePassRewardBlock;

namespace Tactorix.Events.BattlePass.Tab;

/// <summary>The next level with something special, on the right of the track.</summary>
public sealed class BattlePassFeaturedReward : SceneNode
{
    // From the blueprint.
    private CanvasText levelText = null!;
    private RewardVisualContainer freeRewardVisual = null!;
    private SceneItem freeFlameEffectParent = null!;
    private SceneItem freeFade = null!;
    private SceneItem freeCheck = null!;
    private RewardVisualContainer premiumRewardVisual = null!;
    private Animator premiumAnimator = null!;
    private SceneItem premiumFlameEffectParent = null!;
    private SceneItem lockEffectParent = null!;
    private SceneItem premiumFade = null!;
    private SceneItem premiumCheck = null!;
    private SceneItem premiumLock = null!;

    private readonly PassEffect _freeFlameEffect = new(FlameEffectName);
    private readonly PassEffect _premiumFlameEffect = new(FlameEffectName);
    private readonly PassEffect _lockEffect = new(LockEffectName);

    private IReward _freeReward = null!;
    private IReward _premiumReward = null!;
    private RewardBlockState _freeState = RewardBlockState.UnOpened;
    private RewardBlockState _premiumState = RewardBlockState.UnOpened;

    /// <summary>The level that it shows; -1 for none.</summary>
    public int LevelNumber { get; set; } = -1;

    public bool VisualsPushed { get; private set; } = true;

    public void Init(IReward freeReward, RewardBlockState freeRewardState, IReward premiumReward, RewardBlockState premiumRewardState, int levelNumber)
    {
        _freeReward = freeReward;
        _freeState = freeRewardState;
        _premiumReward = premiumReward;
        _premiumState = premiumRewardState;
        LevelNumber = levelNumber;
        VisualsPushed = false;
        InitVisuals();
    }

    public void InitVisuals()
    {
        Owner.SetActive(true);
        freeRewardVisual.Init(_freeReward, CardOptions);
        SetFreeRewardState(_freeState);
        premiumRewardVisual.Init(_premiumReward, CardOptions);
        SetPremiumRewardState(_premiumState);
        levelText.Text = LevelNumber.ToString(CultureInfo.InvariantCulture);
        levelText.Owner.SetActive(true);
        _lockEffect.Push();
        UpdateFeatureEffects();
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
        foreach (var item in new[] { levelText.Owner, freeFade, freeCheck, premiumFade, premiumCheck, premiumLock })
            item.SetActive(false);
        PushAllEffects();
    }

    public void SetFreeRewardState(RewardBlockState state)
    {
        _freeState = state;
        freeFade.SetActive(state == RewardBlockState.Claimed);
        freeCheck.SetActive(state == RewardBlockState.Claimed);
    }

    public void SetPremiumRewardState(RewardBlockState state)
    {
        _premiumState = state;
        premiumFade.SetActive(state == RewardBlockState.Claimed);
        premiumCheck.SetActive(state == RewardBlockState.Claimed);
        premiumLock.SetActive(state == RewardBlockState.Locked);
    }

    public void UpdateFeatureEffects()
    {
        _freeFlameEffect.Activate(freeFlameEffectParent);
        _premiumFlameEffect.Activate(premiumFlameEffectParent);
    }

    public void AddLockEffect()
    {
        if (!VisualsPushed)
            _lockEffect.Activate(lockEffectParent);
    }

    public void PushAllEffects()
    {
        _freeFlameEffect.Push();
        _premiumFlameEffect.Push();
        _lockEffect.Push();
    }

    public void PlayUnlockAnimation()
    {
        lockEffectParent.SetActive(false);
        AddLockEffect();
        premiumAnimator.Play(UnlockAnimation);
    }

    /// <summary>It has no part in the track's appearance, as has <see cref="PlayOpenAnimation"/>.</summary>
    public void PlayPreOpenAnimation()
    {
    }

    public void PlayOpenAnimation()
    {
    }
}
