/*
 * Builds the trophy's controller and the presenter of its window from the services of the journey.
 * The controller comes first, because ResolveWindowController takes it as an argument and the
 * presenter works on that same instance. Neither result is kept here: each call makes a new
 * object.
 */
using Tactorix.Journey.Claim;
using Tactorix.Journey.Levels;
using Tactorix.Journey.Progress;
using Tactorix.Journey.Services;
using Tactorix.Meta.Hub;
using static Tactorix.Journey.JourneyServices;

namespace Tactorix.Journey.Trophies;

public interface ITrophyFactory
{
    ITrophyController ResolveController();

    ITrophyWindowController ResolveWindowController(
        ITrophyController trophyController, JourneyWindowSwitcher journeyWindowSwitcher, IJourneyPushWindowsHandler pushWindowsHandler,
        IRewardClaimWindowController rewardClaimWindowController);
}

public interface ITrophyWindowController
{
    /// <param name="isLastChance">The trophy belongs to the sector that the player has just finished.</param>
    /// <param name="holdPremiumState">The premium track was just bought: it is shown locked, and then opens.</param>
    void ShowWindow(ITrophyWindowActions trophyWindowActions, bool isLastChance, bool holdPremiumState);
}

/// <summary>
/// Adds no members; it gives the trophy window its own type of callbacks, each of which may be
/// null.
/// </summary>
public interface ITrophyWindowActions : IBaseWindowActions;

public sealed class TrophyWindowActions(Action? closedAction, Action? shownAction, Action? closingAction)
    : BaseWindowActions(closedAction, shownAction, closingAction), ITrophyWindowActions;

public sealed class TrophyFactory(
    JourneyServiceContainer services, TrophyUserDataManager userData, IGetSectorUserData progress, ISectorMapCellsCollection cells,
    IJourneyProgressStatisticController statistics) : ITrophyFactory
{
    /// <summary>
    /// The user data goes in twice, as reader and as writer, so the controller reads back what it
    /// has written. Construction has effects: it may restore a bought premium flag, and it hands
    /// its countdown to the notification manager.
    /// </summary>
    public ITrophyController ResolveController() => new TrophyController(
        userData, userData, Required<ITrophyRewardsCollectionService>(), Required<ITrophyStaticDataCollectionService>(),
        services.DateTimeModule, statistics, services.PurchaseService, Required<IJourneyNotificationManager>());

    public ITrophyWindowController ResolveWindowController(
        ITrophyController trophyController, JourneyWindowSwitcher journeyWindowSwitcher, IJourneyPushWindowsHandler pushWindowsHandler,
        IRewardClaimWindowController rewardClaimWindowController) =>
        new TrophyPresenter(
            services, trophyController, progress, cells, journeyWindowSwitcher, pushWindowsHandler, rewardClaimWindowController);
}
