using System.Collections;

namespace Tactorix.Ui.Framework.Pools;

// Templates are loaded, pools made and filled one step a frame, so that nothing stalls.
public sealed partial class InstantiateHelper
{
    private readonly Queue<Action> _pendingActions = new();

    private bool _isReady, _initialized, _isBusy;

    /// <summary>The pools that the game starts with have been filled.</summary>
    public static bool isReady => instance._isReady;

    /// <summary>Begins to fill the pools that the game starts with; once.</summary>
    public void Initialize(IReadOnlyList<StartPool> pools)
    {
        if (_initialized)
            return;
        _initialized = true;
        RunRoutine(FillStartPools(pools));
    }

    /// <summary>Queues an action that gets a frame to itself. Call <see cref="TryReviveCoroutine"/> after the last one.</summary>
    public void AddAction(Action action) => _pendingActions.Enqueue(action);

    /// <summary>Starts to run the queued actions, unless they run already.</summary>
    public void TryReviveCoroutine()
    {
        if (!_isBusy)
            RunRoutine(RunPendingActions());
    }

    /// <summary>Runs all queued actions at once: for the end of a loading screen.</summary>
    public void ForceLoading()
    {
        while (_pendingActions.TryDequeue(out var action))
            MyUtil.SuppressExceptions(action);
    }

    protected override void OnStarted() => _instance = this;

    private IEnumerator FillStartPools(IReadOnlyList<StartPool> pools)
    {
        _isBusy = true; // later requests wait until all pools are filled
        foreach (var pool in pools)
            yield return pool.Load();
        foreach (var pool in pools)
        {
            MyUtil.SuppressExceptions(pool.Create);
            yield return null;
        }
        yield return RunPendingActions();
    }

    private IEnumerator RunPendingActions()
    {
        _isBusy = true;
        try
        {
            while (_pendingActions.TryDequeue(out var action))
            {
                MyUtil.SuppressExceptions(action);
                yield return null;
            }
            _isReady |= _initialized;
        }
        finally
        {
            _isBusy = false;
        }
    }
}
