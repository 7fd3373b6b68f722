/*
 * Plays whole matches against the server of the base class, with MatchClient as the player, and
 * checks results, refusals, returns and restarts. The fields below feed Options, so a test that
 * changes one must call Restart before it counts. Now holds the server's timers where a match must
 * not move on by itself, and moves its clock. Some tests stop the server and edit server.db or the
 * content folder, to show what the next start or the next match makes of it.
 */
using System.Net.WebSockets;
using MessagePack;
using Tactorix.Match.Transport;
using Tactorix.Match.Transport.Local;
using Tactorix.Match.Transport.Records;
using Tactorix.Serialization;
using Tactorix.Server.Storage;

namespace Tactorix.Server.Tests;

/// <summary>Whole matches over the wire, at many times their speed.</summary>
public sealed class MatchTests : ServerTest
{
    private const int Casual = 3, Ranked = 4;

    /// <summary>
    /// With no wait, a lone player gets a match at once. Tests in which several people must meet
    /// set 30 seconds.
    /// </summary>
    private TimeSpan _lobbyWait = TimeSpan.Zero;
    private bool _areTesters = true; // for whom no mode is locked
    private string _content = BuiltContent.Folder;

    /// <summary>
    /// Built anew from the fields whenever it is read, which is why Restart picks up their changes.
    /// </summary>
    protected override ServerOptions Options =>
        base.Options with { MatchSpeed = 150, LobbyWait = _lobbyWait, TestAccounts = _areTesters, ContentFolder = _content };

    [Fact]
    public async Task A_client_with_an_empty_board_cannot_report_wins()
    {
        using var client = await Connect();
        client.Wins = true;
        client.Buys = false;
        Now.HoldTimers(); // otherwise the match would begin by itself
        await client.Enter(Ranked);
        // One person is enough for a match of eight; the server fills the other places.
        Assert.Equal(8, client.Match.players.Count);
        Assert.Equal(0, client.Match.current_round.round_id);
        Assert.Distinct(client.Match.players.Values.Select(player => player.profile.name_bit!.currentAvatar));
        Now.ReleaseTimers();

        var result = await client.Play();

        // The client claims its wins with no units on the board, so they must not count, and it
        // drops out among the first three.
        Assert.InRange(result.place, 6, 8);
        // Every round was lost: a player who is out in round 9 has a streak of -9.
        Assert.Equal(-client.Match.current_round.round_id, client.Me.profile.streak);
    }

    [Fact]
    public async Task The_last_player_left_wins_fame_and_the_daily_chest()
    {
        _lobbyWait = TimeSpan.FromSeconds(30);
        await Restart();
        var clients = await Task.WhenAll(Enumerable.Range(0, 8).Select(_ => Connect()));
        await Task.WhenAll(clients.Select(client => client.Enter(Ranked)));
        using var client = clients[0];
        // With seven of eight gone, the remaining player wins without a fight.
        foreach (var other in clients[1..])
            await other.Send(SocketsClientServerEvents.LeaveMatch, new SocketsLeaveMatchRequestData { is_surrender = true });

        await client.Receive(SocketsClientServerEvents.PlayerMatchResult);

        var result = client.Result!;
        Assert.Equal(1, result.place);
        Assert.False(result.is_surrender);
        Assert.Equal(50, result.pvp_player!.fame);
        // One string compares both numbers: fame 50 and one won match.
        var stats = await client.Player.Result("ratings/get_season_stats");
        Assert.Equal("50 1", $"{stats["pvp_player"]!["fame"]} {stats["pvp_player"]!["match_counter"]!["2"]!["wins_matches"]}");
        // Unlocking is the client's action, which brings a gift.
        Assert.False((bool)stats["pvp_player"]!["match_counter"]!["2"]!["is_unlocked"]!);
        // Single also makes sure that the match brought no second reward.
        Assert.Equal(
            "daily_pvp", Assert.Single((await client.Player.Result("rewards/get_rewards"))["rewards"]!.AsArray())!["source"]!.ToString());
        Assert.Equal("", (await client.Player.Result("match/get_active_match"))["active_match_id"]!.ToString());
        foreach (var other in clients[1..])
            other.Dispose();
    }

