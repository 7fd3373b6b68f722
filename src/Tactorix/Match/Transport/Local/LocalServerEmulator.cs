/*
 * Ties together a match played without a network: the match data, the shops, the timer and the
 * phase controller on one side, the client on the other. Requests come in through
 * IChessSocketsController, while the phase controller calls back through ILocalMatchHost, and both
 * ways end in the events the client listens to. Local reads the player's record out of the match
 * data, so it works only once JoinLobby has created it. A match ends through CheckBattleEnded or
 * WinMatch, and both go through FinishMatch.
 */
using Tactorix.Match.Transport.Records;
using Tactorix.Meta.Tutorial;
using Tactorix.Net;
using Tactorix.Player;

namespace Tactorix.Match.Transport.Local;

/// <summary>
/// A match server on this device, for matches without a network. It hands out its own records: read them, don't keep or change them.
/// </summary>
public sealed partial class LocalServerEmulator : IChessSocketsController, ILocalMatchHost
{
    private const float SecondsBeforeFirstRound = 1;
    /// <summary>
    /// Must equal the id of participant 1, as LocalParticipantsInfoProvider builds it from the
    /// index when none is named.
    /// </summary>
    private const string TestOpponent = "remote_player_1";

    private readonly ILocalMatchTimer _localMatchTimer;
    private readonly LocalMatchData _localMatchData;
    private readonly LocalPhaseController _localPhaseController;
    private readonly IModeDataProvider _modeDataProvider;
    /// <summary>
    /// Has to give the same shops as LocalMatchData.ShopController: purchases and refreshes go
    /// through the match data, while the client's reports and the lock use this one.
    /// </summary>
    private readonly ILocalShopController _localShop;
    private readonly ILocalParticipantsInfoProvider _participants;
    /// <summary>
    /// Read once in the constructor; GetPlayerInfo has to return the same id again in JoinLobby, or
    /// the lookups by it fail.
    /// </summary>
    private readonly string _localId;
    private readonly bool _testMode;
    /// <summary>
    /// Set by the first result and never reset, so an emulator serves one match.
    /// </summary>
    private bool _isOver;

    /// <param name="testMode">The player has one opponent, and also prepares that army.</param>
    /// <param name="judge">Decides the battles between computer players; without one a coin does.</param>
    public LocalServerEmulator(
        IModeDataProvider modeDataProvider, ILocalServerAiDecider aiDecider, ILocalShopController localShop,
        ILocalParticipantsInfoProvider participants, LocalMatchData localMatchData, ILocalMatchTimer localMatchTimer, bool testMode,
        IBattleJudge? judge = null)
    {
        _modeDataProvider = modeDataProvider;
        _localShop = localShop;
        _participants = participants;
        _localMatchData = localMatchData;
        _localMatchTimer = localMatchTimer;
        _testMode = testMode;
        _localId = participants.GetPlayerInfo().Id;
        // The controller gets this object as its host, and every id but the player's counts as a
        // computer.
        _localPhaseController = new(
            modeDataProvider, localMatchTimer, localMatchData, this, aiDecider, judge ?? new CoinToss(), id => id != _localId, testMode);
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

    // Only a server far away looks for players or refuses a whole match.
    public event Action<string> OnMatchFounded { add { } remove { } }
    public event Action<SocketsJoinLobbyRequestData, Deferred> NeedRejoinLobby { add { } remove { } }
    public event Action<SocketsBattleResultRequestData, Deferred> NeedResendBattleResult { add { } remove { } }

    public ConnectionType connectionType => ConnectionType.Local;

    private SocketsPlayerData Local => _localMatchData.thisMatch.players[_localId];

    /// <summary>The rounds, for those who pause or skip them.</summary>
    public LocalPhaseController GetPhaseController() => _localPhaseController;

    /// <summary>
    /// The phase controller calls this in round 1 only, before the shops are refreshed; without a
    /// tutorial service nothing happens.
    /// </summary>
    public void BeforeFirstShopRefresh() => Locator.GetService<ITutorialController>()?.ReceiveTrigger(TutorialTriggers.PreFirstShopRefresh);

    public void InvokeOnRoundUpdated(SocketsRoundData currentRound) => OnRoundUpdated?.Invoke(currentRound);

    public void InvokeOnPhaseStarted(RoundPhasesData currentPhase) => OnPhaseStarted?.Invoke(currentPhase);

    public void InvokeOnPhaseFinished(RoundPhases currentPhase) => OnPhaseFinished?.Invoke(currentPhase);

    public void InvokeOnPlayerUpdated(string id, SocketsPlayerData data) => OnPlayerUpdated?.Invoke(id, data);

    public void InvokeOnShopUpdated(string id, SocketsPlayerShopData shop) => OnShopUpdated?.Invoke(id, shop);

    public void InvokeOnSlotsPriceUpdate(string id, int slotPrice) => OnSlotsPriceUpdate?.Invoke(id, slotPrice);

    public void InvokeOnBattleUpdated(SocketsBattleData battle) => OnBattleUpdated?.Invoke(battle);

    /// <summary>The match ends for the player by surrender, without health, or as the last one with health.</summary>
    public bool CheckBattleEnded(bool isSurrender)
    {
        var players = _localMatchData.thisMatch.players.Values;
        // With health left, the match goes on while another player has some: at 12 against 0 and 5
        // this returns false, at 12 against 0 and 0 the match ends.
        if (!isSurrender && Local.profile.hp > 0 && players.Any(player => player != Local && player.profile.hp > 0))
            return false;
        FinishMatch(isSurrender ? SocketsDataUtil.GetMatchPlaceForSurrender(players, _localId) : _localMatchData.GetPlace(_localId));
        // Also true when FinishMatch had nothing new to report; the phase controller then starts
        // no further round.
        return true;
    }

    public void SwapPlayersTest()
    {
        // Called before and after the opponent's preparation, so that the second swap puts back
        // what the first exchanged; both players are reported each time.
        _localMatchData.SwapDataTestMode(_localId, TestOpponent);
        TellAll(_localId);
        TellAll(TestOpponent);
    }

    /// <summary>Reports the first result only: the player can still surrender while the end of the last fight is shown.</summary>
    private void FinishMatch(int place)
    {
        if (_isOver)
            return;
        // Set ahead of the event, so a listener that surrenders in reply can't cause a second
        // result.
        _isOver = true;
        Locator.GetService<IMatchHandler>()?.IncrementMatch(_modeDataProvider.modeType);
        OnMatchFinished?.Invoke(
            new() { profile_id = _localId, place = place, pvp_player = Locator.GetService<ILeagueModule>()?.OnlinePlayerLeagueData });
    }

    private void TellAll(string id)
    {
        OnPlayerUpdated?.Invoke(id, _localMatchData.thisMatch.players[id]);
        // For a player without a shop only the player record is reported.
        if (_localShop.GetPlayer(id) is { } shop)
            OnShopUpdated?.Invoke(id, shop);
    }
}
