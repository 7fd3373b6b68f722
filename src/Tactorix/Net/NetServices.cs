/*
 * Binds the game server's handlers to the interfaces by which other code finds them in the
 * Locator, and starts the maintenance timer. Register only fills the locator and starts nothing.
 * CreateMaintenanceController has to run before Reset can do anything, since Reset looks the
 * controller up and passes over a missing one.
 */
using Tactorix.Match.Transport;
using Tactorix.Match.Transport.Online;
using Tactorix.Net.Maintenance;
using Tactorix.Net.Matches;
using Tactorix.Net.Players;
using Tactorix.Net.Rewards;

namespace Tactorix.Net;

/// <summary>Registers the game server's services in the <see cref="Locator"/>.</summary>
public static class NetServices
{
    /// <summary>Called at each start, once the tables are loaded.</summary>
    public static void Register()
    {
        Locator.Register<IMatchHandler>(new MatchHandler());
        Locator.Register<IPveSeeds>(PveHandler.Instance);
        Locator.Register<IPlayerInfoHandler>(PlayerInfoHandler.Instance);
        Locator.Register<IDailyPvPChest>(RewardsHandler.Instance);
        Locator.Register<IMatchServers>(new MatchServers());
    }

    public static void CreateMaintenanceController()
    {
        var maintenance = new MaintenanceController(new TimeHelper());
        Locator.Register<IMaintenanceController>(maintenance);
        maintenance.StartTimer();
    }

    public static void Reset() => Locator.GetService<IMaintenanceController>()?.ResetTimer();
}
