/*
 * Drives the trophy window: it shows the steps of both tracks, claims them and leads to the
 * premium offer. ShowWindow prepares the view and the track, and OnWindowShown follows a frame
 * after the opening is complete; from then on the view reports clicks and updates through the
 * receiver methods. Refresh redraws labels, state and track from the trophy's controller.
 * OnCloseAction may claim the rest and push the offer before the view closes, and ReportClosed
 * tells the caller.
 */
using Tactorix.Journey.Claim;
using Tactorix.Journey.Levels;
using Tactorix.Journey.Progress;
using Tactorix.Journey.Services;

namespace Tactorix.Journey.Trophies;

/// <summary>
/// Shows the running trophy and claims its steps. Closing a finished one claims what is left, and offers its premium track a last time.
/// </summary>
public sealed class TrophyPresenter : ITrophyWindowController, ITrophyEventReceiver, ITrophyElementEventReceiver
{
    private readonly ITrophyController _trophy;
    private readonly IGetSectorUserData _progress;
    private readonly ISectorMapCellsCollection _cells;
    private readonly JourneyWindowSwitcher _windowSwitcher;
    private readonly IJourneyPushWindowsHandler _pushes;
    private readonly IRewardClaimWindowController _claimWindow;
    private readonly IDelayedActionService _delays;
    private readonly TrophyViewData _viewData;
    private readonly TrophyCollectionController _track;
    private readonly WindowLink<TrophyView> _window;

    private TrophyView _view = null!;
    private ITrophyWindowActions? _actions;
    /// <summary>
    /// The trophy shown last, or -1 for a newly loaded view. It decides whether the track's
    /// elements are kept and whether the bar is animated.
    /// </summary>
    private int _previousTrophyId = -1;
    /// <summary>
    /// The first tells that the last Refresh already drew the ended trophy; the last is set by the
    /// first close and cleared by the next ShowWindow.
    /// </summary>
    private bool _outOfTimeUpdated, _holdPremiumState, _isClosing;

    public TrophyPresenter(
        JourneyServiceContainer services, ITrophyController trophy, IGetSectorUserData progress, ISectorMapCellsCollection cells,
        JourneyWindowSwitcher windowSwitcher, IJourneyPushWindowsHandler pushes, IRewardClaimWindowController claimWindow)
    {
        _trophy = trophy;
        _progress = progress;
        _cells = cells;
        _windowSwitcher = windowSwitcher;
        _pushes = pushes;
        _claimWindow = claimWindow;
        _delays = services.DelayedActionService;
        _viewData = new(services.LocalizationService, services.DateTimeModule);
        _track = new(services.JourneyBlueprintFabric, this, OnClaimAction);
        _window = new(OnViewLoaded);
        services.PurchaseService.RestoredLot += OnRestoredLot;
    }

    /// <summary>
    /// What the track is drawn with. It is false while the premium state is held back, so that the
    /// unlock animation still has something to unlock.
    /// </summary>
    private bool IsPremiumShown => !_holdPremiumState && _trophy.IsPremium();

    /// <summary>
    /// True when the cell before the current one closes its sector, so the player stands just past
    /// a sector's end. No previous cell, or one on island 0, gives false.
    /// </summary>
    private bool IsAtSectorEnd => _cells.GetPreviousCell(_progress.CurrentCell) is { Island: not 0 } previous
        && _cells.IsLastCellInSector(previous.Island, previous.Sector, previous.Id);

    private bool IsOpen => _view != null && _view.IsOpen;

    public void ShowWindow(ITrophyWindowActions trophyWindowActions, bool isLastChance, bool holdPremiumState)
    {
        // Fetched before _previousTrophyId is read below: if this loads the view, OnViewLoaded
        // resets that field to -1.
        _view = _window.View;
        _actions = trophyWindowActions;
        _holdPremiumState = holdPremiumState;
        _isClosing = false;
        _view.Init(this);
        _view.Show(onCompleteShow: () => _delays.WaitForOneFrame().Done(OnWindowShown));

        var isSameTrophy = _previousTrophyId == _trophy.GetCurrentTrophy();
        // The bar jumps only when the trophy has changed. If 4 was shown last, 4 is animated again
        // and 5 is not; after -1 any trophy is animated.
        var animateBar = isSameTrophy || _previousTrophyId < 0;
        _previousTrophyId = _trophy.GetCurrentTrophy();
        // Another trophy has other steps, so the old elements are returned before Refresh fills
        // the track.
        if (!isSameTrophy)
            _track.PushToPool();
        Refresh(isLastChance);
        OnWindowUpdated();
        _view.SetScreenClaimButtonActive(false);
        _view.SnapToElement(_track.GetSupportingElementIndex(), _track.ClaimButtonWidth);
        _view.WaitForInitted(_delays)
            .Done(() => _view.FillBar(_trophy.GetCurrentProgress(), _trophy.GetMaxProgress(), _trophy.GetFirstRewardStep(), animateBar));
    }

