/*
 * Builds the map's controller and presenter and gives callers a narrow way to open the map.
 * SectorFactory makes the SectorPresenter in ResolveWindowController, keeps it for Dispose and
 * wraps it in a SectorWindowController. That wrapper forwards its calls to the presenter and
 * raises the clouds first where the caller asks for them.
 */
using Tactorix.Config.Pve;
using Tactorix.Journey.FastRewards;
using Tactorix.Journey.GemFund;
using Tactorix.Journey.IdleChest;
using Tactorix.Journey.Levels;
using Tactorix.Journey.Mates;
using Tactorix.Journey.Progress;
using Tactorix.Journey.Services;
using Tactorix.Journey.Trophies;
using Tactorix.Meta.Results;
using Tactorix.Ui.Framework.Windows.Covers;

namespace Tactorix.Journey.Map;

public interface ISectorWindowController
{
    void ShowWindow(bool fromMainWindow);

    /// <param name="onCompleteShow">Runs when the map is shown, or can't be.</param>
    void ShowWindowWithClouds(bool fromMainWindow, Action? onCompleteShow);

    void UpdateWarlordPosition();

    void ShowAndStartFight(bool fromMainWindow);
}

/// <inheritdoc/>
public sealed class SectorWindowController(SectorPresenter presenter) : ISectorWindowController
{
    public void ShowWindow(bool fromMainWindow) => presenter.ShowWindow(fromMainWindow);

    public void ShowWindowWithClouds(bool fromMainWindow, Action? onCompleteShow)
    {
        // When the clouds refuse to start, the map isn't opened and the callback runs at once, so
        // the caller isn't left waiting.
        if (!CloudsManager.SimpleShowClouds(() => presenter.ShowWindowWithClouds(fromMainWindow, onCompleteShow)))
            onCompleteShow?.Invoke();
    }

    /// <summary>
    /// With false, a shown cell that has been won meanwhile counts as a return from the fight,
    /// which starts the steps after a win.
    /// </summary>
    public void UpdateWarlordPosition() => presenter.UpdateWarlordPosition(fromMainWindow: false);

    /// <summary>
    /// Raises no clouds here, unlike ShowWindowWithClouds.
    /// </summary>
    public void ShowAndStartFight(bool fromMainWindow) => presenter.ShowWindowWithCloudsAndStartFight(fromMainWindow);
}

/// <summary>Makes the map's objects; disposing it takes the map out of the scene.</summary>
public sealed class SectorFactory(
    JourneyServiceContainer services, UserDataManager progress, ISectorMapCellsCollection cells,
    ISectorMatesServerRequest? matesServerRequest, IRankModule rankModule, ILevelDataHelperService levels) : IDisposable
{
    private SectorPresenter? _presenter;

    /// <summary>
    /// One progress object serves both for reading the saved position and for writing the dialog
    /// mark.
    /// </summary>
    public ISectorController ResolveController() => new SectorController(progress, progress, cells, levels, matesServerRequest);

    public ISectorWindowController ResolveWindowController(
        JourneyWindowSwitcher windowSwitcher, IJourneyPushWindowsHandler pushWindowsHandler, ISectorController sectorController,
        IIdleChestController idleChestController, IFastRewardsController fastRewardsController, ITrophyController trophyController,
        IGemFundController gemFundController, IJourneyProgressStatisticController statisticsController)
    {
        _presenter = new(
            services, windowSwitcher, sectorController, cells, trophyController, idleChestController,
            fastRewardsController, gemFundController, pushWindowsHandler, rankModule, statisticsController);
        return new SectorWindowController(_presenter);
    }

    /// <summary>
    /// Does nothing when no window controller has been resolved.
    /// </summary>
    public void Dispose() => _presenter?.Dispose();
}
