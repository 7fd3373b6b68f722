/*
 * Asks BundleUtils for the first group that sells a resource and opens the window that fits this
 * group.
 */
using Tactorix.Config.Currencies;
using Tactorix.Economy.Offers.Views;
using Tactorix.Events;

namespace Tactorix.Economy.Offers;

/// <inheritdoc cref="IResourceOffers"/>
public sealed class ResourceOffers : IResourceOffers
{
    public bool HasBundleWithResource(ResourceType resource) => BundleUtils.GetFirstResourceBundle(resource) != null;

    public bool ShowBundleWithResource(ResourceType resource)
    {
        if (BundleUtils.GetFirstResourceBundle(resource) is not { StaticData: var group })
            return false;
        // Offers of activities belong to the events window: one already on screen is turned to the
        // resource, otherwise the event module opens it by the group's type and activity.
        if (group.isActivitiesBundle && Locator.GetService<IMiniEventsWindow>() is { IsShown: true } events)
            events.ShowBundleGroup(resource);
        else if (group.isActivitiesBundle)
            Locator.GetService<IMiniEventModule>()?.OpenMiniEventsBundle(group.Type, group.Action_ID);
        else
            BundleWindow.ShowBundleWindow(Locator.Require<IBundleGroupsController>(), group.Type);
        return true;
    }
}
