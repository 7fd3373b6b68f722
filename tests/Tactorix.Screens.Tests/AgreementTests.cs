/*
 * Compares what the client holds about the player with what the server has stored. One test
 * changes many parts of the profile through the client's modules and expects no difference; the
 * other makes a change that is never sent and expects the comparison to name it. The second guards
 * the first, which would also pass if the comparison saw nothing.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Config.Chests;
using Tactorix.Config.Currencies;
using Tactorix.Config.Unlocks;
using Tactorix.Economy.Rewards;
using Tactorix.Net;
using Tactorix.Player;
using Tactorix.Player.Army;
using Tactorix.Player.Identity;
using Tactorix.Player.Items;
using Tactorix.Player.Leagues;
using Tactorix.Player.SaveBits;
using Tactorix.Player.Wallet;

namespace Tactorix.Screens.Tests;

public sealed class AgreementTests : ScreenTest
{
    [Fact]
    public void Client_and_server_agree_on_everything_that_the_player_has()
    {
        Game.Settle();
        ChangeEverything();
        Game.CheckAgreement();
    }

    [Fact]
    public void A_change_that_the_server_has_not_heard_of_is_found()
    {
        Game.Settle();
        // The action is created and filled but not sent, so the 7 gold exist on the client alone.
        // The error has to give the path to the differing value.
        var unsent = ProfileHandler.Instance.InitAction(UpdateActionType.UseItem);
        UserResourceModule.instance.ChangeResource(ResourceType.gold, 7, unsent);
        Assert.Contains("ResourceBit.resources.gold", Assert.Throws<InvalidOperationException>(Game.CheckAgreement).Message);
    }

    /// <summary>
    /// Touches the profile part by part; a new kind of saved data needs a line here, or the
    /// agreement test says nothing about it. Order matters: rewards are granted before the steps
    /// that use them up.
    /// </summary>
    private void ChangeEverything()
    {
        NameModule.instance.ArenaId = "quay";
        EnvironmentModule.instance.InitAppsflyerAccount("a");
        EnvironmentModule.instance.UpdateAppsflyerAccountData("{}");
        EnvironmentModule.instance.InitIosIdfaAccount(AppTrackingStatus.DENIED, "00000000-0000-0000-0000-000000000000");
        // A second call with another status replaces the first answer, so the server must follow a
        // change and not just a first value.
        EnvironmentModule.instance.InitIosIdfaAccount(AppTrackingStatus.AUTHORIZED, "b");
        EnvironmentModule.instance.SetLicenseConfirmed(2);
        AttributeModule.instance.SetAvatarsSeen(["x"]);
        AttributeModule.instance.SetArenasSeen(["y"]);
        AttributeModule.instance.ChestRandomCount = 3;
        AttributeModule.instance.SetCloseWindowState(CloseWindowState.GoodFeedback);
        AttributeModule.instance.SetRateWindowShown(DateTimeModule.ServerNow);
        PveActivityServerDataController.instance.UnlockFeature(FeatureUnlockData.FeatureType.forge);
        LeagueModule.instance.UnlockMode(ModeType.Casual);
        Game.Change(UpdateActionType.UseItem, action =>
        {
            // Multichests are left out here because one is dealt and opened on its own below.
            foreach (var chest in RewardDataHelper.Rewards.Values.Where(chest => chest.ContainerType != ContainerType.Multichest))
                RewardFactory.CreateReward("chest", chest.Id, 2).ApplyReward(action);
            RewardFactory.CreateReward("arena", "pantry", 1).ApplyReward(action);
            RewardFactory.CreateReward("avatar", "someone", 1).ApplyReward(action);
            RewardFactory.CreateReward("item", "enchanting_stone_rare", 50).ApplyReward(action);
            RewardFactory.CreateReward("magic_equip", "forkley_fork_rare_1_m", 1).ApplyReward(action);
            RewardFactory.CreateReward("magic_equip", "forkley_fork_epic_1_m", 1).ApplyReward(action);
        });
        var dealt = RewardFactory.CreateReward("chest", "cards_tinmug", 1);
        Game.Change(UpdateActionType.UseItem, action => dealt.ApplyReward(action));
        var cards = Locator.Require<IMatchRewards>().CreateMultichest(dealt, freeCount: 3);
        cards.StartChest();
        cards.ApplyAll();
        // A card must still come after ApplyAll, so the chest is left partly opened and that state
        // is compared too.
        Assert.NotNull(cards.ApplyNext(out _));
        // Works on the rare fork granted above; without that reward there would be no item to
        // upgrade.
        MagicItemModule.instance.UpgradeMagicItem("forkley_fork_rare_1_m");
        Game.Change(UpdateActionType.BuyInternalLot, action => UserResourceModule.instance.SpendResource(ResourceType.gems, 5, action));
        // ToList takes the candidates out before the first promotion, which changes the monsters
        // that the query is filtering. Up to three are promoted, and with no candidate the loop
        // simply does nothing.
        foreach (var monster in UserArmyModule.instance.GetCollection().Where(monster => monster.CanPromoteAndHasSouls()).Take(3).ToList())
            Assert.True(UserArmyModule.instance.Promote(monster));
    }
}
