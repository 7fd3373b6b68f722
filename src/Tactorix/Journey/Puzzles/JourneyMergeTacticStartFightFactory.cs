/*
 * Builds the controller and the window for the step before a puzzle, around one shared
 * UserDataManager, so that reads and writes reach the same progress. The fight controller is made
 * first and then given to the second method, whose presenter calls it.
 */
using Tactorix.Journey.Levels;
using Tactorix.Journey.Progress;
using Tactorix.Journey.Services;
using Tactorix.Journey.Trophies;

namespace Tactorix.Journey.Puzzles;

public interface IMergeTacticStartFightWindowController
{
    /// <inheritdoc cref="Fights.IStartFightWindowController.ShowWindow"/>
    void ShowWindow(Action? onSuccess);
}

public sealed class JourneyMergeTacticStartFightFactory(
    JourneyServiceContainer services, UserDataManager progress, ISectorMapCellsCollection cells,
    IJourneyProgressStatisticController statistics, IFinishCreativeBattleController finishCreativeBattleController)
{
    /// <summary>
    /// The manager is passed twice, once as writer and once as reader.
    /// </summary>
    public MergeTacticStartFightController ResolveMergeTacticStartFightController(ITrophyController trophyController) =>
        new(progress, progress, cells, trophyController, statistics, services.ExternalWindowService, finishCreativeBattleController);

    public IMergeTacticStartFightWindowController ResolveMergeTacticStartFightWindowController(
        MergeTacticStartFightController controller) =>
        new MergeTacticStartFightWindowController(new(services, progress, controller), progress, cells);
}
