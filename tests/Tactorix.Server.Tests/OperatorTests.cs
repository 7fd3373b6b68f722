/*
 * Tests how a running server takes up operator.json: gifts, exchange codes, tester lists,
 * maintenance times and reports of mistakes. Each test rewrites the file in the server's folder
 * and then asks through a TestClient, mostly without a restart, so the changed file has to be
 * noticed while the server runs. Gifts and Redeem turn the answers into short texts and codes that
 * can be compared. An error code of 0 stands for success throughout. The dates in the files are
 * chosen around the test clock, which begins at 2026-03-10 12:00 UTC.
 */
using System.Text;
using Enginekit;
using Microsoft.Data.Sqlite;

namespace Tactorix.Server.Tests;

/// <summary>What the operator's file gives to players.</summary>
public sealed class OperatorTests : ServerTest
{
    private string OperatorFile => Path.Combine(Folder, "operator.json");

    [Fact]
    public async Task A_gift_reaches_its_addressees_once()
    {
        // Both profiles exist before the file is written, so the gifts must also reach players who
        // are already logged in.
        var (one, other) = (await LogIn(), await LogIn());
        // With three dollar signs only triple braces insert a value, so the double braces of the
        // JSON stay as they are. Gift "past" ended before the clock's date and "empty" has no
        // reward, so neither may show up below.
        File.WriteAllText(OperatorFile, $$$"""
            {"gifts": [
              {"id": "a", "reward": {"type": "resource", "id": "gold", "count": 1}},
              {"id": "b", "to": "{{{one.Id}}}", "sender": "Cook", "autoclaim": true, "reward": {"type": "resource", "id": "gems", "count": 2}},
              {"id": "past", "until": "2026-01-01T00:00:00", "reward": {"type": "resource", "id": "gold", "count": 3}},
              {"id": "empty"}]}
            """);
        Assert.Equal(["1  false false"], await Gifts(other));
        Assert.Equal(["1  false false", "2 Cook true false"], await Gifts(one));

        // The id of a gift's reward is the profile's id, a hyphen and the gift's id. The spaces at
        // both ends of the text keep its quotes apart from the raw string's delimiters.
        await one.Update($$""" "action":"ClaimReward","data":{"reward_id":"{{one.Id}}-a"},"info":{"source":"custom"} """);
        // A claimed gift stays in the list and only its last word, accepted, turns to true. That
        // mark is what keeps it from being given again.
        Assert.Equal(["1  false true", "2 Cook true false"], await Gifts(one));
    }

    [Fact]
    public async Task A_new_folder_holds_a_code_and_a_gift()
    {
        // The base class has already written an empty file, so it must go before the restart for
        // the server to make its own.
        File.Delete(OperatorFile);
        await Restart();
        Assert.Single(await Gifts(await LogIn()));
        Assert.Contains("PICNIC", File.ReadAllText(OperatorFile));
    }

    [Fact]
    public async Task A_profile_is_a_testers_while_it_is_listed()
    {
        // The fixed login makes every later log in return to this same profile; a login left out
        // would give a new device each time.
        var id = (await LogIn("AND1")).Id;
        // Listed comes first, so that the second turn proves the mark is taken away again and not
        // merely absent.
        foreach (var isListed in (bool[])[true, false])
        {
            File.WriteAllText(OperatorFile, $$"""{"test_accounts": ["{{(isListed ? id : "another")}}"]}""");
            await Restart();
            await LogIn("AND1");
            // Without pooling the file is let go as soon as the connection is disposed, so it does
            // not hinder the restart or the deletion of the folder.
            await using var db = new SqliteConnection($"Data Source={Path.Combine(Folder, "server.db")};Pooling=False");
            db.Open();
            // No profile is named here because AND1 is the only player in this database.
            using var row = new SqliteCommand("SELECT is_qa FROM profile", db).ExecuteReader();
            Assert.True(row.Read());
            Assert.Equal(isListed, row.GetBoolean(0));
        }
    }

    /// <summary>Nobody but the operator sees the id of a profile.</summary>
    [Fact]
    public async Task A_player_can_be_named_by_the_code_that_the_game_shows()
    {
        var (one, other) = (await LogIn(), await LogIn());
        var code = (await one.Load())["redeem_code"]!.ToString();
        // The code is given as shown for the tester and in lower case for the gift, so upper and
        // lower case must not matter in "to".
        File.WriteAllText(OperatorFile, $$$"""
            {"test_accounts": ["{{{code}}}"], "gifts": [{"id": "a", "to": "{{{code.ToLowerInvariant()}}}", "reward": {"type": "resource", "id": "gold", "count": 1}}]}
            """);
        Assert.Single(await Gifts(one));
        Assert.Empty(await Gifts(other));
        await one.LogIn();
        await other.LogIn();
        Assert.True((await one.Load())["is_qa_account"]!.GetValue<bool>());
        Assert.False((await other.Load())["is_qa_account"]!.GetValue<bool>());
    }

    /// <summary>
    /// The second code holds a colon, which must survive the way from the file through the exchange
    /// to the claimed reward.
    /// </summary>
    [Theory]
    [InlineData("PICNIC")]
    [InlineData("TEA:TIME")]
    public async Task A_code_can_be_used_once(string code)
    {
        var client = await LogIn();
        File.WriteAllText(
            OperatorFile, $$"""{"codes": [{"code": "{{code}}", "rewards": [{"type": "resource", "id": "gems", "count": 50}]}]}""");
        // Redeeming only hands out a reward with an id; the claim below is what uses it up, after
        // which the code answers 31004.
        var reward = (await client.Result("rewards/get_exchange_reward", $$"""{"exchange_code":"{{code}}"}"""))["rewards"]![0]!["id"]!;
        await client.Update($$""" "action":"ClaimReward","data":{"reward_id":"{{reward}}"},"info":{"source":"exchange"} """);
        Assert.Equal(31004, await client.Error("rewards/get_exchange_reward", $$"""{"exchange_code":"{{code}}"}"""));
    }

