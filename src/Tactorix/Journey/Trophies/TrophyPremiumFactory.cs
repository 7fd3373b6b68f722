/*
 * Builds the two objects behind the premium offer: a controller that wraps the trophy's own
 * controller, and the presenter that runs the offer's window on top of it. A caller needs the
 * premium controller first, since the second method takes it as an argument. Nothing is cached
 * here, so each call gives a new object.
 */
using Tactorix.Journey.Claim;
using Tactorix.Journey.Levels;
using Tactorix.Journey.Progress;
using Tactorix.Journey.Services;

namespace Tactorix.Journey.Trophies;

public interface ITrophyPremiumFactory
{
    ITrophyPremiumController ResolveController(ITrophyController controller);

    ITrophyPremiumWindowController ResolveWindowController(
        JourneyWindowSwitcher journeyWindowSwitcher, ITrophyPremiumController controller,
        IRewardClaimWindowController rewardClaimWindowController);
}

public interface ITrophyPremiumWindowController
{
    /// <summary>The player has asked for the offer.</summary>
    void ShowWindow(Action? onCloseAction);

    /// <summary>The offer opens by itself.</summary>
    void ShowPushWindow(bool isLastChance, Action? onCloseAction, Action? onCompleteShow);
}

public sealed class TrophyPremiumFactory(JourneyServiceContainer services, IGetSectorUserData progress, ISectorMapCellsCollection cells)
    : ITrophyPremiumFactory
{
    public ITrophyPremiumController ResolveController(ITrophyController controller) =>
        new TrophyPremiumController(controller, services.TrophyConstants);

    /// <summary>
    /// The presenter subscribes to the purchase service's RestoredLot while it is built, so this
    /// call has an effect before any window is shown.
    /// </summary>
    public ITrophyPremiumWindowController ResolveWindowController(
        JourneyWindowSwitcher journeyWindowSwitcher, ITrophyPremiumController controller,
        IRewardClaimWindowController rewardClaimWindowController) =>
        new TrophyPremiumPresenter(services, controller, rewardClaimWindowController, progress, cells);
}
