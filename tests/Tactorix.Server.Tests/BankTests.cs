/*
 * Checks what the server hands out: summons, purchases, codes, accounts, rankings and the notice
 * of maintenance. The purchases share one path: google_init_txn announces a lot,
 * process_googleplay_receipt accepts the receipt, list_payments shows what still waits, and
 * RestoreLot credits it. Tests steer the server from outside by writing operator.json into its
 * folder and by moving Now. Most compare error codes or single fields of the answers, where 0
 * stands for success.
 */
namespace Tactorix.Server.Tests;

/// <summary>What the server gives, draws and sells.</summary>
public sealed class BankTests : ServerTest
{
    [Theory]
    [InlineData("monster", 1, 10)]
    [InlineData("equip", 1, 10)]
    public async Task A_summon_is_drawn_once_until_the_player_has_it(string kind, int lot, int many)
    {
        var client = await LogIn();
        foreach (var count in (int[])[1, many])
        {
            var body = $$"""{"summon_id":{{lot}},"count":{{count}},"group_type":"{{kind}}"}""";
            var drawn = await client.Result("summon/cached_summon", body);
            Assert.Equal(count, drawn["rewards"]!.AsArray().Count);
            Assert.All(drawn["rewards"]!.AsArray(), reward =>
            {
                Assert.Equal(kind, reward!["type"]!.ToString());
                Assert.True(reward["quantity"]!.GetValue<int>() > 0);
            });
            // Until the draw is applied, the same request returns the same rewards and uid, so
            // nobody can ask again for a better draw.
            Assert.Equal(drawn.ToJsonString(), (await client.Result("summon/cached_summon", body)).ToJsonString());

            // Hands the drawn rewards back with their uid. That uses the draw up, and the next
            // request gets a new uid.
            await client.Update($$""" "action":"SummonApply","data":{"earned_points":2,"rewards":{{drawn["rewards"]}}},"info":{"uid":"{{drawn["uid"]}}","group_type":"{{kind}}"} """);
            Assert.NotEqual(drawn["uid"]!.ToString(), (await client.Result("summon/cached_summon", body))["uid"]!.ToString());
        }
        var bits = await client.Bits();
        // Each of the two rounds, for one and for many, earned 2 points, which makes 4.
        Assert.Equal(4, bits["SummonBit"]![kind == "equip" ? "EquipSummonBarPoints" : "MonsterSummonBarPoints"]!.GetValue<int>());
        Assert.NotEmpty((kind == "equip" ? bits["ItemBit"]!["equipCollection"] : bits["ArmyBit"]!["collection"])!.AsObject());
        // A count of 3 is neither of the two sizes drawn above, and is refused.
        Assert.Equal(802, await client.Error("summon/cached_summon", $$"""{"summon_id":{{lot}},"count":3,"group_type":"{{kind}}"}"""));
    }

    [Fact]
    public async Task A_purchase_waits_until_it_is_credited()
    {
        var (client, thief) = (await LogIn(), await LogIn());
        var receipt = """{"receipt":"r","transaction_id":"t1","currency_code":"USD"}""";
        // The transaction was not announced.
        Assert.Equal("refused", (await client.Result("payments/process_googleplay_receipt", receipt))["result"]!.ToString());
        await client.Result("payments/google_init_txn", """{"lot_string_id":"1_gems","lot_id":"gems"}""");
        // The client may send the same receipt again, for instance when an answer was lost. Both
        // times it succeeds, but only one purchase is listed below.
        for (var i = 0; i < 2; i++)
            Assert.Equal("success gems", await Buy(client));
        // The thief has announced the lot properly, so only the transaction, which already belongs
        // to the client, can cause the refusal. No lot comes with it, hence the space at the end
        // of the expected text.
        await thief.Result("payments/google_init_txn", """{"lot_string_id":"1_gems","lot_id":"gems"}""");
        Assert.Equal("refused ", await Buy(thief));

        Assert.Empty((await thief.Result("payments/list_payments"))["purchases"]!.AsArray());
        var purchase = Assert.Single((await client.Result("payments/list_payments"))["purchases"]!.AsArray())!;
        // Crediting twice must count once: the purchase leaves the list and boughtTimes stays at
        // 1.
        for (var i = 0; i < 2; i++)
            await client.Update($$""" "action":"RestoreLot","info":{"datastore_id":"{{purchase["datastore_id"]}}"} """);
        Assert.Empty((await client.Result("payments/list_payments"))["purchases"]!.AsArray());
        Assert.Equal(1, (await client.Bits())["OffersBit"]!["LotInfo"]!["1"]!["boughtTimes"]!.GetValue<int>());

        async Task<string> Buy(TestClient buyer)
        {
            var answer = await buyer.Result("payments/process_googleplay_receipt", receipt);
            return $"{answer["result"]} {answer["lot_id"]}";
        }
    }