    [Fact]
    public async Task Several_people_meet_and_get_different_places()
    {
        _lobbyWait = TimeSpan.FromSeconds(30);
        await Restart();
        var clients = await Task.WhenAll(Enumerable.Range(0, 3).Select(_ => Connect()));
        await Task.WhenAll(clients.Select(client => client.Enter(Ranked)));
        // One shared id shows that all three were put into the same match and not into one each.
        Assert.Single(clients.Select(client => client.Match.match_id).Distinct());

        // They play at the same time, since the match needs the reports of each.
        var results = await Task.WhenAll(clients.Select(client => client.Play()));

        Assert.Equal(3, results.Select(result => result.place).Distinct().Count());
        Assert.All(results, result => Assert.InRange(result.place, 1, 8));
        // Shows that purchases took effect: a unit has been upgraded, or more than one stands on
        // the board.
        Assert.All(clients, client =>
            Assert.True(client.Me.collection.Values.Any(unit => unit.grade > 1) || client.Me.desk.units_position.Count > 1));
        foreach (var client in clients)
            client.Dispose();
    }

    /// <summary>A client that has just made a move doesn't know whether it came in time.</summary>
    [Fact]
    public async Task Right_before_a_fight_its_player_gets_both_armies()
    {
        using var client = await Connect();
        await client.Enter(Ranked);
        await client.Send(SocketsClientServerEvents.ReadyToStartMatch, Array.Empty<string>());

        // Waiting here and not in Play means that the client makes no moves, so no answers to them
        // mix with the frames compared below.
        await client.Receive(SocketsClientServerEvents.FightStarted);

        Assert.Equal(
            [SocketsClientServerEvents.AddPlayer, SocketsClientServerEvents.AddPlayer, SocketsClientServerEvents.FightStarted],
            client.Events.TakeLast(3));
        var battle = client.Match.current_round.battles.Find(battle => battle.IsOwnBattleOf(client.Player.Id))!;
        // The two states come in the order in which the battle lists its opponents.
        Assert.Equal(battle.opponents, client.Told.TakeLast(2));
    }

    [Fact]
    public async Task A_disconnected_player_rejoins_the_match_in_its_current_state()
    {
        var client = await Connect();
        await client.Enter(Ranked);
        // Runs on while the loop below watches client.Match, and fails when the line is cut.
        var playing = client.Play();
        // Round 3 and a bought unit give the return something to find again.
        while (client.Match.current_round.round_id < 3 || client.Me.collection.Count == 0)
            await Task.Yield();
        client.Dispose();
        await Assert.ThrowsAnyAsync<Exception>(() => playing);

        var active = await client.Player.Result("match/get_active_match");
        Assert.Equal(client.Match.match_id, active["active_match_id"]!.ToString());
        // The mode is told by name here, though it was sent as a number.
        Assert.Equal("Ranked", active["active_match_mode_id"]!.ToString());
        // The player's secret is still valid, so a new line needs no new login.
        using var again = await new MatchClient(client.Player).Connect();
        await again.Join(client.Match.match_id);

        // The match didn't wait for the player, so the round may be later than 3.
        Assert.True(again.Match.current_round.round_id >= 3);
        Assert.Equal(SocketsPhaseState.Online, again.Me.state);
        Assert.NotEmpty(again.Me.collection);
        Assert.InRange((await again.Play()).place, 1, 8);
    }

    [Fact]
    public async Task A_match_that_ends_without_its_player_is_told_later_and_once()
    {
        var client = await Connect();
        await client.Enter(Ranked);
        client.Dispose();
        JsonNode answer;
        // The first answer without an active match must be kept, because it is also the one that
        // tells the left match. Asking again would find that id empty.
        do
        {
            await Task.Yield();
            answer = await client.Player.Result("match/get_active_match");
        }
        while (answer["active_match_id"]!.ToString().Length > 0);

        Assert.Equal(client.Match.match_id, answer["leaved_match_id"]!.ToString());
        Assert.Equal("", (await client.Player.Result("match/get_active_match"))["leaved_match_id"]!.ToString());
    }

