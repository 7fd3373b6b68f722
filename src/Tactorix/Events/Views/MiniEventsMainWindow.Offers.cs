/*
 * Joins the window to the controller that shows groups of offers, so that they appear as entries
 * beside the events. InitializeOffers links the two once services exist; InitOffers then tells the
 * controller which activities the open section covers, and OfferEntries reads the matching groups.
 * The controller shares the window's list of tabs and calls back when marks or entries need
 * renewing. If there is no controller of bundle groups, the linking and subscribing steps do
 * nothing.
 */
using Tactorix.Config.Currencies;
using Tactorix.Economy.Offers;
using Tactorix.Economy.Offers.Views;

namespace Tactorix.Events.Views;

// The offers of the running activities, listed among their events.
public sealed partial class MiniEventsMainWindow
{
    // From the blueprint. The controller is switched on while a page of offers is open.
    private BundleViewController _bundleViewController = null!;
    private BundleAppearanceOptions _bundleAppearanceOptions = null!;
    private RectTransform _horizontalBundlesPageParent = null!;
    private RectTransform _nonHorizontalBundlesPageParent = null!;

    /// <summary>
    /// Read lazily: the groups are fetched when the entries are enumerated, so InitOffers has to
    /// run before that.
    /// </summary>
    private IEnumerable<MiniEventEntity> OfferEntries =>
        _bundleViewController.BundleGroupsForActivity().Select(groups => new MiniEventEntity(groups));

    /// <summary>
    /// Event pages and articles are known by the id in _shown, offers by their active controller;
    /// checking one alone would miss the other kind.
    /// </summary>
    private bool HasOpenPage => _shown.Id != null || _bundleViewController.Owner.ActiveSelf;

    public void ShowBundleGroup(ResourceType resourceType)
    {
        // Looks first for offers of the open page's activity, then for any that give the resource.
        // A group that is found but has no tab in the current list opens nothing.
        var activity = _shown.Button.Live()?.ButtonData?.Action_ID ?? "";
        if ((BundleUtils.GetFirstResourceBundle(resourceType, activity)
            ?? BundleUtils.GetFirstResourceBundle(resourceType)) is not { } wanted)
            Log.Error($"No bundles with {resourceType}");
        else
            Open(_activeEventButtons.Find(tab => tab.ButtonData is BundleButtonData offers
                && offers.BundleGroupData.Any(group => group.StaticData.Id == wanted.StaticData.Id)));
    }

    /// <summary>
    /// Comparing with true turns a missing controller into false.
    /// </summary>
    private bool HasNewOffers(IReadOnlyList<string> activities) =>
        _services!.BundleGroupsController?.ShouldShowBundlesPimp(checkActivitiesBundles: true, activities) == true;

    private void InitializeOffers()
    {
        if (_services!.BundleGroupsController is not { } groups)
            return;
        _bundleViewController.Initialize(
            groups, _horizontalBundlesPageParent, _nonHorizontalBundlesPageParent, _recyclableScrollRect, _bundleAppearanceOptions, NAME);
        // The same list, not a copy, so the controller sees each refill.
        _bundleViewController.ActiveEventButtons = _activeEventButtons;
        _bundleViewController.ShowBundleGroupCallback = () =>
        {
            if (_currentSectionButton != null)
                _miniEventsOpenPageService.UpdateSectionPimp(_currentSectionButton, _activeEventButtons);
        };
        _bundleViewController.ReInitScrollViewCallback = () =>
        {
            // Renews only the entries here; the controller was given the list view itself when it
            // was initialized.
            if (_currentSectionButton != null)
                CollectEntries(_currentSectionButton.SectionType);
        };
    }

    private void InitOffers(List<string> activities)
    {
        if (_services!.BundleGroupsController != null)
            _bundleViewController.Init(_services.TimerModel, activities.ToHashSet());
    }

    /// <summary>
    /// Gets the means to close the open event page, so that an offer's page can take its place.
    /// </summary>
    private void SetOfferCell(MiniEventPageButton tab, IReadOnlyList<IBundleGroupData> groups) =>
        _bundleViewController.SetCell(tab, groups, _shown.Close, EnableSuperBundle);

    private void ClearOfferPage()
    {
        // The page is cleared while the controller is still on; switching it off is what makes
        // HasOpenPage false for offers.
        _bundleViewController.ClearCurrentPage();
        _bundleViewController.Owner.SetActive(false);
    }

    private void SubscribeToOffers()
    {
        if (_services?.BundleGroupsController is not { } groups)
            return;
        _bundleViewController.SubscribeToEvents();
        // Removed before it is added, so subscribing twice still leaves one handler and one
        // refresh per change.
        groups.GroupsChanged -= OnOffersChanged;
        groups.GroupsChanged += OnOffersChanged;
    }

    private void UnsubscribeFromOffers()
    {
        if (_services?.BundleGroupsController is not { } groups)
            return;
        _bundleViewController.UnsubscribeFromEvents();
        groups.GroupsChanged -= OnOffersChanged;
    }

    /// <summary>While an event's page is open. A page of offers follows them by itself.</summary>
    private void OnOffersChanged(IReadOnlyDictionary<string, IBundleGroupData> groups)
    {
        // An id means that an event's page is open; RefreshPageList leaves that page as it is.
        if (_shown.Id != null)
            RefreshPageList();
    }

    private void CheckOffersOnEnable() => _bundleViewController.CheckOnEnable();
}
