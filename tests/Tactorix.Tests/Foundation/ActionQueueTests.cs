/*
 * Checks that ActionQueuePerformer starts no more elements at once than its limit, and that the
 * promise from QueueAction ends the way the element's own promise does. The nested Work notes that
 * it was started and stays unfinished until a test settles its Done promise, so the tests decide
 * when a place becomes free.
 */
namespace Tactorix.Tests.Foundation;

public class ActionQueueTests : GameTest
{
    [Fact]
    public void The_queue_limits_how_many_actions_run_at_once()
    {
        var queue = new ActionQueuePerformer(3);
        var work = Enumerable.Range(0, 6).Select(_ => new Work()).ToList();
        var promises = work.ConvertAll(queue.QueueAction);
        Assert.Equal("111000", Started(work));
        // One finished work lets in just one waiting work, the fourth.
        work[1].Done.Resolve();
        Assert.Equal("111100", Started(work));
        work[0].Done.Reject(); // frees its place too
        Assert.Equal("111110", Started(work));
        Assert.True(BaseDeferred.IsResolved(promises[1]));
        Assert.True(BaseDeferred.IsRejected(promises[0]));
    }

    [Fact]
    public void An_action_that_completes_immediately_frees_its_place_in_the_queue()
    {
        var queue = new ActionQueuePerformer(1);
        for (var i = 0; i < 3; i++)
        {
            var work = new Work();
            // Done is settled before the work is queued. With a limit of 1, a place that was not
            // given back would leave the second promise pending.
            work.Done.Resolve();
            Assert.True(BaseDeferred.IsResolved(queue.QueueAction(work)));
        }
    }

    private static string Started(List<Work> work) => string.Concat(work.Select(one => one.Started ? '1' : '0'));

    private sealed class Work : IActionQueueElement
    {
        public Deferred Done { get; } = new();

        public bool Started { get; private set; }

        public IPromise PerformAction()
        {
            Started = true;
            return Done;
        }
    }
}