    public void OnWindowUpdated()
    {
        // Asking for the time left comes first, because that is what lets OutOfTime notice the
        // end. Refresh then sets _outOfTimeUpdated, so the redraw happens once.
        _view.SetTimer(_viewData.GetTimerLabel(_trophy.GetLeftTime(), _trophy.GetSecondsNearEnd()));
        if (_trophy.OutOfTime() && !_outOfTimeUpdated)
            Refresh(isLastChance: false);
    }

    public void OnClaimAction(int trophyStep)
    {
        if (_trophy.GetRewardsToClaim(trophyStep).Count == 0)
            return; // its button is on its way out
        var claimed = _trophy.ClaimRewards(trophyStep);
        // Premium and time are read now and not in the callback: both may change while the claim
        // window is open, and the animation has to match the moment of the claim.
        var isPremium = _trophy.IsPremium();
        var isOutOfTime = _trophy.OutOfTime();
        ShowRewards(claimed).Done(() =>
        {
            // The trophy window may have been closed while the rewards were on display.
            if (IsOpen)
                _track.PlayClaimAnimation(claimed, isPremium, isOutOfTime);
        });
    }

    public void OnScreenClaimAction()
    {
        _view.SetScreenClaimButtonActive(false);
        // Passes on only the step of the first unclaimed reward; with nothing unclaimed, the click
        // just hides the button.
        if (_trophy.GetUnclaimedRewards() is [var first, ..])
            OnClaimAction(first.StepNum);
    }

    public void OnShowPremiumTrophyAction() => _windowSwitcher.ShowTrophyPremium(OnTrophyPremiumClosed);

    public void OnTrophyElementClickAction(TrophyState state, Transform parent, bool isPremium)
    {
        // Only a premium element that can still be bought opens the offer; clicks on free ones, on
        // ended ones or by an owner of premium do nothing.
        if (isPremium && !_trophy.IsPremium() && state != TrophyState.OutOfTime)
            OnShowPremiumTrophyAction();
    }

    public void OnCloseAction()
    {
        if (_isClosing)
            return;
        _isClosing = true;
        _actions?.CallClosingAction();
        // A trophy is finished when its last reward is available, or when its time is up at a
        // sector's end. Then the claim window and the offer follow one after the other, and the
        // view is closed only after both; otherwise it closes right after the animation.
        var isFinished = _trophy.IsLastRewardAvailable() || (IsAtSectorEnd && _trophy.OutOfTime());
        _view.AnimatedClose().Then(() => isFinished ? ClaimRest().Then(OfferLastChance) : Steps.None).Done(() =>
        {
            // The view may be gone after the windows in between; the caller is told either way.
            _view.Live()?.Close();
            ReportClosed();
        });
    }

    public void OnWindowHide() => ReportClosed();

    private void OnViewLoaded(TrophyView view)
    {
        _track.Attach(view.GetSpawnTransform(), view.GetAnimationSettings(), view.GetUnlockAnimationSettings());
        view.Unloading += _track.PushToPool;
        // A new view has no track elements yet; -1 makes ShowWindow treat the trophy as changed
        // but still animate the bar.
        _previousTrophyId = -1;
    }

    private void OnWindowShown()
    {
        // A frame has passed since the opening, and the player may have closed the window in it.
        if (_isClosing || !IsOpen)
            return;
        _actions?.CallShownAction();
        // With the premium state held back, the unlock plays now, on the same path as after a
        // purchase in the offer. Otherwise the offer may open by itself, though not at a sector's
        // end.
        if (_holdPremiumState)
            OnTrophyPremiumClosed();
        else if (!IsAtSectorEnd && _pushes.CanPushPremiumTrophyOnShowTrophy())
            _pushes.PushPremiumTrophyOnShowTrophy(isLastChance: false, OnTrophyPremiumClosed, onCompleteShow: null);
    }

