namespace Tactorix.Foundation.Async;

/// <summary>The owner's side of a promise without a result: hand it out as <see cref="IPromise"/>, settle it once.</summary>
public class Deferred : BaseDeferred
{
    /// <summary>Resolves when every promise has resolved, at once for none; rejects with the first rejection.</summary>
    public static IPromise All(params IPromise[] collection)
    {
        var all = new Deferred();
        if (collection.Length == 0)
            return all.Resolve();
        var done = () =>
        {
            if (all.State == Status.Pending && Array.TrueForAll(collection, IsResolved))
                all.Resolve();
        };
        var fail = () =>
        {
            if (all.State == Status.Pending)
                all.Reject();
        };
        foreach (var promise in collection)
            promise.Done(done).Fail(fail);
        return all;
    }

    /// <summary>Resolves with the first promise that resolves; rejects when all have rejected.</summary>
    public static IPromise Race(params IPromise[] collection)
    {
        if (collection.Length == 0)
            throw new ArgumentException("A race needs at least one promise", nameof(collection));
        var race = new Deferred();
        if (Array.Exists(collection, IsResolved))
            return race.Resolve();
        foreach (var promise in collection)
            promise.Done(Won).Fail(Lost);
        return race;

        void Won()
        {
            if (race.State != Status.Pending)
                return;
            foreach (var promise in collection.Where(IsPending))
                ((BaseDeferred)promise).Forget(Won, Lost); // a loser may live long and run in many races
            race.Resolve();
        }

        void Lost()
        {
            if (race.State == Status.Pending && Array.TrueForAll(collection, IsRejected))
                race.Reject();
        }
    }

    public virtual IPromise Promise() => this;

    public IPromise Resolve()
    {
        Settle(Status.Resolved);
        return this;
    }

    public IPromise Reject()
    {
        Settle(Status.Rejected);
        return this;
    }
}
