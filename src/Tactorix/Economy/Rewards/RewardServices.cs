using Tactorix.Economy.Rewards.Windows;
using Tactorix.Economy.Shop;
using Tactorix.Events;
using Tactorix.Meta.Equipment;

namespace Tactorix.Economy.Rewards;

/// <summary>Sets up the rewards at the start of the game. <c>Startup/GameServices.cs</c> determines when each step runs.</summary>
public static class RewardServices
{
    public static void RegisterScreens()
    {
        var screens = new RewardScreens();
        Locator.Register<IRewardWindow>(screens);
        Locator.Register<IMagicItemCard>(screens);
        Locator.Register<IRewardVisualization>(screens);
    }

    public static void CreateMultichestCounter() => Locator.Register<IMultichestCounter>(MultichestCounterModule.instance);
}
