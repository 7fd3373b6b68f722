/*
 * Runs the islands map, from filling its slots to answering taps on them. The window link's
 * callback prepares a view, then Show sets its texts and scroll, and Mark moves the swords and
 * highlights to a sector. ShowWindow does this for the current sector, while ShowSectorUnlock
 * starts from the old one, plays the opening and then marks the current one. IslandsMapViewData
 * looks up the texts.
 */
using Tactorix.Assets.Sounds.Library;
using Tactorix.Journey.Levels;
using Tactorix.Journey.Map.Cells;
using Tactorix.Journey.Services;
using Tactorix.Ui.Effects.Texts;
using Tactorix.Ui.Framework.Windows.Covers;

namespace Tactorix.Journey.Islands;

/// <summary>
/// Nothing is cached: each read localizes again.
/// </summary>
public sealed class IslandsMapViewData(ILocalizationService localization)
{
    public const string BackgroundName = "journey_islands_map_bg";

    public string IslandsMapTitle => localization.Localize("#journey_islands_map_title");

    public string PassedSectorFlyText => localization.Localize("#journey_sector_passed_flytext");

    public string ComingSoonFlyText => localization.Localize("#journey_sector_comingsoon");

    public string HintTitle => localization.Localize("#journey_map_hint_title");

    public string HintDescription => localization.Localize("#journey_map_hint_description");

    /// <summary>
    /// The sector's text form is part of the key, so changing how SectorData prints would break the
    /// lookup here and in LockedFlyTextForSector.
    /// </summary>
    public string SectorName(SectorData sector) => localization.Localize($"#sector_map_name_{sector}");

    public string LockedFlyTextForSector(SectorData sector) => localization.Localize($"#journey_sector_{sector}_locked_flytext");
}

/// <summary>The overview of the whole campaign.</summary>
public sealed class IslandsMapPresenter : IIslandsMapWindowController
{
    private readonly JourneyWindowSwitcher _windowSwitcher;
    private readonly IslandsMapController _mapController;
    /// <summary>
    /// Tells CurrentSector when the progress has run past the last cell, in which case it steps
    /// back one cell.
    /// </summary>
    private readonly ISectorMapCellsCollection _cellsCollection;
    private readonly IDelayedActionService _delayedActionService;
    private readonly IslandsMapViewData _mapViewData;
    private readonly IslandCollectionPresenter _islands;
    private readonly WindowLink<IslandsMapView> _window;

    public IslandsMapPresenter(
        JourneyServiceContainer services, JourneyWindowSwitcher windowSwitcher,
        IslandsMapController mapController, ISectorMapCellsCollection cellsCollection)
    {
        _windowSwitcher = windowSwitcher;
        _mapController = mapController;
        _cellsCollection = cellsCollection;
        _delayedActionService = services.DelayedActionService;
        _mapViewData = new(services.LocalizationService);
        _islands = new(services.JourneyBlueprintFabric, _mapViewData, cellsCollection);
        _window = new(view =>
        {
            // Must come before the elements are created, because Init destroys whatever is in the
            // slots.
            view.Init(OpenCurrentSector);
            _islands.CreateIslandsElements(view.GetIslandPlaceholders(), OnIslandElementClicked);
        });
    }

    private IslandsMapView View => _window.View;

    /// <summary>The last one when the campaign is finished.</summary>
    private SectorData CurrentSector =>
        (_cellsCollection.IsOutOfCells(_mapController.CurrentCell)
            ? _cellsCollection.GetPreviousCell(_mapController.CurrentCell)
            : _mapController.CurrentCell).GetSector();

    public void ShowWindow() => Show(CurrentSector, null);

    public void ShowSectorUnlock(SectorData currentSector, SectorData newSector)
    {
        AudioLibrary.JourneySounds.NewSector();
        // Held across the waits, so that the last step can check this same view and skip the
        // animation if it is gone.
        var view = View;
        // The buttons are locked while Open runs. Afterwards the sector is taken from the
        // progress, not from newSector, so the marks agree with it even if the animation was
        // skipped.
        Waits.Locked(view.LockButtons, Open, view).Done(() => Mark(CurrentSector));

        // The animation waits until the clouds have gone, which would hide it.
        IPromise Open() => Steps.When(shown => Show(currentSector, shown))
            .Then(() => _delayedActionService.WaitForCondition(() => !CloudsManager.CloudsContinues))
            .Then(() => view != null ? new OpenSectorAnimator(_islands, view).Animate(currentSector, newSector) : Steps.None);
    }

    /// <summary>
    /// The sector is a parameter because an unlock has to start from the old one, though the
    /// progress may already be ahead.
    /// </summary>
    private void Show(SectorData sector, Action? onShown)
    {
        View.SetScrollLocked(_mapController.IsScrollLocked());
        View.Show(onShown);
        _islands.UpdateSectorNames();
        View.SetTitle(_mapViewData.IslandsMapTitle);
        View.InitDescriptionHint(_mapViewData.HintTitle, _mapViewData.HintDescription);
        Mark(sector);
        // Uses the sector number as an index into the slots; the slide, if there is one, is not
        // waited for.
        View.SnapToSector(sector.SectorNum);
    }

    private void Mark(SectorData sector)
    {
        _islands.UpdateCurrentSector(sector);
        View.SetSwordsPosition(_islands.GetSectorPosition(sector));
        View.SetSwordsScale(1);
        // Sector 4 turns on particles 0 to 4 and, with three sectors to an island, 4 / 3 = 1
        // leaves islands 0 and 1 in full colour.
        View.SetActiveSector(sector.SectorNum);
    }

    // The islands stay until the map covers them: there is nothing behind them.
    private void OpenCurrentSector() => Waits.Locked(
        View.LockButtons, () => Steps.When(shown => _windowSwitcher.ShowSectorWindowWithClouds(fromMainWindow: false, shown)),
        null).Done(View.Close);

    private void OnIslandElementClicked(IslandElement element)
    {
        // Only the current sector can be entered; a tap on another slot just explains why not.
        if (element.CurrentState == EFlagState.Current)
        {
            OpenCurrentSector();
            return;
        }
        // ComingSoon takes the last case, with a text that names no sector, since such a slot
        // holds only the default one.
        FlyText.ShowNotice(element.CurrentState switch
        {
            EFlagState.NotReached => _mapViewData.LockedFlyTextForSector(element.Sector),
            EFlagState.Beaten => _mapViewData.PassedSectorFlyText,
            _ => _mapViewData.ComingSoonFlyText,
        });
    }
}
