/*
 * Follows statistics and error reports from the client to the files that the server writes for
 * them. A test sends events or provokes errors, lets the game rest so that they arrive, and then
 * reads the server's ndjson files through Sink or Event. Other tests cover the session id, the
 * limit on error reports, the log carried over from the last session and the usage keys in the
 * server's database. Much depends on game time, which Rest and Skip move forward.
 */
using Tactorix.Analytics;
using Tactorix.Config.Currencies;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop;
using Tactorix.Events.BattlePass;
using Tactorix.Match.Transport;
using Tactorix.Meta.Quests;
using Tactorix.Net;
using Tactorix.Player.Identity;
using Tactorix.Server.Storage;
using Tactorix.Tools.Players;

namespace Tactorix.Screens.Tests;

public sealed class AnalyticsTests : ScreenTest
{
    private static MainStatisticsHandler Statistics => ThirdStatisticHandler.statisticsHandler!;

    [Fact]
    public void Events_reach_the_servers_sink_with_the_keys_of_the_service()
    {
        Game.Rest();
        var time = new DateTime(2026, 3, 1, 8, 0, 0);
        var gold = Stub.Of<IReward>(("GetID", "gold"), ("RewardType", RewardType.resource), ("Quantity", 100));
        // Level is the level after the purchase: 13 with 3 levels bought must be reported as step
        // 10 and new_step 13.
        var pass = Stub.Of<IBattlePass>(
            ("GetData", Stub.Of<IBattlePassData>(("ID", 4))), ("Level", 13), ("MaxLevel", 40), ("IsPremium", true));
        Statistics.SendTutorialStep(7);
        Statistics.SendBattlePassBuyLevels(pass, time, ResourceType.gems, 300, 3, 2);
        // The three numbers become island, sector and level. The expected line has gems at 0,
        // though none are given, and an empty other_resources, so the unknown "crumbs" does not
        // turn up there.
        Statistics.SendJourneyIdleChest(
            new(1, 2, 3), 9, new Dictionary<string, int> { ["gold"] = 50, ["souls_rare"] = 2, ["crumbs"] = 1 }, true, time);
        Statistics.SendLotApplied(
            Stub.Of<IPurchaseLotData>(("StringID", "tin"), ("Price", 1.5f), ("CurrentResourceForBuy", ResourceType.gems)), "Bank", null);
        Statistics.SendQuestProgressAction(
            [Stub.Of<IQuestData>(("Id", 5), ("Category", "c"), ("MetaType", QuestMetatype.Daily), ("Rewards", new List<IReward> { gold }))],
            "QuestCreated");
        // The samples are unsorted on purpose. Sorted they are 1, 2, 3, 4, which gives a median of
        // (2 + 3) / 2 = 2.5, and 3.5, midway between 3 and 4, for the three percentiles. SellUnit
        // has no samples and must get no entry: the expected pings close right after BuyUnit.
        Statistics.SendPlayerConnectionStats("m", new Dictionary<SocketsClientServerEvents, List<double>>
        {
            [SocketsClientServerEvents.BuyUnit] = [2, 1, 4, 3],
            [SocketsClientServerEvents.SellUnit] = [],
        });
        Statistics.SendSkanConversionData(3);
        Game.Rest();

        // The timestamp comes from the running game, a day later than the time handed to the
        // events, which shows up in fields such as start_datetime.
        Assert.Contains("""{"statistics":[{"timestamp":"2026-03-02T10:""", Event("profile_dynamics"));
        Assert.Contains("""
            "event_type":"TutorialStep","event_value":"7","server_env":"tactorix"}]
            """, Event("profile_dynamics"));
        Assert.Contains("""
            "battlepass_id":4,"start_datetime":"2026-03-01T08:00:00.0000000","step":10,"max_step":40,"new_step":13,"levels_count":3,"spent_resource_type":"gems"
            """, Event("battlepass_buy_levels"));
        Assert.Matches("""
            {"created_on":"[^"]+","island":1,"sector":2,"level":3,"level_overall":9,.*"gold":50,"gems":0,"other_resources":\[],.*"souls_rare":2,.*"fast_reward_claim":true
            """, Event("journey_idle_chest"));
        Assert.Contains("""
            "price_res_type":"gems","action_id":-1,"source":"Bank","info":null
            """, Event("lot_applied"));
        Assert.Equal(
            "['id':gold, 'type':resource, 'qty':100], ",
            (string?)JsonNode.Parse(Event("quest_completion_status"))!["quest_data"]![0]!["info"]);
        Assert.Contains("""
            "pings":{"BuyUnit":{"median":2.5,"percentile_75":3.5,"percentile_90":3.5,"percentile_99":3.5,"max":4}},
            """, Event("connection_stats"));
        Assert.Contains("""[{"conversion_value":3,"currency":null,"price":0}]""", Event("conversion"));
    }

    [Fact]
    public void A_day_with_a_match_is_reported_and_neither_sinks_nor_logs_hold_a_secret_or_the_players_name()
    {
        // Living a day with friends and a match fills the sinks and the log first; the search for
        // secrets below would prove little on empty files.
        foreach (var routine in new DailyRoutine[] { new FriendsRoutine(), new MatchRoutine() })
            _ = routine.Live(Game, day: 1, new(1));
        Locator.Require<IErrorReports>().SendReportLogs("asked", "asked", "", sendToBugsnag: true, checkTime: false);
        Game.Rest();

        var match = JsonNode.Parse(Event("tactorix_match"))!["statistics"]![0]!;
        Assert.Equal("finish", (string?)match["status"]);
        Assert.InRange((int)match["place"]!, 1, 8);
        Assert.Contains("\"player_1_desk\":[{\"id\":", Event("tactorix_battle"));
        Assert.Equal(NameModule.MyProfileId, (string?)JsonNode.Parse(Assert.Single(Sink("errors")))!["profile_id"]);
        // Joins the three places where a secret could end up: events, error reports and the
        // client's own log file.
        var written = string.Concat([.. Sink("events"), .. Sink("errors"), File.ReadAllText(Path.Combine(Game.ClientFolder, "log.txt"))]);
        Assert.All([NameModule.MyLoginId, MvlClient.instance.SessionId, Device.UniqueId], secret => Assert.DoesNotContain(secret, written));
        Assert.DoesNotContain(NameModule.instance.PlayerName, written);
    }

