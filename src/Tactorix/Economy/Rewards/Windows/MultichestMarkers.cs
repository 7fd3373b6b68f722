using Tactorix.Economy.Rewards.Cards;
using static Tactorix.Economy.Rewards.Cards.RewardItemVisualWdgt;

namespace Tactorix.Economy.Rewards.Windows;

/// <summary>Marks one free card of a multichest.</summary>
public sealed class AttemptElement : SceneNode
{
    // From the blueprint.
    private SceneItem lockContainer = null!;
    private SceneItem effectContainer = null!;
    private SceneItem counterExhaustedContainer = null!;

    public enum State
    {
        Available = 0,
        NotAvailable = 1,
        LockedByCounter = 2,
    }

    public void SetState(State state)
    {
        effectContainer.SetActive(state == State.Available);
        lockContainer.SetActive(state == State.NotAvailable);
        counterExhaustedContainer.SetActive(state == State.LockedByCounter);
    }
}

/// <summary>A reward that is certain to lie on one of the cards. It is ticked off when it has been found.</summary>
public sealed class GuaranteedRewardItem : SceneNode
{
    // From the blueprint.
    private RewardItemVisualWdgt rewardItem = null!;
    private Animator guaranteedItemAnimator = null!;

    public IReward? reward { get; private set; }

    public void Init(IReward guaranteed)
    {
        reward = guaranteed;
        rewardItem.Init(guaranteed, VisualOptions.HideMonsterPromote | VisualOptions.ShowInfo);
        guaranteedItemAnimator.Play("GuaranteedRewardIdle");
    }

    public void SetCollected() => guaranteedItemAnimator.SetTrigger("CollectTrigger");

    public void PushToPool() => rewardItem.PushToPool();

    public void UpdatePimps() => rewardItem.UpdatePimps();
}

/// <summary>Switches the open-all button off when its hide animation is over.</summary>
public sealed class OpenAllHideAnimationBehaviour : StateBehaviour
{
    public override void OnExit(Animator animator, int state) => animator.Owner.SetActive(false);
}
