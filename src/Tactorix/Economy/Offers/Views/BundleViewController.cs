using System.Globalization;
using Tactorix.Economy.Shop;
using Tactorix.Events.Timers;
using Tactorix.Events.Views;
using Tactorix.Ui.Framework.EventLooks;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Economy.Offers.Views;

/// <summary>
/// Turns the groups of offers that a window shows into tabs and their pages, and follows the groups while the window is shown. The window
/// is the source of the list of tabs.
/// </summary>
public sealed partial class BundleViewController : SceneNode, ITimerListener
{
    private IBundleGroupsController _bundlesController = null!;
    private RecyclingList _recyclableScrollRect = null!;
    private ITimerModel? _timerModel;
    private string _windowName = "";

    private List<IReadOnlyList<IBundleGroupData>> _bundleGroupsData = [];
    private int? _previousBundleGroupsDataCount;
    private bool _isOutdated;
    private string _activityId = "";
    private IReadOnlySet<string>? _activityIDs;

    /// <summary>The tabs that are filled now; the window's own list.</summary>
    public List<MiniEventPageButton> ActiveEventButtons { get; set; } = [];

    /// <summary>Runs when a page has been shown.</summary>
    public Action? ShowBundleGroupCallback { get; set; }

    /// <summary>Runs before the list of tabs is rebuilt.</summary>
    public Action? ReInitScrollViewCallback { get; set; }

    public string WindowName => _windowName;

    /// <summary>Whether the screen is too narrow for pages to fill it.</summary>
    public static bool Is4x3() => Screen.Width / (float)Screen.Height <= 1.3833333f;

    /// <summary>Once, before anything else.</summary>
    public void Initialize(
        IBundleGroupsController bundleGroupsController, RectTransform horizontalBundlesPageParent,
        RectTransform nonHorizontalBundlesPageParent, RecyclingList recyclableScrollRect,
        BundleAppearanceOptions appearanceOptions, string windowName)
    {
        _bundlesController = bundleGroupsController;
        _recyclableScrollRect = recyclableScrollRect;
        _appearanceOptions = appearanceOptions;
        _windowName = windowName;
        _horizontalBundlesPageParent = horizontalBundlesPageParent;
        _nonHorizontalBundlesPageParent = nonHorizontalBundlesPageParent;
        _needToAnimatePageOnEnable = true;
    }

    /// <summary>Shows the groups of one activity; those of none for the empty text.</summary>
    public void Init(ITimerModel timerModel, string activityId) => Init(timerModel, activityId, null);

    public void Init(ITimerModel timerModel, IReadOnlySet<string> activityIDs) => Init(timerModel, "", activityIDs);

    public void InitTimer(ITimerModel timerModel)
    {
        StopTimers();
        _timerModel = timerModel;
    }

    /// <summary>The groups of each tab.</summary>
    public IReadOnlyList<IReadOnlyList<IBundleGroupData>> BundleGroupsForActivity() => _bundleGroupsData;

    public void SetCell(MiniEventPageButton? item, int index, Action<SuperBundleInfo>? enableSuperBundle) =>
        SetCell(item, _bundleGroupsData[index], onSelect: null, enableSuperBundle);

    /// <param name="onSelect">Runs before the tab's page is shown.</param>
    public void SetCell(
        MiniEventPageButton? item, IReadOnlyList<IBundleGroupData> bundleGroupData,
        Action? onSelect, Action<SuperBundleInfo>? enableSuperBundle)
    {
        if (item == null)
            return;
        var end = BundleUtils.GetEndDate(bundleGroupData);
        _timerModel?.UnregisterTimerListener(TimerId(bundleGroupData));
        _timerModel?.RegisterTimerListener(TimerId(bundleGroupData), new TimerBuilder(end).Build(), this);
        item.Initialize(
            new BundleButtonData(bundleGroupData), _timerModel, new TimerBuilder(end).Build(), Locator.Require<IMiniEventIconsPreset>());
        item.SetOnClickEvent(() =>
        {
            Owner.SetActive(true);
            onSelect?.Invoke();
            ShowBundleGroup(item, bundleGroupData, shouldReInit: false, enableSuperBundle);
        });
    }

    /// <summary>Builds the list of tabs from its beginning.</summary>
    /// <param name="callback">Runs when the tabs are there.</param>
    public void ShowBundles(Action? callback)
    {
        StopTimers();
        DeselectTab();
        RebuildTabs(0, callback);
    }

