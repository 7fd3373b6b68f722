namespace Tactorix.Battle.View.Units;

/// <summary>Holds one action and runs it at most once.</summary>
public sealed class OneTimeAction
{
    private Action? _action;

    /// <summary>Replaces a waiting action.</summary>
    public void Set(Action? action) => _action = action;

    public void Execute()
    {
        var action = _action;
        _action = null;
        action?.Invoke();
    }
}
