/*
 * Builds the idle chest's controller and the presenter of its window from the campaign's shared
 * services. The caller resolves the controller first and hands it to ResolveWindowController, so
 * that both work on the same state.
 */
using Tactorix.Journey.Claim;
using Tactorix.Journey.Levels;
using Tactorix.Journey.Progress;
using Tactorix.Journey.Services;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Results;
using static Tactorix.Journey.JourneyServices;

namespace Tactorix.Journey.IdleChest;

public interface IIdleChestFactory
{
    IIdleChestController ResolveController();

    IIdleChestWindowController ResolveWindowController(
        IIdleChestController idleChestController, JourneyWindowSwitcher journeyWindowSwitcher,
        IRewardClaimWindowController rewardClaimWindowController);
}

public interface IIdleChestWindowController
{
    /// <summary>Grants the chest's content at once, and shows it.</summary>
    void ShowWindow(Action? onClose);

    void Reset();
}

public sealed class IdleChestFactory(
    JourneyServiceContainer services, UserDataManager progress, ISectorMapCellsCollection cells,
    IIdleChestDataCollection rows, IIdleChestRewardApplier applier)
    : IIdleChestFactory
{
    /// <summary>
    /// Each call makes a new controller with its own record of seconds and last rates, while the
    /// applier, and with it the last roll, is shared between them. The progress object serves as
    /// both reader and writer of the chest's data.
    /// </summary>
    public IIdleChestController ResolveController() =>
        new IdleChestController(
            rows, progress, progress, services.DateTimeModule, applier, services.IdleChestConstants, services.JourneyQuestService, cells);

    public IIdleChestWindowController ResolveWindowController(
        IIdleChestController idleChestController, JourneyWindowSwitcher journeyWindowSwitcher,
        IRewardClaimWindowController rewardClaimWindowController) =>
        new IdleChestPresenter(
            services, idleChestController, rewardClaimWindowController, Required<IRankModule>(), Required<IJourneyNotificationManager>());
}
