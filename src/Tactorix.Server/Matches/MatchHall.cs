using System.Collections.Concurrent;
using MessagePack;
using Tactorix.Battle.Data.Modes;
using Tactorix.Match.Modes;
using Tactorix.Match.Transport;
using Tactorix.Match.Transport.Records;
using Tactorix.Player;
using Tactorix.Server.Content;
using Tactorix.Server.Leagues;
using Tactorix.Server.Logins;
using Tactorix.Server.Profiles;
using Tactorix.Server.Storage;

namespace Tactorix.Server.Matches;

/// <summary>
/// Brings players together and their requests to their matches. Except for what says otherwise, it runs on the rules thread.
/// </summary>
internal sealed partial class MatchHall : IRoomHost, IAsyncDisposable
{
    private const int MortalPvpRequest = 666;
    private const int LongestContext = 32;

    // The others are played on the player's own device.
    private static readonly ModeType[] PlayedHere = [ModeType.Casual, ModeType.Classic, ModeType.Ranked, ModeType.Rush, ModeType.MortalPVP];

    private static readonly TimeSpan TimeForResults = TimeSpan.FromMinutes(3);

    private readonly ServerOptions _options;
    private readonly Store _store;
    private readonly LiveContent _content;
    private readonly MatchResults _results;
    private readonly RulesThread _rules;
    private readonly Dictionary<string, MatchSocket> _links = [];
    private readonly Dictionary<int, Lobby> _lobbies = [];
    private readonly Dictionary<string, MatchRoom> _rooms = [];
    private readonly ConcurrentDictionary<string, MatchRoom> _active = [];
    private readonly ConcurrentDictionary<string, DateTimeOffset> _finished = []; // when each player's last match has ended
    private ContentSet _tables; // of new matches
    private MatchSocket? _lastLink;
    private Task _writing = Task.CompletedTask; // of the last result
    private bool _isClosed;

    public MatchHall(ServerOptions options, Store store, LiveContent content, MatchResults results)
    {
        _options = options;
        _store = store;
        _content = content;
        _results = results;
        _stored = new(store);
        _tables = content.Now;
        _rules = new(_tables, options.DataFolder, options.Seed);
    }

    public bool Post(Action job) => _rules.Post(job);

    /// <summary>
    /// Blocks another thread until all work is done that has begun so far. Returns the traffic of the last player to connect.
    /// </summary>
    public Traffic Settle()
    {
        while (_rules.IsRunning)
        {
            var state = new TaskCompletionSource<(Task? Writing, bool HasMore, Traffic Traffic)>();
            if (!Post(() => state.SetResult((_writing.IsCompleted ? null : _writing, _rules.HasMore, _lastLink?.Traffic ?? default))))
                break;
            var (writing, hasMore, traffic) = state.Task.Result;
            if (writing == null && !hasMore)
                return traffic;
            writing?.Wait();
        }
        return default;
    }

    /// <summary>The match that a player is still in. On any thread, as the next ones.</summary>
    public (string Id, ModeType Mode)? FindActive(string profileId) =>
        _active.TryGetValue(profileId, out var room) && !room.IsClosed ? (room.Id, room.Mode.modeType) : null;

    /// <summary>Whether the player is in a match, or has just finished one and still looks at its results.</summary>
    public bool IsPlaying(string profileId) =>
        FindActive(profileId) != null
        || (_finished.TryGetValue(profileId, out var end) && _options.Time.GetUtcNow() - end < TimeForResults);

    /// <summary>Whether a match runs for somebody who plays in it, or may return to it.</summary>
    public bool IsAwaited => _active.Values.Any(room => !room.IsClosed);

    /// <summary>Whether somebody plays a match at this moment.</summary>
    public bool IsAttended => _active.Values.Any(room => !room.IsClosed && room.IsAttended);

    /// <summary>The tables that a player's game needs: those of the match to which the player returns, or the newest.</summary>
    public ContentSet TablesFor(string profileId) =>
        _active.TryGetValue(profileId, out var room) && !room.IsClosed ? room.Tables : _content.Now;

    /// <summary>The tables that have this version of one, or the newest.</summary>
    public ContentSet TablesWith(string name, string hash) =>
        _active.Values.Select(room => room.Tables).FirstOrDefault(tables => tables.Tables.GetValueOrDefault(name)?.Hash == hash)
        ?? _content.Now;

