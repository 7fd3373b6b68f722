/*
 * Follows rewards from their creation to the player's modules and to the messages sent to the
 * server. Most tests log in, create a reward with RewardFactory, and apply it through Give, which
 * opens an action, lets the reward write into it and finishes it. Then they compare the wallet,
 * army or items with the text from Told, where "sync" carries the new balances. Server rewards and
 * exchange codes take their own way, through ServerRewardModule and IExchangeRewardsClaimer. The
 * player starts with 500 gold, on which the expected balances rest.
 */
using Tactorix.Config.Currencies;
using Tactorix.Economy.Rewards;
using Tactorix.Net;
using Tactorix.Player.Army;
using Tactorix.Player.Items;
using Tactorix.Player.Rewards;
using Tactorix.Player.Wallet;
using Tactorix.Serialization.Tables;
using Tactorix.Meta.Equipment;
using Tactorix.Tests.Battle;

namespace Tactorix.Tests.Player;

public sealed class RewardTests : PlayerTest
{
    /// <summary>
    /// The tables must be stored before the two helpers are created, since these read them in their
    /// constructors. The same item exists as rare and epic, and the only craft price is for epic
    /// with inner_id 1: 2 stones and 100 gold.
    /// </summary>
    public RewardTests()
    {
        Store("MagicEquip", Rows.Of<MagicEquipStaticConfigData>([.. ((string[])["rare", "epic"]).Select(rarity => new
        {
            id = "big_bell", rarity, slot_id = 5, monster_id = 1, stats = "attack,hp", values = "10%,5", values_step = "2,1",
        })]));
        Store("MagicEquipCraftValues", Rows.Of<MagicEquipCraftValueConfigData>(
            new { rarity = "epic", inner_id = 1, craft_resources = "enchanting_stone_rare,gold", craft_resources_counts = "2,100" }));
        _ = new MagicEquipDataHelper(read_xml: true);
        _ = new MagicEquipCraftValuesDataHelper(read_xml: true);
    }

    [Fact]
    public void A_chest_gives_what_it_has_shown()
    {
        Login();
        var chest = RewardFactory.CreateReward(RewardType.chest, "wooden", new FixedQuantity(2));
        // Two wooden chests hold 2 x 5 gems and 2 x (10 + 10) gold. The contents are looked at
        // before the chest is given, so the gift must use this roll and not make a new one.
        var shown = RewardUtils.CombineSameTypeRewards(RewardUtils.GetChestRewardsList(chest)!);
        Assert.Equal(["gems 10", "gold 40"], shown.Select(reward => $"{reward.GetID()} {reward.Quantity}"));

        Give(UpdateActionType.UseItem, chest);

        Assert.Equal(10, UserResourceModule.instance[ResourceType.gems]);
        Assert.Equal(540, UserResourceModule.instance[ResourceType.gold]);
        // The message lists the contents of each chest apart and not combined, unlike the list
        // shown to the player; only the sync part carries totals.
        const string Contents =
            """[{"type":"resource","quantity":5,"id":"gems"},{"type":"resource","quantity":10,"id":"gold"},{"type":"resource","quantity":10,"id":"gold"}]""";
        Assert.Equal(
            $$"""UseItem {"rewards":[],"chests":[{"chest_id":"wooden","chest_rewards":{{Contents}}},{"chest_id":"wooden","chest_rewards":{{Contents}}}]} """
            + """sync{"resource":{"gems":10,"gold":540}}""",
            Assert.Single(Told()));
    }

    [Fact]
    public void Match_cards_are_recorded_but_not_granted_yet()
    {
        Login();
        Give(UpdateActionType.FinishMatch, RewardFactory.CreateReward("chest", "cards", 1));
        // The monster stands in the message, but the army must not have it yet.
        Assert.Null(UserArmyModule.instance.GetMonster(Slayer));
        Assert.Contains(
            """FinishMatch {"rewards":[],"chests":[{"chest_id":"cards","chest_rewards":[{"type":"monster","quantity":1,"id":"3"}]}]}""",
            Told());
    }

