/*
 * Sends batches of changes to the server and reads the profile back to see what they did. The
 * tests log in through the base class, then use Update for batches that must succeed in sequence,
 * or Error with a hand-made Batch to repeat, skip or spoil a revision. Expected sums start from
 * the 500 gold of a new profile. Bits and Gold load the profile anew at each call, which matters
 * where a load changes how the next batch counts.
 */
using System.Text;

namespace Tactorix.Server.Tests;

/// <summary>Changes of profiles: each batch counts once, and does what its changes say.</summary>
public sealed class UpdateTests : ServerTest
{
    /// <summary>
    /// Adds 10 gold. The space at either end keeps the JSON's quotes apart from those of the raw
    /// string.
    /// </summary>
    private const string Win10 = """ "action":"BuyInternalLot","data":{"rewards":[{"type":"resource","id":"gold","quantity":10}]} """;

    [Fact]
    public async Task A_batch_counts_once_however_often_it_comes()
    {
        var client = await LogIn();
        // The same revision with the same content is answered without an error each time, as a
        // game that missed the response will send it again.
        for (var i = 0; i < 3; i++)
            Assert.Equal(0, await client.Error("profile/update", TestClient.Batch(1, Win10)));
        // 500 at the start plus 10 once, not three times.
        Assert.Equal(510, await Gold(client));

        // The client keeps the number of a batch that was refused.
        Assert.Equal(0, await client.Error("profile/update", TestClient.Batch(1, Win10, Win10)));
        // 510 + 20: the same number with other content is applied in full, on top of what the
        // first batch brought.
        Assert.Equal(530, await Gold(client));
        // This content has already counted under revision 1, so it adds nothing, although a
        // different batch came in between.
        Assert.Equal(0, await client.Error("profile/update", TestClient.Batch(1, Win10)));
        Assert.Equal(530, await Gold(client));

        // The profile stands at revision 1. Number 3 leaves out 2, and 0 lies behind, so both are
        // refused and the revision stays at 1.
        Assert.Equal(703, await client.Error("profile/update", TestClient.Batch(3, Win10)));
        Assert.Equal(703, await client.Error("profile/update", TestClient.Batch(0, Win10)));
        Assert.Equal(1, (await client.Load())["update_revision"]!.GetValue<int>());
    }

    /// <summary>Each game also tells what it has in the end, without knowing what the other one has earned.</summary>
    [Fact]
    public async Task Two_games_that_continued_from_the_same_state_both_count()
    {
        var client = await LogIn();
        // The first game goes from 500 to 510. The second also starts at 500 and sends its own
        // revision 1 with a sum of 505, but the server adds its 5 to reach 515.
        await client.Update(Win(10, sum: 510));
        Assert.Equal(0, await client.Error("profile/update", TestClient.Batch(1, Win(5, sum: 505))));
        // The second game goes on, with sums that lag behind by the 10 gold it has not heard of.
        // Its two gains are added, 515 + 5 + 5 = 525, and the sums 510 and 515 are not taken over.
        await client.Update(Win(5, sum: 510));
        await client.Update(Win(5, sum: 515));
        Assert.Equal(525, await Gold(client)); // which loads the profile
        // After a load the game knows the true state, so its sum decides again: 540, not 525 + 5 =
        // 530.
        await client.Update(Win(5, sum: 540));
        Assert.Equal(540, await Gold(client));

        // The first number is what the change brings, the second what the game says it has
        // afterwards. Three dollar signs let the JSON's own braces stand next to the values.
        static string Win(int gold, int sum) =>
            $$$""" "action":"BuyInternalLot","data":{"rewards":[{"type":"resource","id":"gold","quantity":{{{gold}}}}]},"sync":{"resource":{"gold":{{{sum}}}}} """;
    }

    /// <summary>The second game has done the same as the first, but there is nothing left to take, or too little to pay with.</summary>
    [Theory]
    [InlineData(""" "action":"UnlockFeature","data":{"feature":"forge","chests":[{"chest_id":"open_forge","chest_rewards":[{"type":"resource","id":"gold","quantity":300}]}]} """, 800)]
    [InlineData(""" "action":"GemFundClaim","data":{"steps":[1],"rewards":[{"type":"resource","id":"gold","quantity":50}]} """, 550)]
    [InlineData(""" "action":"BuyInternalLot","data":{"resources_spent":{"gold":400},"rewards":[{"type":"resource","id":"gems","quantity":7}]} """, 100)]
    public async Task Two_games_take_and_spend_nothing_twice(string action, int gold)
    {
        var client = await LogIn();
        // From 500 gold the three cases lead to 500 + 300 = 800, 500 + 50 = 550 and 500 - 400 =
        // 100.
        await client.Update(action);
        var before = (await client.Bits()).ToJsonString();
        // Win10 makes this batch differ from the first, so it is not passed over as a repeat. The
        // repeated action must then have no effect while the change after it still counts.
        Assert.Equal(0, await client.Error("profile/update", TestClient.Batch(1, action, Win10)));
        // The whole profile is compared, with the 10 gold of Win10 as the one difference allowed.
        // In the last case 100 gold cannot pay 400, so the gold goes to 110 and the 7 gems do not
        // come a second time.
        Assert.Equal(before.Replace($"\"gold\":{gold}", $"\"gold\":{gold + 10}"), (await client.Bits()).ToJsonString());
    }

