/*
 * Tests what becomes of a match whose game has vanished, with real server processes that share
 * nothing but one temporary data folder. LeaveInRound plays up to a given round and then cuts off
 * both the player's line and the server's game. A test then starts the same build, a rebuilt one
 * or a server for others on that folder, logs in with the same login and asks for the active
 * match. Where a server is expected to end by itself, the test waits for its process.
 */
using Tactorix.Match.Transport;
using Tactorix.Match.Transport.Records;
using Tactorix.Server.Storage;
using Tactorix.Server.Tests.Crashes;

namespace Tactorix.Server.Tests;

/// <summary>A game's own server, in a process of its own, whose game has gone during a match.</summary>
public sealed class LeftMatchTests : IDisposable
{
    private const int Ranked = 4;

    /// <summary>
    /// Start and StartUpdated pass these; the servers for others in the third test run without
    /// them.
    /// </summary>
    private static readonly string[] Options = ["--match-speed", "60", "--test-accounts", "yes"];

    /// <summary>
    /// An upper limit for waits that normally end much sooner.
    /// </summary>
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(3); // under load, too

    private readonly string _folder = Directory.CreateTempSubdirectory("tactorix").FullName;

    /// <summary>
    /// Runs after the test method has disposed of its servers and databases, which matters where
    /// open files can't be deleted.
    /// </summary>
    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public async Task The_next_game_returns_to_the_match_in_which_the_last_one_was_killed()
    {
        using var server = await Start();
        var (player, match) = await LeaveInRound(3, server);

        // Held before the second start and released near the end, since the server may end once no
        // game is there.
        using var game = GamesLock.Hold(_folder);
        using var found = await Start();
        // The same address shows that the second start found the running server and opened none of
        // its own.
        Assert.Equal(server.Address, found.Address);
        await player.LogIn();
        Assert.Equal(match, await ActiveMatch(player));
        using var again = await new MatchClient(player).Connect();
        await again.Join(match);

        // The round can be later than 3, because the match goes on while nobody is connected.
        Assert.True(again.Match.current_round.round_id >= 3);
        Assert.NotEmpty(again.Me.collection);
        // Surrendering brings the result without playing on, so that the server has no match left
        // to stay for.
        await again.Send(SocketsClientServerEvents.LeaveMatch, new SocketsLeaveMatchRequestData { is_surrender = true });
        await again.Receive(SocketsClientServerEvents.PlayerMatchResult);
        game!.Dispose();
        await server.WaitForEnd(Patience);
    }

    [Fact]
    public async Task After_an_update_the_next_game_has_the_new_server_and_returns_to_its_match()
    {
        using var server = await Start();
        var (player, match) = await LeaveInRound(3, server);

        using var game = GamesLock.Hold(_folder);
        using var updated = await StartUpdated();
        // The old server has to end although the game's lock is still held: the updated one
        // replaces it.
        await server.WaitForEnd(Patience);
        // The updated server can have another address, so the old client can't be reused; the
        // login leads to the same player.
        using var returned = new TestClient(updated.Address, player.Login);
        await returned.LogIn();
        Assert.Equal(match, await ActiveMatch(returned));
        using var earlier = await Start();
        await earlier.WaitForEnd(Patience); // instead of taking over in its turn
        using var again = await new MatchClient(returned).Connect();
        await again.Join(match);

        Assert.True(again.Match.current_round.round_id >= 3);
        Assert.NotEmpty(again.Me.collection);
    }

