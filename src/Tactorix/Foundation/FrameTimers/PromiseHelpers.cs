using System.Collections;

namespace Tactorix.Foundation.FrameTimers;

public static class PromiseTimeout
{
    /// <summary>Follows the promise, but rejects when the time runs out first.</summary>
    public static IPromise AddTimeout(this IPromise promise, ITimers timers, float timeout)
    {
        var result = new Deferred();
        promise.Done(() => Settle(result, () => result.Resolve())).Fail(() => Settle(result, () => result.Reject()));
        timers.Wait(timeout).Done(() => Settle(result, () => result.Reject()));
        return result;
    }

    /// <inheritdoc cref="AddTimeout(IPromise, ITimers, float)"/>
    public static IPromise<T> AddTimeout<T>(this IPromise<T> promise, ITimers timers, float timeout)
    {
        var result = new Deferred<T>();
        promise.Done(value => Settle(result, () => result.Resolve(value))).Fail(() => Settle(result, () => result.Reject()));
        timers.Wait(timeout).Done(() => Settle(result, () => result.Reject()));
        return result;
    }

    private static void Settle(IPromise result, Action settle)
    {
        if (BaseDeferred.IsPending(result)) // whichever came first decides
            settle();
    }
}

/// <summary>Promises that resolve when their condition holds. The owner decides when conditions are tested.</summary>
/// <remarks>Not used yet. For waits on states that raise no event.</remarks>
public class ConditionTracker
{
    private readonly List<(Func<bool> Condition, Deferred Deferred)> _items = [];

    public IPromise Track(Func<bool> condition)
    {
        var deferred = new Deferred();
        _items.Add((condition, deferred));
        return deferred;
    }

    /// <summary>Tests the conditions, the last added first. Those added by a callback wait for the next call.</summary>
    public void CheckAll()
    {
        foreach (var item in Enumerable.Reverse(_items).ToList())
        {
            if (item.Condition() && _items.Remove(item))
                item.Deferred.Resolve();
        }
    }

    /// <summary>Rejects all pending promises.</summary>
    public void RejectAll()
    {
        foreach (var item in Enumerable.Reverse(_items).ToList())
        {
            if (_items.Remove(item))
                item.Deferred.Reject();
        }
    }
}

/// <summary>Turns loads and web requests into promises.</summary>
/// <remarks>Not used yet. For code that waits by promises for engine loads.</remarks>
public class AsyncOperationWrapper : SceneNode
{
    private const float maxGlobalWaitTimeInSeconds = 600;

    /// <summary>Resolves when the operation is done, even if it failed; rejects when the time runs out first.</summary>
    public virtual IPromise WaitForAsyncOperation(IAwaited operation, float timeOut = maxGlobalWaitTimeInSeconds)
    {
        var deferred = new Deferred();
        RunRoutine(Follow(operation, Time.RealNow + Math.Min(timeOut, maxGlobalWaitTimeInSeconds), deferred));
        return deferred;
    }

    private static IEnumerator Follow(IAwaited operation, float end, Deferred deferred)
    {
        while (!operation.IsDone)
        {
            if (Time.RealNow > end)
            {
                deferred.Reject();
                yield break;
            }
            yield return null;
        }
        deferred.Resolve();
    }
}