    /// <summary>A connection has been opened. It replaces the player's previous one.</summary>
    public void Open(MatchSocket link)
    {
        _lastLink = link;
        if (_links.Remove(link.ProfileId, out var last))
            last.Close();
        if (_isClosed)
            link.Close();
        else
            _links.Add(link.ProfileId, link);
    }

    public void Lose(MatchSocket link)
    {
        if (_links.GetValueOrDefault(link.ProfileId) == link)
        {
            _links.Remove(link.ProfileId);
            foreach (var lobby in _lobbies.Values)
                lobby.Remove(link.ProfileId);
        }
        if (_active.TryGetValue(link.ProfileId, out var room))
            room.Guard(() => room.Lose(link));
    }

    public void Receive(MatchSocket link, byte[] frame)
    {
        if (_links.GetValueOrDefault(link.ProfileId) != link)
            return; // its player has a new one
        var uid = "";
        try
        {
            (uid, var operation, var data) = MatchFrames.ReadClient(frame);
            if (operation == SocketsClientServerEvents.JoinLobby)
                JoinLobby(link, uid, MatchFrames.Read<SocketsJoinLobbyRequestData>(data));
            else if (operation == SocketsClientServerEvents.JoinMatch)
                JoinMatch(link, uid, MatchFrames.Read<SocketsJoinMatchRequestData>(data));
            else if (_active.TryGetValue(link.ProfileId, out var room) && room.FindPerson(link.ProfileId) is { } seat && seat.Link == link)
                room.Guard(() => room.Receive(seat, uid, operation, data));
            else if (!link.HasPlayed) // otherwise it was sent before the client knew that its match is over
                Refuse(link, uid, MatchErrorCode.BadFirstOperation);
        }
        catch (Exception error) when (error is MessagePackSerializationException or EndOfStreamException or OverflowException)
        {
            Refuse(link, uid, MatchErrorCode.ParseMessageError);
        }
    }

    /// <summary>Stores the result before sending it: a result that a player has seen must never be lost.</summary>
    public void Finish(MatchRoom room, Seat seat, int place, bool isSurrender)
    {
        _writing = Write();

        async Task Write()
        {
            var league = await Record(new(room.Id, seat.Id, room.Mode.GetId(), room.Mode.modeType, place, seat.Link != null));
            Post(() =>
            {
                _finished[seat.Id] = _options.Time.GetUtcNow();
                _active.TryRemove(new(seat.Id, room));
                seat.Link?.Send(MatchFrames.FromServer(SocketsClientServerEvents.PlayerMatchResult, new SocketsServerPlayerMatchResultData
                {
                    profile_id = seat.Id, place = place, pvp_player = league, is_surrender = isSurrender,
                }));
                seat.Link = null; // the match no longer learns when this connection closes
            });
        }
    }

    /// <summary>Null if the result can't be stored.</summary>
    private async Task<OnlinePlayerLeagueData?> Record(MatchEnd end)
    {
        try
        {
            return await _results.Write(end);
        }
        catch (Exception error)
        {
            Log.Error($"The result of {end.ProfileId} in {end.MatchId} is not written: {error.Message}");
            return null;
        }
    }

    public void Forget(MatchRoom room) => _rooms.Remove(room.Id);

    public void UseTables(MatchRoom room) => _rules.Use(room.Tables);

    private static void Refuse(MatchSocket link, string uid, MatchErrorCode code) =>
        link.Send(MatchFrames.FromServer(SocketsClientServerEvents.ServerError, new SocketsServerErrorData { code = code, uid = uid }));

    private static bool HasOtherTables(MatchSocket link, string context, ContentSet tables)
    {
        if (context.Length == 0 || context == tables.Id)
            return false;
        Log.Info($"{link.ProfileId} has other tables: {string.Concat(context.Where(char.IsAsciiLetterOrDigit).Take(LongestContext))}");
        return true;
    }

