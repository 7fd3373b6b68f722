/*
 * Plays the claiming of a list of rewards. SetAnimationSettings must come before Animate; the
 * counters and the experience bar are optional, and without them their flights are left out.
 * Animate hides the elements in turn and starts each flight once its element has vanished. Hiding
 * the presenter hangs on a separate chain that waits for the hides and a delay, not for the
 * flights, so the returned promise may resolve before or after it.
 */
using System.Numerics;
using Tactorix.Journey.Rewards;
using Tactorix.Journey.Services;
using Tactorix.Ui.Effects.Flights;

namespace Tactorix.Journey.Claim;

/// <summary>Lets the elements vanish, and gold and experience fly from them to their counters.</summary>
/// <param name="elementCount">How many pieces fly to a resource's counter.</param>
/// <param name="expCount">How many fly to the player's bar.</param>
public sealed class IdleChestRewardClaimAnimator(int elementCount, int expCount, IDelayedActionService delayedActionService)
    : IRewardClaimAnimator
{
    /// <summary>
    /// A second animator for the same resource replaces the first. Animate looks up only Gold.
    /// </summary>
    private readonly Dictionary<AbstractResource, IJourneyAutoResourceContainerAnimator> _resourceAnimators = [];
    private IPlayerInfoView? _expContainer;
    private IRewardClaimAnimationSettings _animationSettings = null!;

    public void SetAnimationSettings(IRewardClaimAnimationSettings animationSettings) => _animationSettings = animationSettings;

    public void SetResourceContainer(AbstractResource resource, IJourneyAutoResourceContainerAnimator animator) =>
        _resourceAnimators[resource] = animator;

    public void SetExpContainer(IPlayerInfoView container) => _expContainer = container;

    /// <returns>Resolves when all flights have landed; at once if there are none.</returns>
    public IPromise Animate(IReadOnlyList<(AbstractRewardElement Element, IRewardInfo Reward)> elements, IRewardClaimPresenter presenter)
    {
        // Starting with Steps.None keeps both lists from being empty when they reach All.
        List<IPromise> hides = [Steps.None], flights = [Steps.None];
        for (var i = 0; i < elements.Count; i++)
        {
            var (element, reward) = elements[i];
            if (element is not (MonsterRewardElement or ResourceRewardElement or ExpRewardElement))
                continue;
            // Read before the hide starts, so the flight begins where the element stood.
            var from = element.Transform.Position;
            // The delay follows the position in the list, and skipped elements still take up their
            // turn: with 0.1 per item, index 3 starts at 0.3 whatever came before.
            var hide = element.Animate(_animationSettings.PerItemDelay * i);
            hides.Add(hide);
            // Monsters and resources other than gold get no flight; they only vanish.
            if (element is ExpRewardElement && _expContainer is { } bar)
                flights.Add(hide.Then(() => FlyExperience(from, bar)));
            else if (reward is AbstractRewardInfo { AbstractResource: AbstractResource.Gold }
                && _resourceAnimators.TryGetValue(AbstractResource.Gold, out var counter))
                flights.Add(FlyGold(hide, from, counter));
        }
        Deferred.All([.. hides]).Then(() => delayedActionService.WaitSeconds(_animationSettings.AfterAnimationDelay)).Done(presenter.Hide);
        return Deferred.All([.. flights]);
    }

    private IPromise FlyGold(IPromise hide, Vector3 from, IJourneyAutoResourceContainerAnimator counter)
    {
        // The counter is shown right away, while the element is still vanishing, and hidden after
        // its change has played.
        counter.SetVisible(true);
        return hide.Then(() => counter.AnimateChange(from, elementCount, 0)).Done(() => counter.SetVisible(false));
    }

    /// <summary>
    /// The flight counts as landed when the effect calls done; only then is the bar hidden.
    /// </summary>
    private IPromise FlyExperience(Vector3 from, IPlayerInfoView bar) =>
        Steps.When(done => ResourceFlyController.ShowEffectForExp(expCount, from, bar.BarPosition, "ExpJourney", done, bar.Release))
            .Surely(null)
            .Done(bar.Hide);
}