    /// <summary>Nobody of them has an army, so that no fight has a winner.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)] // whose connection closes after the match is over for that player
    [InlineData(6)]
    public async Task A_match_that_all_have_left_ends_though_nobody_can_win_it(int surrenders)
    {
        _lobbyWait = TimeSpan.FromSeconds(30);
        await Restart();
        var clients = await Task.WhenAll(Enumerable.Range(0, 8).Select(_ => Connect()));
        await Task.WhenAll(clients.Select(client => client.Enter(Ranked)));
        // Each surrender is awaited, so these players' match is over before their lines close. The
        // others just vanish, with the match still running.
        foreach (var client in clients[..surrenders])
        {
            await client.Send(SocketsClientServerEvents.LeaveMatch, new SocketsLeaveMatchRequestData { is_surrender = true });
            await client.Receive(SocketsClientServerEvents.PlayerMatchResult);
        }
        foreach (var client in clients)
            client.Dispose();

        // One limit for all eight together. If the match never ended, the delay below would throw.
        using var patience = new CancellationTokenSource(TimeSpan.FromMinutes(3));
        foreach (var client in clients)
            while ((await client.Player.Result("match/get_active_match"))["active_match_id"]!.ToString().Length > 0)
                await Task.Delay(50, patience.Token);
    }

    [Fact]
    public async Task A_game_with_other_tables_is_refused()
    {
        using var client = await Connect();
        // Sent by hand, because Enter would wait for a match that isn't coming.
        await client.Send(
            SocketsClientServerEvents.JoinLobby,
            new SocketsJoinLobbyRequestData { profile_id = client.Player.Id, match_mode_id = Ranked, config_ctx = "old" });
        await client.Receive(SocketsClientServerEvents.ServerError);
        Assert.Equal([MatchErrorCode.MismatchConfigContext], client.Errors);
    }

    /// <summary>On a server where matches always overlap, there is no other moment for them.</summary>
    [Fact]
    public async Task New_tables_count_for_new_matches_while_others_run_by_the_old_ones()
    {
        _content = CopyTables();
        await Restart();
        // The id in build.json is what clients have to send as config_ctx.
        var old = JsonNode.Parse(File.ReadAllText(Path.Combine(_content, "build.json")))!["id"]!.ToString();
        using var first = await Connect();
        await first.Enter(Ranked, old);

        File.WriteAllText(Path.Combine(_content, "build.json"), """{"id":"later"}""");
        // Waits until the server has noticed the new id. The request names a table: without names,
        // a player in a match is told the tables of that match, as the next test shows, and the
        // loop would not end.
        while ((await first.Player.Result(
            "configs/get_config_hashes", """{"config_names":["News"]}"""))["config_context"]!.ToString() == old)
            await Task.Delay(20);
        using var late = await Connect();
        // A new match goes by the new tables, so the old id is refused even though a match with it
        // is still running.
        await late.Send(
            SocketsClientServerEvents.JoinLobby,
            new SocketsJoinLobbyRequestData { profile_id = late.Player.Id, match_mode_id = Ranked, config_ctx = old });
        await late.Receive(SocketsClientServerEvents.ServerError);
        Assert.Equal([MatchErrorCode.MismatchConfigContext], late.Errors);
        using var second = await Connect();
        await second.Enter(Ranked, "later");

        // Both play at once, one by the old tables and one by the new.
        var results = await Task.WhenAll(first.Play(), second.Play());

        Assert.All(results, result => Assert.InRange(result.place, 1, 8));
    }

    /// <summary>By the newest ones the game would show other fights than the match counts.</summary>
    [Fact]
    public async Task Who_returns_to_a_match_after_an_update_gets_its_tables()
    {
        _content = CopyTables();
        await Restart();
        using var client = await Connect();
        // This player has no match and so gets to see the newest tables, which tells the test when
        // they have arrived.
        using var other = await LogIn();
        var list = await client.Player.Result("configs/get_config_hashes");
        var (context, address) = (list["config_context"]!.ToString(), list["config_data"]!["News"]!["url"]!.ToString());
        var table = await client.Player.Get(address);
        await client.Enter(Ranked, context);

        var index = Path.Combine(_content, "tables.json");
        // Gives the News table another address by replacing the last part of the old one, so that
        // the lists before and after differ.
        File.WriteAllText(index, File.ReadAllText(index).Replace(address.Split('/')[^1], "later", StringComparison.Ordinal));
        File.WriteAllText(Path.Combine(_content, "tables", "News.bin"), "later");
        // Written last, so that the new id appears when the other files are already in place.
        File.WriteAllText(Path.Combine(_content, "build.json"), """{"id":"later"}""");
        while ((await other.Result("configs/get_config_hashes"))["config_context"]!.ToString() == context)
            await Task.Delay(20);

        // The whole list is compared, not just its id, as each address in it must still be the old
        // one.
        Assert.Equal(list.ToJsonString(), (await client.Player.Result("configs/get_config_hashes")).ToJsonString());
        // The old content is still served, though the file on the disk has been overwritten.
        Assert.Equal(table, await client.Player.Get(address));
        using var again = await new MatchClient(client.Player).Connect();
        // The newest id is wrong for this match, even if the game has it already.
        await again.Send(
            SocketsClientServerEvents.JoinMatch,
            new SocketsJoinMatchRequestData { profile_id = client.Player.Id, match_id = client.Match.match_id, config_ctx = "later" });
        await again.Receive(SocketsClientServerEvents.ServerError);
        Assert.Equal([MatchErrorCode.MismatchConfigContext], again.Errors);
        // The refusal has left the line open, and the match's own id is accepted on it.
        await again.Join(client.Match.match_id, context);
        await again.Send(SocketsClientServerEvents.LeaveMatch, new SocketsLeaveMatchRequestData { is_surrender = true });
        await again.Receive(SocketsClientServerEvents.PlayerMatchResult);
        // Once the match is over, the player is told the newest tables like anyone else.
        Assert.Equal("later", (await client.Player.Result("configs/get_config_hashes"))["config_context"]!.ToString());
    }

