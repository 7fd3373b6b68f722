/*
 * Wires the fast rewards together: a controller with its applier, and a window presenter that
 * works on that controller. ResolveController comes first, since its result is an argument of
 * ResolveWindowController. Each call builds new objects, and each controller keeps its own time of
 * the next refill.
 */
using Tactorix.Journey.Claim;
using Tactorix.Journey.IdleChest;
using Tactorix.Journey.Levels;
using Tactorix.Journey.Progress;
using Tactorix.Journey.Services;

namespace Tactorix.Journey.FastRewards;

public interface IFastRewardsFactory
{
    IFastRewardsController ResolveController();

    IFastRewardsWindowController ResolveWindowController(
        IFastRewardsController fastRewardsController, JourneyWindowSwitcher journeyWindowSwitcher,
        IRewardClaimWindowController rewardClaimWindowController);
}

public interface IFastRewardsWindowController
{
    void ShowWindow();
}

public sealed class FastRewardsFactory(
    JourneyServiceContainer services, UserDataManager progress, ISectorMapCellsCollection cells, IIdleChestDataCollection rows,
    IIdleChestRewardApplier chestApplier, IIdleChestStatisticController statistics) : IFastRewardsFactory
{
    /// <summary>
    /// The same progress object is the applier's writer and the controller's reader, so both work
    /// on one state of the uses.
    /// </summary>
    public IFastRewardsController ResolveController() => new FastRewardsController(
        cells, rows, new FastRewardsApplier(chestApplier, services.JourneyResourceUserData, progress, statistics),
        progress, services.DateTimeModule, services.FastRewardsConstants);

    public IFastRewardsWindowController ResolveWindowController(
        IFastRewardsController fastRewardsController, JourneyWindowSwitcher journeyWindowSwitcher,
        IRewardClaimWindowController rewardClaimWindowController) =>
        new FastRewardsPresenter(services, fastRewardsController, rewardClaimWindowController);
}
