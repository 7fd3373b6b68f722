namespace Tactorix.Foundation.Async;

/// <summary>Cuts chains of promises: see <see cref="IPromise.AddDisposer"/>.</summary>
public interface IDisposer
{
    void Add(Action onDispose);

    /// <summary>Runs the actions in order, at every call.</summary>
    void Dispose();
}

/// <inheritdoc/>
public class Disposer : IDisposer
{
    protected ZeroList<Action> DisposeActions { get; } = [];

    public void Add(Action onDispose) => DisposeActions.Add(onDispose);

    public void Dispose() => DisposeActions.RunAll();
}