    private void JoinLobby(MatchSocket link, string uid, SocketsJoinLobbyRequestData request)
    {
        if (request.profile_id != link.ProfileId)
        {
            Refuse(link, uid, MatchErrorCode.AuthFail);
            return;
        }
        TakeNewTables(); // may begin the match for which this player already waits
        if (_active.TryGetValue(link.ProfileId, out var running) && !running.IsClosed
            && running.FindPerson(link.ProfileId) is { IsOut: false })
        {
            Refuse(link, uid, MatchErrorCode.BadFirstOperation); // the player must return to the running match first
            return;
        }
        var profile = _store.Read(db => Profile.Get(db, link.ProfileId));
        if (FindLobby(request.match_mode_id, profile) is not { } lobby)
        {
            Refuse(link, uid, MatchErrorCode.MatchModeIDNotAllowed);
            return;
        }
        if (HasOtherTables(link, request.config_ctx, _tables))
        {
            Refuse(link, uid, MatchErrorCode.MismatchConfigContext);
            return;
        }
        foreach (var other in _lobbies.Values)
            other.Remove(link.ProfileId);
        link.Send(MatchFrames.FromServer(
            SocketsClientServerEvents.JoinLobby,
            new SocketsJoinLobbyResponseData { profile_id = link.ProfileId, uid = uid, request = request }));
        var isFirst = lobby.IsEmpty;
        lobby.Add(new(profile, link, LeagueTable.Of(_tables)));
        if (lobby.IsFull || _options.LobbyWait <= TimeSpan.Zero)
            Begin(lobby);
        else if (isFirst)
            _ = BeginLater(lobby);
    }

    private Lobby? FindLobby(int modeId, Profile profile)
    {
        var mode = modeId == MortalPvpRequest
            ? ModeDataHelper.ModesConfigurations.FirstOrDefault(mode => mode.ModeType == ModeType.MortalPVP)
            : ModeDataHelper.ModesConfigurations.FirstOrDefault(mode => mode.Id == modeId);
        if (mode == null || !PlayedHere.Contains(mode.ModeType) || !profile.IsTester && !ProfileLocks.Hold(mode.LockData, profile))
            return null;
        if (_lobbies.TryGetValue(mode.Id, out var known))
            return known;
        var rules = new ConfigModeDataProvider();
        rules.Init(mode.Id);
        return _lobbies[mode.Id] = new(rules, HousePlayers.Of(_tables).All);
    }

    private async Task BeginLater(Lobby lobby)
    {
        await Task.Delay(_options.LobbyWait / _options.MatchSpeed, _options.Time);
        Post(() =>
        {
            if (!lobby.IsEmpty)
                Begin(lobby);
        });
    }

    private void Begin(Lobby lobby)
    {
        _rules.Use(_tables);
        var seats = lobby.TakeMatch();
        var room = new MatchRoom(Secrets.NewId(), _tables, lobby.Mode, seats, this, _options.Time, _options.MatchSpeed);
        _rooms.Add(room.Id, room);
        foreach (var seat in seats.Where(seat => seat.IsPerson))
        {
            _active[seat.Id] = room;
            var link = seat.Link!;
            seat.Link = null; // until the player joins
            link.Send(MatchFrames.FromServer(
                SocketsClientServerEvents.MatchFounded, new SocketsServerMatchFoundedResultData { match_id = room.Id }));
        }
        if (!lobby.IsEmpty)
            _ = BeginLater(lobby);
    }

    private void JoinMatch(MatchSocket link, string uid, SocketsJoinMatchRequestData request)
    {
        if (request.profile_id != link.ProfileId)
            Refuse(link, uid, MatchErrorCode.AuthFail);
        else if (!_rooms.TryGetValue(request.match_id, out var room) || room.FindPerson(link.ProfileId) is not { IsOut: false } seat)
            Refuse(link, uid, MatchErrorCode.NoMatchToJoin);
        else if (HasOtherTables(link, request.config_ctx, room.Tables)) // it would show other fights; a restart of the game loads these
            Refuse(link, uid, MatchErrorCode.MismatchConfigContext);
        else
            room.Guard(() => room.Join(seat, link, uid, request));
    }

    /// <summary>Whoever already waits has the old tables, and begins by them.</summary>
    private void TakeNewTables()
    {
        var newest = _content.Now;
        if (newest != _tables)
        {
            foreach (var lobby in _lobbies.Values)
                while (!lobby.IsEmpty)
                    Begin(lobby);
            _lobbies.Clear();
        }
        _rules.Use(newest);
        _tables = newest;
    }
}
