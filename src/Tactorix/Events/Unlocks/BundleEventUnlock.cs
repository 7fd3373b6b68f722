/*
 * Ties an event to a set of offers: open while any group shows at least one of them. IsUnlocked
 * asks for the groups cached for the current frame, GoTo for the actual ones, and both use the
 * same test.
 */
using Tactorix.Config.Texts;
using Tactorix.Economy.Offers;
using Tactorix.Economy.Offers.Views;

namespace Tactorix.Events.Unlocks;

/// <summary>Holds while one of certain offers is shown.</summary>
public sealed class BundleEventUnlock(IReadOnlyList<int> bundleIds) : IEventUnlock
{
    public bool IsUnlocked => Controller?.FrameCachedActualGroups(Time.Frame).Values.Any(Offers) == true;

    public bool HasGoToOption => true;

    private static IBundleGroupsController? Controller => Locator.GetService<IBundleGroupsController>();

    public string GetTitle() => Localization.Localize("#event_unlock_bundle_title");

    public string GetDescription(bool full) =>
        Localization.Localize(full ? "#event_unlock_bundle_descr_full" : "#event_unlock_bundle_descr");

    public string GetLockText(bool full) => Localization.Localize(full ? "#event_unlock_bundle_lock_full" : "#event_unlock_bundle_lock");

    public void GoTo()
    {
        // The offer may have gone since the button was drawn; then nothing opens. If several
        // groups match, the first is taken.
        if (Controller?.ActualGroups.Values.FirstOrDefault(Offers) is not { StaticData: var group })
            return;
        // Offers of this kind open through the events module, the others in their own window,
        // which gets the wanted ids.
        if (group.isActivitiesBundle)
            Locator.GetService<IMiniEventModule>()?.OpenMiniEventsBundle(group.Type, group.Action_ID);
        else
            BundleWindow.ShowBundleWindow(Controller, group.Type, bundleIds);
    }

    private bool Offers(IBundleGroupData group) => group.BundlesForShow.Exists(bundle => bundleIds.Contains(bundle.Id));
}
