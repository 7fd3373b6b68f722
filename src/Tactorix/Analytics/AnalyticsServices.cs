using Tactorix.Analytics.Handlers;
using Tactorix.Analytics.Logs;
using Tactorix.Player.Identity;

namespace Tactorix.Analytics;

/// <summary>
/// Sets up statistics and error reports at the start of the game. <c>Startup/GameServices.cs</c> determines when each step runs.
/// </summary>
public static class AnalyticsServices
{
    /// <summary>Called before the login. The three components outlive a restart.</summary>
    public static void Register()
    {
        _ = LogsRoot.Instance;
        Locator.Register<IErrorReports>(ExceptionsHandler.Instance);
        Locator.Register<IInstallAttribution>(ThirdStatisticHandler.Instance);
    }

    /// <summary>Called when the client has its login id.</summary>
    public static void StartSessions() => SessionsModule.Instance.Start();

    /// <summary>
    /// Before the profile is loaded: the modules report to the fan-out, which they find in the <see cref="Locator"/>, too.
    /// </summary>
    public static void CreateStatistics() => Locator.Register(
        new MainStatisticsHandler(
            [new LumettaStatitsticsHandler(), new AFStatisticsHandler(), new FbStatisticsHandler(), new FirebaseStatisticsHandler()]));

    /// <summary>Called one frame after the profile has been loaded.</summary>
    public static void InitAttribution()
    {
        if (Locator.GetService<MainStatisticsHandler>() is { } statistics)
            ThirdStatisticHandler.Init(NameModule.MyProfileId, statistics);
    }

    public static void SendGameLoadTime(float seconds) => Locator.GetService<MainStatisticsHandler>()?.SendGameLoadTime(seconds);

    /// <summary>Called when the loading screen closes.</summary>
    public static void SendFirstOpen() => ThirdStatisticHandler.SendFirstOpen();
}
