using Tactorix.Battle.Simulation.Board;
using Tactorix.Match.Participants;
using Tactorix.Match.Shop;
using Tactorix.Match.Transport;
using Tactorix.Match.Transport.Records;
using Tactorix.Match.Turns;

namespace Tactorix.Match;

/// <summary>A match whose rounds are run by the match side, be it a server or this device.</summary>
public sealed partial class ServerMatch : IMatch
{
    private readonly IChessSocketsController _socketController;
    private readonly IBattleController _battleController;
    private readonly IModeDataProvider _modeDataProvider;
    private readonly ITimeProvider _timeProvider;
    private readonly IRandomProvider _randomProvider;
    private readonly ServerParticipantsContainer _participants;
    private readonly ServerBattleShopController _shop;
    private readonly ServerTurnController _turnController;

    private SocketsMatchData? _currentMatchData;
    private Deferred _initPromise = new();
    private string _configContext = "";
    private bool _isFinished;

    /// <summary>Builds the match on a match side that has no listeners yet.</summary>
    public ServerMatch(
        IChessSocketsController socketController, string playerId, IModeDataProvider modeDataProvider, ITimeProvider timeProvider,
        IRandomProvider randomProvider, IBattleController battleController)
    {
        _socketController = socketController;
        _battleController = battleController;
        _modeDataProvider = modeDataProvider;
        _timeProvider = timeProvider;
        _randomProvider = randomProvider;
        // The order matters: later listeners rely on what earlier ones have updated.
        _participants = new(socketController, playerId, modeDataProvider);
        _shop = new(socketController, _participants, modeDataProvider);
        _turnController = new(socketController, _participants, timeProvider, battleController, randomProvider, modeDataProvider);
        socketController.OnMatchUpdated += OnMatchUpdated;
        socketController.OnMatchFinished += OnFinished;
        socketController.OnMatchFounded += OnMatchFounded;
        socketController.OnConnectionClose += OnConnectionClose;
        socketController.NeedRejoinLobby += OnNeedRejoinLobby;
        socketController.NeedResendBattleResult += OnNeedResendBattleResult;
    }

    public event Action<IMatchResult>? OnMatchFinished;
    public event Action<IMatchResult>? OnMatchFailed;

    /// <summary>The side that runs the match, for what only testers may ask of it.</summary>
    public IChessSocketsController MatchSide => _socketController;

    /// <summary>Whether it runs on a server, to which the line may be cut for a while.</summary>
    public bool IsOnline => _socketController.connectionType == ConnectionType.Server;

    public string GetId() => _currentMatchData?.match_id ?? "";

    public IBattleShopController GetShop() => _shop;

    public IParticipantsContainer GetParticipants() => _participants;

    public ITurnController GetTurnController() => _turnController;

    public ITimeProvider GetTimeProvider() => _timeProvider;

    public IRandomProvider GetRandomProvider() => _randomProvider;

    public IModeDataProvider GetModeDataProvider() => _modeDataProvider;

    /// <summary>Finds a new match, or joins a running one, and resolves with it. A match that cannot be joined is disposed.</summary>
    public IPromise<IMatch> Enter(string config_ctx = "", string runningMatchId = "")
    {
        var entered = new Deferred<IMatch>();
        var joined = runningMatchId.Length > 0
            ? JoinMatch(runningMatchId, config_ctx)
            : JoinLobby(config_ctx, false, _modeDataProvider.GetId());
        joined.Done(() => entered.Resolve(this)).Fail(() =>
        {
            HasLostLine = !_socketController.CheckConnectionState();
            Dispose(); // first, so that the closed connection doesn't count as lost
            _socketController.LeaveMatch(isSurrender: false, isError: true);
            entered.Reject();
        });
        return entered;
    }

    /// <summary>Resolves when a match is found and joined.</summary>
    public IPromise JoinLobby(string config_ctx, bool mortal_pvp, int modeId)
    {
        if (!BaseDeferred.IsPending(_initPromise))
            _initPromise = new();
        var joined = _initPromise; // callers waiting for a first, refused attempt also wait for this one
        _configContext = config_ctx;
        _socketController.JoinLobby(config_ctx, mortal_pvp, modeId).Fail(() => Reject(joined));
        return joined;
    }

    /// <summary>Joins a match that runs already.</summary>
    public IPromise JoinMatch(string match_id, string config_ctx)
    {
        _configContext = config_ctx;
        return _socketController.JoinMatch(match_id, config_ctx);
    }

    public void Dispose()
    {
        _socketController.OnMatchUpdated -= OnMatchUpdated;
        _socketController.OnMatchFinished -= OnFinished;
        _socketController.OnMatchFounded -= OnMatchFounded;
        _socketController.OnConnectionClose -= OnConnectionClose;
        _socketController.NeedRejoinLobby -= OnNeedRejoinLobby;
        _socketController.NeedResendBattleResult -= OnNeedResendBattleResult;
        _turnController.Dispose();
        _shop.Dispose();
        _participants.Dispose();
    }

    private static void Reject(Deferred promise)
    {
        if (BaseDeferred.IsPending(promise))
            promise.Reject();
    }

    private void OnMatchFounded(string matchId) => _socketController.JoinMatch(matchId, _configContext).Fail(() => Reject(_initPromise));

    private void OnMatchUpdated(SocketsMatchData match)
    {
        _currentMatchData = match;
        foreach (var player in match.players.Values)
            _participants.OnParticipantUpdated(player);
        _turnController.SetRound(match.current_round.round_id);
        _modeDataProvider.CheckModeChanged(match.match_mode_id);
        if (BaseDeferred.IsPending(_initPromise))
            _initPromise.Resolve();
    }

    private void OnNeedRejoinLobby(SocketsJoinLobbyRequestData lobby, Deferred refused) =>
        JoinLobby(lobby.config_ctx, lobby.mortal_pvp, lobby.match_mode_id).Fail(() => Reject(refused));

    private void OnNeedResendBattleResult(SocketsBattleResultRequestData result, Deferred refused) =>
        _socketController
            .BattleResult(result.winner, result.winner_units, result.battle_id, result.round_id, apply_now: true)
            .Fail(() => Reject(refused));
}
