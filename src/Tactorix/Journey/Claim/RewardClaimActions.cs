/*
 * Adds a claiming step to a window's callbacks; a null claiming callback is skipped, and after
 * Reset, which also drops that callback, a claiming call does nothing.
 */
namespace Tactorix.Journey.Claim;

public interface IRewardClaimActions : IBaseWindowActions
{
    /// <summary>The player has tapped to take the rewards.</summary>
    void CallClaimingAction();
}

public sealed class RewardClaimActions(Action? closedAction, Action? shownAction, Action? claimingAction, Action? closingAction)
    : BaseWindowActions(closedAction, shownAction, closingAction), IRewardClaimActions
{
    public void CallClaimingAction() => claimingAction?.Invoke();

    public override void Reset()
    {
        base.Reset();
        claimingAction = null;
    }
}
