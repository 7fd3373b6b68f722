/*
 * Puts together the objects around a fight on the journey's map: the controller that starts it,
 * the one through which outside features win a cell, and the window controller. One
 * UserDataManager serves as both the reading and the writing side, so a result saved by a
 * controller is what the window reads next. A start fight controller is resolved first, because
 * the window controller takes it as an argument.
 */
using Tactorix.Config.Pve;
using Tactorix.Journey.Levels;
using Tactorix.Journey.Progress;
using Tactorix.Journey.Services;
using Tactorix.Journey.Trophies;

namespace Tactorix.Journey.Fights;

public interface IStartFightWindowController
{
    /// <summary>Shows the current cell's fight; for a locked cell only the reason.</summary>
    /// <param name="onSuccess">Runs before the window comes, if it does.</param>
    void ShowWindow(Action? onSuccess);

    void Reset();
}

public sealed class JourneyStartFightFactory(
    JourneyServiceContainer services, UserDataManager progress, ISectorMapCellsCollection cells,
    IJourneyProgressStatisticController statistics, ILevelDataHelperService levels)
{
    /// <summary>
    /// Built once per factory and shared by the window controllers resolved here; it covers levels
    /// of the type "journey" alone.
    /// </summary>
    private readonly FightInfo _fightInfo = new(levels.AllLevelsWithType("journey"), cells);

    public IStartFightController ResolveStartFightController(ITrophyController trophyController) =>
        new StartFightController(
            progress, progress, cells, trophyController, services.JourneyQuestService, statistics, services.ExternalWindowService);

    public IExternalFightController ResolveExternalFightController(ITrophyController trophyController) =>
        new ExternalFightController(progress, progress, cells, trophyController, statistics);

    public IStartFightWindowController ResolveStartFightWindowController(IStartFightController startFightController) =>
        new StartFightWindowController(new(services, progress, startFightController), progress, _fightInfo, cells);
}
