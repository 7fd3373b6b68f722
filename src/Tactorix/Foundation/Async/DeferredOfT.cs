namespace Tactorix.Foundation.Async;

/// <summary>The owner's side of a promise with a result: hand it out as <see cref="IPromise{T}"/>, settle it once.</summary>
public class Deferred<T> : BaseDeferred, IPromise<T>
{
    /// <summary>The default value until the promise has resolved.</summary>
    public T Result { get; private set; } = default!;

    public virtual IPromise<T> Done(Action<T> callback)
    {
        if (State == Status.Resolved)
            callback(Result);
        else if (State == Status.Pending)
            base.Done(() => callback(Result)); // one list for both kinds keeps their common order
        return this;
    }

    public virtual IPromise<T> Then(Func<T, IPromise> next)
    {
        var then = Continuation(new Deferred<T> { Disposer = Disposer });
        Done(result => Ask(() => next(result), then.Reject).Done(() => then.Resolve(result)).Fail(() => then.Reject()));
        Fail(() => then.Reject());
        return then;
    }

    public virtual IPromise<TNext> Then<TNext>(Func<T, IPromise<TNext>> next)
    {
        var then = Continuation(new Deferred<TNext> { Disposer = Disposer });
        Done(result => Ask(() => next(result), then.Reject).Done(answer => then.Resolve(answer)).Fail(() => then.Reject()));
        Fail(() => then.Reject());
        return then;
    }

    public IPromise<T> Resolve(T result)
    {
        RequirePending();
        Result = result;
        Settle(Status.Resolved);
        return this;
    }

    public IPromise<T> Reject()
    {
        Settle(Status.Rejected);
        return this;
    }
}