    /// <summary>Between two builds, the files of the tables don't belong together.</summary>
    [Fact]
    public async Task The_first_match_can_begin_while_a_new_build_comes_into_place()
    {
        _content = CopyTables();
        await Restart();
        using var client = await Connect();
        // Deleted when the server is already running but no match has begun, so the match must do
        // with what was read before.
        File.Delete(Path.Combine(_content, "build.json"));
        File.Delete(Path.Combine(_content, "tables", "Monsters_1.bin"));

        await client.Enter(Ranked);

        Assert.InRange((await client.Play()).place, 1, 8);
    }

    [Fact]
    public async Task New_tables_never_put_a_waiting_player_into_two_matches()
    {
        _content = CopyTables();
        // With an hour to wait, the lobby can't run out by itself during the test.
        _lobbyWait = TimeSpan.FromHours(1);
        await Restart();
        using var client = await Connect();
        // Carries no config_ctx, so the change of tables can't be the reason for a refusal.
        var request = new SocketsJoinLobbyRequestData { profile_id = client.Player.Id, match_mode_id = Ranked };
        await client.Send(SocketsClientServerEvents.JoinLobby, request);
        // The answer shows that the player is waiting before the tables change.
        await client.Receive(SocketsClientServerEvents.JoinLobby);

        File.WriteAllText(Path.Combine(_content, "build.json"), """{"id":"later"}""");
        while ((await client.Player.Result(
            "configs/get_config_hashes", """{"config_names":["News"]}"""))["config_context"]!.ToString() != "later")
            await Task.Delay(20);
        await client.Send(SocketsClientServerEvents.JoinLobby, request);
        // The order counts: one match is found, and then one of the requests is refused instead of
        // leading to a second match.
        await client.Receive(SocketsClientServerEvents.MatchFounded);
        await client.Receive(SocketsClientServerEvents.ServerError);

        Assert.Equal([MatchErrorCode.BadFirstOperation], client.Errors);
    }

    [Fact]
    public async Task Of_several_matches_that_ended_without_their_player_all_fame_is_told()
    {
        var player = await LogIn();
        // The results are put into the database of the running server, as if two matches had
        // ended.
        using (var db = new Db(Path.Combine(Folder, "server.db")))
            foreach (var (match, fame) in new[] { ("one", 10), ("two", 4) })
                db.Run("INSERT INTO match_result VALUES ($1, $2, 4, 5, $3, '2026-03-10T12:00:00Z', NULL, 0)", match, player.Id, fame);
        // One answer adds up both: 10 + 4 = 14.
        Assert.Equal(14, (int)(await player.Result("match/get_active_match"))["leaved_match_info"]!["delta_fame"]!);
        // That answer has covered both matches, so nothing is left to tell.
        Assert.Equal("", (await player.Result("match/get_active_match"))["leaved_match_id"]!.ToString());
    }

