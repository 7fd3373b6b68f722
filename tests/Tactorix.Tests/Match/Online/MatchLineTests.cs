/*
 * Drives the real online connection against a small socket server inside the test. A request made
 * on _line is picked up with _server.Next, answered with Say or Refuse, and Until waits for the
 * effect, because messages arrive on their own time. Events of the line are written as short texts
 * to _heard, in order, so a test can compare the whole story at once. Dispose ends each case by
 * closing the server and waiting until the line has noticed.
 */
using Tactorix.Config.GameConstants;
using Tactorix.Match.Transport;
using Tactorix.Match.Transport.Online;
using Tactorix.Match.Transport.Records;
using Tactorix.Net;
using Tactorix.Serialization.Tables;
using Tactorix.Startup;
using Tactorix.Tests.Config;

namespace Tactorix.Tests.Match.Online;

/// <summary>A client's requests, and the resulting events of the match.</summary>
public sealed class MatchLineTests : TableTest
{
    private readonly SocketMatchServer _server = new();
    /// <summary>
    /// Holds only the events subscribed to in the constructor; others, such as NeedRejoinLobby, are
    /// handled by the test that needs them.
    /// </summary>
    private readonly List<string> _heard = [];
    /// <summary>
    /// Each logged text, kept so that Dispose can search them all.
    /// </summary>
    private readonly List<string> _log = [];
    private readonly IChessSocketsController _line;

    public MatchLineTests()
    {
        Store("Constants", new ConstantsConfigData
        {
            name = ["reconnect_on_integrity_error", "ws_default_timeout", "ws_ping_to_server_timeout"],
            value = ["true", "5", "1"],
        });
        // Reads the table stored just above, and must do so before the line is made, which depends
        // on these timeouts.
        _ = new Constants(read_xml: true);
        Place<Initializer>();
        Place<MainThreadDispatcher>();
        // Attached before connecting, so that messages about the connection are captured too.
        Log.Received += (text, _, _) => _log.Add(text);
        Locator.Register<IProfileFacts>(Stub.Of<IProfileFacts>(("AbTestGroup", "b")));
        // The first argument is the player's id. It prefixes the uid of each request and appears
        // as profile_id in the data sent.
        _line = new MatchServers().Connect("pz", $"ws://{_server.Address}/ws/secret/pz");
        _line.OnConnectionClose += info => _heard.Add($"closed {info.reason}");
        _line.OnPlayerUpdated += (id, _) => _heard.Add($"player {id}");
        _line.OnShopUpdated += (id, _) => _heard.Add($"shop {id}");
        _line.OnCoinsUpdated += (id, coins) => _heard.Add($"{id} has {coins}");
        _line.OnPhaseStarted += phase => _heard.Add($"{phase.currentPhase} {phase.duration} {phase.isReconnect}");
        AllowLogged("Connect ws");
    }

    public override void Dispose()
    {
        _server.Dispose();
        // Each case therefore has to end with this entry in _heard, including cases where the line
        // was closed for another reason first.
        Until(() => _heard.Contains("closed Unknown")); // else it would end in the midst of the next case
        AllowLogged("OnError");
        // The address holds this word in its path, so this proves that the full address isn't
        // logged.
        Assert.DoesNotContain(_log, text => text.Contains("secret"));
        base.Dispose();
    }

    [Fact]
    public void Requests_are_numbered_and_say_who_asks()
    {
        _line.JoinLobby("tables", mortal_pvp: true, mode_id: 4);
        _line.RefreshShop();

        var lobby = _server.Next();
        // The uid is the player's id followed by a counter that starts at 1 and is shared by all
        // kinds of request, so the refresh gets pz2.
        Assert.Equal("pz1", lobby.Uid);
        Assert.Equal(SocketsClientServerEvents.JoinLobby, lobby.Operation);
        var asked = MatchFrames.Read<SocketsJoinLobbyRequestData>(lobby.Data);
        Assert.Equal("pz", asked.profile_id);
        Assert.Equal("tables", asked.config_ctx);
        // With mortal_pvp set the request carries 666 and not the mode 4 that was passed in.
        Assert.Equal(666, asked.match_mode_id);
        Assert.Equal("b", asked.abtest_group);
        Assert.Equal("pz2", _server.Next().Uid);
    }

