/*
 * Checks how a client joins a match, loses its connection, comes back or gives up, and records the
 * result. The test class itself stands in for the match servers, the windows and the server
 * session: it registers itself in the Locator, and its fields decide what those services answer.
 * Each connection adds a MatchSide to a list, and Link is the newest, so a test closes Link, lets
 * frames pass and then looks at both the old and the new one. The constructor leaves each test in
 * the joined match "m".
 */
using System.Net.Sockets;
using Tactorix.Economy.Rewards;
using Tactorix.Match;
using Tactorix.Match.Headless;
using Tactorix.Match.Transport;
using Tactorix.Match.Transport.Online;
using Tactorix.Match.Transport.Records;
using Tactorix.Meta.Quests;
using Tactorix.Net;
using Tactorix.Player;
using Tactorix.Player.Leagues;
using Tactorix.Serialization.Tables;

namespace Tactorix.Tests.Match;

/// <summary>A match on a match server: its links may break, and its end counts.</summary>
public sealed class OnlineMatchTests : MatchTest, IMatchServers, IMatchWindows, IServerSession
{
    /// <summary>
    /// Kept in order of connecting, so that a test can still inspect a link after a newer one has
    /// replaced it.
    /// </summary>
    private readonly List<MatchSide> _links = [];
    private readonly List<string> _addresses = [];
    private readonly BattleController _battles;
    /// <summary>
    /// Stays pending until a test resolves it, which lets the test act while the hub is still being
    /// shown.
    /// </summary>
    private readonly Deferred _hubShown = new();
    private Action? _tryAgain;
    /// <summary>
    /// The answer to FindRunningMatch; an empty string means that no match is running.
    /// </summary>
    private string _runningMatch = "m";
    private bool _isServerReachable = true;
    private bool _isToldThatItHasEnded;
    private int _checks;

    public OnlineMatchTests()
    {
        Participants.Dispose();
        Place<Initializer>();
        // The table must be stored before InfraConstants is constructed, as that reads it. The two
        // arrays are parallel: reconnect_retry_count gets "3".
        Store("InfraConstants", new ConstantsConfigData
        {
            name = ["fight_finding_best_combination_methods", "ws_delay_before_first_ping", "reconnect_retry_count"],
            value = ["try_every", "5", "3"],
        });
        _ = new Tactorix.Config.GameConstants.InfraConstants(read_xml: true);
        // These registrations come before StartMatch, which reaches Connect below through
        // IMatchServers.
        Locator.Register<IMatchServers>(this);
        Locator.Register<IMatchWindows>(this);
        Locator.Register<IServerSession>(this);
        Locator.Register<IPlayerIdentity>(Stub.Of<IPlayerIdentity>(("ProfileId", Me)));
        _battles = new(controller => new UnseenBattle(controller));
        _battles.StartMatch(new OnlineMatchType(""), 1, false);
        // Link has an element only once StartMatch has connected. Finding "m" and then reporting
        // its data completes the join, so a test begins with the requests "JoinLobby 1" and
        // "JoinMatch m".
        Link.Find("m");
        Link.Tell(Match());
    }

    public string SessionId => "session";

    string IServerSession.Host => "example.org";

    public bool IsSecure => true;

    public string ConfigsContext => "tables";

    public bool IsBusyWithError => false;

    public bool IsOutsideBattle { get; private set; }

    public bool IsInLobby { get; private set; }

    private MatchSide Link => _links[^1];

    [Fact]
    public void A_match_is_looked_for_and_joined()
    {
        Assert.Equal(["wss://example.org/ws/session/me42"], _addresses);
        Assert.Equal(["JoinLobby 1", "JoinMatch m"], Link.Requests);
        Assert.Equal("m", _battles.GetCurrentMatch()!.GetId());
    }

    /// <summary>
    /// After the line breaks, a second link asks for the match directly, without the lobby. The old
    /// link must lose its listeners, or its late events would still reach the match.
    /// </summary>
    [Fact]
    public void A_lost_match_is_joined_anew()
    {
        Link.Close(ConnectionCloseReason.Unknown);
        Frames(2);
        Assert.Equal(["JoinMatch m"], Link.Requests);
        Link.Tell(Match());
        Link.Answer.Resolve();

        Assert.Equal(2, _links.Count);
        Assert.Equal(0, _links[0].Listeners);
        Assert.Equal("LeaveMatch False True", _links[0].Requests[^1]); // only the link is closed
        Assert.Equal("m", _battles.GetCurrentMatch()!.GetId());
        Assert.Null(_tryAgain);
        AllowLogged("connection lost");
        AllowLogged("Reconnect success");
    }

