/*
 * Turns what the local player does in a match into requests over a web socket and hands back a
 * promise for each. The constructor destroys older connections and begins a new one; requests may
 * follow at once, because the socket holds what is sent before it opens. Most request methods only
 * fill a data record and pass it to Send, which numbers the frame, keeps its promise in _requests
 * and tells the event resolver which response is due. JoinLobby and JoinMatch also start the
 * pings. Calls that touch the socket check IsLineAlive first, since its scene object can be gone
 * while this controller is still in use.
 */
using Tactorix.Config.GameConstants;
using Tactorix.Match.Transport.Online.Resolvers;
using Tactorix.Match.Transport.Records;
using Tactorix.Net;

namespace Tactorix.Match.Transport.Online;

/// <summary>A match that a server runs. This file has the requests; the other parts handle responses and errors.</summary>
public sealed partial class ChessSocketsController : IChessSocketsController, ISocketEventHandler
{
    private const int MortalPvpMode = 666;

    /// <summary>
    /// LatencyCheck sends nothing while the last update is younger than this.
    /// </summary>
    private static readonly TimeSpan TimeBetweenLatencyChecks = TimeSpan.FromMinutes(2);
    /// <summary>
    /// The data of requests that carry none, so that their frames hold an empty array instead of
    /// null.
    /// </summary>
    private static readonly string[] Nothing = [];

    /// <summary>
    /// Keyed by the uid that Send makes. Resolve and Reject remove an entry before they settle it,
    /// so a second answer with the same uid has no effect.
    /// </summary>
    private readonly PendingRequests _requests = new();
    private readonly ISocketRequestResolver _socketsResolver;
    private readonly ISocketEventResolver _eventResolver;
    private readonly string _currentProfileId;
    private readonly IZarnWebSockets _ws;
    private SocketsJoinLobbyRequestData? _currentModeData;
    private SocketsBattleResultRequestData? _currentBattleResult;
    private DateTime _lastLatencyUpdate;
    /// <summary>
    /// Raised before use, so the first request gets 1. It must not be reset while requests are
    /// pending: PendingRequests.Add throws on a uid that it holds already.
    /// </summary>
    private int _uid;

    /// <summary>Connects at once. Connections of earlier matches are closed.</summary>
    public ChessSocketsController(string profileId, string socketsUrl, ISocketRequestResolver socketsResolver)
    {
        _currentProfileId = profileId;
        _socketsResolver = socketsResolver;
        // The first resolver leaves out updates that a later request of this player will replace;
        // the second applies them all.
        _eventResolver = InfraConstants.ws_enable_requests_queue_resolver
            ? new PlayerSocketEventResolver(this, profileId)
            : new DefaultEventResolver(this);
        // This must come before the new node is added, or the search would find that one and
        // destroy it, too.
        var old = new List<ZarnWebSockets>();
        SceneItem.FindNodes(old);
        old.ForEach(line => SceneObject.DestroyNow(line.Owner));
        _ws = new SceneItem("ws").Add<ZarnWebSockets>();
        // Init comes last because it starts connecting, and its callbacks may then run on another
        // thread: the fields they could need are set by now.
        _ws.Init(
            socketsUrl, SerializTypes.MsgPack, ServerResponseCallback, onConnectionClose, OnPingError, Constants.ws_default_timeout,
            Constants.ws_ping_to_server_timeout);
    }

    public event Action<ConnectionClosedInfo>? OnConnectionClose;
    public event Action<SocketsMatchData>? OnMatchUpdated;
    public event Action<SocketsRoundData>? OnRoundUpdated;
    public event Action<RoundPhasesData>? OnPhaseStarted;
    public event Action<RoundPhases>? OnPhaseFinished;
    public event Action<SocketsPlayerData>? OnParticipantUpdated;
    public event Action<string>? OnPlayerReadyToStartMatch;
    public event Action<string, SocketsPlayerData>? OnPlayerUpdated;
    public event Action<string, SocketsPlayerDeskData>? OnDeskUpdated;
    public event Action<string, SocketsPlayerHandData>? OnHandUpdated;
    public event Action<string, SocketsPlayerShopData>? OnShopUpdated;
    public event Action<string, int>? OnCoinsUpdated;
    public event Action<SocketsBattleData>? OnBattleUpdated;
    public event Action<string, int>? OnSlotsPriceUpdate;
    public event Action<string, SocketsUnitData>? OnUnitUpdate;
    public event Action<string, int>? OnDeskSlotsCountUpdate;
    public event Action<SocketsServerPlayerMatchResultData>? OnMatchFinished;
    public event Action<string>? OnMatchFounded;
    public event Action<SocketsJoinLobbyRequestData, Deferred>? NeedRejoinLobby;
    public event Action<SocketsBattleResultRequestData, Deferred>? NeedResendBattleResult;

    public ConnectionType connectionType => ConnectionType.Server;

