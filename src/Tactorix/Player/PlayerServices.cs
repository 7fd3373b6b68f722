using Tactorix.Battle.Data.Monsters;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop;
using Tactorix.Events;
using Tactorix.Journey;
using Tactorix.Net;
using Tactorix.Player.Army;
using Tactorix.Player.Identity;
using Tactorix.Player.Leagues;
using Tactorix.Player.Rewards;
using Tactorix.Player.Wallet;

namespace Tactorix.Player;

/// <summary>Makes the player known to the rest of the game.</summary>
public static class PlayerServices
{
    /// <summary>Call it at each start, once the profile and the tables are loaded. Nothing is made before someone asks for it.</summary>
    public static void Register()
    {
        UserModulesUtils.ResetAll();
        Locator.Register<IPlayerProgress>(new PlayerProgress());
        Offer<IPlayerIdentity>(() => NameModule.instance);
        Offer<IPlayerTimeZone>(() => NameModule.instance);
        Offer<IProfileLanguage>(() => NameModule.instance);
        Offer<IEnvironmentAccounts>(() => EnvironmentModule.instance);
        // Looked up in each frame, also after an error.
        Offer<IRestorableResources>(() => ProfileHandler.IsStopped ? null : UserResourceModule.instance);
        Offer<IJourneyUserResourceModule>(() => UserResourceModule.instance);
        Offer<IMiniEventResourceModule>(() => UserResourceModule.instance);
        Offer<IPveActivityModule>(() => PveActivityServerDataController.instance);
        Offer<ILeagueModule>(() => LeagueModule.instance);
        Offer<IMonsterOwner>(() => UserArmyModule.instance);
        Offer<IUserArmyModule>(() => UserArmyModule.instance);
        Offer<IWarlordDataModule>(() => UserArmyModule.instance);
        Offer<IArmyHealth>(() => UserArmyModule.instance);
        Offer<IMultichestCounter>(() => MultichestCounterModule.instance);
        Offer<IMatchRewards>(() => new MatchRewards());
        Offer<IExchangeRewardsClaimer>(() => ServerRewardModule.instance);
        Offer<IPaymentStatistics>(() => BankModule.instance);
    }

    /// <summary>The module of an earlier player goes.</summary>
    private static void Offer<T>(Func<T?> module)
        where T : class
    {
        Locator.Unregister<T>();
        Locator.Register<T>(module);
    }
}
