/*
 * Turns the server's frames into the events of this class. A frame arrives on the socket's thread,
 * moves to the main thread, and HandleFrame splits it into code and record. Handle picks the
 * record type by the code, On reads the record and runs its handler, and CheckRevision then looks
 * for lost messages. Answers to requests pass IsAccepted first and settle their request last,
 * after their events. Joining also starts a series of latency checks, whose result shortens the
 * prepare phase.
 */
using Tactorix.Analytics;
using Tactorix.Config.GameConstants;
using Tactorix.Match.Transport.Online.Resolvers;
using Tactorix.Match.Transport.Records;

namespace Tactorix.Match.Transport.Online;

// The handling of the server's frames.
public sealed partial class ChessSocketsController
{
    private const int LatencySamples = 5;

    private string _matchId = "";
    private bool _isReconnect;
    /// <summary>
    /// -1 until the first counted message, whose number is taken as it is.
    /// </summary>
    private int _serverMessageRevision = -1;
    /// <summary>
    /// Stays 0 until the first full series of samples is in.
    /// </summary>
    private int _currentLatency; // whole seconds

    /// <summary>
    /// Raises the one event that belongs to the target. The response must carry the value that the
    /// target names, as it is passed on without a null check.
    /// </summary>
    public void HandleEvent(EventUpdateTarget target, SocketsServerResponse serverResponse)
    {
        var player = serverResponse.profile_id;
        switch (target)
        {
            case EventUpdateTarget.Unit:
                OnUnitUpdate?.Invoke(player, serverResponse.Unit!);
                break;
            case EventUpdateTarget.Shop:
                OnShopUpdated?.Invoke(player, serverResponse.Shop!);
                break;
            case EventUpdateTarget.Coins:
                OnCoinsUpdated?.Invoke(player, serverResponse.Coins);
                break;
            case EventUpdateTarget.Hand:
                OnHandUpdated?.Invoke(player, serverResponse.Hand!);
                break;
            case EventUpdateTarget.Desk:
                OnDeskUpdated?.Invoke(player, serverResponse.Desk!);
                break;
            case EventUpdateTarget.DeskSlots:
                OnDeskSlotsCountUpdate?.Invoke(player, serverResponse.DeskSlots);
                break;
            case EventUpdateTarget.SlotPrice:
                OnSlotsPriceUpdate?.Invoke(player, serverResponse.SlotPrice);
                break;
        }
    }

    // On the socket's thread. The main thread takes the frames one by one, in their order.
    private void ServerResponseCallback(byte[] bytes) =>
        MainThreadDispatcher.InvokeAsync(() => _socketsResolver.ResolveReceive(() => HandleFrame(bytes)));

    private void HandleFrame(byte[] bytes)
    {
        // The first byte is the code and the rest is the record, so an empty frame throws here.
        var (code, record) = MatchFrames.ReadServer(bytes);
        LogInfo($"ServerResponseCallback {code}, {record.Length} bytes");
        // Handle runs before the check, so a message that follows a gap has already raised its
        // events when the gap is noticed.
        CheckRevision(Handle(code, record));
    }

