using System.Numerics;

namespace Tactorix.Economy.Rewards.Cards;

/// <summary>What the reward cells of both toolkits share: one pooled card at a time, and its way of coming and going.</summary>
public abstract class RewardCellBase : SceneNode
{
    private static readonly int ShowAnimation = Animator.Hash("BankRewardPrizeAnimation");
    private static readonly int HideAnimation = Animator.Hash("Hide");

    // From the blueprint.
    protected Animator rewardAnimator = null!;
    protected Transform elementsContainer = null!;
    private Transform scaleContainer = null!;

    private CardSlot? _slot;

    /// <summary>The reward that the cell was filled with last.</summary>
    public IReward? CurrentReward { get; set; }

    private protected CardSlot Slot => _slot ??= new(elementsContainer);

    /// <summary>Takes the cell out of sight until its show animation is played.</summary>
    public virtual void PrepareForAnim() => scaleContainer.LocalScale = Vector3.Zero;

    /// <param name="time">Seconds until <paramref name="onComplete"/> runs, also when the cell is switched off meanwhile.</param>
    public void AnimateHide(Action? onComplete, float time)
    {
        rewardAnimator.Play(HideAnimation, layer: 0);
        (_slot?.Card as LegendaryCard).Live()?.AnimateHide();
        if (onComplete != null)
            Initializer.WaitForProcedure(time, onComplete);
    }

    protected void PlayShowAnimation()
    {
        rewardAnimator.Play(ShowAnimation, layer: 0);
        if (CurrentReward == null)
            return;
        if (_slot?.Card is MonsterCardBase monster)
            monster.Animate(CurrentReward.Quantity);
        else if (_slot?.Card is LegendaryCard card)
            card.Animate();
    }

    protected void PushCard() => Slot.Clear();
}
