/*
 * Connects the quest window to the battle pass: it opens and closes the tab's view through the
 * presenter, fades the background, and follows both the premium bundle and the remaining time. The
 * services are looked up with each use and may be missing, in which case the calls to them are
 * skipped.
 */
using Tactorix.Events.BattlePass;
using Tactorix.Events.BattlePass.Tab;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Quests.Views;

// The battle pass's tab. Its presenter does everything inside the view.
public sealed partial class QuestWindow
{
    private static readonly HashSet<string> _outlastingABattlePass = ["MainWindow", "BattlePassInfoWindow"];

    // From the blueprint.
    private BattlePassView battlePassView = null!;
    private CanvasGroup _battlePassBG = null!;
    private float _bgChangeDelay;
    private Animator _battlePassAnimator = null!;

    private int? _lastBattlePassId;
    private IBattlePassPremiumController? _watchedPremium;
    private Tween? _backgroundFade;

    private static IBattlePassController? BattlePasses => Locator.GetService<IBattlePassController>();

    private static IBattlePassPresenter? Presenter => Locator.GetService<IBattlePassPresenter>();

    /// <summary>
    /// Without a presenter the comparison is null != false, which is true, so nothing keeps the
    /// player on the tab.
    /// </summary>
    private static bool CanLeaveBattlePass => Presenter?.CanBeClosed != false;

    /// <summary>
    /// Call it before the window is shown: it only notes which tab to show and, on request, where
    /// the presenter should scroll.
    /// </summary>
    public void PrepareBattlePass(bool scrollToEnd = false)
    {
        metatypeToShow = QuestMetatype.BattlePass;
        if (scrollToEnd)
            Presenter?.ScrollToEndOnNextShow();
    }

    public void SwitchBackground(bool isBattlepass)
    {
        // Stops a fade that is still running, or two of them would pull the alpha in different
        // directions after quick tab changes.
        _backgroundFade?.Kill();
        _backgroundFade = _battlePassBG.FadeTo(isBattlepass ? 1 : 0, _bgChangeDelay);
    }

    private void OpenBattlePass()
    {
        battlePassView.Owner.SetActive(true);
        Presenter?.InitBattlePassView(battlePassView);
    }

    private void CloseBattlePass()
    {
        // Keeps the presenter's OnClose from being called for a view that isn't open.
        if (!battlePassView.Owner.ActiveSelf)
            return;
        Presenter?.OnClose();
        battlePassView.Owner.SetActive(false);
    }

    /// <summary>
    /// Leaves the old controller before joining the new one, so repeated calls with the same one
    /// keep a single subscription. Null ends the watching.
    /// </summary>
    private void WatchPremium(IBattlePassPremiumController? premium)
    {
        _watchedPremium?.OnBundleChange -= UpdatePimps;
        _watchedPremium = premium;
        _watchedPremium?.OnBundleChange += UpdatePimps;
    }

    private void OnBattlePassTick(IBattlePass pass, TimeSpan left)
    {
        var id = pass.GetData().ID;
        // The first tick has no earlier id and so compares the id with itself. After a tick for
        // pass 7, one for pass 8 counts as a change. Exactly zero time left still updates the
        // timer.
        if ((_lastBattlePassId ?? id) != id || left < TimeSpan.Zero)
        {
            // Forgotten so that the next pass is accepted whatever its id.
            _lastBattlePassId = null;
            WindowManager.HideTopWindows(_outlastingABattlePass);
            return;
        }
        _lastBattlePassId = id;
        battlePassButton.UpdateTimer(TimerText(left));
    }
}
