/*
 * Specifies the promises made by Deferred: when callbacks run, how chains pass on values and
 * failures, and how promises combine. Most tests add callbacks that write to a shared list, settle
 * the deferred by hand, and compare the list with the expected order. Nothing here waits on a
 * thread or a frame, so callbacks run inside Resolve or Reject, or at once if the promise is
 * already settled.
 */
namespace Tactorix.Tests.Foundation;

public class PromiseTests : GameTest
{
    /// <summary>
    /// Records the callbacks in the order they ran, so a missing, extra or misplaced call fails the
    /// comparison.
    /// </summary>
    private readonly List<string> _calls = [];

    [Fact]
    public void Callbacks_run_in_order_and_late_ones_at_once()
    {
        var deferred = new Deferred<int>();
        deferred.Done(() => Note("first"));
        deferred.Done(value =>
        {
            Note($"second {value}");
            deferred.Done(() => Note("nested")); // settled already: runs before what follows in the list
        });
        deferred.Always(() => Note("always"));
        deferred.Fail(() => Note("fail"));
        deferred.Resolve(7);
        deferred.Done(value => Note($"late {value}"));
        deferred.Fail(() => Note("late fail"));
        Assert.Equal(["first", "second 7", "nested", "always", "late 7"], _calls);
    }

    [Fact]
    public void A_promise_can_be_settled_only_once()
    {
        var deferred = new Deferred();
        deferred.Always(() => Note("settled"));
        deferred.Reject();
        // A second settling throws before any callback runs again, which is why "settled" is noted
        // once.
        Assert.Throws<InvalidOperationException>(() => deferred.Resolve());
        Assert.Throws<InvalidOperationException>(() => deferred.Reject());
        Assert.True(BaseDeferred.IsRejected(deferred));
        Assert.Equal(["settled"], _calls);
    }

    [Fact]
    public void A_throwing_callback_is_logged_and_stops_nothing()
    {
        var deferred = new Deferred();
        deferred.Done(() => throw new ArgumentException("broken label"));
        deferred.Done(() => Note("next"));
        deferred.Resolve();
        Assert.Equal(["next"], _calls);
        ExpectLogged("broken label");
    }

    [Fact]
    public void A_chain_hands_results_on()
    {
        var source = new Deferred<int>();
        var pause = new Deferred();
        // The cast picks the overload whose callback returns a promise without a value. The chain
        // then waits for pause and hands on the 3 from source.
        source.Then(_ => (IPromise)pause) // the value passes through
            .Then(value => new Deferred<string>().Resolve($"value {value}"))
            .Done(text => Note(text));
        source.Resolve(3);
        Assert.Empty(_calls);
        pause.Resolve();
        Assert.Equal(["value 3"], _calls);
    }

    [Fact]
    public void A_rejection_or_an_error_ends_the_chain()
    {
        var source = new Deferred();
        // The inner rejection skips Never and reaches the Fail at the end of the chain.
        source.Then(() => new Deferred().Reject()).Then(Never).Fail(() => Note("rejected"));
        // An exception inside a Then callback is logged and becomes a rejection of the next
        // promise.
        source.Then(IPromise () => throw new ArgumentException("no next step")).Fail(() => Note("error"));
        source.Resolve();
        new Deferred().Reject().Then(Never).Fail(() => Note("at once"));
        Assert.Equal(["rejected", "error", "at once"], _calls);
        ExpectLogged("no next step");
    }

    [Fact]
    public void A_disposer_silences_the_whole_chain()
    {
        var source = new Deferred();
        var disposer = new Disposer();
        source.Done(() => Note("source"));
        // Disposal cuts the callbacks of cut, not those of source. The promise itself still
        // resolves, but next depends on a callback that does not run, so it stays pending.
        var cut = source.AddDisposer(disposer);
        cut.Done(() => Note("cut"));
        var next = cut.Then(() => new Deferred().Resolve());
        next.Always(() => Note("next"));
        disposer.Dispose();
        source.Resolve();
        Assert.Equal(["source"], _calls);
        Assert.True(BaseDeferred.IsResolved(cut));
        Assert.True(BaseDeferred.IsPending(next));
    }

    [Fact]
    public void All_waits_for_each()
    {
        Deferred first = new(), second = new();
        var all = Deferred.All(first, second);
        second.Resolve();
        Assert.True(BaseDeferred.IsPending(all));
        first.Resolve();
        Assert.True(BaseDeferred.IsResolved(all));
        // With nothing to wait for, All is resolved from the start.
        Assert.True(BaseDeferred.IsResolved(Deferred.All()));

        var late = new Deferred();
        // Two rejections and a late success must settle the result only once, since settling a
        // Deferred again throws.
        var failed = Deferred.All(late, new Deferred().Reject(), new Deferred().Reject());
        late.Resolve();
        Assert.True(BaseDeferred.IsRejected(failed));
    }

    [Fact]
    public void Race_takes_the_first_and_leaves_the_losers_their_listeners()
    {
        Deferred winner = new(), loser = new();
        loser.Done(() => Note("loser"));
        var race = Deferred.Race(winner, loser);
        race.Done(() => Note("race"));
        winner.Resolve();
        // The loser settles after the race is decided. This must not settle race again, and its
        // own listener still runs.
        loser.Resolve();
        Assert.Equal(["race", "loser"], _calls);
        Assert.True(BaseDeferred.IsRejected(Deferred.Race(new Deferred().Reject(), new Deferred().Reject())));
    }

    private void Note(string call) => _calls.Add(call);

    /// <summary>
    /// Stands for a step that must be skipped. A wrong call leaves "never" in the list, and the
    /// pending promise returned stops the chain there.
    /// </summary>
    private IPromise Never()
    {
        Note("never");
        return new Deferred();
    }
}