    private SocketsServerMessage Handle(SocketsClientServerEvents code, ReadOnlyMemory<byte> record) => code switch
    {
        SocketsClientServerEvents.JoinLobby => On<SocketsJoinLobbyResponseData>(record, answer => _requests.Resolve(answer.uid)),
        SocketsClientServerEvents.JoinMatch => On<SocketsJoinMatchResponseData>(record, OnJoined),
        SocketsClientServerEvents.BuyUnit => OnAction<SocketsBuyUnitResponseData>(record, SocketEventType.BuyUnit),
        SocketsClientServerEvents.RefreshShop => OnAction<SocketsRefreshShopResponseData>(record, SocketEventType.RefreshShop),
        SocketsClientServerEvents.BuySlot => OnAction<SocketsBuySlotResponseData>(record, SocketEventType.BuySlot),
        SocketsClientServerEvents.SellUnit => OnAction<SocketsSellUnitResponseData>(record, SocketEventType.SellUnit),
        SocketsClientServerEvents.ChangeUnitPosition =>
            OnAction<SocketsChangeUnitPositionResponseData>(record, SocketEventType.ChangUnitPosition),
        SocketsClientServerEvents.SwitchShopLock => OnAction<SocketsSwitchShopLockResponseData>(record, SocketEventType.SwitchShopLock),
        SocketsClientServerEvents.BattleResult => OnAction<SocketsBattleResultResponseData>(record, SocketEventType.BattleResult),
        SocketsClientServerEvents.LeaveMatch => OnAction<SocketsServerResponse>(record, SocketEventType.LeaveMatch),
        SocketsClientServerEvents.UpdateHandAndDesk =>
            OnAction<SocketsUpdateHandAndDeskResponseData>(record, SocketEventType.UpdateHandAndDesk),
        SocketsClientServerEvents.AddCoins => OnAction<SocketsAddCoinsResponseData>(record, SocketEventType.AddCoins),
        SocketsClientServerEvents.AddRounds => OnAction<SocketsServerResponse>(record, SocketEventType.AddRounds),
        SocketsClientServerEvents.AddUnit => OnAction<SocketsAddUnitResponseData>(record, SocketEventType.AddUnit),
        SocketsClientServerEvents.ReadyToStartMatch => On<SocketsServerResponse>(record, OnReady),
        SocketsClientServerEvents.LatencyCheck => On<SocketsLatencyCheckResponseData>(record, OnLatency),
        SocketsClientServerEvents.AddPlayer =>
            On<SocketsServerAddPlayerData>(record, message => OnParticipantUpdated?.Invoke(message.player!)),
        SocketsClientServerEvents.RoundStarted =>
            On<SocketsServerRoundStartedData>(record, message => OnRoundUpdated?.Invoke(message.round!)),
        SocketsClientServerEvents.PrepareStarted => On<SocketsServerPrepareStartedData>(record, OnPrepareStarted),
        SocketsClientServerEvents.PrepareFinished => OnEnd(record, RoundPhases.Prepare),
        SocketsClientServerEvents.FightStarted =>
            On<SocketsServerFightStartedData>(record, message => Start(RoundPhases.Fight, message.duration)),
        SocketsClientServerEvents.FightFinished => On<SocketsServerFightFinishedData>(record, message =>
        {
            // The round goes first, so that listeners to the end of the fight already have its new
            // state.
            OnRoundUpdated?.Invoke(message.round!);
            OnPhaseFinished?.Invoke(RoundPhases.Fight);
        }),
        SocketsClientServerEvents.MatchFinished => On<SocketsServerMessage>(record, static _ => { }),
        SocketsClientServerEvents.FightGapStarted =>
            On<SocketsServerGapStartedData>(record, message => Start(RoundPhases.FightToPrepareGap, message.duration)),
        SocketsClientServerEvents.FightGapFinished => OnEnd(record, RoundPhases.FightToPrepareGap),
        SocketsClientServerEvents.PrepareGapStarted =>
            On<SocketsServerGapStartedData>(record, message => Start(RoundPhases.PrepareToFightGap, message.duration)),
        SocketsClientServerEvents.PrepareGapFinished => OnEnd(record, RoundPhases.PrepareToFightGap),
        SocketsClientServerEvents.PlayerMatchResult => On<SocketsServerPlayerMatchResultData>(record, OnResult),
        SocketsClientServerEvents.PlayersRoundResult => On<SocketsServerPlayerRoundResultData>(record, OnRoundResult),
        SocketsClientServerEvents.MatchFounded =>
            On<SocketsServerMatchFoundedResultData>(record, message => OnMatchFounded?.Invoke(message.match_id)),
        SocketsClientServerEvents.ServerError => On<SocketsServerErrorData>(record, OnServerError),
        _ => OnUnknown(code, record),
    };