    /// <summary>
    /// The cases are an action named "None", a change without an action, a negative count of used
    /// items, and an "update" that is not a list.
    /// </summary>
    [Theory]
    [InlineData("""{"update_revision":1,"update":[{"action":"None"}]}""")]
    [InlineData("""{"update_revision":1,"update":[{"data":{}}]}""")]
    [InlineData("""{"update_revision":1,"update":[{"action":"UseItem","data":{"item_use":{"x":-1}}}]}""")]
    [InlineData("""{"update_revision":1,"update":{}}""")]
    public async Task A_batch_with_an_impossible_action_is_refused_as_a_whole(string batch)
    {
        var client = await LogIn();
        Assert.Equal(703, await client.Error("profile/update", batch));
        // This goes out as revision 1 too and must succeed, so the refused batch has not used up
        // the number.
        await client.Update(Win10);
    }

    /// <summary>The last column is a save bit's state after the changes, as "path=value".</summary>
    [Theory]
    [InlineData("ResourceBit resources.gold=400", """ "action":"ExchangeResource","data":{"resources_spent":{"gold":100}} """)]
    [InlineData("ResourceBit resources.gold=0", """ "action":"ExchangeResource","data":{"resources_spent":{"gold":99999}} """)]
    [InlineData("ResourceBit resources.gold=7", """ "action":"Sync","data":null,"sync":{"resource":{"gold":7,"scroll_common":9}} """)]
    [InlineData("ItemBit itemCollection.scroll_common=4", """ "action":"SummonApply","data":{"resources_spent":{"scroll_common":1}},"info":{"uid":"","group_type":"monster"} """)]
    [InlineData("ItemBit itemCollection.cake=2", """ "action":"X","data":{"rewards":[{"type":"item","id":"cake","quantity":3}]} """, """ "action":"UseItem","data":{"item_use":{"cake":1}} """)]
    [InlineData("ArmyBit collection.3.souls=5", """ "action":"QuestCollected","data":{"chests":[{"chest_id":"c","chest_rewards":[{"type":1,"id":"3","quantity":5}]}]} """)]
    [InlineData("ArmyBit collection.3.promote_num=2", """ "action":"PromoteMonster","data":{},"info":{"monster_id":3,"promote_souls":4,"monster_power":120,"army_power":300} """)]
    [InlineData("ArmyBit maxArmyPower=300", """ "action":"RecalculateTotalPower","data":{},"info":{"army_power":300} """, """ "action":"RecalculateTotalPower","data":{},"info":{"army_power":200} """)]
    [InlineData("ArmyBit collection.4.is_unlocked=true", """ "action":"EnableToPromote","data":{},"info":{"monster_ids":[4]} """)]
    [InlineData("ItemBit equipCollection.hat_1=1", """ "action":"X","data":{"rewards":[{"type":"equip","id":"hat_1","quantity":2}]} """, """ "action":"ChangeMonsterEquip","data":{"3":{"1":"hat_1"}} """)]
    [InlineData("ItemBit equipCollection.hat_1=2", """ "action":"X","data":{"rewards":[{"type":"equip","id":"hat_1","quantity":2}]} """, """ "action":"ChangeMonsterEquip","data":{"3":{"1":"hat_1"}} """, """ "action":"ChangeMonsterEquip","data":{"3":{}} """)]
    [InlineData("TutorialBit is_completed=true", """ "action":"UpdateTutorial","data":{"id":"first","current_step":4,"is_complete":true,"is_last":true} """)]
    [InlineData("TutorialBit tutorials.first.current_step=4", """ "action":"UpdateTutorial","data":{"id":"first","current_step":4,"is_complete":true,"is_last":true} """)]
    [InlineData("TutorialBit newbie_step=3", """ "action":"UpdateNewbieFlow","data":{"newbie_step":3,"newbie_complete":false} """)]
    [InlineData("NameBit playerName=Bob", """ "action":"ChangeName","data":{"name":"Bob"} """)]
    [InlineData("NameBit currentAvatar=nod", """ "action":"X","data":{"rewards":[{"type":"avatar","id":"nod","quantity":1}]} """, """ "action":"ChangeAvatar","data":{"avatar_id":"nod"} """)]
    [InlineData("NameBit currentArena=lawn", """ "action":"ChangeArena","data":{"arena_id":"lawn"} """)]
    [InlineData("JourneyBit island=1", """ "action":"ShowJourneyDialog","data":{"dialog_id":3} """)]
    [InlineData("JourneyBit sector=2", """ "action":"JourneyLevelComplete","data":{"new_island":1,"new_sector":2,"new_level":1,"levels_completed":9,"trophy_progress":4} """)]
    [InlineData("SubscriptionBit subscriptions.1.rewards_to_collect=2", """ "action":"BuyExternalLot","data":{"rewards":[{"type":"subscription","id":"1","quantity":86400}]} """, """ "action":"BuyExternalLot","data":{"rewards":[{"type":"subscription","id":"1","quantity":86400}]} """)]
    [InlineData("OffersBit LotInfo.12.boughtTimes=2", """ "action":"BuyInternalLot","info":{"banklot_id":"12_x","buyTime":"2026-03-10T12:00:00"} """, """ "action":"BuyInternalLot","info":{"banklot_id":"12_y","buyTime":"2026-03-10T12:00:00"} """)]
    [InlineData("BattlePassBit BattlePassPoints=0", """ "action":"X","data":{"rewards":[{"type":"battle_pass","id":"points","quantity":9}]} """, """ "action":"ActivateFreeBattlePass","data":{"battle_pass_id":2} """)]
    [InlineData("MiniEventBit shop_events.5.lots.V1.bought_times=1", """ "action":"StartMiniEvent","data":{"shop":[{"id":5,"lots":{"V1":{"rewards":[]}}}]} """, """ "action":"BuyInternalLot","info":{"banklot_id":"V1","buyTime":""} """)]
    [InlineData("BundleBit actual_bundle_groups.gold.bundles.B7.buy_times=1", """ "action":"GenerateBundleGroups","data":{"new_groups":{"gold":{"id":3,"bundles":{"B7":{"id":1,"rewards":[]}}}}} """, """ "action":"BuyInternalLot","info":{"banklot_id":"B7_group:gold_price:1","buyTime":""} """)]
    public async Task A_change_is_found_at_the_next_load(string expected, params string[] actions)
    {
        // The changes of a case go in one batch and act in order: 3 cakes won and 1 used leave 2,
        // and of two hats one put on leaves 1, which is 2 again once it is taken off. Spending
        // 99999 of 500 gold stops at 0, and a later army power of 200 does not lower the maximum
        // of 300.
        var client = await LogIn();
        await client.Update(actions);

        // "ResourceBit resources.gold=400" is cut into "ResourceBit", "resources.gold" and "400".
        // The name and the path may therefore hold no space or equals sign, and a key in the path
        // no dot.
        var (bit, path, value) = (expected.Split(' ')[0], expected.Split(' ')[1].Split('=')[0], expected.Split('=')[1]);
        JsonNode? found = (await client.Bits())[bit];
        foreach (var key in path.Split('.'))
            found = found?[key];
        // A missing key leaves null here, so the comparison fails with the expected value instead
        // of an exception. A JSON text is compared without its quotes, and a flag as "true".
        Assert.Equal(value, found?.ToString());
    }

