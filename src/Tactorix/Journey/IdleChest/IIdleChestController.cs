using Tactorix.Journey.Claim;

namespace Tactorix.Journey.IdleChest;

// TODO: incomplete; these are the members that the campaign calls.

public enum AnimatedIdleChestFillState
{
    Empty = 0,
    Closed = 1,
    HalfOpen = 2,
    Open = 3,
}

public interface IIdleChestFactory
{
    IIdleChestController ResolveController();

    IIdleChestWindowController ResolveWindowController(
        IIdleChestController idleChestController, JourneyWindowSwitcher journeyWindowSwitcher, IRewardClaimWindowController rewardClaimWindowController);
}

public interface IIdleChestController
{
    void InitIdleChest();

    /// <summary>1 is full; it goes on growing.</summary>
    float GetFillPercent();
}

public interface IIdleChestWindowController
{
    void ShowWindow(Action? onClose);

    void Reset();
}
