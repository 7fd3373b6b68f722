/*
 * Runs the game server under a clock that the tests set by hand, and checks what seasons, daily
 * gifts, subscriptions and backups make of dates that pass, jump ahead or fall behind. A test
 * typically moves Now.Value, then restarts the server or logs in again, and compares the answers
 * or stored save data with what the right date would give. The order matters: the clock is set
 * before the restart or login that should notice it. Direct writes to the database come after the
 * server is disposed and before the next start.
 */
using System.Collections;
using System.Text.Json;
using Tactorix.Foundation.Util;
using Tactorix.Player.SaveBits;
using Tactorix.Server.Storage;

namespace Tactorix.Server.Tests;

/// <summary>What the date brings: seasons and daily gifts.</summary>
public sealed class CalendarTests : ServerTest
{
    /// <summary>
    /// The quantity is in seconds: 2592000 / 86400 = 30 days, so two of these purchases in a row
    /// make 60 days.
    /// </summary>
    private const string Month = """ "action":"BuyInternalLot","data":{"rewards":[{"type":"subscription","id":"1","quantity":2592000}]} """;
    /// <summary>
    /// Change replaces the apply_time with the moment at which the action is meant to happen.
    /// </summary>
    private const string Collection = """ "action":"ClaimSubscriptionRewards","data":{"subscription_id":"1","apply_time":"2026-03-10T12:00:00Z"} """;