    /// <summary>
    /// The player owns only monster 2, promoted twice. So "locked" leaves 1 and 3, "promote:max"
    /// picks 2 and "promote:min" picks the other two. An empty rule and a filter that matches
    /// nothing still give a monster.
    /// </summary>
    [Theory]
    [InlineData("from:locked", "3")]
    [InlineData("", "1 2")]
    [InlineData("from:all;rarity:common;class:mage", "1")]
    [InlineData("from:locked;rarity:common", "1 2")] // nothing is left but the rarity
    [InlineData("from:all;unique:true", "1 2 3")]
    [InlineData("promote:max", "2")]
    [InlineData("from:all;promote:min", "1 3")]
    public void A_random_monster_keeps_to_its_rules(string rules, string expected)
    {
        Login("""{"ArmyBit":{"collection":{"2":{"monster_id":2,"promote_num":2}}}}""");
        // With 60 draws, a permitted monster is practically sure to turn up at least once, so the
        // set of distinct ids can be compared exactly.
        var drawn = Enumerable.Range(0, 60).Select(_ => RewardFactory.CreateReward("monster", rules, 1).MonsterId).ToList();
        Assert.Equal(expected, string.Join(' ', drawn.Distinct().Order()));
        // Unique draws go in rounds: each three in a row hold all three monsters before any comes
        // again.
        if (rules.Contains("unique"))
            Assert.All(drawn.Chunk(3), three => Assert.Equal(3, three.Distinct().Count()));
    }

    /// <summary>
    /// A leading minus makes a negative number, not a range: "-5" stays -5, while "2-4" rolls from
    /// 2 to 4 with both ends included.
    /// </summary>
    [Theory]
    [InlineData("7", 7, 7)]
    [InlineData("-5", -5, -5)]
    [InlineData("2-4", 2, 4)]
    [InlineData("cost:2", 20, 20)] // in the first league
    public void Quantities_are_fixed_rolled_or_follow_the_league(string text, int least, int most)
    {
        var quantity = RewardFactory.CreateQuantity(text);
        // Over 50 even rolls of three values, missing one of the ends has a chance of a few in a
        // billion.
        var rolled = Enumerable.Range(0, 50).Select(_ =>
        {
            quantity.Randomize();
            return quantity.GetQuantity();
        }).ToList();
        Assert.Equal(least, rolled.Min());
        Assert.Equal(most, rolled.Max());
    }

    [Fact]
    public void The_server_keeps_rewards_until_they_are_claimed()
    {
        Login();
        var rewards = ServerRewardModule.instance;
        // "a" is claimed at once and brings 500 + 3 = 503 gold; "b" waits to be shown. Of the two
        // seasons only the later one, 5, is kept, and its place is 50.
        rewards.HandleRewards(
            [Waiting("a", RewardSource.daily_pvp, isAutoClaim: true), Waiting("b", RewardSource.custom), Season(4), Season(5)]);

        Assert.Equal(["""ClaimReward {"reward_id":"a","rewards":[{"type":"resource","quantity":3,"id":"gold"}],"chests":[]} info{"source":"daily_pvp"} sync{"resource":{"gold":503}}"""], Told());
        Assert.Equal(5, Assert.Single(rewards.GetLastSeasonRewards()).Extra.season);
        Assert.Equal(50, rewards.GetLastSeasonPlace());

        var gift = Assert.Single(rewards.GetRewardsForShow());
        // One waiting gift can gather parts under several ids: 3 + 4 = 7. Marking "b" as claimed
        // takes its 3 away again and leaves the 4 of "b2".
        gift.AddReward("b2", RewardFactory.CreateReward("resource", "gold", 4), default);
        Assert.Equal(7, gift.Reward!.Quantity);
        gift.SetClaimed(["b"]);
        Assert.Equal(4, gift.Reward.Quantity);
        // The gold arrives while the action is still unfinished: 503 + 4 = 507.
        gift.Claim(ProfileHandler.Instance.InitAction(UpdateActionType.ClaimReward));
        Assert.Equal(507, UserResourceModule.instance[ResourceType.gold]);

        rewards.HandleRewards([Waiting("b2", RewardSource.custom)]); // the server has not received the claim yet
        Assert.Empty(rewards.GetRewardsForShow());
        // The seasons are missing from the second delivery, so they are forgotten, and -1 stands
        // for no place.
        Assert.Equal(-1, rewards.GetLastSeasonPlace());
    }

