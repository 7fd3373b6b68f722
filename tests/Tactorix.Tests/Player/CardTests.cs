/*
 * Checks the counter of free cards and the opening of a multichest, which uses those cards up. The
 * constructor stores the constants, has the helpers read them and sets the server time to 13:30,
 * which the expected counts rest on. The refill tests then log in with a count and a last refresh
 * time, while the chest test follows its rewards from the message to the server to the player's
 * own modules.
 */
using Tactorix.Config.Chests;
using Tactorix.Config.Currencies;
using Tactorix.Config.GameConstants;
using Tactorix.Economy.Rewards;
using Tactorix.Net;
using Tactorix.Player.Army;
using Tactorix.Player.Wallet;
using Tactorix.Serialization.Tables;
using Tactorix.Tests.Battle;

namespace Tactorix.Tests.Player;

/// <summary>The cards after a match, and the stock of free ones: 10 at most, one each hour, all at five in the morning.</summary>
public sealed class CardTests : PlayerTest
{
    public CardTests()
    {
        // The tables must be stored before the helpers below are created, since those read them in
        // their constructors.
        Store("PvPConst", new PvpConstantsConfigData
        {
            name = ["counter_multichest_card", "add_counter_multichest_card", "time_multichest_card", "daily_multichest_card",
                "multichest_card_use_full_refresh", "multichest_additionally_card"],
            value = ["10", "1", "3600", "5", "true", "true"],
        });
        Store("MultichestConst", new MultichestConstantsConfigStaticData
        {
            const_id = ["multichest_random_chance", "multichest_cost"],
            const_value = ["1", "4"],
        });
        _ = new PvpConstantsDataHelper(read_xml: true);
        _ = new MultichestConstantsDataHelper(read_xml: true);
        DateTimeModule.SyncServerTime(new(2026, 3, 1, 13, 30, 0));
    }

    private static IMultichestCounter Cards => Locator.Require<IMultichestCounter>();

    [Theory]
    [InlineData("", 10, "2026-03-01T13:30:00")] // a new player
    [InlineData("""{"CurrentCardCount":2,"LastRefreshTime":"2026-03-01T10:00:00"}""", 5, "2026-03-01T13:00:00")]
    [InlineData("""{"CurrentCardCount":2,"LastRefreshTime":"2026-03-01T04:59:00"}""", 10, "2026-03-01T13:30:00")]
    [InlineData("""{"CurrentCardCount":17,"LastRefreshTime":"2026-02-01T04:59:00"}""", 17, null)]
    public void Free_cards_come_in_with_time(string record, int expected, string? since)
    {
        Login(record.Length == 0 ? "{}" : $$"""{"MultichestCounterBit":{{record}}}""");
        Assert.Equal(expected, Cards.GetCurrentCounter());
        Assert.Equal(
            since == null
                ? []
                : ["RefreshCardCounter {\"LastRefreshTime\":\"" + since
                    + "\"} sync{\"multichest_counter\":{\"CurrentCardCount\":" + expected + "}}"],
            Told().Select(told => told.Replace(".0", "")));
    }

    [Fact]
    public void A_free_card_is_added_when_its_time_comes()
    {
        Login("""{"MultichestCounterBit":{"CurrentCardCount":2,"LastRefreshTime":"2026-03-01T13:00:00"}}""");
        var changes = 0;
        Cards.OnUpdated += () => changes++;
        // The next card is due at 14:00, in 1800 seconds. 60 frames of 29 seconds make 1740, and
        // the 4 frames further down bring the sum to 1856.
        Frames(60, dt: 29);
        Assert.Equal(2, Cards.GetCurrentCounter());
        Assert.Equal(0, changes);
        Frames(4, dt: 29);
        Assert.Equal(3, Cards.GetCurrentCounter());
        Assert.Equal(1, changes);
        Locator.Unregister<IProfileHandler>(); // as after an error that has stopped the game
        // The sum reaches 128 * 29 = 3712 seconds, past the 3600 at which another card would be
        // due. Without a profile handler the count stays and no event is raised.
        Frames(64, dt: 29);
        Assert.Equal(3, Cards.GetCurrentCounter());
        Assert.Equal(1, changes);
    }

    [Fact]
    public void The_server_hears_of_free_cards_at_once_and_the_player_turns_them_over()
    {
        // Replaces the "cards" chest of the base class, which draws by chance, with one that gives
        // three rewards from a pool and Slayer as the second.
        Store("Rewards", Rows.Of<RewardConfigData>(new
        {
            reward_id = "cards", reward_type = "from_pool:3", chest_type = "multichest", guaranteed_type = "monster", guaranteed_id = "3",
            guaranteed_qty = "1", guaranteed_order = "1:2", rew_type = "resource", rew_id = "gold", rew_qty = "10", rew_chance = "1",
        }));
        _ = new RewardDataHelper(readXml: true);
        Login("""{"MultichestCounterBit":{"CurrentCardCount":2,"LastRefreshTime":"2026-03-01T13:00:00"},"ResourceBit":{"resources":{"gems":5}}}""");
        _ = UserArmyModule.instance;
        Told();
        var cards = Locator.Require<IMatchRewards>().CreateMultichest(RewardFactory.CreateReward("chest", "cards", 1), freeCount: 4);

        // Four free cards are asked for but the stock has only 2, so the third card has to be paid
        // for.
        Assert.Equal(2, cards.FreeCount);
        Assert.Equal(3, cards.StartChest());
        Assert.False(cards.HasNextChest);
        Assert.Contains(
            """MultichestOpened {"rewards":[{"type":"resource","quantity":10,"id":"gold"},{"type":"monster","quantity":1,"id":"3"}]} info{"chest_id":"cards"} """
            + """sync{"multichest_counter":{"CurrentCardCount":0}}""", Told());
        Assert.Equal([false, true, false], cards.GetCurrentRewards().Select(MultichestGuaranteedMarking.IsGuaranteed));
        // The server has been told of both free rewards, but the army gets Slayer only when his
        // card is turned over.
        Assert.Null(UserArmyModule.instance.GetMonster(Slayer));

        Assert.Equal(RewardType.resource, cards.ApplyNext(out var spentGems)!.RewardType);
        cards.ApplyAll();
        Assert.False(spentGems);
        Assert.NotNull(UserArmyModule.instance.GetMonster(Slayer));
        Assert.Contains("""Sync sync{"resource":{"gold":10},"monster":{"3":{"souls":1,"promote_num":1}}}""", Told());

        // ApplyAll has stopped at the free cards. This one costs 4 of the 5 gems.
        Assert.NotNull(cards.ApplyNext(out spentGems));
        Assert.True(spentGems);
        Assert.Equal(1, UserResourceModule.instance[ResourceType.gems]);
        Assert.Null(cards.ApplyNext(out spentGems)); // there are no more
        Assert.False(spentGems);
    }
}
