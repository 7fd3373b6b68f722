/*
 * Keeps the page of the chosen tab on screen, one at a time, borrowed from BundlePages and given
 * back when the layout changes or the window clears it. ShowBundleGroup is the centre: it swaps or
 * reuses the page, fills it, animates it and marks the tab. Presses on tabs and the opening of the
 * window call it directly, while changes to the groups reach it through ShowCurrentBundleGroup
 * once the tabs are rebuilt. Changes that arrive while the view is inactive are caught up by
 * CheckOnEnable.
 */
using Tactorix.Events.Views;
using Tactorix.Ui.Framework.EventLooks;
using Tactorix.Ui.Framework.Layout;

namespace Tactorix.Economy.Offers.Views;

// The page of the chosen tab.
public sealed partial class BundleViewController
{
    private RectTransform _horizontalBundlesPageParent = null!;
    private RectTransform _nonHorizontalBundlesPageParent = null!;
    private BundleAppearanceOptions _appearanceOptions = null!;

    private BundleWindowPage? _currentPage;
    private MiniEventPageButton? _currentPageButton;
    private BundleUtils.VisualViewType _currentBundlePageVisualViewType;
    private string _currentBundleGroupType = "";
    private IReadOnlyList<int> _bundleIdsToCenter = [];
    /// <summary>
    /// Set at initialisation and whenever the view is disabled; CheckOnEnable uses it up.
    /// </summary>
    private bool _needToAnimatePageOnEnable;

    public BundleUtils.VisualViewType GetCurrentPageVisualViewType() => _currentBundlePageVisualViewType;

    /// <summary>The next page that is shown scrolls to the first of these offers.</summary>
    public void TryCenterOnElement(IReadOnlyList<int> bundleIds) => _bundleIdsToCenter = bundleIds;

    /// <summary>Shows once more what was shown, as far as it is still there.</summary>
    public void ShowCurrentBundleGroup()
    {
        // Tries the same group type, then the same layout, then the first tab. The last step needs
        // at least one tab, which ReInitBundleGroups ensures before it uses this method as its
        // callback.
        var wanted = _bundleGroupsData.Find(page => page[0].StaticData.Type == _currentBundleGroupType)
            ?? _bundleGroupsData.Find(page => page[0].StaticData.VisualInfo.VisualViewType == _currentBundlePageVisualViewType)
            ?? _bundleGroupsData[0];
        ShowBundleGroup(_currentPageButton, wanted, shouldReInit: true, onEnableSuperBundle: null);
    }

    /// <param name="shouldReInit">The player has not turned to it, so nothing is animated.</param>
    public void ShowBundleGroup(
        MiniEventPageButton? miniEventButton, IReadOnlyList<IBundleGroupData> bundleGroupData,
        bool shouldReInit, Action<SuperBundleInfo>? onEnableSuperBundle)
    {
        // Pressing the tab that is already chosen changes nothing.
        if (shouldReInit || _currentPage == null || miniEventButton != _currentPageButton)
        {
            DeselectTab();
            var group = bundleGroupData[0].StaticData;
            // Must be worked out before TakePage, which overwrites the layout compared here.
            var isNew = _currentPage == null || group.VisualInfo.VisualViewType != _currentBundlePageVisualViewType;
            if (isNew)
                TakePage(group.VisualInfo.VisualViewType);
            _currentPage!.Init(bundleGroupData, Locator.Require<IMiniEventColorsPreset>(), _windowName, onEnableSuperBundle);
            _currentBundleGroupType = group.Type;
            if (!isNew)
                _currentPage.HardCompleteShowAnim();
            // A new page is animated even if shouldReInit is true. A reused page is first brought
            // to its end state, and is animated again only when the player turned to another tab.
            if (isNew || !shouldReInit)
                _currentPage.PlayAnimation(fromMainWindow: false);
            if (_bundleIdsToCenter.Count > 0)
                _currentPage.TryCenterOnElement(_bundleIdsToCenter);
            // Dropped after one use, so that later pages don't scroll to old offers.
            _bundleIdsToCenter = [];
            // The search itself marks the tab: SetChosenState runs on one tab after another until
            // the first accepts the groups. Tabs behind that one aren't called, so the old mark
            // has to be removed beforehand by DeselectTab.
            _currentPageButton = ActiveEventButtons.Find(tab => tab != null && tab.SetChosenState(bundleGroupData));
            ShowBundleGroupCallback?.Invoke();
        }
        if (_currentPageButton == null)
            _currentPageButton = miniEventButton;
    }

    public void ClearCurrentPage()
    {
        if (_currentPage != null)
            BundlePages.GiveBack(_currentPage);
        // With no page, the next ShowBundleGroup takes one whatever its layout.
        _currentPage = null;
        DeselectTab();
    }

    /// <summary>For the window, when it is switched on.</summary>
    public void CheckOnEnable()
    {
        if (_needToAnimatePageOnEnable && Owner.ActiveInHierarchy)
            _currentPage.Live()?.PlayAnimation(fromMainWindow: false);
        _needToAnimatePageOnEnable = false;
        if (!_isOutdated)
            return;
        // The view may be destroyed or inactive again by the next frame. In the latter case
        // ReInitBundleGroupsIfActive leaves _isOutdated set for the next time.
        Initializer.WaitForOneFrame(() =>
        {
            if (this != null)
                ReInitBundleGroupsIfActive();
        });
    }

    protected override void OnDisabled() => _needToAnimatePageOnEnable = true;

    private void TakePage(BundleUtils.VisualViewType view)
    {
        if (_currentPage != null)
            BundlePages.GiveBack(_currentPage);
        _currentBundlePageVisualViewType = view;
        var isHorizontal = view == BundleUtils.VisualViewType.Horizontal;
        _currentPage = BundlePages.Take(view, isHorizontal ? _horizontalBundlesPageParent : _nonHorizontalBundlesPageParent);
        var rect = (RectTransform)_currentPage.Transform;
        // The first match wins: on a narrow screen the option to stick to the top beats
        // stretching, even for the battle pass layout. 1024 by 768 gives 1.33 and counts as
        // narrow, 1920 by 1080 gives 1.78 and doesn't.
        if (!isHorizontal && _appearanceOptions.StickNonHorizontalPagesToTop4X3 && Is4x3())
            RectTransformUtils.StickRectTransformToTop(rect);
        else if (isHorizontal
            ? _appearanceOptions.StretchHorizontalPage
            : view == BundleUtils.VisualViewType.BattlePass || _appearanceOptions.StretchNonHorizontalPages)
            RectTransformUtils.StretchRectTransform(rect);
    }

    private void DeselectTab()
    {
        _currentPageButton.Live()?.SetSelectionState(false);
        _currentPageButton = null;
    }
}
