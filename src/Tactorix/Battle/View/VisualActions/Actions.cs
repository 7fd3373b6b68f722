/*
 * Supplies the basic steps of a visual queue: run something, wait for a promise, wait for a time
 * or poll a condition. PerformAction starts a step, and its promise tells the queue when to go on.
 */
using System.Collections;

namespace Tactorix.Battle.View.VisualActions;

/// <summary>Runs an action immediately.</summary>
public sealed class InstantAction(Action action) : IVisualAction
{
    private static readonly IPromise Done = new Deferred().Resolve();

    public IPromise PerformAction()
    {
        action();
        return Done;
    }
}

/// <summary>Starts something and waits for its promise.</summary>
public sealed class PromiseAction(Func<IPromise> actionDelegate) : IVisualAction
{
    public IPromise PerformAction() => actionDelegate();
}

/// <summary>Waits for a number of seconds.</summary>
public sealed class DelayAction(float delay) : IVisualAction
{
    private bool _isDisposed;

    public IPromise PerformAction()
    {
        var waited = new Deferred();
        Initializer.WaitForProcedure(delay, () =>
        {
            // Dispose does not cancel the timer; the flag only keeps it from resolving the
            // promise.
            if (!_isDisposed)
                waited.Resolve();
        });
        return waited;
    }

    public void Dispose() => _isDisposed = true;
}

/// <summary>Waits until a condition holds. It is tested immediately and then at a fixed interval.</summary>
public sealed class WaitConditionAction(Func<bool> condition, float checkInterval) : IVisualAction
{
    private Routine? _check;
    private Deferred? _deferred;

    public IPromise PerformAction()
    {
        var deferred = _deferred = new();
        _check = Initializer.instance.RunRoutine(Check(deferred));
        return deferred;
    }

    public void Dispose()
    {
        // Covers a check that was never started as well as one that has ended, whose promise is
        // already resolved.
        if (_check is not { Running: true })
            return;
        _check.Stop();
        _deferred!.Reject();
    }

    private IEnumerator Check(Deferred deferred)
    {
        // With an interval of 0.5, a condition that becomes true after 1.2 seconds is noticed at
        // about 1.5.
        while (!condition())
            yield return Wait.Seconds(checkInterval);
        _check = null;
        deferred.Resolve();
    }
}