    /// <summary>
    /// CloseConnection destroys the socket's owner, and so does the constructor of a newer
    /// controller. The reference in _ws stays non-null then, so a null check would not do.
    /// </summary>
    private bool IsLineAlive => !SceneObject.Gone(_ws);

    public IPromise JoinLobby(string config_ctx, bool mortal_pvp, int mode_id)
    {
        // With mortal_pvp the caller's mode_id is ignored: mode_id 3 is sent as 666. Without it, 3
        // is sent as 3. The group is empty when no profile facts are registered.
        _currentModeData = new()
        {
            profile_id = _currentProfileId, config_ctx = config_ctx, mortal_pvp = mortal_pvp,
            match_mode_id = mortal_pvp ? MortalPvpMode : mode_id, abtest_group = Locator.GetService<IProfileFacts>()?.AbTestGroup ?? "",
        };
        StartWebSocketPingPong(InfraConstants.ws_delay_before_first_ping); // nothing else notices a line that falls silent
        return Send(SocketsClientServerEvents.JoinLobby, _currentModeData);
    }

    public IPromise JoinMatch(string match_id, string config_ctx)
    {
        // A match can be entered without JoinLobby, so the pings begin here as well. If they run
        // already, this changes nothing.
        StartWebSocketPingPong(InfraConstants.ws_delay_before_first_ping);
        return Send(
            SocketsClientServerEvents.JoinMatch,
            new SocketsJoinMatchRequestData { profile_id = _currentProfileId, match_id = match_id, config_ctx = config_ctx });
    }

    /// <summary>
    /// Has three outcomes: without a connection it resolves at once, after an error it closes the
    /// connection and resolves, and otherwise it asks the server and the promise waits for the
    /// response. isSurrender counts only in the last case.
    /// </summary>
    public IPromise LeaveMatch(bool isSurrender, bool isError)
    {
        // Sending on a closed connection would report its loss once more, to a player who is
        // leaving anyway.
        if (!CheckConnectionState())
            return new Deferred().Resolve();
        if (!isError)
            return Send(
                SocketsClientServerEvents.LeaveMatch,
                new SocketsLeaveMatchRequestData { is_surrender = isSurrender }, SocketEventType.LeaveMatch);
        Disconnect();
        return new Deferred().Resolve();
    }

    /// <summary>A player who returns to a running match is ready at once.</summary>
    public IPromise ReadyToStartMatch()
    {
        if (!_isReconnect)
            return Send(SocketsClientServerEvents.ReadyToStartMatch, Nothing);
        // Listeners hear of it before the caller gets the promise, and no frame is sent.
        OnPlayerReadyToStartMatch?.Invoke(_currentProfileId);
        return new Deferred().Resolve();
    }

    /// <summary>
    /// With a last update at 12:00:00, a call at 12:01:30 resolves without sending, since 12:00:00
    /// is later than 11:59:30. A call at 12:02:00 is sent, because the comparison is strict. The
    /// initial default value lies far in the past, so it doesn't hold back the first check.
    /// </summary>
    public IPromise LatencyCheck(Dictionary<int, TimeSpan> delayes) => _lastLatencyUpdate > DateTimeModule.now - TimeBetweenLatencyChecks
        ? new Deferred().Resolve()
        : Send(
            SocketsClientServerEvents.LatencyCheck,
            new SocketsLatencyCheckRequestData { delayes = delayes, sendDate = DateTimeModule.now });

    public IPromise BattleResult(string winner_id, List<string> unit_uids, string battle_id, int round_id, bool apply_now)
    {
        // The unit ids are copied, so the kept data and a frame that is sent with a delay don't
        // change with the caller's list.
        _currentBattleResult = new()
        {
            battle_id = battle_id,
            winner = winner_id,
            round_id = round_id,
            winner_units = [.. unit_uids],
            finish_now = apply_now,
        };
        return Send(SocketsClientServerEvents.BattleResult, _currentBattleResult, SocketEventType.BattleResult);
    }

    /// <summary>
    /// The caller chooses unitUid, and place is sent as the index in the shop.
    /// </summary>
    public IPromise BuyUnit(int unitId, string unitUid, int place, bool prepare_behaviour) => Send(
        SocketsClientServerEvents.BuyUnit,
        new SocketsBuyUnitRequestData { id = unitId, shop_index = place, unit_uid = unitUid, prepare_behaviour = prepare_behaviour },
        SocketEventType.BuyUnit);

    public IPromise RefreshShop() => Send(SocketsClientServerEvents.RefreshShop, Nothing, SocketEventType.RefreshShop);

    public IPromise BuySlot() => Send(SocketsClientServerEvents.BuySlot, Nothing, SocketEventType.BuySlot);

    public IPromise SellUnit(string unitUid) =>
        Send(SocketsClientServerEvents.SellUnit, new SocketsSellUnitRequestData { uid = unitUid }, SocketEventType.SellUnit);

