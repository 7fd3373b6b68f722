using Tactorix.Analytics;
using Tactorix.Config.GameConstants;
using Tactorix.Meta.Hub.DailyBonus;
using Tactorix.Meta.Hub.PopUps;
using Tactorix.Meta.Hub.RateUs;

namespace Tactorix.Meta.Hub;

/// <summary>Sets up the hub at the start of the game. <c>Startup/GameServices.cs</c> determines when each step runs.</summary>
public static class HubServices
{
    public static void RegisterScreens()
    {
        var screens = new MainScreens();
        Locator.Register<IMainScreens>(screens);
        Locator.Register<IMainWindow>(screens);
    }

    /// <summary>Before the modules are made.</summary>
    public static void CreateDailyBonusRoot() => Locator.Register<IDailyBonusRoot>(new DailyBonusRoot());

    public static void InitializeRateUsService() =>
        Locator.Register<IRateUsService>(
            RateUsModule.Create(Locator.Require<IRateUsConstants>(), Locator.Require<MainStatisticsHandler>()));

    public static void Reset() => WindowQueueHelper.Reset();
}
