using Tactorix.Economy.Rewards;
using Tactorix.Journey.Claim;
using Tactorix.Journey.Rewards;
using Tactorix.Journey.Services;
using Tactorix.Meta.Hub;
using Tactorix.Ui.Framework.Motion;

namespace Tactorix.Journey;

/// <summary>What the windows of idle chest, fast rewards, trophies and gem fund all do.</summary>
internal static class SideTrackScreens
{
    public static JourneyRewardFabric<QrzRewardElement> NewRewardFabric(this JourneyServiceContainer services) =>
        new(services.JourneyBlueprintFabric, services.JourneyAssetManager, eventReceiver: null);

    /// <summary>Shows granted rewards in the claim window; without any, <paramref name="onClosed"/> runs at once.</summary>
    public static void ShowRewards(
        this IRewardClaimWindowController claimWindow, IReadOnlyList<IRewardInfo> rewards, Action onClosed, bool showResourcesBar = true)
    {
        claimWindow.PrepareForShow(rewards, animator: null, ignoreHolding: true);
        claimWindow.ShowWindow(
            new RewardClaimActions(onClosed, null, null, null), showResourcesBar, RewardUtils.RewardsContainRank(rewards), onHide: null);
    }

    /// <summary>Locks the buttons under the loading window. Call the result when the purchase has ended, successfully or not.</summary>
    public static Action CoverForPurchase(this IJourneyWindow window)
    {
        var answered = new Deferred();
        Waits.Locked(window.LockButtons, () => answered, owner: null);
        LoadingWindow.instance.ShowLoading();
        return () =>
        {
            answered.Resolve();
            LoadingWindow.instance.HideLoading();
        };
    }

    public static void ReportFailedPurchase(this IExternalWindowService windows)
    {
        Log.Error("Payment failed");
        windows.ShowBuyFailure(onClose: null);
    }

    /// <returns>Resolves at the state's end, or at once when the animator is switched off; rejected when it is destroyed.</returns>
    public static IPromise PlayToEnd(this Animator animator, string state)
    {
        if (!animator.Owner.ActiveInHierarchy)
            return Steps.None;
        animator.Play(state);
        return AnimatorUtils.WaitForAnimationEnd(animator, Animator.Hash(state)).Surely(animator);
    }

    /// <summary>Runs the action after the delay, unless the node has been destroyed by then.</summary>
    public static Routine After(this SceneNode node, float delay, Action action) => Initializer.WaitForSeconds(delay, () =>
    {
        if (node != null)
            action();
    });
}
