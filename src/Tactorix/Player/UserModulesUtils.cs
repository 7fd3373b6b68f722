using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop;
using Tactorix.Meta.Quests.Missions;
using Tactorix.Player.Army;
using Tactorix.Player.Identity;
using Tactorix.Player.Items;
using Tactorix.Player.Leagues;
using Tactorix.Player.Rewards;
using Tactorix.Player.Summons;
using Tactorix.Player.Wallet;

namespace Tactorix.Player;

public static class UserModulesUtils
{
    /// <summary>Drops all player modules before a restart. They are created again from the next profile.</summary>
    public static void ResetAll()
    {
        UserArmyModule.Reset();
        UserResourceModule.Reset();
        LeagueModule.Reset();
        SummonModule.Reset();
        AttributeModule.Reset();
        BankModule.Reset();
        MultichestCounterModule.Reset();
        NameModule.Reset();
        ServerRewardModule.Reset();
        MagicItemModule.Reset();
        ItemModule.Reset();
        PveActivityServerDataController.Reset();
        EnvironmentModule.Reset();
        MissionModule.Reset();
    }
}
