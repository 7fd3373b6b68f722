namespace Tactorix.Battle.View.Units;

/// <summary>Holds one action, which runs at most once.</summary>
public sealed class OneTimeAction
{
    private Action? _action;

    /// <summary>Takes the place of an action that waits.</summary>
    public void Set(Action? action) => _action = action;

    public void Execute()
    {
        var action = _action;
        _action = null;
        action?.Invoke();
    }
}
