/*
 * Plays what is due when the map comes up and then moves the pin to the saved position.
 * UpdateWarlordPosition waits for the focus, lets the rank-up window go first and enters CatchUp,
 * which picks one of two ways. After an unseen win, ShowFeaturesForNextLevel chains dialog,
 * offers, trophy and islands before the pin moves; otherwise the map is brought up to date, and
 * offers follow for a player from the hub. Steps are promises, and WithView leaves out map work
 * when the window is gone.
 */
using Tactorix.Journey.Trophies;

namespace Tactorix.Journey.Map;

// What happens by itself when the map is shown: all that follows a win, or the offers to a player who comes from the hub.
public sealed partial class SectorPresenter
{
    private const string TrophyPremiumWindow = "TrophyPremiumView", GemFundWindow = "GemFundView";

    private int _pass;

    /// <summary>Brings the map up to the saved position, through whatever is still to be shown.</summary>
    public void UpdateWarlordPosition(bool fromMainWindow)
    {
        var pass = ++_pass; // one that still waits for the window gives way, or a dialog would come twice
        // The pass is compared after each wait, since a newer call may come during either: if pass
        // 5 starts while 4 waits, 4 ends without catching up.
        WaitForFocus().Then(() => pass == _pass ? ShowRankUpWindowIfNeeded() : Steps.None).Done(() =>
        {
            if (pass == _pass)
                CatchUp(fromMainWindow);
        });
    }

    private IPromise WaitForFocus() =>
        _services.DelayedActionService.WaitForCondition(() => _sectorView != null && _sectorView.isFocused && _sectorView.isShown);

    private IPromise ShowRankUpWindowIfNeeded()
    {
        if (!_rankModule.ShouldShowRankUpWindow)
            return Steps.None;
        // The block from the accepted fight is lifted first, so that the rank-up window can open.
        // The map waits for the focus again afterwards, because that window may have taken it.
        ReleaseRankUpWindow();
        return Steps.When(done => _rankModule.ShowRankUpWindow().Always(done)).Then(WaitForFocus);
    }

    private void ReleaseRankUpWindow() => _services.ExternalWindowService.UnblockProjectWindows(null);

    private void CatchUp(bool fromMainWindow)
    {
        var (shown, previous) = (_lastShownIslandSector, PreviousCell);
        // With cell 4 shown and cell 5 current, the shown cell is the one just won. For a player
        // from the hub only IsPending can start the steps after a win.
        var isBackFromWin = shown == previous && !IsFinished && !fromMainWindow;
        if (isBackFromWin || IsPending(previous))
        {
            // The move is judged from the cell shown at the start, because the chain overwrites
            // _lastShownIslandSector before the pin moves.
            ShowFeaturesForNextLevel(previous, CurrentCell, NeedAnimateWarlordMove(shown, CurrentCell));
            return;
        }
        TryShowTrophy(previous).Then(WithView(() =>
        {
            // Comes after the trophy's window, because an unclaimed reward keeps the old trophy in
            // place.
            TrySetNewTrophy();
            UpdateIsland();
            ReleaseRankUpWindow();
            // How the window was opened counts here, not this call's argument, which the window
            // controller sets to false.
            if (_fromMainWindow)
                TryPushWindows();
        }));
    }

    /// <summary>
    /// Island 0 means that there is no won cell. A mark of 6 after winning cell 7 means the win is
    /// unseen; a mark of 7, or that of an entry dialog, means its dialog is done.
    /// </summary>
    private bool IsPending(Cell won) => won.Island != 0
        && ((!_sectorController.IsEntryDialogShown && _sectorController.CellDialogShown != won.Id)
            || _completeCellHandler.ShouldOpenUnclaimedPreviousSectorTrophy(won));

    /// <summary>
    /// From 4 to 5 in one sector the pin walks; over a gap or into another sector it is placed.
    /// </summary>
    private static bool NeedAnimateWarlordMove(Cell oldCell, Cell newCell) => oldCell.EqualSector(newCell) && newCell.Id == oldCell.Id + 1;