    /// <summary>
    /// Refusals fall into three groups. A move that can't be made rejects the promise and raises
    /// the player and shop events again, so the display returns to the last known state. A battle
    /// that is already finished counts as done. The rest, unknown codes included, close the line.
    /// </summary>
    [Theory]
    [InlineData(MatchErrorCode.NotEnoughMoney, false, "player pz,shop pz")]
    [InlineData(MatchErrorCode.DestinationIsFull, false, "player pz,shop pz")]
    [InlineData(MatchErrorCode.BattleAlreadyFinished, true, "")]
    [InlineData(MatchErrorCode.NoMatchToJoin, false, "closed ServerError")]
    [InlineData(MatchErrorCode.MatchCrashed, false, "closed MatchCrashed")]
    [InlineData((MatchErrorCode)999, false, "closed ServerError")]
    [InlineData(MatchErrorCode.IncorrectWinnerUnit, false, "closed ServerError")] // before any result there is nothing to send again
    [InlineData(MatchErrorCode.MismatchConfigContext, false, "closed ServerError")] // nor to join
    public void A_refusal_settles_its_request(MatchErrorCode code, bool isDone, string heard)
    {
        var answer = _line.BuySlot();
        _server.Refuse(_server.Next().Uid, code, "unit");
        // The refusal comes from another thread's socket, so the promise must be waited for before
        // it is inspected.
        Until(() => !BaseDeferred.IsPending(answer));

        Assert.Equal(isDone, BaseDeferred.IsResolved(answer));
        Assert.Equal(heard, string.Join(',', _heard));
        AllowLogged("ServerError code");
    }

    [Fact]
    public void A_refused_result_goes_out_again_without_the_wrong_units()
    {
        (SocketsBattleResultRequestData Result, Deferred Answer)? again = null;
        // With a listener and an earlier result to repeat, this code asks for a resend and leaves
        // the line open.
        _line.NeedResendBattleResult += (result, answer) => again = (result, answer);
        var refused = _line.BattleResult("pz", ["one", "two"], "battle", 3, apply_now: true);
        _server.Refuse(_server.Next().Uid, MatchErrorCode.IncorrectWinnerUnit, "two");
        Until(() => again != null);

        // "two" was named in the refusal, so it is removed and "one" remains.
        Assert.Equal(["one"], again!.Value.Result.winner_units);
        again.Value.Answer.Reject(); // the match may settle it, and the end of the line doesn't do so again
        // A second request left pending shows that the end of the line rejects what is still open,
        // while the promise settled above isn't touched again.
        var other = _line.BuySlot();
        _server.Dispose();
        Until(() => BaseDeferred.IsRejected(other));
        Assert.True(BaseDeferred.IsRejected(refused));
        Assert.Equal(["closed Unknown"], _heard);
    }

    [Fact]
    public void A_game_with_other_tables_than_the_server_asks_once_more_and_starts_again()
    {
        var (isAskedAgain, isRestarted) = (false, false);
        // Records the restart and doesn't perform one.
        Locator.Register<IGameStart>(Stub.Of<IGameStart>(("RestartGame", _ => isRestarted = true)));
        // Repeats the request with the values handed to the event, as the game would. The first
        // mismatch leads here, and only a second one restarts the game.
        _line.NeedRejoinLobby += (lobby, _) =>
        {
            isAskedAgain = true;
            _line.JoinLobby(lobby.config_ctx, lobby.mortal_pvp, lobby.match_mode_id);
        };
        _line.JoinLobby("old", mortal_pvp: false, mode_id: 4);
        _server.Refuse(_server.Next().Uid, MatchErrorCode.MismatchConfigContext);
        Until(() => isAskedAgain);
        Assert.False(isRestarted);

        _server.Refuse(_server.Next().Uid, MatchErrorCode.MismatchConfigContext);
        Until(() => isRestarted);
        // Dispose waits for this text, and the line won't report it here, so without it the wait
        // would not be met.
        _heard.Add("closed Unknown"); // nobody is told of a line that the game has given up
    }

