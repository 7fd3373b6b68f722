namespace Tactorix.Foundation.Async;

/// <summary>
/// A result that arrives later, or never. It is settled once, on the main thread. Callbacks run in the order of their
/// registration, inside the call that settles the promise, or at once when it is already settled. A rejection carries no reason.
/// </summary>
public interface IPromise
{
    /// <summary>Runs the callback on resolution. Returns this same promise.</summary>
    IPromise Done(Action callback);

    /// <summary>Runs the callback on rejection. Returns this same promise.</summary>
    IPromise Fail(Action callback);

    /// <summary>Runs the callback once, whichever way the promise is settled. Returns this same promise.</summary>
    IPromise Always(Action callback);

    /// <summary>Returns a new promise that follows the one <paramref name="next"/> returns after resolution.</summary>
    IPromise Then(Func<IPromise> next);

    /// <inheritdoc cref="Then(Func{IPromise})"/>
    IPromise<T> Then<T>(Func<IPromise<T>> next);

    /// <summary>
    /// Returns a new promise with the same outcome. Once the disposer is disposed, callbacks registered on that promise
    /// or on its continuations no longer run.
    /// </summary>
    IPromise AddDisposer(IDisposer disposer);
}

/// <summary>A promise that carries a result.</summary>
public interface IPromise<T> : IPromise
{
    /// <inheritdoc cref="IPromise.Done"/>
    IPromise<T> Done(Action<T> callback);

    /// <summary>Waits for <paramref name="next"/> too; the new promise then resolves with this one's result.</summary>
    IPromise<T> Then(Func<T, IPromise> next);

    /// <summary>Returns a new promise that follows the one <paramref name="next"/> returns, and carries its result.</summary>
    IPromise<TNext> Then<TNext>(Func<T, IPromise<TNext>> next);
}