    [Fact]
    public async Task What_begins_with_a_change_begins_when_the_change_was_made()
    {
        // Batch stamps its changes with a fixed time, and this test relies on the server's clock
        // starting at that same time. The clock then moves on three hours before the batch is
        // sent, so a result that followed the time of arrival would be three hours late.
        var client = await LogIn();
        var made = Now.Value;
        Now.Value = made.AddHours(3);
        await client.Update(""" "action":"ShowJourneyDialog","data":{"dialog_id":3} """);
        Assert.Equal(made, DateTime.Parse((await client.Bits())["JourneyBit"]!["fast_rewards_refresh_dt"]!.ToString()));
    }

    /// <summary>What others see of a player, in rankings and matches.</summary>
    [Theory]
    [InlineData(""" "action":"ChangeAvatar","data":{"avatar_id":{"a":1}} """)]
    [InlineData(""" "action":"ChangeArena","data":{"arena_id":7} """)]
    [InlineData(""" "action":"ChangeTimeZone","data":{"time_zone":"noon"} """)]
    public async Task Odd_profile_values_do_not_break_the_rankings(string action)
    {
        // The update itself must be accepted with its object, number or word in the wrong place.
        // The second player then asks for the ranking, which has to be answered and still list the
        // first one.
        var (client, other) = (await LogIn(), await LogIn());
        await client.Update(action);
        Assert.Contains(
            (await other.Result("ratings/get_by_pvp"))["top"]!.AsArray(), row => row!["subject"]!["profile_id"]!.ToString() == client.Id);
    }