    /// <summary>Updates the view after changes to the groups. Without any the window closes, or shows something else.</summary>
    public void ReInitBundleGroups(Action? onInitCompleteAction)
    {
        StopTimers();
        InitBundleGroupsData();
        if (_bundleGroupsData.Count > 0)
            ReInitScrollViewCallback?.Invoke(); // an activity that is over takes its offers along
        if (_bundleGroupsData.Count == 0)
        {
            if (WindowManager.instance.FindWindow(_windowName) is MiniEventsMainWindow events)
                events.UpdateCurrentPage();
            else
                WindowManager.HideWindow(_windowName);
            return;
        }
        var hasNewCount = _previousBundleGroupsDataCount is { } count && count != _bundleGroupsData.Count;
        var start = hasNewCount || _currentPageButton == null ? 0 : Math.Max(0, ActiveEventButtons.IndexOf(_currentPageButton));
        _previousBundleGroupsDataCount = _bundleGroupsData.Count;
        DeselectTab();
        StopTimers();
        RebuildTabs(start, () =>
        {
            ActiveEventButtons.ForEach(tab => tab.Live()?.Owner.SetActive(true));
            onInitCompleteAction?.Invoke();
        });
    }

    public void SubscribeToEvents()
    {
        UnsubscribeFromEvents();
        _bundlesController.GroupsChanged += BundleGroupsChanged;
        if (BankModule.Inited)
            BankModule.instance.VerifiedLot += ReInitBundleGroupsIfActive;
    }

    public void UnsubscribeFromEvents()
    {
        _bundlesController?.GroupsChanged -= BundleGroupsChanged;
        if (BankModule.Inited)
            BankModule.instance.VerifiedLot -= ReInitBundleGroupsIfActive;
    }

    public void BundleGroupsChanged(IReadOnlyDictionary<string, IBundleGroupData> groups)
    {
        ReInitBundleGroupsIfActive();
        _currentPage.Live()?.GroupsChanged();
    }

    /// <summary>While another window covers the view, it waits for <see cref="CheckOnEnable"/>.</summary>
    public void ReInitBundleGroupsIfActive()
    {
        _isOutdated = !Owner.ActiveInHierarchy;
        if (!_isOutdated)
            ReInitBundleGroups(ShowCurrentBundleGroup);
    }

    public void OnEnd(string id) => Locator.GetService<IBundleGroupsController>()?.UpdateActualGroups();

    protected override void OnDestroyed() => UnsubscribeFromEvents();

    private static string TimerId(IReadOnlyList<IBundleGroupData> groups) =>
        string.Create(CultureInfo.InvariantCulture, $"Bundle_{groups[0].StaticData.Id}");

    private void Init(ITimerModel timerModel, string activityId, IReadOnlySet<string>? activityIDs)
    {
        StopTimers();
        _timerModel = timerModel;
        _activityId = activityId;
        _activityIDs = activityIDs;
        InitBundleGroupsData();
        _needToAnimatePageOnEnable = true;
    }

    private void InitBundleGroupsData()
    {
        _bundleGroupsData = [.. _bundlesController.GroupsForShow.Values.GroupBy(group => group.StaticData.VisualType)
            .Select(page => (IReadOnlyList<IBundleGroupData>)[.. page]).Where(page => IsShownHere(page[0].StaticData))];
        _bundleGroupsData.Sort((a, b) => BundleUtils.GroupSortFunction(a[0], b[0]));
    }

    private bool IsShownHere(IBundleGroupStaticData group) =>
        _activityIDs?.Contains(group.Action_ID) ?? (group.Action_ID == _activityId && !group.isBattlePassBundle);

    private void RebuildTabs(int start, Action? filled) => _recyclableScrollRect.Rebuild(
        cleared: ActiveEventButtons.Clear,
        filled: () =>
        {
            filled?.Invoke();
            var isShort = _recyclableScrollRect.Content!.Rect.Height < ((RectTransform)_recyclableScrollRect.Transform).Rect.Height;
            _recyclableScrollRect.MovementType = isShort ? MovementType.Clamped : MovementType.Elastic;
        },
        start);

    private void StopTimers()
    {
        foreach (var page in _bundleGroupsData)
            _timerModel?.UnregisterTimerListener(TimerId(page));
    }
}
