/*
 * Loads the map's window, builds the sector's cells and pin, and keeps them on the cell that the
 * player has seen. Showing goes through Prepare and InitializeWindow, then View.Show, then
 * UpdateWarlordPosition, which moves the map on once the window has the focus.
 * _lastShownIslandSector decides what is drawn: sector, background, labels and pin follow it, not
 * the saved CurrentCell, until TryInitIslandView brings the two together. The cell map, its
 * controller and animator survive an unloaded window and are hung into the next one, while view,
 * pin and notifier are made anew.
 */
using Tactorix.Journey.FastRewards;
using Tactorix.Journey.GemFund;
using Tactorix.Journey.IdleChest;
using Tactorix.Journey.Levels;
using Tactorix.Journey.Map.Cells;
using Tactorix.Journey.Progress;
using Tactorix.Journey.Services;
using Tactorix.Journey.Trophies;
using Tactorix.Meta.Results;
using Tactorix.Meta.Tutorial;
using Tactorix.Ui.Framework.Windows.Covers;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Journey.Map;

/// <summary>
/// Builds the map and keeps it in step with the player's position. After a win it shows the won cell until the pin has walked on.
/// </summary>
public sealed partial class SectorPresenter : ISectorEventReceiver, ISectorCellEventReceiver, IWarlordPointEventReciever, IDisposable
{
    private readonly JourneyServiceContainer _services;
    private readonly JourneyWindowSwitcher _windowSwitcher;
    private readonly ISectorController _sectorController;
    private readonly ISectorMapCellsCollection _mapCellsCollection;
    private readonly ITrophyController _trophyController;
    private readonly IIdleChestController _chestController;
    private readonly IFastRewardsController _fastRewardsController;
    private readonly IGemFundController _gemFundController;
    private readonly IJourneyPushWindowsHandler _pushWindowsHandler;
    private readonly JourneyCompleteCellHandler _completeCellHandler;
    private readonly IRankModule _rankModule;
    private readonly IJourneyProgressStatisticController _statisticsController;
    private readonly SectorViewData _sectorViewData;

    // The map outlives the window; the pin goes with it.
    private SectorView? _sectorView;
    private WarlordPoint _warlordPoint = null!;
    private SectorCellsMap? _sectorCellsMap;
    private SectorCellMapController _sectorCellMapController = null!;
    private CellChangeStateAnimator _cellChangeStateAnimator = null!;

    /// <summary>
    /// The cell the map stands for, which is one behind CurrentCell after a win until the steps
    /// that follow it are over.
    /// </summary>
    private Cell _lastShownIslandSector;
    private bool _fromMainWindow;

    public SectorPresenter(
        JourneyServiceContainer services, JourneyWindowSwitcher windowSwitcher, ISectorController sectorController,
        ISectorMapCellsCollection mapCellsCollection, ITrophyController trophyController, IIdleChestController chestController,
        IFastRewardsController fastRewardsController, IGemFundController gemFundController,
        IJourneyPushWindowsHandler pushWindowsHandler, IRankModule rankModule, IJourneyProgressStatisticController statisticsController)
    {
        _services = services;
        _windowSwitcher = windowSwitcher;
        _sectorController = sectorController;
        _mapCellsCollection = mapCellsCollection;
        _trophyController = trophyController;
        _chestController = chestController;
        _fastRewardsController = fastRewardsController;
        _gemFundController = gemFundController;
        _pushWindowsHandler = pushWindowsHandler;
        _rankModule = rankModule;
        _statisticsController = statisticsController;
        _sectorViewData = new(services.LocalizationService, services.DateTimeModule);
        // Made before the next statement, which already asks it about the trophy.
        _completeCellHandler = new(services, windowSwitcher, trophyController, sectorController, mapCellsCollection, pushWindowsHandler);

        // After the last win there is no cell to move on to, so the map stays on the last one.
        // Otherwise a win whose dialog or trophy is still unseen starts the map on the won cell,
        // and the walk follows.
        _lastShownIslandSector = IsFinished
            ? PreviousCell
            : sectorController.CurrentVisualCell(_completeCellHandler.ShouldOpenUnclaimedPreviousSectorTrophy(PreviousCell));
        // Registered once for the presenter's life, so each listener looks up the window of the
        // moment and does nothing without one. The gems bar is held when the reward is applied and
        // let go when its animation starts.
        rankModule.RegisterApplyRankRewardListener(() => _sectorView.Live()?.HoldGemsBar());
        rankModule.RegisterRankRewardDidStartAnimatingListener(() => _sectorView.Live()?.ReleaseGemsBar());
    }

    /// <summary>For what runs only while the window is loaded.</summary>
    private SectorView View => _sectorView.Live() ?? throw new InvalidOperationException("The map's window is not loaded");

