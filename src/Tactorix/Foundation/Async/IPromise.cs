namespace Tactorix.Foundation.Async;

/// <summary>
/// An answer that comes later, or never. It is settled once, on the main thread; callbacks run in the order of their
/// registration, inside the call that settles it, or at once when it is settled already. A rejection carries no reason.
/// </summary>
public interface IPromise
{
    /// <summary>Runs the callback on resolution. Answers this same promise.</summary>
    IPromise Done(Action callback);

    /// <summary>Runs the callback on rejection. Answers this same promise.</summary>
    IPromise Fail(Action callback);

    /// <summary>Runs the callback once, whichever way the promise is settled. Answers this same promise.</summary>
    IPromise Always(Action callback);

    /// <summary>Answers a new promise that follows the one <paramref name="next"/> gives after resolution.</summary>
    IPromise Then(Func<IPromise> next);

    /// <inheritdoc cref="Then(Func{IPromise})"/>
    IPromise<T> Then<T>(Func<IPromise<T>> next);

    /// <summary>
    /// Answers a new promise with the same outcome. Once the disposer is disposed, nothing that was registered on it
    /// or on its continuations runs any more.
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

    /// <summary>Answers a new promise that follows the one <paramref name="next"/> gives, with that one's result.</summary>
    IPromise<TNext> Then<TNext>(Func<T, IPromise<TNext>> next);
}
