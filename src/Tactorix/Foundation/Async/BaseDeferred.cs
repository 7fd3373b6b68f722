namespace Tactorix.Foundation.Async;

/// <summary>What both kinds of <see cref="Deferred"/> share: the state, the callbacks and the untyped continuations.</summary>
public abstract class BaseDeferred : IPromise
{
    public enum Status
    {
        Pending,
        Resolved,
        Rejected,
    }

    public Status State { get; private set; }

    /// <summary>Continuations of a promise with a disposer join that disposer.</summary>
    protected IDisposer? Disposer { get; init; }

    private Callbacks _doneCallbacks, _failCallbacks;

    public static bool IsPending(IPromise promise) => StateOf(promise) == Status.Pending;

    public static bool IsResolved(IPromise promise) => StateOf(promise) == Status.Resolved;

    public static bool IsRejected(IPromise promise) => StateOf(promise) == Status.Rejected;

    /// <summary>Removes all callbacks of the promise. Its state stays.</summary>
    public static void Reset(IPromise promise) => ((BaseDeferred)promise).ClearCallbacks();

    public virtual IPromise Done(Action callback)
    {
        if (State == Status.Resolved)
            callback();
        else if (State == Status.Pending)
            _doneCallbacks.Add(callback);
        return this;
    }

    public virtual IPromise Fail(Action callback)
    {
        if (State == Status.Rejected)
            callback();
        else if (State == Status.Pending)
            _failCallbacks.Add(callback);
        return this;
    }

    public virtual IPromise Always(Action callback)
    {
        if (State != Status.Pending)
        {
            callback();
            return this;
        }
        _doneCallbacks.Add(callback); // only one of the two lists ever runs
        _failCallbacks.Add(callback);
        return this;
    }

    public virtual IPromise Then(Func<IPromise> next)
    {
        var then = Continuation(new Deferred { Disposer = Disposer });
        Done(() => Ask(next, then.Reject).Done(() => then.Resolve()).Fail(() => then.Reject()));
        Fail(() => then.Reject());
        return then;
    }

    public virtual IPromise<T> Then<T>(Func<IPromise<T>> next)
    {
        var then = Continuation(new Deferred<T> { Disposer = Disposer });
        Done(() => Ask(next, then.Reject).Done(result => then.Resolve(result)).Fail(() => then.Reject()));
        Fail(() => then.Reject());
        return then;
    }

    public virtual IPromise AddDisposer(IDisposer disposer)
    {
        var follower = new Deferred { Disposer = disposer };
        disposer.Add(follower.ClearCallbacks);
        Done(() => follower.Resolve());
        Fail(() => follower.Reject());
        return follower;
    }

    public virtual void ClearCallbacks()
    {
        _doneCallbacks.Clear();
        _failCallbacks.Clear();
    }

    /// <summary>Removes callbacks that were passed to <see cref="Done"/> and <see cref="Fail"/>.</summary>
    internal void Forget(Action done, Action fail)
    {
        _doneCallbacks.Remove(done);
        _failCallbacks.Remove(fail);
    }

    protected void RequirePending()
    {
        if (State != Status.Pending)
            throw new InvalidOperationException($"This promise is already {State}");
    }

    protected void Settle(Status outcome)
    {
        RequirePending();
        State = outcome; // first, so that a callback that registers here finds a settled promise
        if (outcome == Status.Resolved)
            _doneCallbacks.RunAll();
        else
            _failCallbacks.RunAll();
        ClearCallbacks();
    }

    protected TPromise Continuation<TPromise>(TPromise then)
        where TPromise : BaseDeferred
    {
        Disposer?.Add(then.ClearCallbacks);
        return then;
    }

    /// <summary>Calls the function that returns a chain's next promise. If it throws, the chain is rejected.</summary>
    protected static TPromise Ask<TPromise>(Func<TPromise> next, Func<IPromise> reject)
        where TPromise : IPromise
    {
        try
        {
            return next();
        }
        catch
        {
            reject();
            throw;
        }
    }

    private static Status StateOf(IPromise promise) => ((BaseDeferred)promise).State;
}