    private Cell CurrentCell => _sectorController.CurrentCell;

    /// <summary>
    /// Its Island is 0 when no cell comes before the current one.
    /// </summary>
    private Cell PreviousCell => _mapCellsCollection.GetPreviousCell(CurrentCell);

    private bool IsFinished => _sectorController.IsJourneyFinished();

    /// <summary>The dialog on entering the sector is still to come.</summary>
    private bool IsEntering => !IsFinished && CurrentCell.Id == 1 && !_sectorController.IsEntryDialogShown;

    /// <summary>For the way back from a puzzle, which has left the map where it was.</summary>
    public void ShowWindow(bool fromMainWindow)
    {
        Prepare(fromMainWindow);
        // Not waited for: the map shows at once and the picture follows when it has come.
        SetBG();
        View.GetCellPointer().Hide();
        View.Show(null);
        UpdateWarlordPosition(fromMainWindow);
        if (!_trophyController.IsTrophyExists())
            _trophyController.SetNewTrophy();
    }

    /// <summary>Shows the map when its picture has come or can't be had, and opens the clouds.</summary>
    /// <returns>Resolves when showing has begun, before the window is fully visible.</returns>
    public IPromise ShowWindowWithClouds(bool fromMainWindow, Action? onCompleteShow)
    {
        Prepare(fromMainWindow);
        if (!_trophyController.IsTrophyExists() && !_sectorController.CurrentCellIsFirstCell())
            _trophyController.SetNewTrophy();
        return SetBG().Surely(null).Then(_services.DelayedActionService.WaitForOneFrame).Done(() =>
        {
            InitializeWindow(); // it may have been unloaded meanwhile
            View.Show(onCompleteShow);
            CloudsManager.SimpleHideClouds();
            UpdateWarlordPosition(fromMainWindow);
        });
    }

    /// <summary>
    /// Opens no fight while the map still has a boss's end or a new sector to show: after the next win it couldn't do so any more.
    /// </summary>
    public void ShowWindowWithCloudsAndStartFight(bool fromMainWindow) => ShowWindowWithClouds(fromMainWindow, () =>
    {
        // On the first cell of a later sector with its dialog still to come only the map opens; on
        // the very first cell the fight opens all the same.
        if (!IsPending(PreviousCell) && (!IsEntering || _sectorController.CurrentCellIsFirstCell()))
            OnOpenStartFightAction();
    });

    public void OnWindowUnloaded()
    {
        // Unlocked while View can still reach the window; once the field is cleared it throws.
        View.LockButtons(false);
        _sectorView = null;
        if (_sectorCellsMap == null)
            return;
        // Hidden and hung under the canvas root, or the map would go down with the window.
        _sectorCellsMap.Owner.SetActive(false);
        _sectorCellsMap.Transform.SetParent(WindowManager.instance.cnvsRoot, keepWorld: false);
    }

    /// <summary>For a restart of the game, which assembles the campaign again.</summary>
    public void Dispose()
    {
        _sectorView.Live()?.Unbind();
        _sectorView = null;
        // Destroyed apart from the window, because the map may be parked under the canvas root.
        if (_sectorCellsMap != null)
            SceneObject.Destroy(_sectorCellsMap.Owner);
    }

    private void Prepare(bool fromMainWindow)
    {
        _fromMainWindow = fromMainWindow;
        // The window comes first: the basket is drawn through View, which throws without one.
        InitializeWindow();
        UpdateIdleChest();
    }

    private void InitializeWindow()
    {
        // A window that is still loaded is kept as it is, so callers may ask again after a wait.
        if (_sectorView != null)
            return;
        TryToPreloadCreativeLevel();
        _sectorView = WindowManager.instance.LoadWindow<SectorView>()!;
        View.Init(this);
        View.GetCellPointer().Hide();
        if (_sectorCellsMap == null)
        {
            CreateCellMap();
        }
        else
        {
            _sectorCellsMap.Transform.SetParent(View.GetSpawnTransform(), keepWorld: false);
            _sectorCellsMap.Owner.SetActive(true);
            _cellChangeStateAnimator.HideCopies();
            View.SetNewSector(_sectorCellsMap);
        }
        // Comes after the cell map, whose controller and animator the pin is given.
        CreateWarlordPoint();
        CreateRewardUpgradeNotifier();
        FillStaticData();
        _pushWindowsHandler.RegisterJourneySectorOpen();
        _nextTimerUpdate = DateTime.MinValue;
    }

