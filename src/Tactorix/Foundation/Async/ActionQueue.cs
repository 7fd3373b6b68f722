namespace Tactorix.Foundation.Async;

/// <summary>Work that can be queued.</summary>
public interface IActionQueueElement
{
    /// <summary>Starts the work; the promise is settled when it is done.</summary>
    IPromise PerformAction();
}

public interface IActionQueue
{
    /// <summary>Queues the element and returns a promise that settles the way the element's own promise does.</summary>
    IPromise QueueAction(IActionQueueElement element);
}

/// <summary>Starts work in queuing order, with at most <paramref name="actionCount"/> elements running at once.</summary>
public class ActionQueuePerformer(int actionCount) : IActionQueue
{
    private readonly Queue<(IActionQueueElement Element, Deferred Done)> _waiting = new();

    private int _running;

    public IPromise QueueAction(IActionQueueElement element)
    {
        var done = new Deferred();
        _waiting.Enqueue((element, done));
        CheckActionQueue();
        return done;
    }

    private void CheckActionQueue()
    {
        if (_running >= actionCount || !_waiting.TryDequeue(out var next))
            return;
        _running++;
        IPromise work;
        try
        {
            work = next.Element.PerformAction();
        }
        catch (Exception error)
        {
            Log.Exception(error);
            work = new Deferred().Reject();
        }
        work.Done(() => next.Done.Resolve()).Fail(() => next.Done.Reject()).Always(() =>
        {
            _running--; // also after a failure, which must not block the other elements
            CheckActionQueue();
        });
    }
}