    [Fact]
    public async Task Each_purchase_needs_an_announcement_of_its_own()
    {
        var client = await LogIn();
        await client.Result("payments/google_init_txn", """{"lot_string_id":"1_gems","lot_id":"gems"}""");
        // The first transaction uses up the only announcement, so nothing is left for the second.
        Assert.Equal("success", await Buy("t1"));
        Assert.Equal("refused", await Buy("t2"));

        async Task<string> Buy(string transaction) =>
            (await client.Result(
                "payments/process_googleplay_receipt", $$"""{"receipt":"r","transaction_id":"{{transaction}}"}"""))["result"]!.ToString();
    }

    [Fact]
    public async Task An_interrupted_purchase_brings_its_extra_reward()
    {
        // The table is read by columns, so one index gives the id, rewards and price of the same
        // lot.
        var lots = Content.ContentSet.Load(BuiltContent.Folder).Columns<Tactorix.Serialization.Tables.BankItemConfigData>("BankItems");
        // Takes the first lot that has an extra reward. If the content had none, the index would
        // be -1 and the test would fail at the next use.
        var lot = lots.extra_reward.FindIndex(id => id.Length > 0);
        var client = await LogIn();
        await client.Result("payments/google_init_txn", $$"""{"lot_string_id":"X{{lots.id[lot]}}","lot_id":"x"}""");
        await client.Result("payments/process_googleplay_receipt", """{"receipt":"r","transaction_id":"t1"}""");

        var purchase = Assert.Single((await client.Result("payments/list_payments"))["purchases"]!.AsArray())!;
        // Both rewards are expected in this order, the usual one first and the extra one after it.
        Assert.Equal(
            [lots.reward_id[lot], lots.extra_reward[lot]], purchase["rewards"]!.AsArray().Select(reward => reward!["id"]!.ToString()));
        Assert.Equal(lots.price[lot], purchase["price"]!.ToString());
    }

    [Theory]
    [InlineData("S1", "subscription_base_now 1")]
    [InlineData("G1", "gemfund")]
    [InlineData("V1", "event_gold_1")]
    public async Task What_else_is_sold_for_money_is_delivered_after_an_interruption(string lot, string rewards)
    {
        var client = await LogIn();
        await client.Result("payments/google_init_txn", $$"""{"lot_string_id":"{{lot}}","lot_id":"x"}""");
        await client.Result("payments/process_googleplay_receipt", """{"receipt":"r","transaction_id":"t1"}""");
        var purchase = Assert.Single((await client.Result("payments/list_payments"))["purchases"]!.AsArray())!;
        // The expected ids are separated by spaces: "subscription_base_now 1" stands for two
        // rewards, the second with the id "1".
        Assert.Equal(rewards.Split(' '), purchase["rewards"]!.AsArray().Select(reward => reward!["id"]!.ToString()));
    }

