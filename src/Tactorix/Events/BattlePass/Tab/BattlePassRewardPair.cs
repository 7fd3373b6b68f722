/*
 * Holds the two rewards of a level and their states, and draws them only while the pair is in
 * sight. VisualsPushed divides the two modes: when true, the state setters just store, and when
 * false they also update fades, check marks and the padlock. ReInitVisuals and PushVisuals switch
 * between the modes, taking cards and effects out and giving them back. SetRewards must come
 * before the first drawing, since the rewards start as null.
 */
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Cards;
using static Tactorix.Events.BattlePass.Tab.BattlePassRewardBlock;

namespace Tactorix.Events.BattlePass.Tab;

/// <summary>
/// The free and the premium reward of one level. While they are out of sight they keep no cards and effects: the visuals are "pushed" to
/// their pools.
/// </summary>
public abstract class BattlePassRewardPair : SceneNode
{
    private const string FlameEffectName = "fx_monster_window_skill_foil_BattlePass";

    // From the blueprint.
    private protected CanvasText levelText = null!;
    private protected RewardVisualContainer premiumRewardVisual = null!;
    private protected Animator premiumAnimator = null!;
    private RewardVisualContainer freeRewardVisual = null!;
    private SceneItem freeFlameEffectParent = null!, premiumFlameEffectParent = null!, lockEffectParent = null!;
    private SceneItem freeFade = null!, freeCheck = null!;
    private SceneItem premiumFade = null!, premiumCheck = null!, premiumLock = null!;

    private readonly PassEffect _freeFlameEffect = new(FlameEffectName);
    private readonly PassEffect _premiumFlameEffect = new(FlameEffectName);
    private readonly PassEffect _lockEffect = new("fx_window_battle_pass_reward_unlockCNVS");

    private IReward _freeReward = null!;
    private IReward _premiumReward = null!;

    public RewardBlockState FreeState { get; private protected set; } = RewardBlockState.UnOpened;

    public RewardBlockState PremiumState { get; private protected set; } = RewardBlockState.UnOpened;

    /// <summary>
    /// Starts as true, so a new pair draws nothing until ReInitVisuals is called, and PushVisuals
    /// has nothing to return before that.
    /// </summary>
    public bool VisualsPushed { get; private set; } = true;

    public virtual void InitVisuals()
    {
        Owner.SetActive(true);
        freeRewardVisual.Init(_freeReward, CardOptions);
        // Setting the stored state again looks redundant, but it is what brings fades and check
        // marks in line with the freshly filled card.
        SetFreeRewardState(FreeState);
        premiumRewardVisual.Init(_premiumReward, CardOptions);
        SetPremiumRewardState(PremiumState);
    }

    public void ReInitVisuals()
    {
        if (!VisualsPushed)
            return;
        // The flag has to change before InitVisuals, because the setters called there stop early
        // while it is true.
        VisualsPushed = false;
        InitVisuals();
    }

    public void PushVisuals()
    {
        if (VisualsPushed)
            return;
        // Set first, so that a state set from here on is stored without drawing on cards that are
        // going back to the pool.
        VisualsPushed = true;
        freeRewardVisual.PushToPool();
        premiumRewardVisual.PushToPool();
        HideParts();
        // Being virtual, this also returns the effects that a derived class adds.
        PushAllEffects();
    }

    public virtual void SetFreeRewardState(RewardBlockState state)
    {
        // Stored before the check, so a change made out of sight is not lost and appears with the
        // next InitVisuals.
        FreeState = state;
        if (VisualsPushed)
            return;
        freeFade.SetActive(state == RewardBlockState.Claimed);
        freeCheck.SetActive(state == RewardBlockState.Claimed);
    }

    public virtual void SetPremiumRewardState(RewardBlockState state)
    {
        PremiumState = state;
        if (VisualsPushed)
            return;
        premiumFade.SetActive(state == RewardBlockState.Claimed);
        premiumCheck.SetActive(state == RewardBlockState.Claimed);
        premiumLock.SetActive(state == RewardBlockState.Locked);
    }

    /// <summary>
    /// Does not look at VisualsPushed, so the caller has to make sure that the pair is in sight, as
    /// OnEnabled in the block does.
    /// </summary>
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

    public virtual void PushAllEffects()
    {
        _freeFlameEffect.Push();
        _premiumFlameEffect.Push();
        _lockEffect.Push();
    }

    /// <summary>
    /// Takes a state over whose padlock springs off later, or is gone when another window has covered this one meanwhile.
    /// </summary>
    public void SetUnlocked(RewardBlockState premiumState) => PremiumState = premiumState;

    /// <summary>The padlock springs off.</summary>
    public void AnimateUnlock()
    {
        lockEffectParent.SetActive(false);
        AddLockEffect();
        premiumAnimator.Play(UnlockAnimation);
    }

    /// <summary>Glows and animations end when another window covers this one.</summary>
    protected override void OnEnabled()
    {
        if (VisualsPushed)
            return;
        // Both setters are virtual, so running them with unchanged states also restarts the glows
        // of the derived block.
        SetFreeRewardState(FreeState);
        SetPremiumRewardState(PremiumState);
    }

    /// <summary>
    /// Stores without drawing, so that both rewards and both states are in place before InitVisuals
    /// reads them.
    /// </summary>
    private protected void SetRewards(IReward free, RewardBlockState freeState, IReward premium, RewardBlockState premiumState)
    {
        _freeReward = free;
        FreeState = freeState;
        _premiumReward = premium;
        PremiumState = premiumState;
    }

    private protected void RemoveLockEffect() => _lockEffect.Push();

    /// <summary>Hides all that the pair shows beside its cards and effects.</summary>
    private protected virtual void HideParts()
    {
        // Derived classes add their own parts by overriding this and calling the base.
        foreach (var item in new[] { levelText.Owner, freeFade, freeCheck, premiumFade, premiumCheck, premiumLock })
            item.SetActive(false);
    }
}