    [Fact]
    public void Other_players_changes_are_applied_and_repeated_responses_ignored()
    {
        // The first request of this line, so its uid is pz1.
        var mine = _line.AddCoins(5);
        var uid = _server.Next().Uid;
        _server.Say(
            SocketsClientServerEvents.AddCoins,
            new SocketsAddCoinsResponseData { profile_id = "foe", uid = "foe9", response = new() { coins = 3 } });
        // The first copy settles the request and raises the event. The second finds no request
        // with that uid, so it is logged and ignored.
        for (var i = 0; i < 2; i++)
            _server.Say(
                SocketsClientServerEvents.AddCoins,
                new SocketsAddCoinsResponseData { profile_id = "pz", uid = uid, response = new() { coins = 8 } });
        // Sent last as a marker: once it is heard, the messages before it have been handled, and
        // the exact list can be checked.
        _server.Say(SocketsClientServerEvents.FightStarted, new SocketsServerFightStartedData { duration = 60 });
        Until(() => _heard.Contains("Fight 60 False"));

        Assert.Equal(["foe has 3", "pz has 8", "Fight 60 False"], _heard);
        Assert.True(BaseDeferred.IsResolved(mine));
        ExpectLogged("requestResults doesn't contains uid pz1");
    }

    /// <summary>
    /// The step in the response is raised as a phase start marked as a reconnect, with the 12 given
    /// by the server.
    /// </summary>
    [Fact]
    public void A_running_match_is_joined_as_it_stands()
    {
        var joined = _line.JoinMatch("m", "tables");
        _server.Say(SocketsClientServerEvents.JoinMatch, new SocketsJoinMatchResponseData
        {
            profile_id = "pz", uid = _server.Next().Uid,
            response = new()
            {
                match = new() { match_id = "m", current_round = new() { round_id = 4 } },
                match_step = new() { id = RoundPhases.Prepare, duration = 12 },
            },
        });
        Until(() => BaseDeferred.IsResolved(joined));

        Assert.Equal(["Prepare 12 True"], _heard);
        // Joining makes the line send a latency check without being asked.
        Assert.Equal(SocketsClientServerEvents.LatencyCheck, _server.Next().Operation);
        Assert.True(BaseDeferred.IsResolved(_line.ReadyToStartMatch())); // without asking
    }

    [Theory]
    [InlineData(SocketsClientServerEvents.JoinLobby)]
    [InlineData(SocketsClientServerEvents.JoinMatch)] // while the players load
    public void A_line_that_falls_silent_before_the_match_begins_is_lost(SocketsClientServerEvents last)
    {
        // Pinging has to be switched on here, since a silent server is noticed by its missing
        // replies.
        Store("InfraConstants", new ConstantsConfigData { name = ["ws_ping_to_server_is_enabled", "ws_delay_before_first_ping"], value = ["true", "5"] });
        _ = new InfraConstants(read_xml: true);
        _server.LastHeard = last;
        _line.JoinLobby("tables", mortal_pvp: false, mode_id: 4);
        // Takes the lobby request off the queue, so that the next call returns the uid of the join
        // request.
        _server.Next();
        if (last == SocketsClientServerEvents.JoinMatch)
        {
            var joined = _line.JoinMatch("m", "tables");
            _server.Say(last, new SocketsJoinMatchResponseData
            {
                profile_id = "pz", uid = _server.Next().Uid, response = new() { match = new(), match_step = new() },
            });
            Until(() => BaseDeferred.IsResolved(joined));
        }

        Until(() => _heard.Count > 0);
        Assert.Equal(["closed Unknown"], _heard);
    }

    /// <summary>
    /// 5 sets the current revision, -1 is passed over without changing it, and 6 follows 5. Then 8
    /// shows that 7 was lost, and the line closes because its picture of the match can no longer be
    /// relied on.
    /// </summary>
    [Fact]
    public void A_missed_message_ends_the_line()
    {
        foreach (var revision in (int[])[5, -1, 6, 8])
            _server.Say(SocketsClientServerEvents.MatchFinished, new SocketsServerMessage { match_revision = revision });
        Until(() => _heard.Count > 0);
        Assert.Equal(["closed Unknown"], _heard);
        ExpectLogged("server revision 8 is not next to current revision 6");
    }
}
