using System.Collections;

namespace Enginekit;

/// <summary>Steps that run one at a time, a frame or a wait apart. Made by <see cref="SceneNode.RunRoutine"/>.</summary>
public sealed class Routine : IAwaited
{
    private const int MostWaits = 100; // in one frame: a loop over a condition that holds must not stop the game

    private static readonly List<Routine> All = [];
    private static int _ended;

    private readonly SceneNode _owner;
    private readonly Stack<IEnumerator> _steps = new(1);
    private IAwaited? _awaited;
    private double _wakeAt = double.NegativeInfinity;
    private bool _wakeByRealTime, _stepping;
    private int _notBefore; // frame

    internal Routine(SceneNode owner, IEnumerator steps)
    {
        _owner = owner;
        _steps.Push(steps);
    }

    public bool Running { get; private set; }
    bool IAwaited.IsDone => !Running;

    /// <summary>Ends the routine and runs its finally blocks; works from inside the routine too.</summary>
    public void Stop()
    {
        if (!Running)
            return;
        Running = false;
        _ended++;
        _owner.Forget(this);
        if (!_stepping) // else the steps end as soon as they come back
            DisposeSteps();
    }

    internal void Begin()
    {
        Running = true;
        All.Add(this);
        Advance();
    }

    /// <summary>One step for each routine that is due, in order of their start.</summary>
    internal static void StepAll()
    {
        for (var i = 0; i < All.Count; i++)
        {
            var routine = All[i];
            for (var waits = 0; waits < MostWaits && routine.Running && !routine._stepping && routine.IsDue(); waits++)
            {
                if (!routine.Advance())
                    break;
            }
        }
        if (_ended == 0)
            return;
        _ended = 0;
        All.RemoveAll(static r => !r.Running);
    }

    internal static void Reset()
    {
        All.Clear();
        _ended = 0;
    }

    private bool IsDue()
    {
        if (Time.Frame < _notBefore || (_wakeByRealTime ? Time.ExactReal : Time.Exact) < _wakeAt)
            return false;
        if (_awaited == null)
            return true;
        try
        {
            if (!_awaited.IsDone)
                return false;
        }
        catch (Exception e)
        {
            Log.Exception(e, _owner);
            Stop();
            return false;
        }
        _awaited = null;
        return true;
    }

    /// <summary>Runs up to the next wait. True if that wait is for a condition, which may hold at once.</summary>
    private bool Advance()
    {
        _wakeAt = double.NegativeInfinity;
        _stepping = true;
        try
        {
            while (Running)
            {
                var steps = _steps.Peek();
                if (!steps.MoveNext())
                {
                    (steps as IDisposable)?.Dispose();
                    _steps.Pop();
                    if (_steps.Count > 0)
                        continue;
                    _stepping = false;
                    Stop();
                    return false;
                }
                switch (steps.Current)
                {
                    case IEnumerator nested:
                        _steps.Push(nested);
                        continue;
                    case IAwaited awaited:
                        _awaited = awaited;
                        return true;
                    case Wait.Delay delay:
                        _wakeByRealTime = delay.Real;
                        // Frame times are sums of floats: a hair below the second is the second.
                        _wakeAt = (delay.Real ? Time.ExactReal : Time.Exact) + delay.Seconds - 1e-5;
                        break;
                }
                _notBefore = Time.Frame + 1;
                return false;
            }
        }
        catch (Exception e)
        {
            Log.Exception(e, _owner);
            Stop();
        }
        finally
        {
            _stepping = false;
        }
        if (!Running)
            DisposeSteps();
        return false;
    }

    private void DisposeSteps()
    {
        while (_steps.TryPop(out var steps))
        {
            try
            {
                (steps as IDisposable)?.Dispose();
            }
            catch (Exception e)
            {
                Log.Exception(e, _owner);
            }
        }
    }
}
