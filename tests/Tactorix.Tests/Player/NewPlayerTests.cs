/*
 * Gives a new player every chest, league reward and unlock reward in the built tables, to show
 * that each can be applied. The order of the setup matters: the server link and the tables come
 * first, then the empty profile is loaded, and the player, forge and hero services follow. One
 * action gathers all the rewards, and the army is checked at the end.
 */
using Tactorix.Config.Chests;
using Tactorix.Config.Unlocks;
using Tactorix.Economy.Rewards;
using Tactorix.Meta.Forge;
using Tactorix.Meta.Heroes;
using Tactorix.Net;
using Tactorix.Player;
using Tactorix.Player.Army;
using Tactorix.Player.Leagues;
using Tactorix.Startup;
using Tactorix.Tests.Config;

namespace Tactorix.Tests.Player;

/// <summary>A new player with the game's own tables.</summary>
public sealed class NewPlayerTests : GameTest
{
    [Fact]
    public void Everything_that_the_tables_give_away_can_be_received()
    {
        var server = new FakeServer();
        server.Answer("https://game/gs_api/profile/load", new ProfileLoadElement { result = new() });
        Locator.Register<IServerLink>(server);
        Place<Initializer>();
        TableReaders.ReadCompiled(BuiltContent.Tables);
        ProfileHandler.Instance.LoadProfile(() => { });
        // LoadProfile only asks; the prepared answer is delivered here, before the services that
        // need the profile are registered.
        server.Run();
        PlayerServices.Register();
        ForgeModuleFactory.InitializeForgeModule();
        HeroServices.CreateCustomizationModule();
        var action = ProfileHandler.Instance.InitAction(UpdateActionType.QAReward);

        foreach (var chest in RewardDataHelper.Rewards.Keys)
            RewardFactory.CreateReward("chest", chest, 1).ApplyReward(action);
        // Starting from 0 takes in the rewards of all leagues up to the last.
        foreach (var reward in LeagueModule.instance.LeagueUpRewards(LeagueDataHelper.GetMaxLeague(), 0))
            reward.ApplyReward(action);
        foreach (var feature in FeatureDataHelper.Features)
            FeatureDataHelper.GetRewardsForUnlock(feature.type).ForEach(reward => reward.ApplyReward(action));

        AllowLogged("Battle pass is null, skip reward."); // no season runs here
        var army = UserArmyModule.instance;
        Assert.True(army.GetCollection().Count > 20);
        Assert.Contains(army.GetCollection(), monster => monster.CanPromoteAndHasSouls());
        // The power just recalculated must agree with the army's own sum for the monsters won
        // above.
        Assert.Equal(army.GetNoFoilMight(), army.UpdateArmyPower());
    }
}