    /// <summary>
    /// Sixty frames of 0.1 make 6 units of time, in which two checks fail; the third follows within
    /// the next 6. After that the way back is open only through the callback given to
    /// ShowReconnect.
    /// </summary>
    [Fact]
    public void The_player_decides_when_the_server_stays_away()
    {
        _isServerReachable = false;
        Link.Close(ConnectionCloseReason.Unknown);
        Frames(60, dt: 0.1f);
        Assert.Equal(2, _checks);
        Frames(60, dt: 0.1f);
        Assert.Equal(3, _checks);

        _isServerReachable = true;
        _tryAgain!();

        Assert.Equal(2, _links.Count);
        AllowLogged("connection lost");
        AllowLogged("Reconnect");
    }

    /// <summary>
    /// The empty answer of FindRunningMatch leads to LeaveEndedMatch instead of a new link. The
    /// match is over for the controller once the hub promise has resolved.
    /// </summary>
    [Fact]
    public void A_match_that_has_ended_meanwhile_is_not_offered_again()
    {
        _runningMatch = "";
        Link.Close(ConnectionCloseReason.Unknown);
        Frames(2);
        Assert.True(_isToldThatItHasEnded);
        _hubShown.Resolve();

        Assert.Null(_tryAgain);
        Assert.Single(_links);
        Assert.False(_battles.IsInMatch());
        AllowLogged("connection lost");
    }

    [Theory]
    [InlineData("", "JoinLobby 1")]
    [InlineData("n", "JoinMatch n")] // found while the line was down
    public void A_search_that_is_interrupted_goes_on(string foundMeanwhile, string expected)
    {
        // Drops the match from the constructor, so that the search below runs on the second link.
        _battles.DisposeOnError();
        _runningMatch = foundMeanwhile;
        IsInLobby = IsOutsideBattle = true;
        IMatch? match = null;
        _battles.StartMatch(new OnlineMatchType(""), 1, false).Done(found => match = found);

        Link.Close(ConnectionCloseReason.Unknown);
        Assert.Equal(2, _links.Count); // not at once, or a server that refuses connections would get one in each frame
        Frames(15, dt: 0.1f);

        // Index 1 is the interrupted search's link, while Link is by now its successor. An empty
        // foundMeanwhile leads back to the lobby, "n" straight into that match.
        Assert.Equal(0, _links[1].Listeners);
        Assert.Equal([expected], Link.Requests);
        Assert.Null(match);
        // The promise of the original StartMatch is still open and is kept by the resumed search:
        // it resolves only after the match data and the answer have come.
        Link.Tell(Match());
        Link.Answer.Resolve();
        Assert.NotNull(match);
    }

    /// <summary>
    /// The old search must stop when the player leaves the lobby, and also when a new search takes
    /// its place.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_search_ends_with_the_lobby(bool hasPressedPlayAgain)
    {
        _battles.DisposeOnError();
        _isServerReachable = false;
        IsInLobby = IsOutsideBattle = true;
        _battles.StartMatch(new OnlineMatchType(""), 1, false);
        Link.Close(ConnectionCloseReason.Unknown);
        Frames(15, dt: 0.1f);

        IsInLobby = hasPressedPlayAgain; // it has given up
        if (hasPressedPlayAgain)
            _battles.StartMatch(new OnlineMatchType(""), 1, false);
        // From here a check would succeed, so a search that was still alive would open a further
        // link.
        _isServerReachable = true;
        Frames(60, dt: 0.1f);

        Assert.Equal(2, _checks);
        // One link is from the constructor, one from the interrupted search and, after another
        // press, one from the new search. A fourth would belong to the abandoned one.
        Assert.Equal(hasPressedPlayAgain ? 3 : 2, _links.Count);
        AllowLogged("Reconnect failed");
    }

    /// <summary>
    /// The web server answers just the first request on a connection. The second Ask therefore
    /// finishes only if the way back has made the client give up its kept connection and open
    /// another.
    /// </summary>
    [Fact]
    public void The_way_back_begins_on_a_new_connection()
    {
        using var web = new TcpListener(System.Net.IPAddress.Loopback, 0);
        // AnswerOnce runs up to its first await before it returns, so the listener is started and
        // has its port when Ask builds the address.
        _ = AnswerOnce(web);
        Ask();

        Link.Close(ConnectionCloseReason.Unknown);
        Frames(2);
        Ask();
        AllowLogged("connection lost");
        AllowLogged("Reconnect success");

        void Ask()
        {
            using var request = new WebRequest("GET", $"http://{web.LocalEndpoint}/");
            request.Send();
            Until(() => request.IsDone);
        }
    }

    /// <summary>
    /// Two closings in a row must yield one Failed result, and no listener may remain on the link.
    /// </summary>
    [Fact]
    public void A_match_that_breaks_behind_the_hub_is_given_up()
    {
        IsOutsideBattle = true;
        var results = new List<ResultType>();
        _battles.GetCurrentMatch()!.OnMatchFailed += end => results.Add(end.Result);

        Link.Close(ConnectionCloseReason.ServerError);
        Link.Close(ConnectionCloseReason.Unknown); // the line closes, too, while the hub is being shown
        _hubShown.Resolve();

        Assert.Equal([ResultType.Failed], results);
        Assert.Equal(0, Link.Listeners);
    }

