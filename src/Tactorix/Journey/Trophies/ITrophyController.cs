using Tactorix.Economy.Shop;
using Tactorix.Journey.Claim;
using Tactorix.Journey.Services;

namespace Tactorix.Journey.Trophies;

// TODO: incomplete; these are the members that the campaign calls. The premium lots become a list of TrophyBankLot.

public interface ITrophyFactory
{
    ITrophyController ResolveController();

    ITrophyWindowController ResolveWindowController(
        ITrophyController trophyController, JourneyWindowSwitcher journeyWindowSwitcher, IJourneyPushWindowsHandler pushWindowsHandler,
        IRewardClaimWindowController rewardClaimWindowController);
}

public interface ITrophyPremiumFactory
{
    ITrophyPremiumController ResolveController(ITrophyController controller);

    ITrophyPremiumWindowController ResolveWindowController(
        JourneyWindowSwitcher journeyWindowSwitcher, ITrophyPremiumController controller, IRewardClaimWindowController rewardClaimWindowController);
}

public interface ITrophyGetUserData
{
    int CurrentProgress();

    bool OutOfTime();

    bool IsPremium();
}

public interface ITrophyController
{
    bool IsTrophyExists();

    bool IsNewTrophyExists();

    void SetNewTrophy();

    int GetCurrentProgress();

    void UpdateProgress(int progress);

    TimeSpan GetLeftTime();

    int GetSecondsNearEnd();

    bool OutOfTime();

    bool IsPremium();

    void SetPremium();

    bool UnclaimedRewardExists();

    IReadOnlyList<IPurchaseLotData> GetPremiumTrophyLots();
}

public interface ITrophyPremiumController
{
    bool CanPushTrophyPremium();

    bool PremiumTrophyIsNearEnd();
}

public interface ITrophyWindowController
{
    void ShowWindow(ITrophyWindowActions trophyWindowActions, bool isLastChance, bool holdPremiumState);
}

public interface ITrophyPremiumWindowController
{
    void ShowWindow(Action? onCloseAction);

    void ShowPushWindow(bool isLastChance, Action? onCloseAction, Action? onCompleteShow);
}

public interface ITrophyWindowActions : IBaseWindowActions;

public sealed class TrophyWindowActions(Action? closedAction, Action? shownAction, Action? closingAction)
    : BaseWindowActions(closedAction, shownAction, closingAction), ITrophyWindowActions;