    private void CreateCellMap()
    {
        var fabric = _services.JourneyBlueprintFabric;
        var shown = _lastShownIslandSector;
        _sectorCellsMap = fabric.CreateSectorBlueprint(shown.GetSector(), View.GetSpawnTransform(), "Sector");
        View.SetNewSector(_sectorCellsMap);
        // The start index is the Id less one: cell 5 is at index 4.
        _sectorCellMapController = new(new(fabric), _mapCellsCollection.GetCellsBySectorIsland(shown), this, _sectorCellsMap, shown.Id - 1);
        _cellChangeStateAnimator = new(
            View.GetAnimationSettings(), fabric, _sectorCellsMap.FlagSpawnTransform, _services.DelayedActionService);
    }

    private void CreateWarlordPoint()
    {
        _warlordPoint = _services.JourneyBlueprintFabric.CreateWarlordPoint(View.GetWarlordPointTransform());
        _warlordPoint.Init(_cellChangeStateAnimator, _sectorCellMapController, this, IsFinished);
        View.SetWarlordPoint(_warlordPoint);
        View.SetJourneyFinishedState(IsFinished);
        SetWarlordPortrait();
        PlaceWarlord();
    }

    /// <summary>Brings cells and pin to the shown cell without a walk.</summary>
    private void PlaceWarlord()
    {
        // The cells go first, because the pin is put on whatever cell their controller holds as
        // current.
        _sectorCellMapController.ReinitCurrentCell(_lastShownIslandSector.Id - 1);
        View.SetWarlordPosition(needAnimate: false);
    }

    /// <summary>Builds the map for another sector. The old one stays while its trophy has something to claim.</summary>
    private void InitIslandView()
    {
        // With the last sector's trophy unclaimed and CurrentCell at 1 of the next, the map is
        // built for the sector just won, on its last cell. The same goes for a finished journey,
        // whose current cell lies outside the cells.
        var staysBehind = IsFinished || (CurrentCell.Id == 1 && _completeCellHandler.ShouldOpenUnclaimedPreviousSectorTrophy(PreviousCell));
        _lastShownIslandSector = staysBehind ? PreviousCell : CurrentCell;
        CreateCellMap();
        TrySetNewTrophy();
        CreateWarlordPoint();
        SetBG();
        FillStaticData();
    }

    private void TryInitIslandView()
    {
        // Within a sector only the field moves on; the caller must then place or walk the pin.
        // Another sector needs a new map, where CreateWarlordPoint has already placed it.
        if (_lastShownIslandSector.EqualSector(CurrentCell))
            _lastShownIslandSector = CurrentCell;
        else
            InitIslandView();
    }

    private void UpdateIsland()
    {
        TryInitIslandView();
        PlaceWarlord();
        FillStaticData();
        // Entering holds until the entry dialog is marked as shown, so a showing that is broken
        // off before that triggers it again next time.
        if (!IsEntering)
            return;
        _statisticsController.RegisterStartSector();
        _services.TutorialService.ReceiveTrigger($"{TutorialTriggers.JourneySectorDialogFirstTimeShown}{CurrentCell}");
    }

    private IPromise SetBG()
    {
        var sector = _lastShownIslandSector.GetSector();
        return _services.JourneyAssetManager.GetBackground(SectorViewData.GetBackgroundName(sector)).Done(sprite =>
        {
            // A picture that comes after the map has gone on to another sector is dropped, or it
            // would cover the new one's.
            if (sector == _lastShownIslandSector.GetSector())
                _sectorView.Live()?.SetBackground(sprite);
        });
    }

    private void FillStaticData()
    {
        // Names follow the sector on show, which can be the one before the player's.
        var sector = _lastShownIslandSector.GetSector();
        View.InitLabelData(
            _sectorViewData.SectorName(sector), _sectorViewData.MapButtonLabel(),
            _sectorViewData.FightButtonLabel(), _sectorViewData.GemFundLabel());
        View.InitSectorDescriptionHint(_sectorViewData.GetSectorHintTitle(sector), _sectorViewData.GetSectorHintDescription(sector));
        View.SetTrophyButtonVisible(_trophyController.IsTrophyExists());
    }

    private void SetWarlordPortrait() =>
        _services.JourneyAssetManager.GetWarlordPortrait(_services.PlayerUserData.WarlordImage)?.ApplyToSprite(_warlordPoint.WarlordImage);

    private void TryToPreloadCreativeLevel()
    {
        // An id such as a_b_3_x preloads name b and level 3; with fewer than three parts nothing
        // is loaded ahead. IsFinished is tested first, since a finished journey's current cell
        // lies outside the cells.
        if (!IsFinished && _mapCellsCollection.GetCellData(CurrentCell) is var cell
            && cell.IsPuzzle() && cell.LevelIdStr.Split('_') is [_, var name, var level, ..])
            _services.ExternalWindowService.PreloadCreative(name, level);
    }
}
