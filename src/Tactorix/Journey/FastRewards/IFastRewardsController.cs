using Tactorix.Journey.Claim;

namespace Tactorix.Journey.FastRewards;

// TODO: incomplete; these are the members that the campaign calls.

public enum FastRewardsState
{
    Free = 0,
    Priced = 1,
    Unavailable = 2,
}

public interface IFastRewardsFactory
{
    IFastRewardsController ResolveController();

    IFastRewardsWindowController ResolveWindowController(
        IFastRewardsController fastRewardsController, JourneyWindowSwitcher journeyWindowSwitcher, IRewardClaimWindowController rewardClaimWindowController);
}

public interface IFastRewardsController
{
    FastRewardsState GetRewardsState();
}

public interface IFastRewardsWindowController
{
    void ShowWindow();
}
