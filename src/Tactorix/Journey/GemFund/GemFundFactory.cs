/*
 * Builds the gem fund's controller and the presenter of its window. Both get the one
 * GemFundStepCollection made here, so they read the same steps. The caller resolves the controller
 * first and passes it in for the window; each resolve call creates a new object.
 */
using Tactorix.Journey.Claim;
using Tactorix.Journey.Progress;
using Tactorix.Journey.Services;
using Tactorix.Meta.Hub;
using static Tactorix.Journey.JourneyServices;

namespace Tactorix.Journey.GemFund;

public interface IGemFundFactory
{
    IGemFundController ResolveController();

    IGemFundWindowController ResolveWindowController(
        IGemFundController controller, IRewardClaimWindowController rewardClaimWindowController);
}

public interface IGemFundWindowController
{
    /// <param name="onCompleteAction">Runs when the window is shown.</param>
    void ShowWindow(IGemFundWindowActions actions, Action? onCompleteAction);
}

public sealed class GemFundFactory(
    JourneyServiceContainer services, GemFundUserDataManager userData, IGetStartFightData fights, IGemFundStaticsController statistics)
    : IGemFundFactory
{
    /// <summary>
    /// Keeps the dictionary that the provider holds at this moment. Reading the table again gives
    /// the provider a new one, so the table has to be read before the factory is built.
    /// </summary>
    private readonly GemFundStepCollection _steps = new(Required<IGemFundStepDataProvider>().GetAllMilestones());

    public IGemFundController ResolveController() => new GemFundController(
        userData, userData, fights, services.GemFundCollection, _steps, services.GemFundConstants, services.PurchaseService,
        new JourneyUserRewardModule(), services.DateTimeModule, statistics, Required<IJourneyNotificationManager>());

    public IGemFundWindowController ResolveWindowController(
        IGemFundController controller, IRewardClaimWindowController rewardClaimWindowController) =>
        new GemFundPresenter(services, controller, _steps, rewardClaimWindowController);
}
