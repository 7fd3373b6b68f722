/*
 * Holds one page with the premium offer and ties its life to that of the window. Init has to come
 * before Show, as it sets the listener and takes the page from BundlePages; the page goes back
 * when the window is hidden or fails to show. OnDisabled and OnFocus share _isHiddenByAnimation,
 * so that the entry animation plays at the first focus after the window was disabled.
 */
using System.Numerics;
using Tactorix.Economy.Offers;
using Tactorix.Economy.Offers.Views;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.EventLooks;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Events.BattlePass.Premium;

/// <summary>Offers the premium track. Its page is made for each show.</summary>
public sealed class BattlePassOfferWindow : CNVSBaseWindow<BattlePassOfferWindow>, IBattlePassPremiumView
{
    // From the blueprint.
    private CNVSButtonListener _closeButton = null!;
    private CNVSButtonListener _fadeButton = null!;
    private RectTransform _pageParent = null!;
    private RectTransform _contentTransform = null!;
    private Vector3 _defaultContentTransform = Vector3.One;

    private IBattlePassPremiumEventReceiver? _eventListener;
    private BundleWindowPage? _currentPage;
    /// <summary>
    /// Starts as true so that the very first focus plays the entry animation.
    /// </summary>
    private bool _isHiddenByAnimation = true;

    public void Show(Action? onCompleteShow) =>
        WindowManager.ShowWindow(NAME, onCompleteShow, hide_other_windows: false, showFade: false, onHide: ClearPage).Fail(ClearPage);

    public void Init(
        IBattlePassPremiumEventReceiver eventListener, IMiniEventColorsPreset visualHelper, IReadOnlyList<IBundleGroupData> bundleGroups)
    {
        _eventListener = eventListener;
        ButtonEventListener.SetFunctionToButton(_closeButton, OnClose);
        ButtonEventListener.SetFunctionToButton(_fadeButton, OnClose);
        MakePage(bundleGroups, visualHelper);
    }

    /// <summary>Another offer has taken the place of the one that is shown.</summary>
    public void ReinitPage(IReadOnlyList<IBundleGroupData> bundleGroups, IMiniEventColorsPreset visualHelper)
    {
        if (!isShown)
            return; // the next show makes its own
        MakePage(bundleGroups, visualHelper);
        _currentPage!.PlayAnimation(fromMainWindow: false);
    }

    public override void OnFocus()
    {
        // Focus that comes back while the window stayed enabled must not replay the entry.
        if (!_isHiddenByAnimation)
            return;
        _isHiddenByAnimation = false;
        // Puts the page in its hidden end state, so that the entry starts from there.
        _currentPage.Live()?.HardCompleteHideAnim();
        _currentPage.Live()?.PlayAnimation(fromMainWindow: false);
        base.OnFocus();
    }

    protected override void OnDisabled()
    {
        _isHiddenByAnimation = true;
        _currentPage.Live()?.HardCompleteHideAnim();
        OnUnfocus();
    }

    private void OnClose()
    {
        _eventListener?.OnCloseAction();
        _currentPage.Live()?.HideAnimation(fromMainWindow: false);
        WindowManager.HideWindow(NAME);
    }

    private void MakePage(IReadOnlyList<IBundleGroupData> bundleGroups, IMiniEventColorsPreset visualHelper)
    {
        // The old page is given back before another is taken, so the window holds one at most.
        ClearPage();
        _currentPage = BundlePages.Take(BundleUtils.VisualViewType.BattlePass, _pageParent);
        _currentPage.Init(bundleGroups, visualHelper, NAME, onEnableSuperBundle: null);
        // The first group decides the scale, so bundleGroups must not be empty.
        _contentTransform.LocalScale = BundlePages.ScaleFor(bundleGroups[0], visualHelper, _defaultContentTransform);
    }

    private void ClearPage()
    {
        if (_currentPage != null)
            BundlePages.GiveBack(_currentPage);
        _currentPage = null;
    }
}
