using Microsoft.Data.Sqlite;

namespace Tactorix.Server.Tests;

/// <summary>What the date brings: seasons and daily gifts.</summary>
public sealed class CalendarTests : ServerTest
{
    [Fact]
    public async Task A_season_ends_once_for_everybody()
    {
        var (player, idler) = (await LogIn("AND1"), await LogIn("AND2"));
        await Server.DisposeAsync();
        await using (var db = new SqliteConnection($"Data Source={Path.Combine(Folder, "server.db")};Pooling=False"))
        {
            db.Open();
            var command = db.CreateCommand();
            command.CommandText = $"""
                UPDATE profile SET fame = 700, pvp = json_set(pvp, '$.player.fame', 700, '$.player.league', 5, '$.max_league', 5, '$.max_league_ever', 5,
                    '$.cur_season_participation', json('true')) WHERE id = '{player.Id}'
                """;
            Assert.Equal(1, command.ExecuteNonQuery());
        }
        Now.Value = new(2026, 4, 1, 0, 0, 1, DateTimeKind.Utc);
        await Restart();

        player = await LogIn("AND1");
        var stats = await player.Result("ratings/get_season_stats");
        Assert.Equal((5, 700, 27), (stats["prev_last_stats"]!["league"]!.GetValue<int>(), stats["prev_last_stats"]!["fame"]!.GetValue<int>(), stats["prev_last_stats"]!["season"]!.GetValue<int>()));
        Assert.Equal((28, 5, false), (stats["cur_season"]!.GetValue<int>(), stats["max_league_ever"]!.GetValue<int>(), stats["cur_season_participation"]!.GetValue<bool>()));
        Assert.True(stats["cur_last_stats"]!["fame"]!.GetValue<int>() < 700);
        var reward = Assert.Single((await player.Result("rewards/get_rewards"))["rewards"]!.AsArray())!;
        Assert.Equal(("season_end", 700), (reward["source"]!.ToString(), reward["extra"]!["fame"]!.GetValue<int>()));
        Assert.Empty((await (await LogIn("AND2")).Result("rewards/get_rewards"))["rewards"]!.AsArray());

        await player.Update($$""" "action":"ClaimReward","data":{"reward_id":"{{reward["id"]}}"},"info":{"source":"season_end"} """);
        Assert.True((await player.Result("rewards/get_rewards"))["rewards"]![0]!["accepted"]!.GetValue<bool>());

        // The machine's date is wrong for a while.
        var right = Now.Value;
        foreach (var date in (DateTime[])[right.AddDays(-1), right, new(2020, 1, 1, 0, 0, 0, DateTimeKind.Utc), right])
        {
            Now.Value = date;
            await Restart();
            var later = await (await LogIn("AND1")).Result("ratings/get_season_stats");
            Assert.Equal(stats["cur_last_stats"]!["fame"]!.ToString(), later["cur_last_stats"]!["fame"]!.ToString());
        }
    }

    [Fact]
    public async Task A_gift_of_the_day_waits_until_it_is_taken_and_one_track_runs_at_a_time()
    {
        var client = await LogIn("AND1");
        Assert.Equal("Novice 1 False", await Track());
        Now.Value = Now.Value.AddDays(1);
        await LiveThrough("Novice", 7);
        await LiveThrough("Main", 2);
        Now.Value = Now.Value.AddDays(8);
        client = await LogIn("AND1");
        await LiveThrough("Reengagement", 7);
        Assert.Equal("Main 3 False", await Track());

        async Task LiveThrough(string type, int days)
        {
            for (var day = 1; day <= days; day++)
            {
                client = await LogIn("AND1");
                Assert.Equal($"{type} {day} False", await Track());
                await client.Update($$""" "action":"DailyBonusRewardClaim","data":{"apply_datetime":"2026-03-11T12:00:00"},"info":{"type":"{{type.ToLowerInvariant()}}"} """);
                Assert.Equal($"{type} {day} True", await Track());
                Now.Value = Now.Value.AddDays(1);
            }
        }

        async Task<string> Track()
        {
            var track = Assert.Single((await client.Result("daily_bonus/get_daily_rewards_info"))["daily_bonuses"]!.AsArray())!;
            Assert.True(DateTime.Parse(track["next_update"]!.ToString()) > Now.Value);
            return $"{track["type"]} {track["day"]} {track["applied"]!.GetValue<bool>()}";
        }
    }

    [Fact]
    public async Task A_date_that_was_ahead_for_a_while_stops_no_gifts_offers_or_events()
    {
        Now.Value = Now.Value.AddDays(30);
        var client = await LogIn("AND1");
        await client.Update($$""" "action":"InitIdleChest","data":{"start_idle_chest_dt":"{{Now.Value:s}}","fast_rewards_count":3} """);
        await client.Update(""" "action":"DailyBonusRewardClaim","data":{},"info":{"type":"novice"} """);
        await client.Update($$""" "action":"GenerateBundleGroups","data":{"new_groups":{"free":{"started_at":"{{Now.Value:s}}","id":1} } } """);
        await client.Update($$""" "action":"StartActivity","data":{"wheel":{"start":"{{Now.Value:s}}","finish":"{{Now.Value.AddDays(5):s}}"} } """);

        Now.Value = Now.Value.AddDays(-30);
        client = await LogIn("AND1");
        var bits = await client.Bits();
        Assert.All(
            new[]
            {
                bits["JourneyBit"]!["claimed_idle_chest_dt"], bits["BundleBit"]!["actual_bundle_groups"]!["free"]!["started_at"],
                bits["BundleBit"]!["generated_groups"]!["free"]!["last_gen_time"], bits["ActivitiesBit"]!["activities"]!["wheel"]!["finish"],
            },
            date => Assert.Equal(Now.Value, DateTime.Parse(date!.ToString())));
        var track = (await client.Result("daily_bonus/get_daily_rewards_info"))["daily_bonuses"]![0]!;
        Assert.Equal(Now.Value.Date.AddDays(1), DateTime.Parse(track["next_update"]!.ToString()));
    }
}