    [Theory]
    [InlineData(30, "offer_week_small")]
    [InlineData(9999, "offer_starter_small")] // no longer sold: another for the same price
    public async Task An_offer_that_ended_long_ago_is_delivered_by_its_id(int offer, string chest)
    {
        var client = await LogIn();
        // The lot's text carries the group, the price and the start of the offer. The server can
        // therefore deliver it after its end, and reads "1,99" as 1.99.
        await client.Result(
            "payments/google_init_txn",
            $$"""{"lot_string_id":"B{{offer}}_group:every_week_price:1,99_redeem:A_startedAt:2026-01-01T00:00:00","lot_id":"x"}""");
        await client.Result("payments/process_googleplay_receipt", """{"receipt":"r","transaction_id":"t1"}""");
        var purchase = Assert.Single((await client.Result("payments/list_payments"))["purchases"]!.AsArray())!;
        Assert.Equal($"{chest} 1.99", $"{Assert.Single(purchase["rewards"]!.AsArray())!["id"]} {purchase["price"]}");

        // Crediting also counts towards the group named in that text: one purchase, with 1.99 as
        // the highest price.
        await client.Update($$""" "action":"RestoreLot","info":{"datastore_id":"{{purchase["datastore_id"]}}"} """);
        var bought = (await client.Bits())["BundleBit"]!["bought_groups"]!["every_week"]!;
        Assert.Equal("1 1.99", $"{bought["buy_times"]} {bought["max_purchase"]}");
    }

    [Fact]
    public async Task Nobody_sets_the_price_of_anothers_purchase()
    {
        var (client, other) = (await LogIn(), await LogIn());
        // Both players save a price for the same lot. The purchase must take the 2.5 of its own
        // buyer, although the 999 was saved later.
        await client.Result("payments/save_prices", """{"lots":[{"lot_id":"gems","price":2.5}]}""");
        await other.Result("payments/save_prices", """{"lots":[{"lot_id":"gems","price":999}]}""");
        await client.Result("payments/google_init_txn", """{"lot_string_id":"1_gems","lot_id":"gems"}""");
        Assert.Equal(2.5m, (await client.Result(
            "payments/process_googleplay_receipt", """{"receipt":"r","transaction_id":"t1"}"""))["price"]!.GetValue<decimal>());
    }

    [Fact]
    public async Task A_code_counts_once_for_each_player()
    {
        // One code may be used once in all, one has run out, and one asks for league 9. They are
        // tried in small letters, so case must not matter.
        File.WriteAllText(Path.Combine(Folder, "operator.json"), """
            {"codes":[{"code":"PICNIC","uses":1,"rewards":[{"type":"resource","id":"gems","count":5}]},
            {"code":"OLD","to":"2026-01-01T00:00:00","rewards":[{"type":"resource","id":"gems","count":5}]},
            {"code":"LATER","league":9,"rewards":[{"type":"resource","id":"gems","count":5}]}]}
            """);
        var (client, other) = (await LogIn(), await LogIn());
        // An unknown code, an expired one and one above the player's league each have their own
        // error.
        Assert.Equal("31001 31002 31003", $"{await Try(client, "cake")} {await Try(client, "old")} {await Try(client, "later")}");

        var reward = (await client.Result("rewards/get_exchange_reward", """{"exchange_code":"picnic"}"""))["rewards"]![0]!;
        Assert.Equal(0, await Try(client, "picnic")); // looking doesn't use it
        await client.Update($$""" "action":"ClaimReward","data":{"reward_id":"{{reward["id"]}}"},"info":{"source":"exchange"} """);
        // The player who has used the code gets a different error from the one who comes too late
        // for its single use.
        Assert.Equal("31004 31005", $"{await Try(client, "picnic")} {await Try(other, "picnic")}");

        static Task<int> Try(TestClient client, string code) =>
            client.Error("rewards/get_exchange_reward", $$"""{"exchange_code":"{{code}}"}""");
    }