    [Fact]
    public void A_code_gives_all_or_nothing()
    {
        Login();
        var codes = Locator.Require<IExchangeRewardsClaimer>();
        ExchangeRewardServerData gold = new() { id = "c", reward_type = "resource", reward_id = "gold", count = 2 };
        // The valid gold entry comes first in both lists, so any reward applied before the whole
        // list was checked would show up as a message.
        Assert.Throws<NotImplementedException>(() => codes.ApplyRewards([gold, new() { reward_type = "later" }]));
        Assert.Throws<ArgumentException>(() => codes.ApplyRewards([gold, new() { reward_type = "item", reward_id = "soup", count = 1 }]));
        Assert.Empty(Told());
        codes.ApplyRewards([gold]);
        Assert.StartsWith(
            """ClaimReward {"reward_id":"c","rewards":[{"type":"resource","quantity":2,"id":"gold"}]""", Assert.Single(Told()));
    }

    [Fact]
    public void Of_a_magic_item_the_player_has_one()
    {
        // Two entries of the same rare item are reduced to the one with the higher number, and an
        // id missing from the table is logged and dropped.
        Login("""{"ItemBit":{"itemCollection":{"enchanting_stone_rare":2},"magicEquipCollection":["big_bell_rare_2_m","big_bell_rare_5_m","gone_rare_1_m"]}}""");
        var items = MagicItemModule.instance;
        ExpectLogged("a magic item gone_rare_1_m that no table knows");
        Assert.Equal("big_bell_rare_5_m", Assert.Single(items.GetEquipsForMonster(Mage)).UID); // the better one

        // The player already has this item as a rare one, so the epic one is taken apart right
        // away into 2 stones, which makes 2 + 2 = 4. The unlock animation is due all the same.
        Give(UpdateActionType.UseItem, RewardFactory.CreateReward("magic_equip", "big_bell_epic_1_m", 1));
        Assert.True(items.NeedToShowUnlockAnimation("big_bell_epic_1_m"));
        Assert.Equal(
            [
                """UseItem {"rewards":[{"type":"magic_equip","quantity":1,"id":"big_bell_epic_1_m"}],"chests":[]}""",
                """DisassembleMagicEquip {"equip_id":"big_bell_epic_1_m","rewards":[{"type":"item","quantity":2,"id":"enchanting_stone_rare"}]} sync{"item":{"enchanting_stone_rare":4}}""",
            ],
            Told());

        // The step after rare 5 is epic 1, paid at the stored price: 4 - 2 stones and 500 - 100
        // gold. The upgraded item takes the place of the old one.
        items.UpgradeMagicItem("big_bell_rare_5_m");
        Assert.Equal(["big_bell_epic_1_m"], items.GetAllEquips().Select(item => item.UID));
        Assert.Equal(2, UserResourceModule.instance[ResourceType.enchanting_stone_rare]);
        Assert.Equal(400, UserResourceModule.instance[ResourceType.gold]);
        Assert.StartsWith(
            """UpgradeMagicEquip {"equip_id":"big_bell_rare_5_m","item_use":{"enchanting_stone_rare":2},"resources_spent":{"gold":100}""",
            Assert.Single(Told()));

        items.UpgradeMagicItem("big_bell_epic_1_m"); // the table has no price for more
        ExpectLogged("Not enough resources to upgrade magic itembig_bell_epic_1_m");
    }

    /// <summary>
    /// The reward writes its record into the action, so it has to be applied after InitAction and
    /// before FinishAction.
    /// </summary>
    private static void Give(UpdateActionType type, IReward reward)
    {
        var action = ProfileHandler.Instance.InitAction(type);
        reward.ApplyReward(action);
        ProfileHandler.Instance.FinishAction(action);
    }

    /// <summary>
    /// The place is ten times the season, so the expected 50 shows that season 5 was picked.
    /// </summary>
    private static ServerReward Season(int season) =>
        Waiting($"s{season}", RewardSource.season_end, extra: new() { season = season, place = season * 10 });

    /// <summary>
    /// The 3 gold are added under the reward's own id, which is the id that SetClaimed later looks
    /// for.
    /// </summary>
    private static ServerReward Waiting(string id, RewardSource source, bool isAutoClaim = false, ServerReward.ExtraData? extra = null)
    {
        var reward = new ServerReward(source, id) { IsAutoClaim = isAutoClaim, Extra = extra ?? new() };
        reward.AddReward(id, RewardFactory.CreateReward("resource", "gold", 3), default);
        return reward;
    }
}