    /// <summary>
    /// GainFame is the reported fame less the current league points, here 150 - 100 = 50, and is
    /// left out without fame data. Places 1 and 2 bring the chest and TopMatch, place 5 only the
    /// finish, and place -1 neither reward nor signals, even though its fame is 150.
    /// </summary>
    [Theory]
    [InlineData(1, false, 150, "mode_id=1 match_id=m is_surrender=False free_reward_count=3 chest FinishFightOnPosition:1 TopMatch:1 GainFame:50")]
    [InlineData(5, true, 150, "mode_id=1 match_id=m is_surrender=True free_reward_count=3 FinishFightOnPosition:1 GainFame:50")]
    [InlineData(-1, false, 150, "mode_id=1 match_id=m is_surrender=False free_reward_count=3")]
    [InlineData(2, false, null, "mode_id=1 match_id=m is_surrender=False free_reward_count=3 chest FinishFightOnPosition:1 TopMatch:1")]
    public void The_end_of_a_match_is_recorded(int place, bool isSurrender, int? fame, string expected)
    {
        // Profile, quests and chest write into one list, so the final comparison checks their
        // order as well as their content.
        var record = new Notebook();
        Locator.Register(Stub.Of<IProfileHandler>(
            ("InitAction", with =>
            {
                record.Notes.Add($"{with[0]}");
                return new ProfileUpdateData("", (UpdateActionType)with[0]!);
            }),
            ("AddInfo", with =>
            {
                record.Notes.Add($"{with[1]}={with[2]}");
                return null;
            }),
            ("FinishAction", _ => null)));
        Locator.Register<IQuestSignals>(record);
        Locator.Register<ILeagueModule>(Stub.Of<ILeagueModule>(("leaguePoints", 100), ("GetLeagueByFame", Stub.Of<ILeague>(
            ("GetFreeRewardCountByPlace", 3), ("GetMatchReward", record.Chest)))));

        Link.End(new SocketsServerPlayerMatchResultData
        {
            place = place,
            is_surrender = isSurrender,
            pvp_player = fame == null ? null : new() { fame = fame.Value },
        });

        Assert.Equal("FinishMatch " + expected, string.Join(' ', record.Notes));
    }

    IChessSocketsController IMatchServers.Connect(string profileId, string socketsUrl)
    {
        _addresses.Add(socketsUrl);
        _links.Add(new() { connectionType = ConnectionType.Server });
        return Link;
    }

    IPromise IServerSession.CheckInternetConnection()
    {
        _checks++;
        // Both promises are settled before they are returned, so the caller learns the result
        // without waiting for a frame.
        return _isServerReachable ? new Deferred().Resolve() : new Deferred().Reject();
    }

    bool IMatchWindows.IsRejoining => false;

    IPromise<string> IServerSession.FindRunningMatch() => new Deferred<string>().Resolve(_runningMatch);

    IPromise IMatchWindows.LeaveBattleWithError() => _hubShown;

    IPromise IMatchWindows.LeaveEndedMatch()
    {
        _isToldThatItHasEnded = true;
        return _hubShown;
    }

    void IMatchWindows.ReturnToMap()
    {
    }

    /// <summary>
    /// Stores null too, so a null _tryAgain means that no offer to reconnect stands.
    /// </summary>
    void IMatchWindows.ShowReconnect(Action? onTryAgain) => _tryAgain = onTryAgain;

    void IMatchWindows.ShowLoading()
    {
    }

    void IMatchWindows.HideLoading()
    {
    }

    void IMatchWindows.ReleaseButtons()
    {
    }

    /// <summary>
    /// The id is "m" even in the test that joins "n".
    /// </summary>
    private static SocketsMatchData Match() => new()
    {
        match_id = "m", match_mode_id = 1, players = new() { [Me] = Record(Me, hp: 30), [Foe] = Record(Foe) },
    };

    /// <summary>Each connection falls silent after its first response.</summary>
    private static async Task AnswerOnce(TcpListener server)
    {
        var lines = new List<TcpClient>(); // keeps them open
        server.Start();
        while (true)
        {
            lines.Add(await server.AcceptTcpClientAsync());
            await lines[^1].GetStream().WriteAsync("HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n"u8.ToArray());
        }
    }

    private sealed class Notebook : IQuestSignals
    {
        /// <summary>
        /// The chest is noted when it is applied, not when the league hands it out.
        /// </summary>
        public Notebook() => Chest = Stub.Of<IReward>(("RewardType", _ => RewardType.chest), ("ApplyReward", _ =>
        {
            Notes.Add("chest");
            return null;
        }));

        public List<string> Notes { get; } = [];

        public IReward Chest { get; }

        public void Report(QuestType signal, ProfileUpdateData? action, int progress, params object[] subjects) =>
            Notes.Add($"{signal}:{progress}");
    }
}
