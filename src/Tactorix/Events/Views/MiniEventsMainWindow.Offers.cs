using Tactorix.Config.Currencies;
using Tactorix.Economy.Offers;

namespace Tactorix.Events.Views;

// The offers of the running activities, which stand among their events.
public sealed partial class MiniEventsMainWindow
{
    private IEnumerable<MiniEventEntity> OfferEntries => [];

    private bool HasOpenPage => _shown.Id != null;

    public void ShowBundleGroup(ResourceType resourceType)
    {
    }

    private bool HasNewOffers(IReadOnlyList<string> activities) => _services!.BundleGroupsController?.ShouldShowBundlesPimp(checkActivitiesBundles: true, activities) == true;

    private void InitializeOffers()
    {
    }

    private void InitOffers(List<string> activities)
    {
    }

    private void SetOfferCell(MiniEventPageButton tab, IReadOnlyList<IBundleGroupData> groups)
    {
    }

    private void ClearOfferPage()
    {
    }

    private void SubscribeToOffers()
    {
    }

    private void UnsubscribeFromOffers()
    {
    }

    private void CheckOffersOnEnable()
    {
    }
}