    [Fact]
    public async Task A_maintenance_lets_players_finish_their_match()
    {
        using var client = await Connect();
        await client.Enter(Ranked);
        var other = await LogIn();
        File.WriteAllText(Path.Combine(Folder, "operator.json"), """{"maintenance_start": "2026-03-10T12:00:00Z"}""");
        // Error gives the code of the answer, with 0 for success. Who has no match is shut out at
        // once; who has one is still served.
        Assert.Equal(503, await other.Error("profile/load"));
        Assert.Equal(0, await client.Player.Error("profile/load"));

        await client.Play();

        Assert.Equal(0, await client.Player.Error("rewards/get_rewards")); // the results have rewards
        // The player gets some time after the match to see its results; three minutes later it is
        // over.
        Now.Value += TimeSpan.FromMinutes(3);
        Assert.Equal(503, await client.Player.Error("rewards/get_rewards"));
    }

    [Fact]
    public async Task A_stop_tells_players_to_start_anew_and_then_they_return_to_their_match()
    {
        using var client = await Connect();
        await client.Enter(Ranked);
        // Not awaited yet, because the client has to receive the server's last message while the
        // server is stopping.
        var restart = Restart();
        await client.Receive(SocketsClientServerEvents.ServerError);
        Assert.Equal([MatchErrorCode.MatchCrashed], client.Errors);
        client.Dispose();
        await restart;
        // Asked with the old secret, which is still valid after the restart.
        Assert.Equal(
            client.Match.match_id, (await client.Player.Result("match/get_active_match"))["active_match_id"]!.ToString());
    }

    /// <summary>For example, after an update.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)] // one of its monsters is gone
    public async Task The_next_server_goes_on_with_a_match_or_tells_its_result(bool canGoOn)
    {
        var client = await Connect();
        await client.Enter(Ranked);
        var playing = client.Play();
        while (client.Match.current_round.round_id < 3 || client.Me.collection.Count == 0)
            await Task.Yield();
        // Held before the line is cut, so that the match can't run to its end before the server
        // stops.
        Now.HoldTimers();
        client.Dispose();
        await Assert.ThrowsAnyAsync<Exception>(() => playing);
        // Stopping writes the running match into the meta table, where the test reads it next.
        await Server.DisposeAsync();
        using (var db = new Db(Path.Combine(Folder, "server.db")))
        {
            var stored = MatchFrames.Read<StoredMatch>(db.One("SELECT value FROM meta WHERE key GLOB 'match:*'", row => (byte[])row[0]));
            // The tables have no monster with this id, so the next server can't go on with the
            // match.
            if (!canGoOn)
                stored.match.players[client.Player.Id].collection.Values.First().monster_id = 1_000_000;
            // Written back in both cases, so that they differ in nothing but the monster.
            db.Run("UPDATE meta SET value = $1 WHERE key GLOB 'match:*'", MessagePackSerializer.Serialize(stored, RecordSerializer.Options));
        }

        await Restart();

        var active = await client.Player.Result("match/get_active_match");
        // The match is either active or left, and the other id is empty.
        Assert.Equal(canGoOn ? client.Match.match_id : "", active["active_match_id"]!.ToString());
        Assert.Equal(canGoOn ? "" : client.Match.match_id, active["leaved_match_id"]!.ToString());
        // Released after the question, since a resumed match could otherwise end before it was
        // asked.
        Now.ReleaseTimers();
        if (!canGoOn)
            return;
        using var again = await new MatchClient(client.Player).Connect();
        await again.Join(client.Match.match_id);
        Assert.True(again.Match.current_round.round_id >= 3);
        // The units that the client knew must be there again. There may be more, because the
        // server can have been ahead of the frames that arrived.
        Assert.Superset(client.Me.collection.Keys.ToHashSet(), again.Me.collection.Keys.ToHashSet());
        Assert.InRange((await again.Play()).place, 1, 8);
    }

    /// <summary>For example, on a full disk. It would come back after its result has counted.</summary>
    [Fact]
    public async Task A_match_that_cannot_be_taken_from_the_store_stays_there()
    {
        using var client = await Connect();
        // Keeps the match from ending by itself between the restarts.
        Now.HoldTimers();
        await client.Enter(Ranked);
        // This server takes the match from the store and puts it back when it is stopped, so a
        // match that has already been resumed once is tested.
        await Restart();
        await Server.DisposeAsync();
        // Makes each delete from the meta table fail, while reading and writing still work.
        using (var db = new Db(Path.Combine(Folder, "server.db")))
            db.Script("CREATE TRIGGER full BEFORE DELETE ON meta BEGIN SELECT RAISE(ABORT, 'full'); END");

        // As its row couldn't be removed, the match isn't resumed, and the player is told of none.
        Assert.Equal("", await FindAfterStart());
        await Server.DisposeAsync();
        using (var db = new Db(Path.Combine(Folder, "server.db")))
            db.Script("DROP TRIGGER full");
        // Without the trigger the same match is found, so the failed start didn't lose it.
        Assert.Equal(client.Match.match_id, await FindAfterStart());

        async Task<string> FindAfterStart()
        {
            await Restart();
            return (await client.Player.Result("match/get_active_match"))["active_match_id"]!.ToString();
        }
    }

