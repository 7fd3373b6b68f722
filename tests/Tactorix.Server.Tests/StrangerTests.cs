/*
 * Sends strange, unauthorised and telltale requests to every game call that the server lists, and
 * checks rules that hold for all of them. The calls come from Server.Calls, so a new one is tested
 * without being named here. A new key in a request has to be added to Keys, however, or the tests
 * will not fill it.
 */
using System.Collections.Concurrent;
using System.Text;
using Enginekit;

namespace Tactorix.Server.Tests;

/// <summary>Rules for all calls of the server, including those that are added later.</summary>
public sealed class StrangerTests : ServerTest
{
    /// <summary>The keys that any call reads.</summary>
    private static readonly string[] Keys =
    [
        "login_id", "login_ids", "profile_id", "update_revision", "update", "config_names", "source", "summon_id",
        "count", "group_type", "minievent_id", "spin_done", "exchange_code", "email", "password", "link_current",
        "lot_id", "lot_string_id", "receipt", "transaction_id", "currency_code", "lots", "price", "subject",
        "message_text", "contact_info", "redeem", "error_id", "assets", "delta", "name_part", "session_id",
    ];

    /// <summary>
    /// Each is valid JSON, so that a body gets past the parser and the call itself has to cope.
    /// Among them are a number beyond 64 bits, a repeated key and an escaped null character.
    /// </summary>
    private static readonly string[] OddValues =
    [
        "null", "true", "1", "-1", "10", "1e99", "99999999999999999999", "0.5", "\"\"", "\"monster\"",
        "\"1_gems\"", "\"../../server.db\"", "\"'; DROP TABLE profile; --\"", "\"\\u0000\"", "[]",
        "[null]", "[1,\"a\",{}]", "[\"a\",\"a\"]", "{}", "{\"a\":1,\"a\":2}", "[{\"price\":\"x\"}]",
    ];

    /// <summary>
    /// Cuts the prefix off, as the client's methods take "profile/load" rather than
    /// "/gs_api/profile/load".
    /// </summary>
    private List<string> GameCalls =>
        [.. Server.Calls.Where(path => path.StartsWith("/gs_api/", StringComparison.Ordinal)).Select(path => path["/gs_api/".Length..])];

    [Fact]
    public async Task Few_calls_are_answered_without_the_sessions_secret()
    {
        var (client, open) = (await LogIn(), new List<string>());
        client.Secret = "";
        await Task.WhenAll(GameCalls.Select(async call => // together, for the server lets strangers wait
        {
            // 1421 is the refusal for want of a session. Any other answer, even another error,
            // means that the call was reached and counts as open. The calls end at the same time
            // on several threads, hence the lock.
            if (await client.Error(call) != 1421)
                lock (open)
                    open.Add(call);
        }));
        // A call that is meant to be open to strangers must be added here by hand, in ordinal
        // order.
        Assert.Equal(
            "assets/get_assets configs/get_config_hashes maintenance/check_for_maintenance_time profile/email_login profile/email_register "
            + "profile/get_parent_profile_id profile/nop profile/ping stats/report_logs tactorix/support/new_ticket",
            string.Join(' ', open.Order(StringComparer.Ordinal)));
    }

    [Fact]
    public async Task No_value_in_any_call_makes_the_server_fail()
    {
        // The fixed seed repeats the same bodies in each run, so a failure can be found again.
        var (client, chance, failed) = (await LogIn(), new Random(11), new Dictionary<string, string>());
        foreach (var call in GameCalls)
            for (var i = 0; i < (call.Contains("email") ? 3 : 48); i++) // passwords take long on purpose
            {
                // Every eighth body is a bare odd value instead of an object. The others hold each
                // key with a chance of four in five, about 26 of the 32, so that missing keys are
                // tried as well.
                var body = i % 8 == 0
                    ? Odd()
                    : $"{{{string.Join(',', Keys.Where(_ => chance.Next(5) > 0).Select(key => $"\"{key}\":{Odd()}"))}}}";
                var answer = JsonNode.Parse(await client.Send(call, Encoding.UTF8.GetBytes(body)))!;
                var code = answer["result"] != null ? 0 : answer["error"]!["code"]!.GetValue<int>();
                // Only the first failing body of each call is kept for the message. After a lost
                // or replaced session the client logs in again, since further bodies would
                // otherwise be refused before they are read.
                if (code == 500)
                    failed.TryAdd(call, body);
                else if (code == 1421 || (code == 0 && call.EndsWith("_profile_id", StringComparison.Ordinal)))
                    await client.LogIn(); // links open new sessions
            }
        Assert.True(failed.Count == 0, string.Join('\n', failed));
        // Half of a surrogate pair and a repeated key must be refused as bad requests (400), not
        // end in a 500.
        Assert.Equal(400, await client.Error("profile/get_player_info", """{"profile_id":"\ud800"}"""));
        Assert.Equal(400, await client.Error(
            "profile/update", TestClient.Batch(1, """ "action":"ChangeName","data":{"name":"a","name":"b"} """)));
        // The profile must still load after all the odd updates.
        Assert.NotNull(await client.Bits());

        string Odd() => OddValues[chance.Next(OddValues.Length)];
    }

    [Fact]
    public async Task Nothing_that_a_player_says_reaches_the_log()
    {
        // The server may log from several threads at once, so the collection must bear that.
        var logged = new ConcurrentBag<string>();
        Log.Received += Note;
        var client = await LogIn("ANDhush");
        // The value has the form of an e-mail address, so that it also gets past a check for one.
        var body = $"{{{string.Join(',', Keys.Select(key => $"\"{key}\":\"hush@hush.hush\""))}}}";
        var secrets = new List<string> { "hush" };
        foreach (var call in GameCalls)
        {
            // Noted before each call, because the log in after it may bring a new secret.
            secrets.Add(client.Secret);
            await client.Call(call, body);
            await client.LogIn();
        }
        // The loop sends no well-formed batch, so this one carries the word into the actions
        // themselves: a name, and a monster id that does not exist.
        await client.Call("profile/update", TestClient.Batch(
            1, """ "action":"ChangeName","data":{"name":"hush"} """, """ "action":"PromoteMonster","info":{"monster_id":"hush"} """));
        // The event outlives this test, so the handler must be taken off again.
        Log.Received -= Note;
        Assert.DoesNotContain(logged, line => secrets.Exists(line.Contains));

        void Note(string text, string trace, LogType type) => logged.Add(text);
    }
}
