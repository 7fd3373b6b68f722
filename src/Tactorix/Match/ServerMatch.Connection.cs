using Tactorix.Battle.View;
using Tactorix.Match.Transport;
using Tactorix.Match.Transport.Online;
using Tactorix.Net;

namespace Tactorix.Match;

// What happens when the link to the match side is lost.
public sealed partial class ServerMatch
{
    private bool _reconnectState;

    /// <summary>Whether the match could not be entered because the connection was lost.</summary>
    public bool HasLostLine { get; private set; }

    private static IMatchWindows? Windows => Locator.GetService<IMatchWindows>();

    private bool IsCurrent => _battleController.GetCurrentMatch() == this;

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
        if (Windows is null || _socketController.connectionType == ConnectionType.Local)
        {
            Leave(Windows?.LeaveBattleWithError());
        }
        else if (Windows.IsInLobby && info.reason == ConnectionCloseReason.Unknown)
        {
            ReturnToLobby();
        }
        else if (Windows.IsOutsideBattle)
        {
            Leave(Windows.LeaveBattleWithError());
        }
        else if (_currentMatchData == null || info.reason == ConnectionCloseReason.MatchCrashed)
        {
            // The server closes the line after that, and there is nothing to return to.
            _isFinished = info.reason == ConnectionCloseReason.MatchCrashed;
            Windows.ShowReconnect(null);
        }
        else
        {
            _reconnectState = true;
            Initializer.WaitForOneFrame(() => ResolveErrorVisually(info.reason));
        }
    }

    /// <param name="left">The way to the hub, where the player is told. Null without windows.</param>
    private void Leave(IPromise? left)
    {
        _isFinished = true; // a lost line can be reported more than once
        (left ?? new Deferred().Resolve()).Always(Fail);

        void Fail()
        {
            OnMatchFailed?.Invoke(new MatchResult(ResultType.Failed, null));
            _battleController.DisposeOnError();
            _battleController.GetBattleVisualController().DisposeOnError();
        }
    }

    /// <summary>The lobby stays open meanwhile, and opens the battle when the match has begun.</summary>
    private void ReturnToLobby()
    {
        if (_currentMatchData == null)
        {
            Reject(_initPromise); // the match type searches again
            return;
        }
        _reconnectState = true;
        var visual = _battleController.GetBattleVisualController();
        Initializer.WaitForCondition(() => visual.GetBattlefieldVisual() != null || !IsCurrent, () => Reconnect(visual));
    }

    private void ResolveErrorVisually(ConnectionCloseReason reason)
    {
        Log.Warning($"Match {GetId()} connection lost! Reason: {reason}. Trying to reconnect...");
        var visual = _battleController.GetBattleVisualController(); // outlives the match that is lost
        _battleController.GetFieldController()?.ClearBattlefield();
        visual.ShowReconnectFade(true);
        Reconnect(visual);
    }

    private void Reconnect(IBattleVisualController visual)
    {
        if (!IsCurrent || Locator.GetService<IServerSession>() is not { } session)
            return; // the player has left it
        if (Windows is { IsInLobby: false })
            Windows.ShowLoading();
        _reconnectState = true;
        LostLine.FindMatch(session).Done(Rejoin).Fail(OfferToTryAgain);

        void Rejoin(string runningMatch)
        {
            if (!IsCurrent)
                return;
            if (runningMatch != GetId())
            {
                Windows?.HideLoading();
                Leave(Windows?.LeaveEndedMatch());
                return;
            }
            Log.Warning("Reconnect success. Restoring match...");
            var board = visual.GetBattlefieldVisual();
            _battleController.TryRestoreMatch()
                .Then(() => _battleController.GetBattleVisualController().RestoreMatchVisual(board))
                .Then(() => _battleController.RestoreBattleController(visual))
                .Done(() => Succeed(visual))
                .Fail(OfferToTryAgain);
        }

        void OfferToTryAgain()
        {
            _reconnectState = false;
            Windows?.HideLoading();
            Windows?.ShowReconnect(() => Reconnect(visual));
        }
    }

    private void Succeed(IBattleVisualController visual)
    {
        _reconnectState = false;
        Windows?.ReleaseButtons();
        visual.ShowReconnectFade(false);
    }
}
