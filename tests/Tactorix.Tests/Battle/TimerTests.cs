/*
 * Steps timers by hand and checks when they end. A BattleTimer gets its time from the PerformStep
 * calls on the BattleTimers it was built with, and a LocalTimer from the frames the test runs. The
 * last test chains callbacks through the launcher's time provider instead.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Headless;

namespace Tactorix.Tests.Battle;

public sealed class TimerTests : GameTest
{
    [Fact]
    public void A_battle_timer_ends_in_the_step_in_which_its_time_is_over()
    {
        var timers = new BattleTimers();
        var timer = new BattleTimer(timers);
        var ends = 0;
        timer.SetTime(0.05f);
        timer.StartTimer().Done(() => ends++);
        // Two steps of 0.02 make 0.04 of the 0.05. The 5 passed while stopped must not count, so
        // the next 0.02 reaches 0.06 and ends the timer. The last step shows that the end is told
        // once.
        timers.PerformStep(0.02f);
        timers.PerformStep(0.02f);
        timer.Stop();
        timers.PerformStep(5);
        timer.Continue();
        Assert.Equal(0, ends);
        timers.PerformStep(0.02f);
        timers.PerformStep(5);
        Assert.Equal(1, ends);
        Assert.True(timer.IsFinished());
    }

    [Fact]
    public void A_timer_that_is_started_while_others_end_waits_for_the_next_step()
    {
        var timers = new BattleTimers();
        var rings = 0;
        var timer = new BattleTimer(timers);
        void Ring()
        {
            // The limit keeps a timer that wrongly restarts within the same step from looping
            // forever; the count would then be 3 instead of 1.
            if (++rings < 3)
                timer.StartTimer().Done(Ring);
        }

        timer.StartTimer().Done(Ring); // no time set: ends at once, again and again
        timers.PerformStep(0.02f);
        Assert.Equal(1, rings);
        timers.PerformStep(0.02f);
        Assert.Equal(2, rings);
    }

    [Fact]
    public void Disposing_a_timer_fails_its_promise()
    {
        var failed = false;
        var timer = new BattleTimer(new BattleTimers());
        timer.StartTimer().Fail(() => failed = true);
        timer.Dispose();
        Assert.True(failed);
        Assert.False(timer.IsRunning());
    }

    [Fact]
    public void Phases_count_the_frames()
    {
        var timer = new LocalTimer();
        timer.SetTime(0.5f);
        timer.StartTimer();
        Frames(4, 0.1f);
        Assert.True(timer.IsRunning());
        Frames(3, 0.1f);
        Assert.True(timer.IsFinished());
    }

    [Fact]
    public void A_computed_fight_of_any_length_needs_no_deeper_stack()
    {
        var time = new TimeProviderForLauncher();
        var frames = 0;
        Action<float> frame = null!;
        frame = _ =>
        {
            if (++frames < 1_000_000)
                time.ExecuteOnNextFrame(frame);
        };
        // This call returns after the whole chain has run, so nested calls would overflow the
        // stack long before a million.
        time.ExecuteOnNextFrame(frame);
        Assert.Equal(1_000_000, frames);
    }
}