    [Fact]
    public async Task A_player_who_surrenders_takes_the_last_free_place()
    {
        using var client = await Connect();
        await client.Enter(Ranked);
        await client.Send(SocketsClientServerEvents.LeaveMatch, new SocketsLeaveMatchRequestData { is_surrender = true });
        await client.Receive(SocketsClientServerEvents.PlayerMatchResult);
        // Nobody else is out yet, so the place is the eighth of eight.
        Assert.Equal(8, client.Result!.place);
        Assert.True(client.Result.is_surrender);
    }

    /// <summary>The client would take a refusal for the failure of its match.</summary>
    [Fact]
    public async Task Requests_after_the_end_of_a_match_are_ignored()
    {
        using var client = await Connect();
        await client.Enter(Ranked);
        await client.Send(SocketsClientServerEvents.LeaveMatch, new SocketsLeaveMatchRequestData { is_surrender = true });
        // Sent without waiting for the result, so it reaches the server when the surrender has
        // already ended the match for this player.
        await client.Send(SocketsClientServerEvents.BuySlot, Array.Empty<string>());
        await client.Receive(SocketsClientServerEvents.PlayerMatchResult);
        await client.Send(SocketsClientServerEvents.BuySlot, Array.Empty<string>());
        // This request does get an answer. When it arrives, the earlier ones have been handled,
        // and the single error shows that they were passed over in silence.
        await client.Send(
            SocketsClientServerEvents.JoinMatch, new SocketsJoinMatchRequestData { profile_id = client.Player.Id, match_id = "x" });
        await client.Receive(SocketsClientServerEvents.ServerError);
        Assert.Equal([MatchErrorCode.NoMatchToJoin], client.Errors);
    }

    [Fact]
    public async Task Only_the_sessions_secret_opens_a_line()
    {
        var (mine, other) = (await LogIn(), await LogIn());
        mine.Secret = other.Secret;
        // The id and the secret belong to different players, so the server refuses the handshake.
        await Assert.ThrowsAsync<WebSocketException>(() => new MatchClient(mine).Connect());

        using var line = await new MatchClient(other).Connect();
        // Four requests that are refused for different reasons: another player's id, a purchase
        // without a match, a mode that isn't allowed and an unknown match.
        await line.Send(
            SocketsClientServerEvents.JoinLobby, new SocketsJoinLobbyRequestData { profile_id = mine.Id, match_mode_id = Ranked });
        await line.Send(SocketsClientServerEvents.BuySlot, Array.Empty<string>());
        await line.Send(SocketsClientServerEvents.JoinLobby, new SocketsJoinLobbyRequestData { profile_id = other.Id, match_mode_id = 6 });
        await line.Send(SocketsClientServerEvents.JoinMatch, new SocketsJoinMatchRequestData { profile_id = other.Id, match_id = "x" });
        // The line survives each refusal, and the codes come in the order of the requests.
        for (var i = 0; i < 4; i++)
            await line.Receive(SocketsClientServerEvents.ServerError);
        Assert.Equal(
            [MatchErrorCode.AuthFail, MatchErrorCode.BadFirstOperation, MatchErrorCode.MatchModeIDNotAllowed, MatchErrorCode.NoMatchToJoin],
            line.Errors);
    }