    /// <summary>
    /// Hands the message back after handling it, because CheckRevision needs its match_revision,
    /// even when the handler ignored the rest.
    /// </summary>
    private T On<T>(ReadOnlyMemory<byte> record, Action<T> handle)
    {
        var message = _ws.DeserializeObject<T>(record);
        handle(message);
        return message;
    }

    private SocketsServerMessage OnEnd(ReadOnlyMemory<byte> record, RoundPhases phase) =>
        On<SocketsServerMessage>(record, _ => OnPhaseFinished?.Invoke(phase));

    /// <summary>
    /// The false tells a phase that begins now from one already running, for which OnJoined passes
    /// true.
    /// </summary>
    private void Start(RoundPhases phase, int duration) => OnPhaseStarted?.Invoke(new(phase, duration, false));

    /// <summary>
    /// The event resolver gets the answer before the request is resolved, so that whoever waits for
    /// the request goes on with the change applied. Battle results count as private: those of other
    /// players are dropped, though their revision is still checked.
    /// </summary>
    private T OnAction<T>(ReadOnlyMemory<byte> record, SocketEventType type)
        where T : SocketsServerResponse => On<T>(record, answer =>
    {
        if (!IsAccepted(answer, type == SocketEventType.BattleResult))
            return;
        _eventResolver.ResolveEvent(type, answer);
        _requests.Resolve(answer.uid);
    });

    /// <summary>Also handles responses to other players' requests, which report their actions.</summary>
    /// <param name="isPrivate">Whether responses to other players are ignored.</param>
    private bool IsAccepted(SocketsServerResponse answer, bool isPrivate = false, string from = "")
    {
        // The uid decides first. An answer with this player's id but no pending request, such as a
        // second answer to the same uid, is refused, and logged unless it is private.
        if (_requests.Contains(answer.uid))
            return true;
        if (answer.profile_id != _currentProfileId)
            return !isPrivate;
        if (!isPrivate)
            LogError($"{from}requestResults doesn't contains uid {answer.uid}");
        return false;
    }

    private void OnJoined(SocketsJoinMatchResponseData answer)
    {
        if (!IsAccepted(answer, from: "ServerJoinMatchCallback: "))
            return;
        var (match, step) = (answer.response!.match!, answer.response.match_step!);
        _matchId = match.match_id;
        // Round 0 means that the match has not begun. It becomes round 1 before listeners see the
        // match, while a match joined in round 4, for example, keeps its number and counts as a
        // reconnect.
        _isReconnect = match.current_round.round_id != 0;
        if (!_isReconnect)
            match.current_round.round_id = 1;
        OnMatchUpdated?.Invoke(match);
        // A player who comes back has missed the frames that started this round and phase, so both
        // are announced from the answer. This follows OnMatchUpdated, so that listeners know the
        // match first.
        if (_isReconnect)
        {
            OnRoundUpdated?.Invoke(match.current_round);
            OnPhaseStarted?.Invoke(new(step.id, step.duration, true));
            if (match.players.GetValueOrDefault(answer.profile_id)?.shop is { } shop)
                OnShopUpdated?.Invoke(answer.profile_id, shop);
        }
        // The empty set starts a new series; OnLatency sends the further checks.
        LatencyCheck([]);
        _requests.Resolve(answer.uid);
    }

    private void OnReady(SocketsServerResponse answer)
    {
        if (!IsAccepted(answer))
            return;
        OnPlayerReadyToStartMatch?.Invoke(answer.profile_id);
        _requests.Resolve(answer.uid);
    }

