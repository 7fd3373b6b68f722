using Tactorix.Match.Transport.Records;

namespace Tactorix.Match.Transport;

/// <summary>
/// The side that runs a match, be it a server or this device. One instance lives as long as one match. All events are raised on
/// the main thread; whether an action's events come before or after its promise is not fixed. Players are named by profile id.
/// </summary>
public interface IChessSocketsController
{
    /// <summary>The connection is closed, or the match has ended with it.</summary>
    event Action<ConnectionClosedInfo> OnConnectionClose;

    /// <summary>The whole state of the match has been received.</summary>
    event Action<SocketsMatchData> OnMatchUpdated;

    /// <summary>A round has begun, or its battles have ended.</summary>
    event Action<SocketsRoundData> OnRoundUpdated;

    event Action<RoundPhasesData> OnPhaseStarted;

    event Action<RoundPhases> OnPhaseFinished;

    /// <summary>A participant has joined.</summary>
    event Action<SocketsPlayerData> OnParticipantUpdated;

    event Action<string> OnPlayerReadyToStartMatch;

    /// <summary>A participant's whole state, also after a refused action.</summary>
    event Action<string, SocketsPlayerData> OnPlayerUpdated;

    event Action<string, SocketsPlayerDeskData> OnDeskUpdated;

    event Action<string, SocketsPlayerHandData> OnHandUpdated;

    event Action<string, SocketsPlayerShopData> OnShopUpdated;

    event Action<string, int> OnCoinsUpdated;

    event Action<SocketsBattleData> OnBattleUpdated;

    /// <summary>The price of a participant's next board slot has changed.</summary>
    event Action<string, int> OnSlotsPriceUpdate;

    /// <summary>A participant has a new unit, or another one has changed.</summary>
    event Action<string, SocketsUnitData> OnUnitUpdate;

    event Action<string, int> OnDeskSlotsCountUpdate;

    /// <summary>The match is over for the local player.</summary>
    event Action<SocketsServerPlayerMatchResultData> OnMatchFinished;

    /// <summary>A match is ready for <see cref="JoinMatch"/>.</summary>
    event Action<string> OnMatchFounded;

    /// <summary>The lobby must be joined again; the promise is that of the refused call, to be rejected when this fails too.</summary>
    event Action<SocketsJoinLobbyRequestData, Deferred> NeedRejoinLobby;

    /// <summary>A battle's result must be sent again as given here; the promise is that of the refused call.</summary>
    event Action<SocketsBattleResultRequestData, Deferred> NeedResendBattleResult;

    ConnectionType connectionType { get; }

    /// <param name="delayes">The round trips measured so far, by their number.</param>
    IPromise LatencyCheck(Dictionary<int, TimeSpan> delayes);

    /// <summary>Asks for a match of the mode.</summary>
    IPromise JoinLobby(string config_ctx, bool mortal_pvp, int mode_id);

    /// <summary>Joins a match that was found, or one that runs already.</summary>
    IPromise JoinMatch(string match_id, string config_ctx);

    /// <param name="isError">Only closes the link.</param>
    IPromise LeaveMatch(bool isSurrender, bool isError);

    IPromise ReadyToStartMatch();

    /// <summary>Closes the link.</summary>
    void Disconnect();

    /// <summary>Whether the link is open.</summary>
    bool CheckConnectionState();

    /// <summary>Sends pings, beginning after so many seconds. Does nothing when they are sent already.</summary>
    void StartWebSocketPingPong(float firstPingDelay) { }

    void StopWebSocketPingPong() { }

    void SkipOnePingPong() { }

    /// <param name="winner_id">Empty for a draw.</param>
    /// <param name="unit_uids">The winner's surviving units.</param>
    /// <param name="apply_now">False while the player still watches the fight.</param>
    IPromise BattleResult(string winner_id, List<string> unit_uids, string battle_id, int round_id, bool apply_now);

    /// <param name="unitUid">The uid that the new unit is to have.</param>
    /// <param name="prepare_behaviour">Whether units on the board may merge with it.</param>
    IPromise BuyUnit(int unitId, string unitUid, int place, bool prepare_behaviour);

    IPromise RefreshShop();

    IPromise BuySlot();

    IPromise SellUnit(string unitUid);

    /// <param name="position">The number of a board cell, or the place in the hand.</param>
    IPromise ChangeUnitPosition(string unitUid, int position, UnitPositionType destination);

    /// <summary>Replaces the positions of all the player's units.</summary>
    IPromise UpdateHandAndDesk(Dictionary<string, int> deskUnitsPosition, Dictionary<string, int> handUnitsPositions);

    IPromise SetShopLocked(bool isLocked);

    /// <summary>For tests, as are the two below.</summary>
    IPromise AddCoins(int coins);

    IPromise IncrementRound(int rounds);

    IPromise AddUnit(int unit_id, string unitUid);

    /// <summary>Stops the match's clock.</summary>
    IPromise PauseMatch();

    IPromise UnPauseMatch();

    /// <summary>For tests: ends the match for the local player on this place.</summary>
    IPromise WinMatch(int place);

    /// <summary>Ends the running phase now, where the match runs on this device.</summary>
    IPromise SkipPhase();

    /// <summary>For tests: the running phase doesn't end for an hour.</summary>
    IPromise InfinityPhase();
}
