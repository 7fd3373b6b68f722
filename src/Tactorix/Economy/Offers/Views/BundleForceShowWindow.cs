/*
 * Shows a single offer group on one borrowed page in a window of its own. The static opener serves
 * a button of the hub and shows the window itself; the parameterless one picks an offer to push
 * and leaves the showing to its caller. Both go through Init, which changes the page only when the
 * layout differs. Show then counts the pushed offers, OnFocus starts the animation, and hiding
 * gives the page back. _pushed and fromMainWindow carry the opener's choice to these later steps.
 */
using System.Numerics;
using Tactorix.Meta.Hub;
using Tactorix.Net;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.EventLooks;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Economy.Offers.Views;

/// <summary>Shows one offer alone: one that pushes itself on the player, or the group of a button on the hub.</summary>
public sealed class BundleForceShowWindow : WindowScriptCore<BundleForceShowWindow>, IBundleForceShowWindow
{
    // From the blueprint.
    private CNVSButtonListener _bundleBGButton = null!, _backButton = null!;
    private RectTransform pageParent = null!;
    private RectTransform contentTransform = null!;
    private Vector3 defaultContentTransform = Vector3.One;

    private BundleWindowPage? _currentPage;
    private List<IBundleData> _pushed = []; // not counted yet
    private bool fromMainWindow;
    private bool _isHiddenByAnimation = true;

    public override WindowType UIType => WindowType.CNVS;

    private static IMiniEventColorsPreset visualHelper => Locator.Require<IMiniEventColorsPreset>();

    private static IBundleServerDataController State => Locator.Require<IBundleServerDataController>();

    /// <summary>Opens a whole group, for a button of the hub.</summary>
    public static void ShowBundleForceShowWindow(IBundleGroupData bundleGroupData, Action? onHideAction)
    {
        instance.fromMainWindow = true;
        // Drops offers that were picked for a push but not shown, so that opening by the button
        // does not count them.
        instance._pushed = [];
        instance.Init(bundleGroupData);
        WindowManager.ShowWindow(NAME, hide_other_windows: false, onHide: onHideAction);
    }

    /// <summary>The offer that may push itself on the player next.</summary>
    public static BundleDataWithGroup? GetBundleGroupForShow(IBundleServerDataController serverData) =>
        Locator.GetService<IBundleGroupsController>()?.ActualGroups.Values.Where(group => group.CanShowGroup)
            .SelectMany(group => group.BundlesForForcePush.Select(bundle => new BundleDataWithGroup(bundle, group)))
            .Where(pair => pair.bundleData.ShowOn && !BundleUtils.IsSoldOut(pair.bundleData)
                && serverData.CanShowBundleOnForcePush(pair.bundleData.Id))
            .MinBy(pair => pair.bundleData.PriorityForForcePush);

    /// <summary>The caller shows the window afterwards; only then does the offer count as shown.</summary>
    public bool ShowBundleForceShowWindow()
    {
        // Returns before anything is changed when pushes are off, the session has no showings
        // left, or no offer qualifies.
        if (!BundleUtils.ShowForceWindow || State.GetShowCountLeftInSession() <= 0
            || GetBundleGroupForShow(State) is not var (bundle, group))
            return false;
        // A comparison needs its offers together, so the whole group is shown and counted. For
        // other layouts the group is wrapped with its static and saved data but only the chosen
        // offer, and the page gets no others.
        var isCompared = group.StaticData.VisualInfo.VisualViewType == BundleUtils.VisualViewType.Compare;
        _pushed = isCompared ? group.BundlesForShow : [bundle];
        Init(isCompared ? group : new BundleGroupData(group.StaticData, group.SaveData, [bundle]));
        return true;
    }

    public void Init(IBundleGroupData bundleGroupData)
    {
        var view = bundleGroupData.StaticData.VisualInfo.VisualViewType;
        // Swapped before the comparison below, so that a Horizontal group can reuse a BigView page
        // that is already in place.
        if (view == BundleUtils.VisualViewType.Horizontal)
            view = BundleUtils.VisualViewType.BigView;
        // A page with the right layout stays and is only filled again. Another one is given back
        // before its successor is taken, so the window holds one page at most.
        if (_currentPage.Live()?.VisualViewType != view)
        {
            ClearPage();
            _currentPage = BundlePages.Take(view, pageParent);
        }
        _currentPage!.Init([bundleGroupData], visualHelper, NAME, onEnableSuperBundle: null);
        TrySetCustomContentScale(bundleGroupData);
    }

    /// <summary>
    /// Starts from the blueprint's scale and not from the present one, so that scales do not build
    /// up when the window is reused.
    /// </summary>
    public void TrySetCustomContentScale(IBundleGroupData bundleGroupData) =>
        contentTransform.LocalScale = BundlePages.ScaleFor(bundleGroupData, visualHelper, defaultContentTransform);

    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        base.Show(onAnimation, onHideAction);
        OnHide += ClearPage;
        CountPush();
    }

    public override void OnFocus()
    {
        // True at first and set again by OnDisabled while a page is held. Focus that returns
        // without that does not replay the animation.
        if (!_isHiddenByAnimation)
            return;
        _isHiddenByAnimation = false;
        _currentPage.Live()?.HardCompleteHideAnim();
        _currentPage.Live()?.PlayAnimation(fromMainWindow);
        fromMainWindow = false;
        base.OnFocus();
    }

    protected override void OnStarted()
    {
        ButtonEventListener.SetFunctionToButton(_bundleBGButton, OnClose);
        ButtonEventListener.SetFunctionToButton(_backButton, OnClose);
    }

    protected override void OnDisabled()
    {
        if (_currentPage == null)
            return;
        _isHiddenByAnimation = true;
        _currentPage.HardCompleteHideAnim();
        base.OnUnfocus();
    }

    private static void SendUpdate(string bundleUniqueId)
    {
        var profile = Locator.Require<IProfileHandler>();
        var action = profile.InitAction(UpdateActionType.ShowBundle);
        profile.AddData(action, "unique_id", bundleUniqueId);
        profile.AddData(action, "shown_times", State.GetShownTimesOfCurrentBundleAndIncrease(bundleUniqueId));
        profile.FinishAction(action);
    }

    private void OnClose()
    {
        _currentPage.Live()?.HideAnimation(fromMainWindow);
        WindowManager.HideWindow(NAME);
    }

    private void CountPush()
    {
        if (_pushed.Count == 0)
            return;
        foreach (var bundle in _pushed)
        {
            State.IncreaseBundleShowCount(bundle.Id);
            SendUpdate(bundle.Unique_Id);
        }
        // A push uses up one showing of the session however many offers it held: a comparison of
        // two raises two offer counts but lowers this one once.
        State.ReduceShowCountInSession();
        // Replaced and not cleared, because the list may be the group's own BundlesForShow. Being
        // empty, it also keeps a second Show from counting the same push again.
        _pushed = [];
    }

    private void ClearPage()
    {
        if (_currentPage != null)
            BundlePages.GiveBack(_currentPage);
        // Forgotten at once, so that a page already given back is neither used nor given back
        // twice.
        _currentPage = null;
    }
}