    [Fact]
    public async Task A_server_for_others_takes_the_match_over_and_every_stopped_server_leaves_it_to_the_next()
    {
        using var server = await Start();
        var (player, match) = await LeaveInRound(3, server);

        // Port 0 lets the system choose a free port. The end of this block stops the server, which
        // then has to store the match.
        using (var forOthers = await ServerProcess.StartInTerminal(_folder, BuiltContent.Folder, "--urls", "http://127.0.0.1:0"))
            Assert.Equal(match, await ActiveMatchAt(forOthers));
        using (var db = new Db(Path.Combine(_folder, "server.db")))
        {
            Assert.True(SpinWait.SpinUntil(() => IsStored(db), Patience)); // since its terminal has been closed
            // The row vanishes when a server takes up the match, so this stops the server right
            // then, and it has to store the match once more.
            await ServerProcess.StartAndStop(() => !IsStored(db), _folder, BuiltContent.Folder); // just when it has taken up the match
        }

        using var next = await Start();
        Assert.Equal(match, await ActiveMatchAt(next));

        // A row exists while the match waits in the store, and none while a running server has it.
        static bool IsStored(Db db) => db.All("SELECT key FROM meta WHERE key GLOB 'match:*'", row => row.GetString(0)).Count > 0;

        async Task<string> ActiveMatchAt(ServerProcess other)
        {
            using var returned = new TestClient(other.Address, player.Login);
            await returned.LogIn();
            return await ActiveMatch(returned);
        }
    }

    [Fact]
    public async Task An_update_interrupts_no_match_that_somebody_plays()
    {
        using var server = await Start();
        using var player = new TestClient(server.Address, "AND1");
        await player.LogIn();
        using var client = await new MatchClient(player).Connect();
        // The line stays open from here on, which makes this a match that somebody plays.
        await client.Enter(Ranked);

        using var updated = await StartUpdated();

        Assert.Equal(server.Address, updated.Address);
        Assert.InRange((await client.Play()).place, 1, 8);
    }

    /// <summary>It could not go on with the data.</summary>
    [Fact]
    public async Task An_earlier_version_leaves_the_server_of_a_later_one_alone()
    {
        using var server = await Start();
        // SQLite keeps this number in the database file; 1000 makes the data look like that of a
        // later version.
        using (var db = new Db(Path.Combine(_folder, "server.db")))
            db.Script("PRAGMA user_version = 1000");

        await Assert.ThrowsAsync<IOException>(StartUpdated);

        // A login that succeeds shows that the refused start left the running server at work.
        using var player = new TestClient(server.Address, "AND1");
        await player.LogIn();
    }

    [Fact]
    public async Task Without_its_player_the_match_is_played_to_its_end_and_the_server_ends_with_it()
    {
        using var server = await Start();
        var (player, match) = await LeaveInRound(1, server);

        await server.WaitForEnd(Patience);

        using var next = await Start();
        using var again = new TestClient(next.Address, player.Login);
        await again.LogIn();
        // Both ids are read from one answer, because a left match is told just once.
        var told = await again.Result("match/get_active_match");
        Assert.Equal("", told["active_match_id"]!.ToString());
        Assert.Equal(match, told["leaved_match_id"]!.ToString());
        // With no match running, the loss of its game is enough to end the server.
        next.LoseGame();
        await next.WaitForEnd(Patience);
    }

    private static async Task<string> ActiveMatch(TestClient player) =>
        (await player.Result("match/get_active_match"))["active_match_id"]!.ToString();

    private Task<ServerProcess> Start() => ServerProcess.Start(_folder, BuiltContent.Folder, Options);

    /// <summary>
    /// The rebuilt server lies inside the data folder, so Dispose removes it too.
    /// </summary>
    private Task<ServerProcess> StartUpdated() =>
        ServerProcess.StartBuild(ServerProcess.Rebuild(Path.Combine(_folder, "updated")), _folder, BuiltContent.Folder, Options);

    /// <summary>The game is killed, so that neither line nor server get a good-bye.</summary>
    private static async Task<(TestClient Player, string Match)> LeaveInRound(int round, ServerProcess server)
    {
        var player = new TestClient(server.Address, "AND" + Guid.NewGuid().ToString("N"));
        await player.LogIn();
        var client = await new MatchClient(player).Connect();
        await client.Enter(Ranked);
        // Not awaited, so that its receive loop keeps client.Match up to date while the loop below
        // watches it.
        var playing = client.Play();
        // Waiting for a unit as well gives the callers a collection that they can expect to find
        // again.
        while (client.Match.current_round.round_id < round || client.Me.collection.Count == 0)
            await Task.Yield();
        client.Dispose();
        server.LoseGame();
        // The cut line makes the pending receive fail; the kind of exception depends on the
        // moment.
        await Assert.ThrowsAnyAsync<Exception>(() => playing);
        return (player, client.Match.match_id);
    }
}