    /// <summary>A new quest's target is not in the change: the tables say it, at the player's league.</summary>
    [Fact]
    public async Task A_quest_knows_its_target()
    {
        var client = await LogIn();
        // The id comes from the built table rather than from a constant, so the test needs at
        // least one daily quest but no particular one.
        var table = Content.ContentSet.Load(BuiltContent.Folder).Columns<Tactorix.Serialization.Tables.QuestConfigData>("DailyQuests");
        await client.Update($$$""" "action":"QuestCreate","data":{"quests":[{"metatype":"Daily","quest_data":{"id":{{{table.id[0]}}},"startTime":"2026-03-10T12:00:00"}}]} """);
        // The progress stands beside "data", which is null here, so the server has to read it from
        // the change itself.
        await client.Update($$""" "action":"QuestUpdate","data":null,"updated_quests":[{"questId":{{table.id[0]}},"progress":1}] """);

        var quest = (await client.Bits())["QuestBit"]!["quests"]![table.id[0]]!;
        // The change that made the quest named no target, so a number above zero has to come from
        // the server.
        Assert.True(quest["sufficientProgress"]!.GetValue<int>() > 0);
        Assert.Equal(1, quest["progress"]!.GetValue<int>());
        Assert.Equal("Daily", quest["metatype"]!.ToString());
    }

    [Fact]
    public async Task Clients_that_change_at_once_dont_disturb_each_other()
    {
        var clients = await Task.WhenAll(Enumerable.Range(0, 20).Select(_ => LogIn()));
        await Task.WhenAll(clients.Select(async client =>
        {
            // A client waits for each of its batches, since its revisions must arrive in order.
            // The calls overlap between clients, and 500 + 10 × 10 gives 600 for each.
            for (var i = 0; i < 10; i++)
                await client.Update(Win10);
        }));
        foreach (var client in clients)
            Assert.Equal(600, await Gold(client));
    }

    /// <summary>Updates that are cut off, doubled or scrambled: every response is well-formed, and the profile stays usable.</summary>
    [Fact]
    public async Task The_server_survives_mutated_request_bodies()
    {
        // The fixed seed gives the same mutations at each run, so that a failure can be repeated.
        var (client, chance) = (await LogIn(), new Random(7));
        // The starting point is a valid batch, so that light damage still gets past the parser and
        // into the handling of the changes.
        var good = Encoding.UTF8.GetBytes(TestClient.Batch(
            1, Win10, """ "action":"ChangeMonsterEquip","data":{"3":{"1":"hat_1"}},"sync":{"monster":{"3":{"souls":1}}} """));
        string[] calls =
        [
            "profile/update", "profile/get_profile_preview", "rewards/get_rewards",
            "configs/get_config_hashes", "stats/report_logs", "profile/set_child_profile_id",
        ];
        for (var i = 0; i < 1500; i++)
        {
            // The range makes a copy and leaves the good batch whole. The upper bound of Next is
            // exclusive, so the + 1 lets the full length occur; 0 gives an empty body.
            var body = good[..chance.Next(good.Length + 1)];
            // Up to three bytes are overwritten, possibly none. An empty body is left alone, as it
            // has no byte to change.
            for (var changes = chance.Next(4); changes > 0 && body.Length > 0; changes--)
                body[chance.Next(body.Length)] = (byte)chance.Next(256);
            // The calls take turns, 250 requests for each of the six. Send also checks the status
            // and the time header of each response.
            Assert.IsType<JsonObject>(JsonNode.Parse(await client.Send(calls[i % calls.Length], body)));
        }
        // Some mutated batches may still have been valid and counted, so the revision is read back
        // before the next regular update.
        client.Revision = (await client.Load())["update_revision"]!.GetValue<int>();
        await client.Update(Win10);
        // 2 << 20 is 2,097,152 bytes. The refusal comes as an error code in the body, since Send
        // still insists on status 200.
        Assert.Equal(413, await client.Error("rewards/get_rewards", new string(' ', 2 << 20)));
    }

    /// <summary>
    /// Loads the profile on each call, so it is more than a look at the sum: see the test of two
    /// games.
    /// </summary>
    private static async Task<int> Gold(TestClient client) => (await client.Bits())["ResourceBit"]!["resources"]!["gold"]!.GetValue<int>();
}
