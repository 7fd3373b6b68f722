/*
 * Plays visual actions strictly one after another. Append starts an action at once when nothing is
 * running; otherwise it waits, and PerformNext chains itself to the running action's promise to
 * fetch it. A failed action is reported and skipped over. Once nothing is left, the promise from
 * GetPromise resolves, even if steps failed.
 */
using Tactorix.Analytics;

namespace Tactorix.Battle.View.VisualActions;

public sealed class VisualActionQueue : IVisualQueue
{
    private readonly Queue<IVisualAction> _actions = [];
    /// <summary>
    /// True from the start of an action until PerformNext finds nothing left.
    /// </summary>
    private bool _isWaiting;
    private Deferred _deferred = new();

    /// <summary>
    /// Counts waiting actions only: a single action appended to an idle queue is dequeued at once,
    /// so this is true while it plays.
    /// </summary>
    public bool IsEmpty() => _actions.Count == 0;

    public IPromise GetPromise() => _deferred;

    public IVisualQueue Append(IVisualAction action)
    {
        _actions.Enqueue(action);
        if (!_isWaiting)
            PerformNext();
        return this;
    }

    public void Clear()
    {
        if (_actions.Count == 0)
            return;
        while (_actions.TryDequeue(out var action))
            action.Dispose();
        // The running action isn't disposed and _isWaiting stays as it is, so a later Append still
        // queues behind that action.
        Complete();
    }

    private void PerformNext()
    {
        if (!_actions.TryDequeue(out var action))
        {
            _isWaiting = false;
            Complete();
            return;
        }
        _isWaiting = true;
        Start(action).Done(PerformNext).Fail(() =>
        {
            const string failure = "VisualActionQueue promise failed";
            Log.Error(failure);
            Locator.GetService<IErrorReports>()
                ?.SendReportLogs("VisualActionQueue_promise_failed", "VisualActionQueue_client_error", failure, true, true);
            PerformNext();
        });
    }

    private static IPromise Start(IVisualAction action)
    {
        try
        {
            return action.PerformAction();
        }
        catch (Exception error)
        {
            // A throw becomes a rejected promise, so PerformNext handles it like a failed action
            // and the queue moves on.
            Log.Exception(error);
            return new Deferred().Reject();
        }
    }

    /// <summary>Replaces the promise before resolving it, because callbacks may append further steps.</summary>
    private void Complete()
    {
        var done = _deferred;
        _deferred = new();
        done.Resolve();
    }
}
