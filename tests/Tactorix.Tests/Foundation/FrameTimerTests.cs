/*
 * Checks the small schedulers that live on scene items, and ConditionTracker, which moves only
 * when it is asked. Every callback adds a number to the shared _calls list, so a single comparison
 * covers both how often and in which order they ran. Frame lengths are chosen to pass a limit
 * clearly, so float rounding does not decide a result.
 */
using Tactorix.Foundation.FrameTimers;

namespace Tactorix.Tests.Foundation;

public class FrameTimerTests : GameTest
{
    private readonly List<int> _calls = [];

    [Fact]
    public void Timers_run_once_or_again_and_again()
    {
        var item = new SceneItem("Host");
        var (once, regular) = (new UpdateTimer(item), new UpdateTimer(item));
        once.SetOnce(1, () => _calls.Add(1));
        regular.SetRegular(1, () => _calls.Add(2));
        // Three frames make 1.2 seconds, so both timers end in the third; the regular one ends
        // again in the sixth and ninth.
        Frames(9, 0.4f); // the rest of each third frame is dropped
        Assert.Equal([1, 2, 2, 2], _calls);
    }

    [Fact]
    public void Work_is_spread_over_frames()
    {
        var balancer = Place<LoadBalancer>();
        for (var i = 1; i <= 7; i++)
            balancer.Add(new Work(i, _calls));
        // Two frames make ten calls for seven works. A work therefore stays in the balancer after
        // its turn, and after the last one it begins again with the first.
        Frames(2);
        Assert.Equal([1, 2, 3, 4, 5, 6, 7, 1, 2, 3], _calls);
    }

    [Fact]
    public void A_timeout_rejects_a_promise_that_is_still_pending()
    {
        var timers = Place<Timers>();
        Deferred<int> quick = new(), slow = new();
        var (quickResult, slowResult) = (quick.AddTimeout(timers, 1), slow.AddTimeout(timers, 1));
        quickResult.Done(_calls.Add);
        quick.Resolve(7);
        Frames(3, 0.6f);
        // The timeout of one second has passed, so this value comes too late and the result stays
        // rejected.
        slow.Resolve(8);
        Assert.Equal([7], _calls);
        Assert.True(BaseDeferred.IsRejected(slowResult));
    }

    [Fact]
    public void Timers_of_one_length_end_in_one_frame()
    {
        var timers = Place<Timers>();
        timers.Wait(0.5f).Done(() => _calls.Add(1));
        timers.Wait(0.5f).Done(() => _calls.Add(2));
        // 0.6 seconds pass, and both waits end in the second frame in the order they were begun.
        Frames(2, 0.3f);
        Assert.Equal([1, 2], _calls);
    }

    [Fact]
    public void Tracked_conditions_resolve_when_asked()
    {
        var tracker = new ConditionTracker();
        var open = false;
        tracker.Track(() => open).Done(() => _calls.Add(1));
        tracker.Track(() => open).Done(() => _calls.Add(2));
        tracker.Track(() => false).Fail(() => _calls.Add(3));
        tracker.CheckAll();
        open = true;
        // The conditions are visited from the last to the first, which gives 2 before 1. Resolved
        // ones are no longer tracked, so RejectAll reaches only the third.
        tracker.CheckAll();
        tracker.RejectAll();
        Assert.Equal([2, 1, 3], _calls);
    }

    private sealed class Work(int number, List<int> calls) : ILoadBalanced
    {
        public void Execute() => calls.Add(number);
    }
}
