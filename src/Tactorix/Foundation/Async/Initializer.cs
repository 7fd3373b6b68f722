using System.Collections;

namespace Tactorix.Foundation.Async;

/// <summary>
/// The frame host, a component of the main scene: routines that must outlive the object that starts them run on it, and so do the waits
/// below. A restart of the game stops them all. Seconds are scaled game time unless stated.
/// </summary>
public partial class Initializer : SceneNode
{
    private static Initializer? _instance;
    private static List<Action> _updateActions = [];
    private static List<Action> _runningActions = [];

    public static Initializer instance
    {
        get
        {
            if (_instance == null)
                _instance = SceneItem.FindNode<Initializer>();
            return _instance != null ? _instance : throw new InvalidOperationException("There is no frame host in the loaded scenes");
        }
    }

    /// <summary>Runs the action at the start of the next frame; of several, the last one queued runs first.</summary>
    public static void OnNextUpdate(Action action) => _updateActions.Add(action);

    public static Routine WaitForSeconds(float seconds, Action? procedure) => Run(After(Wait.Seconds(seconds), procedure));

    public static Routine WaitForOneFrame(Action? procedure) => Run(After(null, procedure));

    /// <summary>A count of 0 runs the procedure inside the call.</summary>
    public static void WaitForFramesCount(int framesCount, Action? procedure) => Run(AfterFrames(framesCount, procedure));

    /// <summary>The condition is tested once a frame.</summary>
    public static Routine WaitForCondition(Func<bool> condition, Action? procedure) => Run(After(Wait.Until(condition), procedure));

    internal static void Reset()
    {
        _updateActions.Clear();
        ProcPool.Clear();
        _curMaxId = 0;
        _isStopped = false;
        _appsFlyerIsReady = false;
    }

    protected override void OnFrame()
    {
        RunQueuedActions();
        CheckResources();
    }

    private static void RunQueuedActions()
    {
        if (_updateActions.Count == 0)
            return;
        (_updateActions, _runningActions) = (_runningActions, _updateActions); // actions queued meanwhile run in the next frame
        _runningActions.Reverse();
        _runningActions.RunAll();
        _runningActions.Clear();
    }

    private static Routine Run(IEnumerator steps) => instance.RunRoutine(steps);

    internal static IEnumerator After(object? wait, Action? procedure)
    {
        yield return wait;
        procedure?.Invoke();
    }

    private static IEnumerator AfterFrames(int count, Action? procedure)
    {
        while (count-- > 0)
            yield return null;
        procedure?.Invoke();
    }
}
