/*
 * Presents one or more offer groups as a single tab button. Caption, sprite, order and id come
 * from the first group, so the list must not be empty, while the timer, the seen state and the
 * free-offer mark look at the whole list. Nothing is cached here: each read goes back to the list
 * and the saved data.
 */
using Tactorix.Events.MiniEvents;

namespace Tactorix.Economy.Offers.Views;

/// <summary>The tab of the groups that share a page.</summary>
public sealed class BundleButtonData(IReadOnlyList<IBundleGroupData> bundleGroupData) : IMiniEventButtonWithPimp
{
    public IReadOnlyList<IBundleGroupData> BundleGroupData => bundleGroupData;

    public int Id => First.Id;

    public bool HasTimer => BundleUtils.GetFastestGroupEndDate(bundleGroupData) < DateTime.MaxValue;

    public string ButtonLocalizationId => "#bundle_window_page_button_" + First.VisualType;

    public string CurrentButtonSprite => First.VisualInfo.pageButtonSprite;

    public string Action_ID => "";

    public int Order => First.Order;

    public bool ShowPimp => !IsSeen || HasFreeOffer;

    /// <summary>
    /// One group that has not been shown yet is enough to make the whole tab unseen.
    /// </summary>
    public bool IsSeen => !bundleGroupData.Any(group => Saved.BundleGroupNotShown(group.StaticData.Id));

    public bool IsExhausted => false;

    /// <summary>Whether something can be had there for nothing.</summary>
    public bool HasFreeOffer => bundleGroupData.Any(group => group.BundlesForShow.Exists(offer => BundleUtils.IsFreeToTake(group, offer)));

    private static IBundleServerDataController Saved => Locator.Require<IBundleServerDataController>();

    private IBundleGroupStaticData First => bundleGroupData[0].StaticData;
}