    /// <summary>
    /// The samples travel inside the request, which the answer brings back, so nothing is stored
    /// here between checks. Each sample is the time from sending to answer, under the next free
    /// number: 0, 1, 2 and so on.
    /// </summary>
    private void OnLatency(SocketsLatencyCheckResponseData answer)
    {
        if (!IsAccepted(answer))
            return;
        var delays = answer.request!.delayes;
        delays.TryAdd(delays.Count, DateTimeModule.now - answer.request.sendDate);
        // After samples 1 to 4 another check goes out; the fifth ends the series and sets the
        // latency.
        if (delays.Count < LatencySamples)
        {
            LatencyCheck(delays);
        }
        else
        {
            _lastLatencyUpdate = DateTimeModule.now;
            // Halves go up, so 2.5 seconds count as 3, where the default rounding to even would
            // give 2.
            _currentLatency = (int)Math.Round(Latency.Compute(delays.Values), MidpointRounding.AwayFromZero);
            LogInfo($"Latency {_currentLatency}");
        }
        _requests.Resolve(answer.uid);
    }

    /// <summary>
    /// The shop is updated before the phase starts, so that listeners to the start find the new
    /// row. Only this player's shop is taken from the message.
    /// </summary>
    private void OnPrepareStarted(SocketsServerPrepareStartedData message)
    {
        if (message.shops.TryGetValue(_currentProfileId, out var shop))
            OnShopUpdated?.Invoke(_currentProfileId, shop);
        // The message was on its way for a while, so the phase is shown shorter: 30 seconds at a
        // latency of 2 become 28. The other phases start with the duration as sent.
        Start(RoundPhases.Prepare, message.duration - _currentLatency);
    }

    /// <summary>
    /// Players are updated before battles, so that whoever handles a battle finds the players'
    /// state from the same message. A missing shop leaves the shown one as it is.
    /// </summary>
    private void OnRoundResult(SocketsServerPlayerRoundResultData message)
    {
        if (message.players.GetValueOrDefault(_currentProfileId)?.shop is { } shop)
            OnShopUpdated?.Invoke(_currentProfileId, shop);
        foreach (var (id, player) in message.players)
            OnPlayerUpdated?.Invoke(id, player);
        message.battles.ForEach(battle => OnBattleUpdated?.Invoke(battle));
    }

    /// <summary>
    /// Results of other players are ignored, as the match goes on for this one. The connection
    /// closes last, after the statistics are sent and listeners have the result.
    /// </summary>
    private void OnResult(SocketsServerPlayerMatchResultData message)
    {
        if (message.profile_id != _currentProfileId)
            return;
        ThirdStatisticHandler.statisticsHandler?.SendPlayerConnectionStats(_matchId, _requests.CompleteTimes);
        OnMatchFinished?.Invoke(message);
        Disconnect();
    }

    /// <summary>
    /// Logs a code that Handle has no case for, and lets the match go on instead of throwing. Only
    /// the length is logged, since the record's type is unknown.
    /// </summary>
    private static SocketsServerMessage OnUnknown(SocketsClientServerEvents code, ReadOnlyMemory<byte> record)
    {
        LogError($"messageType: {code}, message of {record.Length} bytes");
        return new();
    }

    /// <summary>Counted messages are numbered without gaps: a gap means that a message was lost.</summary>
    private void CheckRevision(SocketsServerMessage message)
    {
        var revision = message.match_revision;
        // -1 marks a message that is not counted, so it neither fails the check nor moves the
        // stored number.
        if (revision == -1)
            return;
        // After revision 7, only 8 passes: 10 is reported, and so is a second 7.
        if (_serverMessageRevision != -1 && revision != _serverMessageRevision + 1)
        {
            var error = $"Sockets integrity error, server revision {revision} is not next to current revision {_serverMessageRevision}";
            LogError(error);
            if (Constants.ReconnectOnIntegrityError)
            {
                Disconnect();
                // The hash covers both revision numbers, so the same gap gives the same report
                // name.
                Locator.GetService<IErrorReports>()?.SendReportLogs(
                    $"MatchIntegrityError {MyUtil.GetMD5(error)}", "MatchIntegrityError",
                    _currentProfileId, sendToBugsnag: true, checkTime: true);
                return;
            }
        }
        // Without a reconnect the count goes on from the new number, so one gap is reported once
        // and not again with each later message.
        _serverMessageRevision = revision;
    }
}
