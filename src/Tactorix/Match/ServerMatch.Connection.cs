using Tactorix.Battle.View;
using Tactorix.Config.GameConstants;
using Tactorix.Match.Transport;
using Tactorix.Net;

namespace Tactorix.Match;

// What happens when the link to the match side is lost.
public sealed partial class ServerMatch
{
    private const float SecondsBetweenChecks = 3;

    private bool _reconnectState;

    private static IMatchWindows? Windows => Locator.GetService<IMatchWindows>();

    private void OnConnectionClose(ConnectionClosedInfo info)
    {
        if (_isFinished || _reconnectState || info.reason == ConnectionCloseReason.MatchEnded || Windows is { IsBusyWithError: true })
        {
            Log.Info($"_isFinished: {_isFinished}, _reconnectState: {_reconnectState}, info.reason: {info.reason}");
            return;
        }
        if (Windows is { IsRejoining: true })
        {
            Log.Info($"The line has closed during the start: {info.reason}");
            Initializer.WaitForCondition(() => Windows is not { IsRejoining: true }, () =>
            {
                if (_battleController.GetCurrentMatch() == this) // else the start has given it up
                    OnConnectionClose(info);
            });
            return;
        }
        if (_currentMatchData != null && _battleController.GetCurrentMatch() != this)
        {
            Dispose(); // given up before, and its result will not come any more
            if (_battleController.GetCurrentMatch() == null && Windows is { IsOutsideBattle: false })
                Windows.ShowReconnect(null); // nothing else leads out of the battle
            return;
        }
        // A match that ran on this device can't be joined again.
        if (Windows is null or { IsOutsideBattle: true } || _socketController.connectionType == ConnectionType.Local)
        {
            LeaveOnError();
        }
        else if (_currentMatchData == null || info.reason == ConnectionCloseReason.MatchCrashed)
        {
            Windows.ShowReconnect(null);
        }
        else
        {
            _reconnectState = true;
            Initializer.WaitForOneFrame(() => ResolveErrorVisually(info.reason));
        }
    }

    private void LeaveOnError()
    {
        _isFinished = true; // a lost line can be reported more than once
        if (Windows is { } windows)
            windows.LeaveBattleWithError().Always(Fail);
        else
            Fail();

        void Fail()
        {
            OnMatchFailed?.Invoke(new MatchResult(ResultType.Failed, null));
            _battleController.DisposeOnError();
            _battleController.GetBattleVisualController().DisposeOnError();
        }
    }

    private void ResolveErrorVisually(ConnectionCloseReason reason)
    {
        Log.Warning($"Match {GetId()} connection lost! Reason: {reason}. Trying to reconnect...");
        var visual = _battleController.GetBattleVisualController(); // outlives the match that is lost
        var board = visual.GetBattlefieldVisual();
        _battleController.GetFieldController()?.ClearBattlefield();
        visual.ShowReconnectFade(true);
        TryAgain();

        void TryAgain()
        {
            Windows?.ShowLoading();
            _reconnectState = true;
            CheckAndRestore(failures: 0)
                .Then(() => _battleController.GetBattleVisualController().RestoreMatchVisual(board))
                .Then(() => _battleController.RestoreBattleController(visual))
                .Done(() => Succeed(visual))
                .Fail(OfferToTryAgain);
        }

        void OfferToTryAgain()
        {
            _reconnectState = false;
            Windows?.HideLoading();
            Windows?.ShowReconnect(TryAgain);
        }
    }

    private void Succeed(IBattleVisualController visual)
    {
        _reconnectState = false;
        Windows?.ReleaseButtons();
        visual.ShowReconnectFade(false);
    }

    /// <summary>Makes sure that the server can be reached, and joins the match again.</summary>
    private IPromise CheckAndRestore(int failures)
    {
        if (Locator.GetService<IServerSession>() is not { } session)
            return new Deferred().Reject();
        var restored = new Deferred();
        session.CheckInternetConnection()
            .Done(() =>
            {
                Log.Warning("Reconnect success. Restoring match...");
                Follow(_battleController.TryRestoreMatch());
            })
            .Fail(() =>
            {
                if (failures + 1 >= InfraConstants.MatchReconnectCount)
                {
                    restored.Reject();
                    return;
                }
                Initializer.WaitForSeconds(SecondsBetweenChecks, () =>
                {
                    Log.Warning("Reconnect failed. Retrying...");
                    Follow(CheckAndRestore(failures + 1));
                });
            });
        return restored;

        void Follow(IPromise promise) => promise.Done(() => restored.Resolve()).Fail(() => restored.Reject());
    }
}