    private void ShowFeaturesForNextLevel(Cell previousCell, Cell currentCell, bool needAnimate) =>
        _completeCellHandler.TryShowDialog(previousCell)
            .Then(() => Push(
                () => _completeCellHandler.TryShowPremiumTrophy(previousCell, currentCell),
                () => _completeCellHandler.TryShowGemFund(previousCell, currentCell)))
            .Then(() => TryShowTrophy(previousCell))
            .Then(() => _completeCellHandler.TryShowIslandsMap(previousCell, currentCell))
            .Then(WithView(() =>
            {
                FillStaticData();
                TryInitIslandView();
                MoveWarlord(needAnimate);
            }))
            .Always(ReleaseRankUpWindow);

    /// <summary>A step that is left out when the window has been unloaded meanwhile; the next showing makes up for it.</summary>
    private Func<IPromise> WithView(Action step) => () =>
    {
        if (_sectorView != null)
            step();
        return Steps.None;
    };

    /// <summary>Runs the two offers in the order that the constants give. Unknown names are skipped.</summary>
    private IPromise Push(Func<IPromise> premiumTrophy, Func<IPromise> gemFund) => _pushWindowsHandler.WindowPushOrder().Take(2).Aggregate(
        Steps.None, (before, window) => window switch
        {
            TrophyPremiumWindow => before.Then(premiumTrophy),
            GemFundWindow => before.Then(gemFund),
            _ => before,
        });

    private IPromise TryShowTrophy(Cell lastCell) => _completeCellHandler.TryShowTrophy(lastCell, HideView, ShowView);

    private void TrySetNewTrophy()
    {
        if (_trophyController.IsTrophyExists() && _trophyController.IsNewTrophyExists() && !_trophyController.UnclaimedRewardExists())
            _trophyController.SetNewTrophy();
    }

    private void MoveWarlord(bool needAnimate)
    {
        var view = View;
        NotifyOfRewardUpgrade(needAnimate);
        if (needAnimate)
        {
            // The cells are left on the old place, unlike below, because the walk starts there.
            Waits.Locked(view.LockButtons, () => view.SetWarlordPosition(needAnimate: true), view).Done(OnWarlordMovingEnded);
            return;
        }
        PlaceWarlord(); // without a lock: opening it would end that of the islands, whose animation may just have begun
        OnWarlordMovingEnded();
    }

    private void OnWarlordMovingEnded() => _services.TutorialService.TriggerCellReaching(_lastShownIslandSector);

    private void TryPushWindows() => Push(() => Logged(TryPushPremiumTrophy), () => Logged(TryPushGemFund));

    private static IPromise Logged(Func<IPromise> step)
    {
        try
        {
            return step();
        }
        catch (Exception error)
        {
            Log.Error($"Sector 'OnWindowShown' exception\n{error}");
            return new Deferred().Reject();
        }
    }

    /// <summary>
    /// The buttons are locked until the offer is shown, but the step lasts until it is closed, and
    /// with premium active until the trophy's window is closed too.
    /// </summary>
    private IPromise TryPushPremiumTrophy() => !_pushWindowsHandler.CanPushPremiumTrophyOnShowSector() ? Steps.None : Steps.When(done =>
        LockUntil(shown => _pushWindowsHandler.PushPremiumTrophyOnShowSector(isLastChance: false, () =>
        {
            if (_trophyController.IsPremium())
                _windowSwitcher.ShowTrophy(new TrophyWindowActions(done, null, null), isLastChance: false, holdPremiumState: true);
            else
                done();
        }, shown)));

    private IPromise TryPushGemFund() => !_pushWindowsHandler.CanPushGemFundOnShowSector() ? Steps.None : Steps.When(done =>
        LockUntil(shown => _pushWindowsHandler.PushGemFundOnShowSector(CreateGemFundActions(done), shown)));

    private void LockUntil(Action<Action> show) => Waits.Locked(View.LockButtons, () => Steps.When(show), View);
}
