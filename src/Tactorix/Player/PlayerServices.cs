using Tactorix.Battle.Data.Monsters;
using Tactorix.Meta.Equipment;
using Tactorix.Player.Army;
using Tactorix.Player.Identity;
using Tactorix.Player.Items;
using Tactorix.Player.Leagues;
using Tactorix.Player.Wallet;

namespace Tactorix.Player;

/// <summary>Makes the player known to the rest of the game.</summary>
public static class PlayerServices
{
    /// <summary>Call it at each start, once the profile and the tables are loaded. Nothing is made before someone asks for it.</summary>
    public static void Register()
    {
        Locator.Register<IPlayerProgress>(new PlayerProgress());
        Locator.Register<IPlayerIdentity>(() => NameModule.instance);
        Locator.Register<IPlayerTimeZone>(() => NameModule.instance);
        Locator.Register<IProfileLanguage>(() => NameModule.instance);
        Locator.Register<IEnvironmentAccounts>(() => EnvironmentModule.instance);
        Locator.Register<IRestorableResources>(() => UserResourceModule.instance);
        Locator.Register<ILeagueModule>(() => LeagueModule.instance);
        Locator.Register<IMonsterOwner>(() => UserArmyModule.instance);
        Locator.Register<IMagicItemModule>(() => MagicItemModule.instance);
    }
}