    [Fact]
    public async Task What_the_operator_sets_holds_by_the_machines_date()
    {
        // The log in lets the server meet a date 100 days ahead. When the clock goes back, the
        // time told to players stays ahead: 2026-06-18 12:00 while the machine says 2026-03-10
        // 12:00.
        Now.Value = Now.Value.AddDays(100);
        await LogIn();
        Now.Value = Now.Value.AddDays(-100);
        var client = await LogIn();
        Assert.Equal(Now.Value.AddDays(100), client.ServerTime, TimeSpan.FromMinutes(1));
        // All these dates surround the machine's date. Measured by the players' time of June, the
        // code and the gift would be long over and the maintenance would have begun.
        File.WriteAllText(OperatorFile, """
            {
              "codes": [{ "code": "TODAY", "from": "2026-03-10", "to": "2026-03-11", "rewards": [{ "type": "resource", "id": "gems", "count": 50 }] }],
              "gifts": [{ "id": "a", "from": "2026-03-10", "until": "2026-03-11", "reward": { "type": "resource", "id": "gold", "count": 5 } }],
              "maintenance_start": "2026-03-10T13:00:00Z"
            }
            """);
        Assert.Equal(0, await client.Error("rewards/get_exchange_reward", """{"exchange_code":"TODAY"}"""));
        Assert.Single(await Gifts(client));
        // The start is told in the players' time: 13:00 is one hour after the machine's 12:00, so
        // it becomes one hour after ServerTime.
        var start = (await client.Result("maintenance/check_for_maintenance_time"))["maintenance_start"]!;
        Assert.Equal(client.ServerTime.AddHours(1), DateTime.Parse(start.ToString()), TimeSpan.FromMinutes(1));
    }

    [Fact]
    public async Task What_is_wrong_is_named_with_its_line_and_the_rest_works()
    {
        var client = await LogIn();
        // The handler is shared by the whole process, so it is kept here and put back before the
        // log is read.
        var handler = Log.Handler;
        using var log = new LogFile(Folder, Now, quietConsole: true);
        Log.Handler = log;
        // Written with a byte order mark, as some editors do, which must neither spoil the parsing
        // nor shift the line numbers.
        File.WriteAllText(OperatorFile, """
            {
              "codes": [
                { "rewards": [{ "type": "resource", "id": "gems", "count": 1 }] },
                { "code": "NOTHING" },
                { "code": "TYPO", "rewards": [{ "type": "resource", "id": "gmes", "count": 1 }] },
                { "code": "LIMIT",
                  "use": 5, "rewards": [{ "type": "resource", "id": "gems", "count": 1 }] },
                { "code": "GOOD", "rewards": [{ "type": "equip", "id": "rarity:epic", "count": 1 }, { "type": "monster", "id": "1", "count": 1 }] }
              ],
              "gifts": [{ "id": "a", "reward": { "type": "gold", "id": "gold", "count": 1 } }, { "id": "b", "reward": { "type": "item", "id": "x", "count": "many" } }],
              "giffts": [],
              "maintenance_start": "2026-03-10T13:00:00+02:00",
              "maintenance_end": "soon",
              "chat_url": "picnic.example/chat", "support_url": "https://picnic.example/help"
            }
            """, new UTF8Encoding(encoderShouldEmitUTF8Identifier: true));

        Assert.Equal(503, await client.Error("profile/load")); // it is 12:00 in UTC: the maintenance has begun an hour ago
        Log.Handler = handler;
        var logged = File.ReadAllLines(Path.Combine(Folder, "server.log"));
        Assert.Equal(["3", "4", "5", "7", "10", "10", "11", "13", "14"], logged.Select(line => line.Split("line ")[1].Split(':')[0]));
        Assert.Contains(logged, line => line.Contains("gmes"));

        // Renaming the key ends the maintenance, which would otherwise answer 503 to the calls
        // below.
        File.WriteAllText(OperatorFile, File.ReadAllText(OperatorFile).Replace("_start", "_begin"));
        // One mistake drops the whole code: LIMIT is unknown (31001) rather than valid without its
        // limit. GOOD is untouched by its neighbours.
        Assert.Equal("0 31001 31001", $"{await Redeem("GOOD")} {await Redeem("TYPO")} {await Redeem("LIMIT")}");

        // A file that cannot be parsed leaves the last readable settings in force. GOOD was
        // redeemed above but not claimed, so it gives 0 again.
        File.WriteAllText(OperatorFile, "{ half");
        Assert.Equal(0, await Redeem("GOOD"));

        Task<int> Redeem(string code) => client.Error("rewards/get_exchange_reward", $$"""{"exchange_code":"{{code}}"}""");
    }

    /// <summary>
    /// Keeps only rewards whose source is "custom", written as count, sender, autoclaim and
    /// accepted, such as "2 Cook true false". A gift without a sender leaves two spaces. Sorting
    /// makes the result independent of the server's order.
    /// </summary>
    private static async Task<string[]> Gifts(TestClient client) =>
    [
        .. (await client.Result("rewards/get_rewards"))["rewards"]!.AsArray().Where(reward => reward!["source"]!.ToString() == "custom")
            .Select(reward => $"{reward!["count"]} {reward["friend"]} {reward["autoclaim"]} {reward["accepted"]}").Order(),
    ];
}
