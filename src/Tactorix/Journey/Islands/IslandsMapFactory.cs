/*
 * Builds the controller and the window presenter of the islands map from the campaign's services.
 * The controller is resolved first and then passed to ResolveWindowController; each call makes a
 * new object.
 */
using Tactorix.Config.Unlocks;
using Tactorix.Journey.Levels;
using Tactorix.Journey.Progress;
using Tactorix.Journey.Services;

namespace Tactorix.Journey.Islands;

public interface IIslandsMapWindowController
{
    void ShowWindow();

    /// <summary>Shows the islands, and plays the opening of the new sector on them.</summary>
    void ShowSectorUnlock(SectorData currentSector, SectorData newSector);
}

public sealed class IslandsMapController(IGetSectorUserData getSectorUserData, IIslandsMapConstants islandsMapConstants)
{
    /// <summary>
    /// Read from the progress at each access, so the map follows the player without being told.
    /// </summary>
    public Cell CurrentCell => getSectorUserData.CurrentCell;

    /// <summary>
    /// Evaluated at each call, so an unlock takes effect the next time the window is shown.
    /// </summary>
    public bool IsScrollLocked() => UnlockDataUtils.IsLocked(islandsMapConstants.IslandsMapScrollUnlock);
}

public sealed class IslandsMapFactory(
    JourneyServiceContainer services, IGetSectorUserData progress, ISectorMapCellsCollection cells, IIslandsMapConstants constants)
{
    public IslandsMapController ResolveController() => new(progress, constants);

    public IIslandsMapWindowController ResolveWindowController(
        JourneyWindowSwitcher journeyWindowSwitcher, IslandsMapController islandsMapController) =>
        new IslandsMapPresenter(services, journeyWindowSwitcher, islandsMapController, cells);
}
