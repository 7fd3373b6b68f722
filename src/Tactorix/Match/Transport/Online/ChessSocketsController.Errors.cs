using Tactorix.Analytics;
using Tactorix.Match.Transport.Records;
using Tactorix.Startup;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Match.Transport.Online;

// The handling of errors.
public sealed partial class ChessSocketsController
{
    /// <summary>After these the request counts as done: it came too late, or changes nothing.</summary>
    private static readonly MatchErrorCode[] SkipRequestErrors =
    [
        MatchErrorCode.IncorrectRound, MatchErrorCode.BattleAlreadyFinished, MatchErrorCode.IncorrectWinner,
    ];

    /// <summary>After these the request has failed, and the player is as the server says.</summary>
    private static readonly MatchErrorCode[] ResolveRequestErrors =
    [
        MatchErrorCode.NotEnoughMoney, MatchErrorCode.UnitNotFoundInCollection,
        MatchErrorCode.MaxSlotReached, MatchErrorCode.IncorrectShopIndex, MatchErrorCode.NotEnoughSlots,
        MatchErrorCode.DeniedInFightPhase, MatchErrorCode.UnknownUnitUID, MatchErrorCode.DestinationIsFull,
    ];

    private bool _showsLoading;
    private bool _hasRejoinedLobby;
    private bool _isAbandoned; // on a restart: the closed connection is not reported

    private void OnServerError(SocketsServerErrorData error)
    {
        _eventResolver.DisposeEventOnError(error.uid);
        if (!_requests.Contains(error.uid) && error.code != MatchErrorCode.MatchCrashed) // a crash belongs to no request
        {
            LogInfo($"RequestResults doesn't contains uid {error.uid}");
            return;
        }
        switch (error.code)
        {
            case MatchErrorCode.MismatchConfigContext when _currentModeData != null && !_hasRejoinedLobby:
                _hasRejoinedLobby = true;
                NeedRejoinLobby?.Invoke(_currentModeData, _requests.Take(error.uid));
                break;
            case MatchErrorCode.IncorrectWinnerUnit when error.info.Count > 0 && _currentBattleResult != null:
                _currentBattleResult.winner_units.RemoveAll(error.info.Contains);
                NeedResendBattleResult?.Invoke(_currentBattleResult, _requests.Take(error.uid));
                break;
            // The game has older tables than the server or the match, or the player still has a seat in another one. A start helps.
            case MatchErrorCode.MismatchConfigContext or MatchErrorCode.BadFirstOperation
                when _requests.IsJoin(error.uid) && Locator.GetService<IGameStart>() is { } start:
                LogInfo($"The game starts again: {error.code}");
                _isAbandoned = true;
                Disconnect();
                Initializer.WaitForOneFrame(() => start.RestartGame(reload: true));
                break;
            case var code when SkipRequestErrors.Contains(code):
                _requests.Resolve(error.uid);
                LogInfo($"Server MakeRequestResolve code: {(int)code} on uid: {error.uid}!!");
                break;
            case var code when ResolveRequestErrors.Contains(code):
                _requests.Reject(error.uid);
                if (error.recover is { } player)
                    OnPlayerUpdated?.Invoke(player.profile_id, player);
                if (error.recover?.shop is { } shop)
                    OnShopUpdated?.Invoke(error.recover.profile_id, shop);
                LogInfo($"Server MakeRequestResolve code: {(int)code} on uid: {error.uid}!!");
                break;
            default:
                Fail(error);
                break;
        }
    }

    /// <summary>The match can't continue. The match itself decides whether the connection stays open.</summary>
    private void Fail(SocketsServerErrorData error)
    {
        _requests.Reject(error.uid);
        LogError($"ServerError code: {(int)error.code} on uid: {error.uid}!!");
        OnConnectionClose?.Invoke(
            new(error.code == MatchErrorCode.MatchCrashed ? ConnectionCloseReason.MatchCrashed : ConnectionCloseReason.ServerError));
        var name = Enum.IsDefined(error.code) ? error.code.ToString() : $"Unknown error: {(int)error.code}";
        Locator.GetService<IErrorReports>()?.SendReportLogs(name, name, "", sendToBugsnag: true, checkTime: true);
    }

    // On any thread, as is the next.
    private void onConnectionClose() => MainThreadDispatcher.InvokeAsync(() =>
    {
        if (_isAbandoned)
            return;
        if (_showsLoading)
            Locator.GetService<ILoadingWindow>()?.Hide(); // a match that reconnects shows it again; no other way out would hide it
        _showsLoading = false;
        Disconnect();
        _requests.RejectAll();
        OnConnectionClose?.Invoke(new(ConnectionCloseReason.Unknown));
    });

    private void OnPingError() => MainThreadDispatcher.InvokeAsync(() =>
    {
        Locator.GetService<IErrorReports>()?.SendReportLogs("ClientPingError", "ClientPingError", "", sendToBugsnag: true, checkTime: true);
        _showsLoading = Locator.GetService<IMatchWindows>() is not { IsInLobby: true }; // which stays open meanwhile
        if (_showsLoading)
            Locator.GetService<ILoadingWindow>()?.Show();
    });
}
