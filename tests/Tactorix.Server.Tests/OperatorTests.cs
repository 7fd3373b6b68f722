using Microsoft.Data.Sqlite;

namespace Tactorix.Server.Tests;

/// <summary>What the operator's file gives to players.</summary>
public sealed class OperatorTests : ServerTest
{
    private string OperatorFile => Path.Combine(Folder, "operator.json");

    [Fact]
    public async Task A_gift_reaches_its_addressees_once()
    {
        var (one, other) = (await LogIn(), await LogIn());
        File.WriteAllText(OperatorFile, $$$"""
            {"gifts": [
              {"id": "a", "reward": {"type": "resource", "id": "gold", "count": 1}},
              {"id": "b", "to": "{{{one.Id}}}", "sender": "Cook", "autoclaim": true, "reward": {"type": "resource", "id": "gems", "count": 2}},
              {"id": "past", "until": "2026-01-01T00:00:00", "reward": {"type": "resource", "id": "gold", "count": 3}},
              {"id": "empty"}]}
            """);
        Assert.Equal(["1  false false"], await Gifts(other));
        Assert.Equal(["1  false false", "2 Cook true false"], await Gifts(one));

        await one.Update($$""" "action":"ClaimReward","data":{"reward_id":"{{one.Id}}-a"},"info":{"source":"custom"} """);
        Assert.Equal(["1  false true", "2 Cook true false"], await Gifts(one));
    }

    [Fact]
    public async Task A_new_folder_holds_a_code_and_a_gift()
    {
        File.Delete(OperatorFile);
        await Restart();
        Assert.Single(await Gifts(await LogIn()));
        Assert.Contains("PICNIC", File.ReadAllText(OperatorFile));
    }

    [Fact]
    public async Task A_profile_is_a_testers_while_it_is_listed()
    {
        var id = (await LogIn("AND1")).Id;
        foreach (var isListed in (bool[])[true, false])
        {
            File.WriteAllText(OperatorFile, $$"""{"test_accounts": ["{{(isListed ? id : "another")}}"]}""");
            await Restart();
            await LogIn("AND1");
            await using var db = new SqliteConnection($"Data Source={Path.Combine(Folder, "server.db")};Pooling=False");
            db.Open();
            using var row = new SqliteCommand("SELECT is_qa FROM profile", db).ExecuteReader();
            Assert.True(row.Read());
            Assert.Equal(isListed, row.GetBoolean(0));
        }
    }

    private static async Task<string[]> Gifts(TestClient client) =>
    [
        .. (await client.Result("rewards/get_rewards"))["rewards"]!.AsArray().Where(reward => reward!["source"]!.ToString() == "custom")
            .Select(reward => $"{reward!["count"]} {reward["friend"]} {reward["autoclaim"]} {reward["accepted"]}").Order(),
    ];
}