    [Fact]
    public async Task An_account_opens_its_player_on_any_device()
    {
        var (home, away) = (await LogIn(), await LogIn());
        // The JSON is left open on purpose: each call adds 1 or 0 for link_current and the closing
        // brace.
        const string account = """{"email":"Aunt@Example.org","password":"scones and jam","link_current":""";
        var login = (await home.Result("profile/email_register", account + "1}"))["profile_id"]!.ToString();
        // The address is taken by the other player, so neither value of link_current lets a second
        // one register it.
        Assert.Equal(90001, await away.Error("profile/email_register", account + "0}"));
        Assert.Equal(90001, await away.Error("profile/email_register", account + "1}"));
        Assert.Equal(login, (await home.Result("profile/email_register", account + "1}"))["profile_id"]!.ToString()); // after a cut line
        // A wrong password and an unknown address give the same error, so the answer doesn't
        // reveal which addresses have an account.
        Assert.Equal(90000, await away.Error("profile/email_login", """{"email":"aunt@example.org","password":"scones"}"""));
        Assert.Equal(90000, await away.Error("profile/email_login", """{"email":"uncle@example.org","password":"scones and jam"}"""));

        Assert.Equal(login, (await away.Result("profile/email_login", account + "0}"))["profile_id"]!.ToString());
        // Logging in with the id that the account returned must open the first device's player,
        // not a new one.
        Assert.Equal(home.Id, (await LogIn(login)).Id);
    }

    [Fact]
    public async Task The_ranking_contains_the_player_and_is_filled_with_invented_ones()
    {
        var client = await LogIn();
        await client.Update(""" "action":"ChangeName","data":{"name":"Bob"} """);
        var ranking = await client.Result("ratings/get_by_pvp");
        var top = ranking["top"]!.AsArray();
        Assert.Equal(100, top.Count); // few are there yet, so invented players fill it
        // Positions run from 1 to 100 without a gap or a repetition, however real and invented
        // players are mixed.
        Assert.Equal(Enumerable.Range(1, 100), top.Select(row => row!["position"]!.GetValue<int>()));
        Assert.Equal("Bob", ranking["my"]!["subject"]!["name_bit"]!["playerName"]!.ToString());
        // The leader may be an invented player, and even then his details must open like those of
        // a real one.
        foreach (var id in (string[])[client.Id, top[0]!["subject"]!["profile_id"]!.ToString()])
            Assert.NotEmpty(
                (await client.Result("profile/get_player_info", $$"""{"profile_id":"{{id}}"}"""))["NameBit"]!["playerName"]!.ToString());
        Assert.Equal(80011, await client.Error("profile/get_player_info", """{"profile_id":"nobody"}"""));

        var neighbours = (await client.Result("ratings/get_pvp_by_country"))["top"]!.AsArray().Select(row => row!["subject"]!).ToList();
        Assert.True(neighbours.Count > 1);
        // All neighbours come from one country, except that the player himself is listed wherever
        // he is from.
        Assert.All(neighbours, player =>
            Assert.True(player["profile_id"]!.ToString() == client.Id || player["name_bit"]!["country"]!.ToString() == "NL"));

        var friend = await LogIn(); // who has played no match yet
        Now.Value = Now.Value.AddMinutes(2);
        var friends = (await friend.Result("ratings/get_pvp_by_friends"))["top"]!.AsArray();
        // Only the two real players are expected, without invented ones, and the one without a
        // match comes last.
        Assert.Equal([client.Id, friend.Id], friends.Select(row => row!["subject"]!["profile_id"]!.ToString()));
    }

    [Fact]
    public async Task Maintenance_is_announced_and_then_nobody_plays()
    {
        var client = await LogIn();
        File.WriteAllText(
            Path.Combine(Folder, "operator.json"),
            """{"maintenance_start":"2026-03-10T13:00:00","maintenance_end":"2026-03-10T14:00:00"}""");
        Assert.Contains("T13:00", (await client.Result("maintenance/check_for_maintenance_time"))["maintenance_start"]!.ToString());
        // The maintenance is announced but hasn't begun, so loading still works. One and a half
        // hours later the time lies between its start and end, and another hour later it is past.
        Assert.Equal(0, await client.Error("profile/load"));
        Now.Value = Now.Value.AddHours(1.5);
        // During maintenance loading is refused with 503, while the empty request is still
        // answered.
        Assert.Equal("503 0", $"{await client.Error("profile/load")} {await client.Error("profile/nop")}");
        Now.Value = Now.Value.AddHours(1);
        Assert.Equal(0, await client.Error("profile/load"));
        // Nothing is planned.
        Assert.Contains("0001-01-01", (await client.Result("maintenance/check_for_maintenance_time"))["maintenance_start"]!.ToString());
    }
}