    public IPromise ChangeUnitPosition(string unitUid, int position, UnitPositionType destination) => Send(
        SocketsClientServerEvents.ChangeUnitPosition,
        new SocketsChangeUnitPositionRequestData { uid = unitUid, position = position, destination = destination },
        SocketEventType.ChangUnitPosition);

    /// <summary>
    /// Both maps travel in one frame, so hand and desk are settled by one response.
    /// </summary>
    public IPromise UpdateHandAndDesk(Dictionary<string, int> deskUnitsPosition, Dictionary<string, int> handUnitsPositions) => Send(
        SocketsClientServerEvents.UpdateHandAndDesk,
        new SocketsUpdateHandAndDeskRequestData { desk_units_position = deskUnitsPosition, hand_units_position = handUnitsPositions },
        SocketEventType.UpdateHandAndDesk);

    public IPromise SetShopLocked(bool isLocked) =>
        Send(
            SocketsClientServerEvents.SwitchShopLock,
            new SocketsSwitchShopLockRequestData { flag = isLocked }, SocketEventType.SwitchShopLock);

    public IPromise AddCoins(int coins) =>
        Send(SocketsClientServerEvents.AddCoins, new SocketsAddCoinsRequestData { add_coins = coins }, SocketEventType.AddCoins);

    /// <summary>
    /// The resolvers have no targets for AddRounds, so its response updates none of the parts they
    /// know.
    /// </summary>
    public IPromise IncrementRound(int rounds) =>
        Send(SocketsClientServerEvents.AddRounds, new SocketsAddRoundsRequestData { add_rounds = rounds }, SocketEventType.AddRounds);

    public IPromise AddUnit(int unit_id, string unitUid) => Send(
        SocketsClientServerEvents.AddUnit,
        new SocketsAddUnitRequestData { monster_id = unit_id, unit_uid = unitUid }, SocketEventType.AddUnit);

    /// <summary>The server doesn't respond to this. The promise is rejected when the connection closes.</summary>
    public IPromise PauseMatch() => Send(SocketsClientServerEvents.PauseMatch, Nothing);

    /// <inheritdoc cref="PauseMatch"/>
    public IPromise UnPauseMatch() => Send(SocketsClientServerEvents.UnPauseMatch, Nothing);

    /// <summary>Only a match on this device can be won so: the promise is never settled.</summary>
    public IPromise WinMatch(int place) => new Deferred();

    public IPromise SkipPhase() => throw new NotSupportedException("Others play this match, too");

    public IPromise InfinityPhase() => throw new NotSupportedException("Others play this match, too");

    public void Disconnect()
    {
        if (IsLineAlive)
            _ws.CloseConnection();
    }

    public bool CheckConnectionState() => IsLineAlive && _ws.CheckConnectionState();

    /// <summary>
    /// The pings can be switched off in the configuration; this and the next two methods then do
    /// nothing.
    /// </summary>
    public void StartWebSocketPingPong(float firstPingDelay)
    {
        if (InfraConstants.ws_ping_to_server_is_enabled && IsLineAlive)
            _ws.StartWebSocketPingPong(firstPingDelay);
    }

    public void StopWebSocketPingPong()
    {
        if (InfraConstants.ws_ping_to_server_is_enabled && IsLineAlive)
            _ws.StopWebSocketPingPong();
    }

    /// <summary>
    /// Affects one ping only: the ping loop clears the flag in place of sending, then waits its
    /// usual pause.
    /// </summary>
    public void SkipOnePingPong()
    {
        if (InfraConstants.ws_ping_to_server_is_enabled && IsLineAlive)
            _ws.SkipNextPingPong();
    }

    /// <summary>
    /// Without an eventType the event resolver isn't told of the request, as for joining, pausing
    /// and latency checks. Give one when the response updates parts of the player, or older
    /// responses may overwrite what is shown already.
    /// </summary>
    private Deferred Send<T>(SocketsClientServerEvents operation, T request, SocketEventType? eventType = null)
    {
        // Profile "p7" gets "p71", then "p72".
        var uid = $"{_currentProfileId}{++_uid}";
        // The promise must be stored before sending: without a delay the action below runs at
        // once, and its Reject has to find the uid.
        var answer = _requests.Add(uid, operation);
        var frame = new SocketsClientData<T> { uid = uid, op_id = operation, data = request };
        LogInfo($"Send {operation} {uid}");
        // The connection is checked when the action runs, not when it is queued, because it may be
        // lost during a delay.
        _socketsResolver.ResolveSend(() =>
        {
            if (IsLineAlive)
                _ws.SendMessageToServer(frame);
            else
                _requests.Reject(uid);
        });
        if (eventType is { } type && _requests.Contains(uid)) // a closed line has settled it already
            _eventResolver.RegisterEvent(type, _serverMessageRevision, uid);
        return answer;
    }

    private static void LogInfo(string text) => Log.Info($"Sockets [{DateTimeModule.now:O}]: {text}");

    private static void LogError(string text) => Log.Error($"ChessSocketsController: {text}");
}