    [Fact]
    public async Task A_season_ends_once_for_everybody()
    {
        // The idler gets no fame and no part in the season, so the end of the season must leave
        // that player without a reward.
        var (player, idler) = (await LogIn("AND1"), await LogIn("AND2"));
        await Server.DisposeAsync();
        ReachLeague5(player);
        // One second after midnight in April: March's season, number 27, is over and 28 is the
        // current one.
        Now.Value = new(2026, 4, 1, 0, 0, 1, DateTimeKind.Utc);
        await Restart();

        player = await LogIn("AND1");
        var stats = await player.Result("ratings/get_season_stats");
        var last = stats["prev_last_stats"]!;
        Assert.Equal(5, last["league"]!.GetValue<int>());
        Assert.Equal(700, last["fame"]!.GetValue<int>());
        Assert.Equal(27, last["season"]!.GetValue<int>());
        Assert.Equal(28, stats["cur_season"]!.GetValue<int>());
        Assert.Equal(5, stats["max_league_ever"]!.GetValue<int>());
        Assert.False(stats["cur_season_participation"]!.GetValue<bool>());
        // The new season starts from a reduced fame, not from the 700 of the old one.
        Assert.True(stats["cur_last_stats"]!["fame"]!.GetValue<int>() < 700);
        var reward = Assert.Single((await player.Result("rewards/get_rewards"))["rewards"]!.AsArray())!;
        Assert.Equal("season_end", reward["source"]!.ToString());
        Assert.Equal(700, reward["extra"]!["fame"]!.GetValue<int>());
        Assert.Empty((await (await LogIn("AND2")).Result("rewards/get_rewards"))["rewards"]!.AsArray());

        // The id comes from the reward list just read. A claimed reward stays in that list and is
        // only marked as accepted.
        await player.Update($$""" "action":"ClaimReward","data":{"reward_id":"{{reward["id"]}}"},"info":{"source":"season_end"} """);
        Assert.True((await player.Result("rewards/get_rewards"))["rewards"]![0]!["accepted"]!.GetValue<bool>());

        // The machine's date is wrong for a while.
        var right = Now.Value;
        // The first date lies in the season that has already ended, the third years before it.
        // Fame drops when a season ends, so an equal value on each visit shows that no season
        // ended a second time.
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
        // A day passes without a claim, yet the loop below still begins with day 1 of Novice.
        Now.Value = Now.Value.AddDays(1);
        await LiveThrough("Novice", 7);
        await LiveThrough("Main", 2);
        // The last claim is now nine days old: one day from the loop and eight from here. That
        // absence puts Reengagement in front for its seven days; Main then goes on at day 3, where
        // it stopped.
        Now.Value = Now.Value.AddDays(8);
        client = await LogIn("AND1");
        await LiveThrough("Reengagement", 7);
        Assert.Equal("Main 3 False", await Track());

        // Assigns the outer client, which Track reads, so each day is checked through a fresh
        // login. The gift must be untaken before the claim and taken after it.
        async Task LiveThrough(string type, int days)
        {
            for (var day = 1; day <= days; day++)
            {
                client = await LogIn("AND1");
                Assert.Equal($"{type} {day} False", await Track());
                // The apply_datetime is the same in each claim while the clock moves on, and the
                // gifts must still advance by one a day.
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
    public async Task A_week_after_a_date_that_was_ahead_nothing_waits_for_it_any_more()
    {
        // Both players meet the wrong date, AND2 even registers under it. For a week of right
        // dates the server keeps its time 400 days ahead; on day 7 it returns to the real time and
        // the stored dates move back with it.
        var (client, right) = (await LogIn("AND1"), Now.Value);
        Now.Value = right.AddDays(400); // while the game runs
        await client.Update(""" "action":"DailyBonusRewardClaim","data":{},"info":{"type":"novice"} """);
        await client.Result("daily_bonus/get_daily_rewards_info");
        var newcomer = await LogIn("AND2");
        // Builds a filled record for each concrete save type found by reflection, keyed by its
        // type name as in the stored bits. A new save type with dates is therefore covered without
        // a change here.
        var stored = new JsonObject();
        foreach (var type in typeof(UserDataSaveBit).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(UserDataSaveBit)) && !type.IsAbstract))
            stored[type.Name] = JsonSerializer.SerializeToNode(Fill(type), type, MyUtil.JsonSerializeSettings);
        // Guards the test itself: if Fill stopped producing dates, the check for leftovers further
        // down would pass without proving anything.
        Assert.True(DatesAfter(right, stored).Count() > 30);
        // Lies 430 days after the right date. Moved back by 400 it must end up at 30 days, which
        // is checked below.
        stored["SubscriptionBit"]!["subscriptions"]!["1"]!["finish"] = Now.Value.AddDays(30);
        await Server.DisposeAsync();
        // The server is stopped first, so that the next start reads this row.
        Query("UPDATE profile SET bits = $1 WHERE id = $2", stored.ToJsonString(), client.Id);

        for (var day = 0; day <= 7; day++)
        {
            Now.Value = right.AddDays(day);
            await Restart();
            client = await LogIn("AND1");
            // On days 0 to 6 the time is still 400 days ahead but goes on day by day; on day 7 the
            // lead is gone.
            Assert.Equal(Now.Value.AddDays(day < 7 ? 400 : 0), client.ServerTime, TimeSpan.FromMinutes(1));
        }
        var bits = await client.Bits();
        // The paid time is the one date that may still lie ahead.
        Assert.Equal(["SubscriptionBit.subscriptions.1.finish"], DatesAfter(Now.Value, bits));
        Assert.Equal( // as long as it was paid for
            right.AddDays(30), DateOf(bits["SubscriptionBit"]!["subscriptions"]!["1"]!["finish"]), TimeSpan.FromMinutes(1));
        var track = (await client.Result("daily_bonus/get_daily_rewards_info"))["daily_bonuses"]![0]!;
        Assert.Equal(Now.Value.Date.AddDays(1), DateOf(track["next_update"]));
        // This account was created 400 days ahead, so its creation date has to move back as well.
        newcomer = await LogIn("AND2");
        Assert.Equal(right, DateOf((await newcomer.Load())["created_datetime"]), TimeSpan.FromMinutes(1));
    }

    /// <summary>It has the former time until the next response, and the former dates until its next start.</summary>
    [Fact]
    public async Task A_game_that_runs_while_dates_move_back_brings_none_of_them_back()
    {
        // The second login of AND1 still gets the time that is 400 days ahead. The login of AND2
        // on day 7 comes while that first game is running, and what the game sends afterwards
        // still carries old dates.
        var right = Now.Value;
        Now.Value = right.AddDays(400);
        await LogIn("AND1");
        Now.Value = right;
        var client = await LogIn("AND1");
        Now.Value = right.AddDays(7);
        await LogIn("AND2");
        // 7 + 400 = 407 days after March 10, 2026 is April 21, 2027, the time this game still
        // believes in.
        await Change(client, Now.Value.AddDays(400), """ "action":"RefreshIdleRewards","data":{"refresh_time":"2027-04-21T12:00:00"} """);
        // The batch itself now has the right time, but the synced data inside it still holds a
        // date from before the correction.
        await Change(
            client, Now.Value,
            """ "action":"GenerateBundleGroups","sync":{"bundles":{"generated_groups":{"daily":{"last_gen_time":"2027-04-20T12:00"}}}} """);
        Assert.Empty(DatesAfter(Now.Value, await client.Bits()));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(7)]
    [InlineData(30)]
    public async Task Time_never_stands_still_after_a_date_that_was_ahead(int daysBetweenVisits)
    {
        // Covers visits closer together and further apart than a week. Fourteen visits span 13
        // days at the shortest interval, by which time the lead must be gone.
        var (right, between) = (Now.Value, TimeSpan.FromDays(daysBetweenVisits));
        Now.Value = right.AddDays(300);
        var client = await LogIn("AND1");
        var last = client.ServerTime;
        for (var visit = 0; visit < 14; visit++)
        {
            Now.Value = right + (visit * between);
            client = await LogIn("AND1");
            // The first visit has no earlier one to compare with, and a visit that shows the real
            // time has just dropped the lead or never had it. On the others the player's time must
            // advance by as much as the real time did.
            if (visit > 0 && Now.Value != client.ServerTime)
                Assert.Equal(last + between, client.ServerTime, TimeSpan.FromMinutes(1));
            last = client.ServerTime;
        }
        Assert.Equal(Now.Value, last);
    }

    /// <param name="march">The day on which the date is right again.</param>
    [Theory]
    [InlineData(10, 25)]
    [InlineData(10, 85)]
    [InlineData(28, 5)]
    [InlineData(28, 40)]
    [InlineData(28, 70)]
    public async Task A_date_that_was_ahead_ends_only_the_season_of_its_day(int march, int days)
    {
        // The tests start on March 10, so 28 adds 18 days. A lead of 85 days from March 10 reaches
        // June 3 and passes three month ends, of which only one may count.
        var right = Now.Value = Now.Value.AddDays(march - 10);
        var player = await LogIn("AND1");
        await Server.DisposeAsync();
        ReachLeague5(player);
        var fame = new List<int>();
        // The first visit is the one with the date ahead; the others happen at right dates.
        foreach (var day in (int[])[days, 0, 8, 23, 53]) // the last two are in April and May
        {
            Now.Value = right.AddDays(day);
            await Restart();
            player = await LogIn("AND1");
            fame.Add((await player.Result("ratings/get_season_stats"))["cur_last_stats"]!["fame"]!.GetValue<int>());
        }
        // The jump ends March's season and takes fame from 700 to 16. The real start of April must
        // not lower it again; the real start of May takes it to 0.
        Assert.Equal([16, 16, 16, 16, 0], fame);
    }

    /// <param name="change">What the player does while the date is ahead.</param>
    /// <param name="left">The days whose chests are still to come.</param>
    [Theory]
    [InlineData(10, null, 30)]
    [InlineData(40, null, 30)]
    [InlineData(5, Collection, 25)]
    [InlineData(10, Collection, 20)]
    [InlineData(10, Month, 60)]
    [InlineData(40, Month, 30)] // it had ended, and owes the chests of the first month at once
    public async Task A_date_that_was_ahead_costs_no_day_of_a_subscription(int days, string? change, int left)
    {
        var (client, right) = (await LogIn("AND1"), Now.Value);
        await client.Update(Month);
        // The wrong date comes first, then visits on days 0, 4 and 8, so more than a week of right
        // dates has passed before the check.
        foreach (var day in (int[])[days, 0, 4, 8])
        {
            Now.Value = right.AddDays(day);
            await Restart();
            client = await LogIn("AND1");
            if (day == days && change != null)
                await Change(client, Now.Value, change);
        }
        var bit = (await client.Bits())["SubscriptionBit"]!["subscriptions"]!["1"]!;
        // What is left is the span from the last collection to the end. Collecting on day 10 of 30
        // leaves 20; buying a second month on day 10 without collecting leaves 60.
        Assert.Equal(left, (DateOf(bit["finish"]) - DateOf(bit["last_applied"])).TotalDays, tolerance: 0.01);
        // The last collection may lie neither before the purchase nor in the future, so the span
        // above can't come out right with both dates wrong.
        Assert.InRange(DateOf(bit["last_applied"]), right.AddMinutes(-1), Now.Value);
    }

    [Fact]
    public async Task A_date_that_was_ahead_only_between_two_visits_is_forgotten()
    {
        // A request reaches the server while the date is ahead, but no login does. The next login
        // must show the real time at once, with no week of waiting.
        var (client, right) = (await LogIn("AND1"), Now.Value);
        Now.Value = right.AddDays(400);
        await client.Result("daily_bonus/get_daily_rewards_info");
        Now.Value = right.AddHours(1);
        client = await LogIn("AND1");
        Assert.Equal(Now.Value, client.ServerTime);
        var track = (await client.Result("daily_bonus/get_daily_rewards_info"))["daily_bonuses"]![0]!;
        Assert.Equal(right.Date.AddDays(1), DateOf(track["next_update"]));
    }

    [Fact]
    public async Task What_was_bought_and_taken_at_a_date_that_was_behind_counts_from_when_it_really_was()
    {
        var (client, right) = (await LogIn("AND1"), Now.Value);
        await client.Update(Month);
        // The second month and the gift are taken while the clock is 60 days behind. Both must be
        // counted as if taken on the right day, after the first purchase.
        Now.Value = right.AddDays(-60);
        client = await LogIn("AND1");
        Now.Value += TimeSpan.FromHours(2);
        await client.Update(Month, """ "action":"DailyBonusRewardClaim","data":{},"info":{"type":"novice"} """);
        var newcomer = await LogIn("AND2");
        Assert.Equal(right, DateOf((await newcomer.Load())["created_datetime"]), TimeSpan.FromHours(3));

        Now.Value = right.AddHours(3);
        client = await LogIn("AND1");
        // The second month is added to the end of the first, 30 + 30 days, so the hours between
        // the purchases don't matter.
        Assert.Equal(right.AddDays(60), DateOf((await client.Bits())["SubscriptionBit"]!["subscriptions"]!["1"]!["finish"]));
        var track = (await client.Result("daily_bonus/get_daily_rewards_info"))["daily_bonuses"]![0]!;
        Assert.True(track["applied"]!.GetValue<bool>());
        Assert.Equal(right.Date.AddDays(1), DateOf(track["next_update"]));
    }

    /// <param name="wrong">In hours from the first visit, as the others.</param>
    [Theory]
    [InlineData(24 * 15, 0, 24 * 7, 24 * 14, 24 * 21, 24 * 28, 24 * 35)] // once a week
    [InlineData(24 * 4 + 5, 0, 24 * 2, 24 * 4, 24 * 6)] // every other day
    [InlineData(24 * 14 + 5, 0, 24 * 14, 24 * 28, 24 * 29)] // after a holiday
    [InlineData(1, 0, 24 * 9520, 24 * 9520 + 12)] // an empty battery: the clock begins at the same date each time
    public async Task A_date_that_is_behind_changes_nothing_for_players_who_were_away_before(int wrong, params int[] visits)
    {
        // Counts back from the last visit, so that it falls on the present time and the history
        // lies before it.
        var first = Now.Value.AddHours(-visits[^1]);
        foreach (var visit in visits)
        {
            Now.Value = first.AddHours(visit);
            // A new season is paid for at hour 0 and at multiples of 28 days. 9520 days are 340
            // times 28, so the long gap ends with one too.
            await Visit(visit % (24 * 28) == 0);
        }
        var before = await State();
        Now.Value = first.AddHours(wrong);
        // Called for its login at the wrong date; the result is not needed.
        await State();
        Now.Value = first.AddHours(visits[^1] + 1);
        // Compares the whole save data and gift track as text, so any date shifted by the visit at
        // the wrong time shows up.
        Assert.Equal(before, await State());

        async Task<string> State()
        {
            var client = await LogIn("AND1");
            return $"{await client.Bits()} {await client.Result("daily_bonus/get_daily_rewards_info")}";
        }
    }

    /// <param name="isEmpty">The computer's battery: it begins at the same date each time. Otherwise its date is always 60 days behind.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task Days_go_by_as_usual_when_the_clock_is_put_right_only_after_each_start(bool isEmpty)
    {
        var (season, right) = (Now.Value, Now.Value);
        await Visit(isNewSeason: true);
        var client = await LogIn("AND1");
        for (var day = 1; day <= 10; day++, right = right.AddDays(1))
        {
            // There is no new login here: from the second day on, this client is the one that
            // started at the wrong date, and the clock is put right under it.
            Now.Value = right;
            var track = (await client.Result("daily_bonus/get_daily_rewards_info"))["daily_bonuses"]![0]!;
            Assert.Equal(
                (day <= 7 ? day : day - 7, false), (track["day"]!.GetValue<int>(), track["applied"]!.GetValue<bool>())); // on two tracks
            // On day 1 the next gift is due within a day of the season's start. A season start or
            // gift date shifted by the wrong clock would leave this range.
            Assert.InRange(DateOf(track["next_update"]) - await SeasonStart(), TimeSpan.Zero, TimeSpan.FromDays(day));
            await client.Update($$""" "action":"DailyBonusRewardClaim","data":{},"info":{"type":"{{track["type"]}}"} """);
            // Two sessions start at the same wrong date. The second is shorter, so it ends at an
            // earlier clock time than the first although it came later.
            foreach (var minutes in (int[])[30, 10])
            {
                Now.Value = isEmpty ? new(2000, 1, 1, 0, 1, 0, DateTimeKind.Utc) : right.AddDays(-60);
                client = await LogIn("AND1");
                await client.Bits();
                Now.Value += TimeSpan.FromMinutes(minutes);
                await client.Update(""" "action":"QuestRenew","data":{},"info":{"metatype":"Weekly"} """);
            }
        }
        Now.Value = right;
        client = await LogIn("AND1");
        // Twenty starts at wrong dates must not have moved the start of the season at all.
        Assert.Equal(season, await SeasonStart());

        async Task<DateTime> SeasonStart() => DateOf((await client.Bits())["BattlePassBit"]!["StartedAt"]);
    }

    [Fact]
    public async Task A_backup_from_the_future_counts_as_old()
    {
        // Eight backups get names from next year, then three get names from the present. Sorted by
        // name alone, the present ones would look like the oldest and be the first to go.
        var folder = Path.Combine(Folder, "backups");
        Now.Value = Now.Value.AddYears(1);
        for (var day = 0; day < 8; day++, Now.Value = Now.Value.AddDays(1))
            await Back();
        Now.Value = Now.Value.AddYears(-1).AddDays(-8);
        for (var day = 0; day < 3; day++, Now.Value = Now.Value.AddDays(1))
        {
            await Back();
            Assert.EndsWith($"server-{Now.Value:yyyy-MM-dd}.db", Backups.In(Folder).First());
        }
        await Server.DisposeAsync(); // after it has deleted the oldest
        Assert.Equal(7, Backups.In(Folder).Count());

        async Task Back()
        {
            await Restart();
            // The backup is written while the server is already running, so the test waits up to
            // ten seconds for the file before it moves the clock.
            Assert.True(
                SpinWait.SpinUntil(() => File.Exists(Path.Combine(folder, $"server-{Now.Value:yyyy-MM-dd}.db")), TimeSpan.FromSeconds(10)));
        }
    }

    /// <summary>The player wins points for the season and the day's errands. A new season is paid for.</summary>
    private async Task Visit(bool isNewSeason)
    {
        // The pass is activated before premium is bought for it, and the points come in a later
        // batch.
        var client = await LogIn("AND1");
        if (isNewSeason)
            await client.Update(
                $$""" "action":"ActivateFreeBattlePass","data":{"battle_pass_id":1,"started_at":"{{Now.Value:s}}"} """,
                """ "action":"BuyInternalLot","data":{"rewards":[{"type":"battle_pass","id":"premium","quantity":1}]} """);
        await client.Update(""" "action":"BuyInternalLot","data":{"rewards":[{"type":"battle_pass","id":"points","quantity":9},{"type":"quest_points","id":"daily","quantity":9}]} """);
    }

    /// <summary>
    /// Sends one action as if made at the given time, by replacing each 2026-03-10T12:00:00Z in the
    /// batch. Dates written otherwise, such as those without the Z, stay as they are. The revision
    /// is raised first, so the batch carries the next number.
    /// </summary>
    private static Task Change(TestClient client, DateTime made, string action) => client.Result(
        "profile/update",
        TestClient.Batch(++client.Revision, action).Replace("2026-03-10T12:00:00Z", $"{made:s}Z", StringComparison.Ordinal));

    /// <summary>
    /// Walks the tree and gives the path of each date later than now. Keys are joined with dots and
    /// list positions are left out: a late date in {"a":{"b":[...]}} gives "a.b". The leading dot
    /// is cut off at the end, so the root has to be an object.
    /// </summary>
    private static IEnumerable<string> DatesAfter(DateTime now, JsonNode? node, string path = "") => node switch
    {
        JsonObject map => map.SelectMany(entry => DatesAfter(now, entry.Value, $"{path}.{entry.Key}")),
        JsonArray list => list.SelectMany(entry => DatesAfter(now, entry, path)),
        JsonValue value when value.TryGetValue<DateTime>(out var date) && date > now => [path[1..]],
        _ => [],
    };

    private static DateTime DateOf(JsonNode? value) => value!.GetValue<DateTime>();

    /// <summary>A record with one entry in each list, and dates that lie in the future.</summary>
    private object Fill(Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        // The date is in the future only because the caller has moved the clock ahead first.
        if (type == typeof(DateTime))
            return Now.Value;
        // Also serves as the key in maps with string keys, which is why the test finds its
        // subscription under "1".
        if (type == typeof(string))
            return "1";
        if (type.IsEnum)
            return Enum.GetValues(type).GetValue(0)!;
        // JsonNode is abstract and can't be created below.
        if (type == typeof(JsonNode))
            return new JsonObject();
        // Takes the interface for a sequence with a single type argument, as List<> accepts just
        // one.
        if (type.IsInterface)
            type = typeof(List<>).MakeGenericType(type.GetGenericArguments());
        // Needs a parameterless constructor. Numbers and other value types fall through the
        // branches and keep their default; a class has its publicly settable properties filled in
        // turn.
        var made = Activator.CreateInstance(type)!;
        if (made is IDictionary map)
            map[Fill(type.GetGenericArguments()[0])] = Fill(type.GetGenericArguments()[1]);
        else if (made is IList list)
            list.Add(Fill(type.GetGenericArguments()[0]));
        else if (type.IsClass)
            foreach (var member in type.GetProperties().Where(member => member.SetMethod?.IsPublic == true))
                member.SetValue(made, Fill(member.PropertyType));
        return made;
    }

    /// <summary>
    /// Fame is stored twice, in its own column and inside the pvp JSON, and both must agree.
    /// json('true') stores a real JSON boolean, where a plain true in SQLite would become the
    /// number 1.
    /// </summary>
    private void ReachLeague5(TestClient player) => Query(
        """
        UPDATE profile SET fame = 700, pvp = json_set(pvp, '$.player.fame', 700, '$.player.league', 5, '$.max_league', 5, '$.max_league_ever', 5,
            '$.cur_season_participation', json('true')) WHERE id = $1
        """,
        player.Id);

    private void Query(string sql, params string[] values)
    {
        using var db = new Db(Path.Combine(Folder, "server.db"));
        // A result other than 1 fails the test at once, rather than letting it go on with an
        // unprepared profile.
        Assert.Equal(1, db.Run(sql, values));
    }
}