    private void OnRestoredLot()
    {
        // While premium is held back this does nothing, as the unlock animation is still to reveal
        // it.
        if (IsOpen && IsPremiumShown)
            Refresh(isLastChance: false);
    }

    private void Refresh(bool isLastChance)
    {
        // Read before OutOfTime, which is only up to date once the time left has been asked for.
        var left = _trophy.GetLeftTime();
        _outOfTimeUpdated = _trophy.OutOfTime();
        _view.SetLabel(
            _viewData.GetTitle(_cells.SectorOfTrophy(_progress.CurrentCell, _trophy.IsNewTrophyExists())),
            _viewData.GetTitleProgress(_trophy.GetCurrentProgress(), _trophy.GetMaxProgress()),
            _viewData.GetSubTitle(isLastChance, left, IsPremiumShown),
            _viewData.GetFreeLabel(), _viewData.GetPremiumLabel(), _viewData.PremiumButtonLabel());
        _view.InitInfoHint(_viewData.InfoHintTitle(), _viewData.InfoHintDescription());
        _view.InitTimerHint(left > TimeSpan.Zero);
        _view.SetWindowState(GetTrophyWindowState());
        _track.Init(
            _trophy.GetCollection(), _trophy.GetCurrentTrophy(), _trophy.GetCurrentProgress(),
            _trophy.GetFreeClaimedSteps(), _trophy.GetPremiumClaimedSteps(), IsPremiumShown, _trophy.OutOfTime());
    }

    /// <summary>
    /// Premium comes first, even after the end. Without it, an ended trophy is blocked only if
    /// there are no current premium rewards; with one or more it stays Free.
    /// </summary>
    private TrophyWindowState GetTrophyWindowState() =>
        _trophy.IsPremium() ? TrophyWindowState.Premium
        : _trophy.OutOfTime() && _trophy.GetCurrentPremiumRewards().Count == 0 ? TrophyWindowState.BlockPremium
        : TrophyWindowState.Free;

    private void OnTrophyPremiumClosed()
    {
        if (!IsOpen)
            return;
        // Set even if nothing was bought, since the trophy may have ended while the offer was
        // open.
        _view.SetWindowState(GetTrophyWindowState());
        if (!_trophy.IsPremium())
            return;
        // Cleared before the animation, so that a Refresh from now on draws the track as premium.
        _holdPremiumState = false;
        SetEffectsActive(true);
        _track.PlayUnlockPremiumAnimation(
            _trophy.GetCollection(), _trophy.GetCurrentTrophy(), _trophy.GetCurrentProgress(),
            _trophy.GetLastPremiumClaimed(), _trophy.OutOfTime())
            .Done(() => SetEffectsActive(false));
    }

    private void SetEffectsActive(bool active)
    {
        foreach (var effect in _view.ActivationPremiumFX)
            effect.Live()?.SetActive(active);
    }

    private IPromise ClaimRest()
    {
        if (_trophy.GetUnclaimedRewards() is not { Count: > 0 } rest)
            return Steps.None;
        // The list was fetched before this call, because claimed rewards no longer count as
        // unclaimed; the same list is then shown.
        _trophy.ClaimRewards(rest);
        return ShowRewards(rest);
    }

    /// <summary>
    /// The promise completes when the offer reports its close, which keeps the trophy's view from
    /// closing earlier.
    /// </summary>
    private IPromise OfferLastChance() => _pushes.CanPushPremiumOnClose()
        ? Steps.When(closed => _windowSwitcher.ShowPushTrophyPremium(isLastChance: true, closed, onCompleteShow: null))
        : Steps.None;

    private IPromise ShowRewards(List<ITrophyReward> rows) =>
        Steps.When(closed => _claimWindow.ShowRewards(rows.ConvertAll(row => row.JourneyRewardInfo), closed));

    /// <summary>
    /// Reached from both OnCloseAction and OnWindowHide; swapping the field for null lets only the
    /// first call report. The field is also free again should CallClosedAction open the window
    /// anew.
    /// </summary>
    private void ReportClosed()
    {
        var actions = Interlocked.Exchange(ref _actions, null);
        actions?.CallClosedAction();
        actions?.Reset();
    }
}