    /// <summary>Players can't buy without enough coins, and can't move other players' units.</summary>
    [Fact]
    public async Task A_match_checks_every_request()
    {
        // Modes can be locked for players who aren't testers, so this test enters a casual match.
        _areTesters = false;
        await Restart();
        using var client = await Connect();
        await client.Enter(Casual);
        await client.Send(SocketsClientServerEvents.ReadyToStartMatch, Array.Empty<string>());
        // Receive makes no moves, so the errors below come from these requests alone.
        await client.Receive(SocketsClientServerEvents.PrepareStarted);
        var foe = client.Match.players.Keys.First(id => id != client.Player.Id);
        // Built from the first three characters of the other player's id: "abcdef" gives
        // "u_abc_1_1_1".
        await client.Send(SocketsClientServerEvents.SellUnit, new SocketsSellUnitRequestData { uid = $"u_{foe[..3]}_1_1_1" });
        await client.Send(SocketsClientServerEvents.BuyUnit, new SocketsBuyUnitRequestData { id = 1, shop_index = 99 });
        await client.Send(
            SocketsClientServerEvents.UpdateHandAndDesk,
            new SocketsUpdateHandAndDeskRequestData { desk_units_position = new() { ["u_x"] = 3 } });
        // A player can't give itself coins: the request is refused like one that is out of place.
        await client.Send(SocketsClientServerEvents.AddCoins, new SocketsAddCoinsRequestData { add_coins = 1000 });
        for (var i = 0; i < 4; i++)
            await client.Receive(SocketsClientServerEvents.ServerError);
        Assert.Equal(
            [
                MatchErrorCode.UnknownUnitUID, MatchErrorCode.IncorrectShopIndex,
                MatchErrorCode.UnknownUnitUID, MatchErrorCode.BadFirstOperation,
            ],
            client.Errors);
    }

    /// <summary>Whatever a player's own profile holds, the others come to their match and to its end.</summary>
    [Fact]
    public async Task A_broken_army_spoils_no_match()
    {
        _lobbyWait = TimeSpan.FromSeconds(30);
        await Restart();
        using var honest = await Connect();
        using var other = await Connect();
        // Fills the profile with 60 monsters of absurd rank and with values of the wrong type,
        // such as text for a number. The spaces between the closing braces are needed, as three in
        // a row would end an interpolation in this kind of string.
        await other.Player.Update([
            .. Enumerable.Range(1, 60)
                .Select(id => $$$""" "action":"Sync","sync":{"monster":{"{{{id}}}":{"souls":1,"promote_num":1000000000} } } """),
            """ "action":"ChangeMonsterEquip","data":{"3":{"hat":{"a":1}}} """,
            """ "action":"PromoteMonster","info":{"monster_id":"cat","monster_power":"much"} """,
        ]);
        // Both look for a match at the same time, so that the lobby puts them together.
        await Task.WhenAll(honest.Enter(Ranked), other.Enter(Ranked));
        Assert.Equal(honest.Match.match_id, other.Match.match_id);
        Assert.All(await Task.WhenAll(honest.Play(), other.Play()), result => Assert.InRange(result.place, 1, 8));
    }

    /// <summary>The others would suffer, too.</summary>
    [Fact]
    public async Task Missing_request_arguments_do_not_end_a_match()
    {
        using var client = await Connect();
        await client.Enter(Ranked);
        await client.Send(SocketsClientServerEvents.ReadyToStartMatch, Array.Empty<string>());
        await client.Receive(SocketsClientServerEvents.PrepareStarted);
        // The null arguments pass the compiler by means of the "!" and reach the server as missing
        // values.
        await client.Send(
            SocketsClientServerEvents.BuyUnit, new SocketsBuyUnitRequestData { id = client.Me.shop!.monsters[0], unit_uid = null! });
        await client.Send(SocketsClientServerEvents.SellUnit, new SocketsSellUnitRequestData { uid = null! });
        await client.Send(SocketsClientServerEvents.ChangeUnitPosition, new SocketsChangeUnitPositionRequestData { uid = null! });
        await client.Send(
            SocketsClientServerEvents.UpdateHandAndDesk,
            new SocketsUpdateHandAndDeskRequestData { desk_units_position = null!, hand_units_position = null! });
        await client.Send(SocketsClientServerEvents.LatencyCheck, new SocketsLatencyCheckRequestData { delayes = null! });
        // Sends each operation without any data. LeaveMatch is left out because it could take the
        // player out of the match that has to be played on.
        foreach (var operation in Enum.GetValues<SocketsClientServerEvents>()
            .Where(operation => operation is not SocketsClientServerEvents.LeaveMatch))
            await client.Send<string?>(operation, null);
        // Its 60,000 bytes stay below the 65 * 1024 = 66,560 with which a test further down ends
        // the line, so the nesting is what gets tested.
        await client.Send([.. Enumerable.Repeat((byte)0x91, 60_000)]); // a list in a list in a list
        await client.Receive(SocketsClientServerEvents.FightStarted);
        var battle = client.Match.current_round.battles.Find(battle => battle.IsOwnBattleOf(client.Player.Id))!;
        // The four reports are more complete from one to the next, so that each can get further
        // before a missing value matters: first nothing, then the battle, then the winner, then a
        // list with a null in it.
        await client.Send(
            SocketsClientServerEvents.BattleResult,
            new SocketsBattleResultRequestData { battle_id = null!, winner = null!, winner_units = null! });
        await client.Send(
            SocketsClientServerEvents.BattleResult,
            new SocketsBattleResultRequestData { battle_id = battle.id, round_id = 1, winner = null!, winner_units = null! });
        await client.Send(
            SocketsClientServerEvents.BattleResult,
            new SocketsBattleResultRequestData { battle_id = battle.id, round_id = 1, winner = client.Player.Id, winner_units = null! });
        await client.Send(
            SocketsClientServerEvents.BattleResult,
            new SocketsBattleResultRequestData { battle_id = battle.id, round_id = 1, winner = client.Player.Id, winner_units = [null!] });
        Assert.InRange((await client.Play()).place, 1, 8);
        // Other refusals are fine here; this code would mean that the match itself had failed.
        Assert.DoesNotContain(MatchErrorCode.MatchCrashed, client.Errors);
    }