    [Fact]
    public void The_session_gets_its_id_from_the_first_ping_and_keeps_it_over_a_restart()
    {
        Game.Rest(5);
        Assert.Empty(SessionsModule.CurrentSessionId);
        // 21 seconds in all: the id is still empty after 5 and must be there by now.
        Game.Rest(16);
        var id = SessionsModule.CurrentSessionId;
        Assert.NotEmpty(id);

        Game.Restart();
        var pings = 0;
        // Listens only after the restart, so pings of the first run are not counted. A second ping
        // routine left over from it would push the count above two.
        Log.Received += (text, _, _) => pings += text.Contains("Try send ping") ? 1 : 0;
        Game.Rest(25);
        Assert.Equal(2, pings); // every ten seconds in the first minute, by one routine
        Assert.Equal(id, SessionsModule.CurrentSessionId);
    }

    [Fact]
    public void Errors_are_reported_at_most_every_five_minutes_also_when_they_stop_the_game()
    {
        Game.Allow("spilt");
        Game.Allow("ShowError");
        // Neither a warning nor a plainly logged error makes a report; the exception below does.
        // The warning must still turn up in the log that goes with that report.
        Log.Warning("spilt, except in a warning");
        Log.Error("spilt without the pattern");
        Game.Rest();
        Assert.Empty(Sink("errors"));

        ExceptionDirectiveSolver.GenerateException(new InvalidOperationException("spilt tea"));
        Game.Rest(10);
        // Comes about ten seconds after the first exception, inside the five minutes, so Single
        // below finds one report.
        ExceptionDirectiveSolver.GenerateException(new InvalidOperationException("spilt milk"));
        Game.Rest();
        var report = JsonNode.Parse(Assert.Single(Sink("errors")))!;
        Assert.Matches("^client:[0-9a-f]{32}$", (string?)report["error_id"]);
        Assert.StartsWith("windows: ", (string?)report["error_description"]);
        Assert.Contains("\nWarning\nspilt, except in a warning\n\n\n\n", (string?)report["log"]);
        Assert.False(Preferences.Has("SAVE_LOG_KEY"));

        // Together with the rests before it, this passes the five minutes since the first report,
        // so the next error may be sent.
        Game.Skip(TimeSpan.FromSeconds(300));
        // 1200 lines of 100 characters make at least 120,000, more than the 100,000 that a
        // report's log holds. As "spilt soup" comes last and must be included, the cut has to fall
        // on the older text.
        for (var i = 0; i < 1200; i++)
            Log.Info(new string('.', 100));
        MvlClient.instance.HandleError(new(ErrorType.ServerError, "", "spilt soup"));
        Game.Rest();
        report = JsonNode.Parse(Sink("errors")[1])!;
        Assert.Equal("ServerError", (string?)report["error_type"]);
        Assert.Equal(100_000, ((string)report["log"]!).Length);
        Assert.Contains("spilt soup", (string?)report["log"]);
    }

    [Fact]
    public void The_log_of_the_last_session_goes_with_the_next_report()
    {
        Game.Rest();
        Log.Info("the last words");
        // The pause is the last thing the old session hears before Start begins a new one. The
        // report of the new session must then open with the old log under its own heading.
        FrameLoop.TellPause(true);
        Game.Start();
        Locator.Require<IErrorReports>().SendReportLogs("asked", "asked", "", sendToBugsnag: false, checkTime: true);
        Game.Rest();
        Assert.Matches("(?s)^=+\n Preview session log \n .*the last words", (string?)JsonNode.Parse(Assert.Single(Sink("errors")))!["log"]);
    }

    [Fact]
    public void The_server_learns_which_packages_players_open()
    {
        Game.Rest();
        for (var leaving = 0; leaving < 2; leaving++) // the first leaving only begins the wait for the first report
        {
            FrameLoop.TellPause(true);
            FrameLoop.TellPause(false);
            Game.Skip(TimeSpan.FromMinutes(2));
        }
        Game.Rest();
        // Reads the server's database directly, as the usage keys are not written to the sinks.
        using var db = new Db(Path.Combine(Game.ServerFolder, "server.db"));
        Assert.Contains(db.All("SELECT key FROM meta", row => row.GetString(0)), key => key.StartsWith("used:", StringComparison.Ordinal));
    }

    /// <summary>
    /// Picks the last line, in the order the files are read, that ends with the event's name. When
    /// an event was sent repeatedly, earlier ones are ignored; when it never arrived, Last throws
    /// and the test fails.
    /// </summary>
    private string Event(string name) => Sink("events").Last(line => line.EndsWith($"/{name}\"}}", StringComparison.Ordinal));

    /// <summary>
    /// Reads the files anew on each call, subfolders included, with one record to a line. No file
    /// gives an empty list, which is how tests see that nothing was reported.
    /// </summary>
    private List<string> Sink(string kind) =>
        [.. Directory.GetFiles(Game.ServerFolder, $"{kind}-*.ndjson", SearchOption.AllDirectories).SelectMany(File.ReadAllLines)];
}
