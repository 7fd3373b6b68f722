using System.Collections;

namespace Tactorix.Battle.View.VisualActions;

/// <summary>Does something at once.</summary>
public sealed class InstantAction(Action action) : IVisualAction
{
    private static readonly IPromise Done = new Deferred().Resolve();

    public IPromise PerformAction()
    {
        action();
        return Done;
    }

    public void Dispose()
    {
    }
}

/// <summary>Starts something and waits for it.</summary>
public sealed class PromiseAction(Func<IPromise> actionDelegate) : IVisualAction
{
    public IPromise PerformAction() => actionDelegate();

    public void Dispose()
    {
    }
}

/// <summary>Waits so many seconds.</summary>
public sealed class DelayAction(float delay) : IVisualAction
{
    private bool _isDisposed;

    public IPromise PerformAction()
    {
        var waited = new Deferred();
        Initializer.WaitForProcedure(delay, () =>
        {
            if (!_isDisposed)
                waited.Resolve();
        });
        return waited;
    }

    public void Dispose() => _isDisposed = true;
}

/// <summary>Waits until the condition holds, which it tests at once and then every so many seconds.</summary>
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
        if (_check is not { Running: true })
            return;
        _check.Stop();
        _deferred!.Reject();
    }

    private IEnumerator Check(Deferred deferred)
    {
        while (!condition())
            yield return Wait.Seconds(checkInterval);
        _check = null;
        deferred.Resolve();
    }
}
