using Tactorix.Analytics;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Unlocks;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Meta.Hub;

namespace Tactorix.Journey.IdleRewards;

public static class IdleRewardsUtils
{
    public static bool IsUnlocked =>
        UnlockDataUtils.Unlocked(Constants.GetMainWindowBottomElementLock(MainWindowBottomElementType.IdleRewards));

    /// <summary>For the start of the game, and for the hub, where they may open later.</summary>
    public static void CreateControllerIfUnlocked()
    {
        if (!Locator.HasService<IIdleRewardController>() && IsUnlocked)
            CreateIdleRewardController(Locator.GetService<MainStatisticsHandler>());
    }

    public static void CreateIdleRewardController(IIdleRewardStatisticsHandler? statistics)
    {
        var (time, config) = (new IdleRewardServerTimeProvider(), new IdleRewardServerConfig());
        Locator.Register<IIdleRewardController>(
            new IdleRewardController(
                config, new IdleRewardServerUserData(time), time, new IdleRewardFocusTimeTracker(config), new TimeHelper(), statistics));
    }

    /// <summary>The first that is not claimed: rewards are taken strictly in their order.</summary>
    public static IIdleRewardData? NextReward(this IIdleRewardController controller) =>
        controller.GetCurrentRewards().FirstOrDefault(reward => controller.GetRewardStatus(reward) != IdleRewardStatus.Claimed);

    /// <summary>Does nothing unless the reward is available.</summary>
    public static void ClaimAndShow(this IIdleRewardController controller, IIdleRewardData reward)
    {
        if (controller.GetRewardStatus(reward) != IdleRewardStatus.Available)
            return;
        controller.ClaimReward(reward);
        BankRewardWindow.ShowBankRewardWindowWithMonsterWindow([reward.Reward]);
    }
}
