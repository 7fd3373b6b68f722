/*
 * Checks the waiting services that Initializer offers through static methods: work for the next
 * frame, waits by frames, conditions or seconds, and the regular check of restorable resources.
 * The constructor places the host and runs one frame before a test uses it. Callbacks write into
 * the shared _calls list, whose order shows when each one ran relative to the others.
 */
using Tactorix.Player;

namespace Tactorix.Tests.Foundation;

public class FrameHostTests : GameTest
{
    private readonly List<string> _calls = [];

    public FrameHostTests()
    {
        Place<Initializer>();
        Frames(1);
    }

    [Fact]
    public void The_last_action_queued_runs_first()
    {
        Initializer.OnNextUpdate(() => Note("first"));
        Initializer.OnNextUpdate(() => throw new ArgumentException("torn page"));
        Initializer.OnNextUpdate(() =>
        {
            Note("last");
            // Work queued by a running action waits for the next frame, so an action that queues
            // itself again cannot hold up the current one.
            Initializer.OnNextUpdate(() => Note("a frame later"));
        });
        Frames(1);
        Assert.Equal(["last", "first"], _calls);
        ExpectLogged("torn page"); // once: it does not stay in the queue
        Frames(2);
        Assert.Equal(["last", "first", "a frame later"], _calls);
    }

    [Fact]
    public void Frames_are_counted()
    {
        // Zero frames means at once, inside the call.
        Initializer.WaitForFramesCount(0, () => Note("0"));
        Assert.Equal(["0"], _calls);
        Initializer.WaitForFramesCount(2, () => Note("2"));
        Initializer.WaitForOneFrame(() => Note("1"));
        // The condition comes true through the callback for two frames and is noticed in that same
        // frame.
        Initializer.WaitForCondition(() => _calls.Contains("2"), () => Note("after 2"));
        Frames(1);
        Assert.Equal(["0", "1"], _calls);
        Frames(1);
        Assert.Equal(["0", "1", "2", "after 2"], _calls);
    }

    [Fact]
    public void Game_time_can_stand_still_while_real_time_passes()
    {
        Time.Scale = 0;
        Initializer.WaitForProcedure(1, () => Note("scaled"));
        // The procedures are numbered from 1, and scaled and unscaled ones share the count. The
        // number is what CancelDelayedProcedure needs.
        Assert.Equal(2, Initializer.WaitForProcedureUnscaled(1, () => Note("real")));
        var cancelled = Initializer.WaitForProcedureUnscaled(1, () => Note("cancelled"));
        Initializer.CancelDelayedProcedure(cancelled);
        // 1.2 real seconds pass, but no game time because the scale is 0.
        Frames(2, 0.6f);
        Assert.Equal(["real"], _calls);
        Time.Scale = 1;
        Frames(2, 0.6f);
        Assert.Equal(["real", "scaled"], _calls);
    }

    [Fact]
    public void Procedures_go_on_where_they_were_stopped()
    {
        Initializer.ResumeAllDelayedProcedures(); // nothing was stopped
        Initializer.WaitForProcedure(10, () => Note("procedure"));
        // Stopping ends this wait for good: over 27 seconds pass in all and it is never called.
        Initializer.WaitForSeconds(10, () => Note("plain wait"));
        Frames(3, 1);
        Initializer.StopAllDelayedProcedures();
        Frames(17, 1);
        Initializer.ResumeAllDelayedProcedures();
        // The 17 stopped seconds do not count: 3 + 6 = 9 is still short of 10, and the last frame
        // brings it to 10.1.
        Frames(6, 1);
        Assert.Empty(_calls);
        Frames(1, 1.1f);
        Assert.Equal(["procedure"], _calls);
    }

    [Fact]
    public void Resources_are_restored_while_they_are_loaded()
    {
        var resources = new Resources { Inited = true };
        Locator.Register<IRestorableResources>(resources);
        Frames(10, 0.25f); // every second frame is the first after 0.4 seconds
        Assert.InRange(resources.Checks, 4, 5);
        // Without Inited no check may be made, so the count must stay in the same range.
        resources.Inited = false;
        Frames(10, 0.25f);
        Assert.InRange(resources.Checks, 4, 5);
        resources.Inited = true;
        // One more second adds one or two checks, depending on where the interval stood.
        Frames(4, 0.25f);
        Assert.InRange(resources.Checks, 5, 7);
    }

    private void Note(string call) => _calls.Add(call);

    private sealed class Resources : IRestorableResources
    {
        public bool Inited { get; set; }

        public int Checks { get; private set; }

        public void CheckForRestoreResources() => Checks++;
    }
}