    /// <summary>Cut off, scrambled or of no kind: the match goes on to its end.</summary>
    [Fact]
    public async Task No_frame_stops_a_match()
    {
        using var client = await Connect();
        await client.Enter(Ranked);
        Now.HoldTimers(); // the match must not end before the last frame
        // The fixed seed gives the same frames in each run, so a failure can be repeated. The good
        // frame is the pattern from which they are made.
        var (chance, good) = (new Random(3), MatchFrames.FromClient(new SocketsClientData<SocketsBuyUnitRequestData>
        {
            uid = "x", op_id = SocketsClientServerEvents.BuyUnit, data = new() { id = 1, unit_uid = "u_abc_1_1_1" },
        }));
        for (var i = 1; i <= 1500; i++)
        {
            // The range makes a new array, so the pattern stays intact. The length goes from 0 to
            // that of the whole frame.
            var frame = good[..chance.Next(good.Length + 1)];
            // Changes up to three bytes. With none and the full length, the frame stays valid; an
            // empty one has nothing to change.
            for (var changes = chance.Next(4); changes > 0 && frame.Length > 0; changes--)
                frame[chance.Next(frame.Length)] = (byte)chance.Next(256);
            await client.Send(frame);
            if (i % 100 != 0)
                continue;
            // Comes after each 100 frames, 15 times in all. Waiting for its answer also reads the
            // refusals that have gathered on the line.
            await client.Send(SocketsClientServerEvents.LatencyCheck, new SocketsLatencyCheckRequestData());
            await client.Receive(SocketsClientServerEvents.LatencyCheck); // all earlier requests have been handled
        }
        Now.ReleaseTimers();
        Assert.InRange((await client.Play()).place, 1, 8);
        // Shows that broken frames did reach the parser and were refused.
        Assert.Contains(MatchErrorCode.ParseMessageError, client.Errors);
    }

    [Fact]
    public async Task A_frame_that_is_too_long_ends_the_line_and_not_the_match()
    {
        using var client = await Connect();
        await client.Enter(Ranked);
        // 65 * 1024 = 66,560 bytes in one message.
        await client.Send(new byte[65 * 1024]);
        var end = await Assert.ThrowsAnyAsync<Exception>(() => client.Receive(SocketsClientServerEvents.PlayerMatchResult));
        // This exception would mean that the 20 seconds of Receive ran out with the line still
        // open; the server has to end it.
        Assert.IsNotAssignableFrom<OperationCanceledException>(end);

        using var again = await new MatchClient(client.Player).Connect();
        // The match still knows its player, who can go on over a new line.
        await again.Join(client.Match.match_id);
        Assert.Equal(client.Match.match_id, again.Match.match_id);
    }

    /// <summary>
    /// Logs in a new player for each call, so clients made one after the other never replace each
    /// other's secrets.
    /// </summary>
    private async Task<MatchClient> Connect() => await new MatchClient(await LogIn()).Connect();
}
