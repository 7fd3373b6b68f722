namespace Tactorix.Foundation.Async;

/// <summary>The callbacks of a promise. Most promises get a single one, which needs no list; fights create hundreds of promises.</summary>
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
    /// Runs the actions in order, without allocating; actions added or cleared by one of them are respected. One that throws is logged
    /// and does not prevent the others, which may belong to other features.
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
