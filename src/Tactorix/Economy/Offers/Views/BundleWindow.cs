/*
 * Shows the offers outside activities in a window with a list of tabs and one page, leaving the
 * choice of groups and pages to its BundleViewController. ShowBundleWindow sets up the controller,
 * has the tabs built and then shows the window. The list of tabs asks this class for its count and
 * cells, and when it is filled, one routine animates the tabs while another opens the wanted page
 * after a few frames. Showing the window subscribes the controller to changes of the groups;
 * hiding it ends that and gives the page back.
 */
using System.Collections;
using Tactorix.Events.Timers;
using Tactorix.Events.Views;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Economy.Offers.Views;

/// <summary>The offers that belong to no activity: a tab for each kind, and its page.</summary>
public sealed class BundleWindow : WindowScriptCore<BundleWindow>, IRecyclingSource
{
    private const int FramesBeforePage = 5;

    /// <summary>
    /// Shared by all instances of the window. OnFrame advances it with the server's time, and the
    /// controller registers the end of each tab's groups with it.
    /// </summary>
    private static readonly TimerModel _timerModel = new();

    /// <summary>
    /// The controller holds this same list: its rebuild empties it and SetCell below fills it, so
    /// the instance must not be replaced on one side alone.
    /// </summary>
    private readonly List<MiniEventPageButton> _activeEventButtons = [];

    // From the blueprint.
    private BundleViewController _bundleViewController = null!;
    private CNVSButtonListener _backButton = null!;
    private BundleAppearanceOptions _bundleAppearanceOptions = null!;
    private RecyclingList _recyclableScrollRect = null!;
    private SuperBundlePattern _superBundlePattern = null!;
    private float _leftTabsDelay = 0.05f;
    private RectTransform _horizontalBundlesPageParent = null!;
    private RectTransform _nonHorizontalBundlesPageParent = null!;

    private Routine? _tabAnimation, _opening;

    public override WindowType UIType => WindowType.CNVS;

    /// <param name="groupType">Of the page to open; empty for the first.</param>
    /// <param name="bundleIdsToCenter">A row of cards begins with the first of these offers.</param>
    public static void ShowBundleWindow(
        IBundleGroupsController bundleGroupsController, string groupType, IReadOnlyList<int>? bundleIdsToCenter = null)
    {
        var (window, controller) = (instance, instance._bundleViewController);
        // Has to come before Init, which already reads the groups from the controller passed here.
        controller.Initialize(
            bundleGroupsController, window._horizontalBundlesPageParent, window._nonHorizontalBundlesPageParent,
            window._recyclableScrollRect, window._bundleAppearanceOptions, NAME);
        controller.ActiveEventButtons = window._activeEventButtons;
        // Given an id instead of a set of ids, the controller also leaves out battle pass groups.
        controller.Init(_timerModel, "");
        if (controller.BundleGroupsForActivity().Count == 0)
        {
            Log.Error("Don't panic! There are no bundles to show in BundleWindow (all bundles are Action bundles).");
            return;
        }
        // Has to be set before the page opens, because ShowBundleGroup hands the ids over and then
        // forgets them.
        controller.TryCenterOnElement(bundleIdsToCenter ?? []);
        window.OpenBundlesSection(groupType);
        WindowManager.ShowWindow(NAME, hide_other_windows: false); // closing it returns to the window that opened it
    }

    public void OpenBundlesSection(string groupType) => _bundleViewController.ShowBundles(() =>
    {
        StopRoutine(_tabAnimation);
        _tabAnimation = RunRoutine(ShowTabs());
        _opening?.Stop();
        // Runs on Initializer and not on this window, so OpenPage has to check whether the window
        // still exists, and Hide has to stop it by hand.
        _opening = Initializer.instance.RunRoutine(OpenPage(groupType));
    });

    public BundleUtils.VisualViewType GetCurrentPageVisualViewType() => _bundleViewController.GetCurrentPageVisualViewType();

    /// <inheritdoc cref="BundleViewController.TryCenterOnElement"/>
    public void TryCenterOnElement(IReadOnlyList<int> bundleIds) => _bundleViewController.TryCenterOnElement(bundleIds);

    public void EnableSuperBundle(SuperBundleInfo info) => _superBundlePattern.Init(info);

    public void OnClose() => WindowManager.HideWindow(NAME);

    public int GetItemCount() => _bundleViewController.BundleGroupsForActivity().Count;

    public void SetCell(SceneNode cell, int index, bool isInit)
    {
        // A cell of another type becomes null, which the controller's SetCell ignores.
        var tab = cell as MiniEventPageButton;
        _bundleViewController.SetCell(tab, index, EnableSuperBundle);
        if (isInit && tab != null)
            _activeEventButtons.Add(tab);
    }

    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        base.Show(onAnimation, onHideAction);
        // Subscribing removes earlier subscriptions first, so showing the window twice doesn't
        // double the handlers.
        _bundleViewController.SubscribeToEvents();
    }

    public override void Hide()
    {
        base.Hide();
        _opening?.Stop(); // otherwise the next visit would begin with this one's page
        _bundleViewController.UnsubscribeFromEvents();
        // The page goes back to the pool, so the next visit starts with a newly taken and animated
        // one.
        _bundleViewController.ClearCurrentPage();
    }

    public override void Dispose()
    {
        base.Dispose();
        _activeEventButtons.ForEach(tab => tab.Live()?.Dispose());
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _recyclableScrollRect.Source = this;
    }

    protected override void OnStarted() => ButtonEventListener.SetFunctionToButton(_backButton, OnClose);

    protected override void OnEnabled() => _bundleViewController.CheckOnEnable();

    protected override void OnFrame() => _timerModel.Update(DateTimeModule.ServerNow);

    private IEnumerator OpenPage(string groupType)
    {
        for (var frame = 0; frame < FramesBeforePage; frame++)
            yield return null;
        // Read only after the wait, since the groups may have been replaced in the meantime.
        var pages = _bundleViewController.BundleGroupsForActivity();
        if (this == null || _activeEventButtons.Count == 0 || pages.Count == 0)
            yield break; // its last offer has ended meanwhile
        // One matching group anywhere in a tab is enough. An unknown or empty type leads to the
        // first tab.
        var page = pages.FirstOrDefault(groups => groups.Any(group => group.StaticData.Type == groupType)) ?? pages[0];
        // Compares the list instance, not its contents, so a tab filled from an earlier set of
        // groups doesn't match and the first tab stands in.
        var tab = _activeEventButtons.Find(tab => (tab.ButtonData as BundleButtonData)?.BundleGroupData == page).Live()
            ?? _activeEventButtons[0];
        // Tabs are built before the window is shown, so this waits until the tab is really
        // visible. A destroyed tab ends the wait, and no page is opened.
        while (tab != null && !tab.Owner.ActiveInHierarchy)
            yield return null;
        if (tab != null)
            _bundleViewController.ShowBundleGroup(tab, page, shouldReInit: false, EnableSuperBundle);
    }

    private IEnumerator ShowTabs()
    {
        _activeEventButtons.ForEach(tab => tab.PrepareForShowAnimation());
        // Counts by index because the list can be rebuilt during a wait, which a foreach would
        // answer with an exception. Destroyed tabs are skipped without a delay; at 0.05 the third
        // of three living tabs starts about 0.1 seconds after the first.
        for (var i = 0; i < _activeEventButtons.Count; i++)
        {
            if (_activeEventButtons[i] == null)
                continue;
            _activeEventButtons[i].AnimateShow();
            yield return Wait.Seconds(_leftTabsDelay);
        }
        _tabAnimation = null;
    }
}
