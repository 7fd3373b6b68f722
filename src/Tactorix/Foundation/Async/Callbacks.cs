namespace Tactorix.Foundation.Async;

/// <summary>Actions that wait for one moment. Most promises get a single one, and fights make hundreds of promises: it needs no list.</summary>
internal struct Callbacks
{
    private Action? _only;
    private List<Action>? _all;

    public void Add(Action action)
    {
        if (_all == null && _only == null)
        {
            _only = action;
            return;
        }
        _all ??= [_only!];
        _only = null;
        _all.Add(action);
    }

    public void Remove(Action action)
    {
        if (_only == action)
            _only = null;
        _all?.Remove(action);
    }

    public void Clear()
    {
        _only = null;
        _all?.Clear();
    }

    public readonly void RunAll()
    {
        if (_all != null)
            _all.RunAll();
        else if (_only != null)
            ActionLists.Run(_only);
    }
}

internal static class ActionLists
{
    /// <summary>
    /// Runs the actions in order, without allocating; those added or cleared meanwhile count. One that throws is logged
    /// and does not keep the others from running: they belong to other features.
    /// </summary>
    public static void RunAll(this List<Action> actions)
    {
        for (var i = 0; i < actions.Count; i++)
            Run(actions[i]);
    }

    public static void Run(Action action)
    {
        try
        {
            action();
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }
}
