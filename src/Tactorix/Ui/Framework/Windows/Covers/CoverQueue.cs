namespace Tactorix.Ui.Framework.Windows.Covers;

/// <summary>Actions that wait until the screen is covered.</summary>
internal sealed class CoverQueue
{
    private readonly Queue<(string Name, Action? Action, Action? OnDropped)> _actions = new();

    /// <param name="name">Identifies the action in a debugger.</param>
    /// <param name="onDropped">Runs instead of the action if the queue is cleared first.</param>
    public void Add(string name, Action? action, Action? onDropped) => _actions.Enqueue((name, action, onDropped));

    /// <summary>
    /// Runs the actions in order, including those added meanwhile. Failures are logged, so that the screen is uncovered again.
    /// </summary>
    public void Run()
    {
        while (_actions.TryDequeue(out var next))
            Try(next.Action);
    }

    public void Clear()
    {
        while (_actions.TryDequeue(out var next))
            Try(next.OnDropped);
    }

    public static void Try(Action? action)
    {
        try
        {
            action?.Invoke();
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }
}
