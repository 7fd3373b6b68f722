using Tactorix.Battle.Simulation.Board;
using Tactorix.Match;
using Tactorix.Match.Pool;
using Tactorix.Match.Transport;
using Tactorix.Match.Transport.Local;
using Tactorix.Match.Transport.Records;
using Tactorix.Server.Content;

namespace Tactorix.Server.Matches;

/// <summary>
/// One match with its players. Requests, timers and computer players' moves run one after the other, on the rules thread.
/// </summary>
internal sealed partial class MatchRoom : ILocalMatchHost
{
    private const float SecondsToLoad = 30;
    private const float SecondsToReturn = 10;

    private readonly List<Seat> _seats;
    private readonly IModeDataProvider _mode;
    private readonly RoomClock _clock;
    private readonly LocalMatchData _data;
    private readonly LocalPhaseController _phases;
    private readonly BattleReports _reports;
    private readonly IRoomHost _host;
    private readonly TimeProvider _time;
    private readonly float _speed;
    private RoundPhasesData? _phase;
    private long _phaseStart;

    /// <param name="tables">Those that the rules use now. The match goes by them to its end.</param>
    /// <param name="stored">The match that goes on; null to begin a new one.</param>
    public MatchRoom(
        string id, ContentSet tables, IModeDataProvider mode, List<Seat> seats, IRoomHost host, TimeProvider time, float speed,
        StoredMatch? stored = null)
    {
        Id = id;
        Tables = tables;
        _mode = mode;
        _seats = seats;
        _host = host;
        _time = time;
        _speed = speed;
        _clock = new(time, speed, action => host.Post(() => Guard(action)));
        var random = new DefaultRandomProvider();
        var people = seats.FindAll(seat => seat.IsPerson);
        var (computers, own) =
            (new SeatUnits(people),
                people.ToDictionary(seat => seat.Id, seat => new PlayerUnitDataProvider(seat.Monsters.GetValueOrDefault)));
        _data = new(mode, random, new LocalShopController(mode, new LocalMonsterPool(random, mode)), computers, computers, "")
        {
            UnitsOf = player => own.TryGetValue(player, out var units) ? units : computers,
        };
        _reports = new(mode);
        _phases = new(mode, _clock, _data, this, new LocalServerAi(mode), _reports, player => !Find(player).IsPerson, testMode: false);
        if (stored != null)
        {
            _data.Restore(stored);
            foreach (var seat in people.Where(seat => !seat.IsOut))
                Player(seat).state = SocketsPhaseState.Disconnected;
            Begin(_phases.Resume);
            return;
        }
        _data.CreateMatch();
        Match.match_id = id;
        Match.current_round.round_id = 0; // it has not begun
        seats.ForEach(Enter);
        _clock.InvokeAfterTime(Start, SecondsToLoad); // players who have not joined by then are treated as disconnected
    }

    public string Id { get; }

    public ContentSet Tables { get; }

    public IModeDataProvider Mode => _mode;

    public bool IsClosed { get; private set; }

    /// <summary>Whether somebody plays, who would notice when the match stopped. On any thread.</summary>
    public bool IsAttended => _seats.Exists(seat => seat.Link != null);

    private SocketsMatchData Match => _data.thisMatch;

    private bool HasStarted => _phase != null;

    public Seat? FindPerson(string profileId) => _seats.Find(seat => seat.IsPerson && seat.Id == profileId);

    /// <summary>Runs something of this match. When it fails, the match is over for all, without results.</summary>
    public void Guard(Action action)
    {
        if (IsClosed)
            return;
        try
        {
            _host.UseTables(this);
            action();
        }
        catch (Exception error)
        {
            Log.Error($"Match {Id} has crashed: {error}");
            Abort();
        }
    }

    /// <summary>Ends the match for all, without results. The players are told to start anew.</summary>
    public void Abort()
    {
        Tell(SocketsClientServerEvents.ServerError, new SocketsServerErrorData { code = MatchErrorCode.MatchCrashed });
        _seats.ForEach(seat => seat.Link?.Close());
        Close();
    }

    /// <summary>Ends the match here, and returns what another server needs to go on with it. The players are told to start anew.</summary>
    public StoredMatch Store()
    {
        Abort();
        return _data.Store();
    }

    /// <summary>Called when the connection is lost. The player's army fights on.</summary>
    public void Lose(MatchSocket link)
    {
        if (_seats.Find(seat => seat.Link == link) is not { } seat)
            return;
        seat.Link = null;
        if (seat.IsOut)
            return;
        Player(seat).state = SocketsPhaseState.Disconnected;
        TellPlayer(seat);
        StartWhenLoaded();
        EndFightWhenSeen();
    }

    private Seat Find(string playerId) => _seats.Find(seat => seat.Id == playerId)!;

    private SocketsPlayerData Player(Seat seat) => Match.players[seat.Id];

    private void Enter(Seat seat)
    {
        _data.CreateParticipant(seat);
        var player = Player(seat);
        player.shop = _data.ShopController.GetPlayer(seat.Id);
        player.profile.foil_promote = seat.FoilPromote ?? _seats.Find(other => other.IsPerson)?.FoilPromote;
        player.is_ready_start_match = !seat.IsPerson;
        player.profile.brisvane_mode = !seat.IsPerson; // they make all their moves in one moment
        player.state = seat.IsPerson ? SocketsPhaseState.Disconnected : SocketsPhaseState.Online; // until the player has joined
    }

    /// <summary>Starts the match when all people have loaded it. They wait a moment for one who has lost the connection.</summary>
    private void StartWhenLoaded()
    {
        if (HasStarted)
            return;
        var missing = _seats.FindAll(seat => seat is { IsPerson: true, IsOut: false, IsReady: false });
        if (missing.Count == 0)
            Start();
        else if (AreAway())
            _clock.InvokeAfterTime(() =>
            {
                if (AreAway())
                    Start();
            }, SecondsToReturn);

        bool AreAway() => missing.TrueForAll(seat => seat.Link == null);
    }

    private void Start()
    {
        if (!HasStarted)
            Begin(() => _phases.StartRound(1));
    }

    private void Begin(Action firstRound)
    {
        foreach (var player in Match.players.Values)
            player.is_ready_start_match = true; // later records must not send a player back to loading
        foreach (var seat in _seats.Where(seat => seat is { IsPerson: true, IsOut: false, IsReady: false }))
            TellPlayer(seat); // the others go on without this player
        firstRound();
    }

    private void Tell(SocketsClientServerEvents code, SocketsServerMessage record, Seat? except = null)
    {
        var frame = MatchFrames.FromServer(code, record);
        foreach (var seat in _seats)
            if (seat != except)
                seat.Link?.Send(frame);
    }

    private void TellPlayer(Seat seat) =>
        Tell(SocketsClientServerEvents.AddPlayer, new SocketsServerAddPlayerData { player = Player(seat) });

    private void Close()
    {
        IsClosed = true;
        _clock.Dispose();
        _host.Forget(this);
    }
}

/// <summary>The services that a match needs from the hall.</summary>
internal interface IRoomHost
{
    /// <summary>Runs it on the rules thread. Returns false when that has ended.</summary>
    bool Post(Action job);

    /// <summary>The match is over for one person. The result is sent later, when it is stored.</summary>
    void Finish(MatchRoom room, Seat seat, int place, bool isSurrender);

    void Forget(MatchRoom room);

    /// <summary>Other matches may have begun by other tables.</summary>
    void UseTables(MatchRoom room);
}
