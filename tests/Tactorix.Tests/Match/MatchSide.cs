/*
 * Plays the server's end of a match in memory. Each request method turns its name and some of its
 * arguments into a line of text, and Note stores that line and hands out a promise that stays
 * pending until the test settles it through Answer. In the other direction Tell, Start, End, Find
 * and Close raise events by hand, so the test decides what the match hears and when. The two
 * directions are independent: no request raises an event, and none of these helpers touches
 * Requests or Answer.
 */
using Tactorix.Match.Transport;
using Tactorix.Match.Transport.Records;

namespace Tactorix.Tests.Match;

/// <summary>A match side that is controlled by the test, and records requests. It never responds by itself.</summary>
internal sealed class MatchSide : IChessSocketsController
{
    /// <summary>
    /// Starts open and can only go from true to false, because Close combines it with &amp;= and
    /// nothing else writes it.
    /// </summary>
    private bool _isOpen = true;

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

    /// <summary>The requests as "BuySlot" or "SellUnit u_me_1_1_4".</summary>
    public List<string> Requests { get; } = [];

    /// <summary>The promise of the last request.</summary>
    public Deferred Answer { get; private set; } = new();

    /// <summary>
    /// Plain storage for the test to set; no method here reads it, so its value changes nothing in
    /// how requests are recorded.
    /// </summary>
    public ConnectionType connectionType { get; set; }

    /// <summary>How many listeners there are to all events.</summary>
    public int Listeners => new Delegate?[]
    {
        OnConnectionClose, OnMatchUpdated, OnRoundUpdated, OnPhaseStarted, OnPhaseFinished, OnParticipantUpdated, OnPlayerReadyToStartMatch,
        OnPlayerUpdated, OnDeskUpdated, OnHandUpdated, OnShopUpdated, OnCoinsUpdated, OnBattleUpdated, OnSlotsPriceUpdate, OnUnitUpdate,
        OnDeskSlotsCountUpdate, OnMatchFinished, OnMatchFounded, NeedRejoinLobby, NeedResendBattleResult,
    }.Sum(listeners => listeners?.GetInvocationList().Length ?? 0);

    /// <summary>
    /// Raises the close event for any reason, but only Unknown also marks the line as down. After
    /// Close(ServerError) CheckConnectionState still returns true; after Close(Unknown) it returns
    /// false, and a later Close with another reason doesn't open it again.
    /// </summary>
    public void Close(ConnectionCloseReason reason)
    {
        // Must come before the event, so that a listener that asks CheckConnectionState while
        // handling the close gets the new state.
        _isOpen &= reason != ConnectionCloseReason.Unknown;
        OnConnectionClose?.Invoke(new(reason));
    }

    public void Tell(SocketsMatchData match) => OnMatchUpdated?.Invoke(match);

    public void Tell(SocketsRoundData round) => OnRoundUpdated?.Invoke(round);

    public void Tell(SocketsBattleData battle) => OnBattleUpdated?.Invoke(battle);

    public void Tell(SocketsPlayerData player) => OnParticipantUpdated?.Invoke(player);

    public void Tell(string player, SocketsPlayerShopData shop) => OnShopUpdated?.Invoke(player, shop);

    /// <summary>
    /// The defaults describe a fresh phase of 30; pass isReconnect as true to imitate a phase that
    /// was already running when the player joined.
    /// </summary>
    public void Start(RoundPhases phase, int duration = 30, bool isReconnect = false) =>
        OnPhaseStarted?.Invoke(new(phase, duration, isReconnect));

    public void End(RoundPhases phase) => OnPhaseFinished?.Invoke(phase);

    /// <summary>
    /// Shortcut for tests that care only about the final place; the other fields of the result keep
    /// their defaults.
    /// </summary>
    public void End(int place) => End(new SocketsServerPlayerMatchResultData { place = place });

    public void End(SocketsServerPlayerMatchResultData result) => OnMatchFinished?.Invoke(result);

    public void Find(string match) => OnMatchFounded?.Invoke(match);

    public IPromise LatencyCheck(Dictionary<int, TimeSpan> delayes) => Note("LatencyCheck");

    /// <summary>
    /// Only the mode goes into the recorded line, so a test can't tell from Requests which
    /// config_ctx or mortal_pvp was passed.
    /// </summary>
    public IPromise JoinLobby(string config_ctx, bool mortal_pvp, int mode_id) => Note($"JoinLobby {mode_id}");

    public IPromise JoinMatch(string match_id, string config_ctx) => Note($"JoinMatch {match_id}");

    public IPromise LeaveMatch(bool isSurrender, bool isError) => Note($"LeaveMatch {isSurrender} {isError}");

    public IPromise ReadyToStartMatch() => Note("ReadyToStartMatch");

    /// <summary>
    /// Returns nothing to the caller, yet goes through Note and so replaces Answer as well. It
    /// neither changes _isOpen nor raises OnConnectionClose.
    /// </summary>
    public void Disconnect() => Note("Disconnect");

    public bool CheckConnectionState() => _isOpen;

    public IPromise BattleResult(string winner_id, List<string> unit_uids, string battle_id, int round_id, bool apply_now) =>
        Note($"BattleResult {battle_id} {winner_id} {apply_now}");

    public IPromise BuyUnit(int unitId, string unitUid, int place, bool prepare_behaviour) =>
        Note($"BuyUnit {unitId} {unitUid} {place} {prepare_behaviour}");

    public IPromise RefreshShop() => Note("RefreshShop");

    public IPromise BuySlot() => Note("BuySlot");

    public IPromise SellUnit(string unitUid) => Note($"SellUnit {unitUid}");

    public IPromise ChangeUnitPosition(string unitUid, int position, UnitPositionType destination) =>
        Note($"ChangeUnitPosition {unitUid} {position} {destination}");

    /// <summary>
    /// Records how many units each dictionary holds and not which ones: two on the board and one in
    /// the hand give "UpdateHandAndDesk 2 1".
    /// </summary>
    public IPromise UpdateHandAndDesk(Dictionary<string, int> deskUnitsPosition, Dictionary<string, int> handUnitsPositions) =>
        Note($"UpdateHandAndDesk {deskUnitsPosition.Count} {handUnitsPositions.Count}");

    public IPromise SetShopLocked(bool isLocked) => Note($"SetShopLocked {isLocked}");

    public IPromise AddCoins(int coins) => Note($"AddCoins {coins}");

    public IPromise IncrementRound(int rounds) => Note($"IncrementRound {rounds}");

    public IPromise AddUnit(int unit_id, string unitUid) => Note($"AddUnit {unit_id}");

    public IPromise PauseMatch() => Note("PauseMatch");

    public IPromise UnPauseMatch() => Note("UnPauseMatch");

    public IPromise WinMatch(int place) => Note($"WinMatch {place}");

    public IPromise SkipPhase() => Note("SkipPhase");

    public IPromise InfinityPhase() => Note("InfinityPhase");

    /// <summary>
    /// The caller gets the same object that Answer holds, so settling Answer settles the caller's
    /// promise. The next request replaces it, so a test with two requests underway must keep the
    /// first Answer before the second is made.
    /// </summary>
    private Deferred Note(string request)
    {
        Requests.Add(request);
        return Answer = new();
    }
}
