/*
 * Checks that queued actions run one after another, and that neither a failure nor a call to Clear
 * stalls the queue. The tests hold a step open with a Deferred, append more, and read the order of
 * events from _done.
 */
using Tactorix.Battle.View.VisualActions;

namespace Tactorix.Tests.Battle.View;

public sealed class VisualActionQueueTests : GameTest
{
    private readonly VisualActionQueue _queue = new();
    private readonly List<string> _done = [];

    [Fact]
    public void Steps_follow_each_other_also_after_a_failure()
    {
        var first = new Deferred();
        _queue
            .Append(new PromiseAction(() => first))
            .Append(Note("second"))
            .Append(new PromiseAction(() => throw new InvalidOperationException()));
        // One step throws and this one rejects its promise. Each costs a "promise failed" line,
        // and the thrown exception is logged besides.
        _queue.Append(new PromiseAction(() => new Deferred().Reject())).Append(Note("last"));
        _queue.GetPromise().Done(() => _done.Add("empty"));
        Assert.Empty(_done);
        first.Resolve();
        Assert.Equal(["second", "last", "empty"], _done);
        ExpectLogged("InvalidOperationException");
        ExpectLogged("VisualActionQueue promise failed");
        ExpectLogged("VisualActionQueue promise failed");
    }

    [Fact]
    public void Clearing_leaves_the_running_step_alone()
    {
        var running = new Deferred();
        _queue.Append(new PromiseAction(() => running)).Append(Note("dropped"));
        _queue.Clear();
        // Although the queue was just cleared, this must wait for the step that still runs.
        _queue.Append(Note("later"));
        Assert.Empty(_done);
        running.Resolve();
        Assert.Equal(["later"], _done);
    }

    [Fact]
    public void A_callback_at_the_queues_end_can_append_the_next_action()
    {
        // The promise is taken while the queue is still empty and must not count as fulfilled yet,
        // or "next" would come before "only".
        _queue.GetPromise().Done(() => _queue.Append(Note("next")));
        _queue.Append(Note("only"));
        Assert.Equal(["only", "next"], _done);
    }

    private InstantAction Note(string text) => new(() => _done.Add(text));
}
