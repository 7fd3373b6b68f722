/*
 * Checks how the army module fills itself at the start, promotes monsters, takes in prizes and
 * forgets a former player. A test logs in with a profile record, works on the army singleton and
 * compares the updates that Told drains from the game server. The place of each Told call matters,
 * because one made before the step under test takes away what the start itself has sent. Mage,
 * Guardian and Slayer are monsters 1, 2 and 3, and PlayerTest's constants let a new player promote
 * the first two.
 */
using Tactorix.Config.Currencies;
using Tactorix.Net;
using Tactorix.Player;
using Tactorix.Player.Army;
using Tactorix.Player.Leagues;
using Tactorix.Player.Wallet;

namespace Tactorix.Tests.Player;

public sealed class ArmyTests : PlayerTest
{
    private static UserArmyModule Army => UserArmyModule.instance;

    [Fact]
    public void A_new_player_gets_his_first_monsters_once()
    {
        Login();
        Assert.Equal([Mage, Guardian], Army.GetCollection().Select(monster => monster.monsterId));
        Assert.True(Army.IsAvailableToPromote(Mage));
        Assert.Equal(
            [
                """EnableToPromote {"rewards":[]} info{"monster_ids":[1,2]}""",
                """RecalculateTotalPower {"monster_ids":[]} info{"army_power":200}""",
                """AddMonstersInfoShown {"monster_list":[1,2]}""",
            ],
            Told());

        // This record holds both monsters unlocked and the power already counted, so the second
        // login has nothing to announce.
        Login("""{"ArmyBit":{"collection":{"1":{"monster_id":1,"promote_num":1,"is_unlocked":true},"2":{"monster_id":2,"promote_num":1,"is_unlocked":true}},"armyPower":200,"maxArmyPower":300}}""");
        Assert.Equal(200, Army.GetArmyMight());
        Assert.Equal(300, Army.GetMaxArmyMight());
        Assert.Empty(Told());
    }

    [Fact]
    public void A_monster_that_left_the_tables_stops_nobody()
    {
        // The record holds only monster 77, which is dropped with a log entry. The two that are
        // counted are the starting monsters 1 and 2.
        Login("""{"ArmyBit":{"collection":{"77":{"monster_id":77,"promote_num":4}}}}""");
        Assert.Equal(2, Army.GetCollection().Count);
        ExpectLogged("a monster 77 that no table knows");
    }

    [Fact]
    public void A_promotion_has_its_price_and_its_limit()
    {
        Login("""{"ArmyBit":{"collection":{"1":{"monster_id":1,"promote_num":1,"souls":25,"is_unlocked":true}}}}""");
        var mage = Army.GetMonster(Mage)!;
        // Drains the updates of the start, so that Assert.Single below sees the promotion alone.
        Told();

        Assert.True(Army.Promote(mage)); // 10 souls and 100 gold for the first
        Assert.Equal(2, mage.promote_num);
        Assert.Equal(15, mage.souls);
        Assert.Equal(400, UserResourceModule.instance[ResourceType.gold]);
        Assert.StartsWith(
            """PromoteMonster {"resources_spent":{"gold":100}} info{"monster_id":1,"promote_souls":10,"monster_power":""",
            Assert.Single(Told()));

        Assert.False(Army.Promote(mage)); // league 1 allows no more
        ExpectLogged("Failed to promote monster 1, promote 2 >= max 2");
        // The tables allow league + 1 promotions, so league 1 stops at 2 and league 3 at 4. With
        // the limit out of the way, only the price can refuse the next try.
        LeagueModule.instance.UpdateCurLeague(new() { league = 3, fame = 200, last_rewarded_league = 3 });
        var action = ProfileHandler.Instance.InitAction(UpdateActionType.BuyInternalLot);
        UserResourceModule.instance.SpendResource(ResourceType.gold, 399, action);
        Assert.False(Army.Promote(mage)); // too little gold
        ExpectLogged("Failed to promote monster 1, its price");
        Assert.Equal(2, mage.promote_num);
        Assert.Equal(15, mage.souls);
        Assert.Equal(1, UserResourceModule.instance[ResourceType.gold]);
    }

    [Fact]
    public void A_monster_won_can_be_promoted_after_the_server_has_heard_of_the_prize()
    {
        Login();
        // Reading the singleton creates the module, so its starting updates are drained by Told
        // and don't mix with those of the prize.
        _ = Army;
        Told();
        var profile = ProfileHandler.Instance;
        var prize = profile.InitAction(UpdateActionType.FinishMission);
        Army.AddToCollection(Monster(Slayer), prize, ["from:all;qty:1"]);
        Army.AddToCollection(Monster(Slayer), prize);
        // Slayer is named twice and Mage could be promoted from the start, so only a single 3 is
        // announced.
        Army.EnableToPromote([Slayer, Slayer, Mage], prize);
        Assert.Equal([Slayer], Army.NeedToShowUnlockMonsters);
        profile.FinishAction(prize);

        // EnableToPromote was called while the prize was still open, yet it must follow
        // FinishMission. Both carry the state after two additions, hence 2 souls.
        Assert.Equal(
            [
                """FinishMission {"rewards":[{"type":"monster","quantity":1,"id":"3","meta":["from:all;qty:1"]},{"type":"monster","quantity":1,"id":"3"}],"chests":[]} """
                + """sync{"monster":{"3":{"souls":2,"promote_num":1}}}""",
                """EnableToPromote {"rewards":[]} info{"monster_ids":[3]} sync{"monster":{"3":{"souls":2,"promote_num":1}}}""",
            ],
            Told());
    }

    [Fact]
    public void Another_player_on_the_device_sees_nothing_of_the_first()
    {
        Login();
        var action = ProfileHandler.Instance.InitAction(UpdateActionType.FinishMission);
        Army.AddToCollection(Monster(Slayer), action);
        Army.EnableToPromote([Slayer], action);
        UserModulesUtils.ResetAll();
        Assert.False(UserArmyModule.Inited);
        // This read creates the module anew after the reset, and nothing of the unfinished action
        // may reach it.
        Assert.Empty(Army.NeedToShowUnlockMonsters);
        Assert.Null(Army.GetMonster(Slayer));
    }
}
