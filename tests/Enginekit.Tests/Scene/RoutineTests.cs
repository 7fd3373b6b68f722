/*
 * Checks when routines go on, wait and end. Steps is the usual routine: it writes its progress
 * into _steps around the waits it is given, and Take returns and empties that record. Frames runs
 * the engine, so a test reads off in which frame a step ran. The routines belong to _node and
 * depend on its item being active.
 */
using System.Collections;

namespace Enginekit.Tests;

public class RoutineTests : EngineTest
{
    private readonly List<string> _steps = [];

    private readonly Recorder _node;

    public RoutineTests() => _node = new SceneItem("a").Add<Recorder>();

    private string Take()
    {
        var all = string.Join(" ", _steps);
        _steps.Clear();
        return all;
    }

    /// <summary>
    /// Writes a wait's index before yielding it. Without waits it runs straight to "end finally". A
    /// single null wait must be passed as [null], since a bare null would be the array itself.
    /// </summary>
    private IEnumerator Steps(params object?[] waits)
    {
        try
        {
            for (var i = 0; i < waits.Length; i++)
            {
                _steps.Add($"{i}");
                yield return waits[i];
            }
            _steps.Add("end");
        }
        finally
        {
            // Also runs when the routine is stopped at a wait, but not if its first step never
            // ran.
            _steps.Add("finally");
        }
    }

    [Fact]
    public void The_first_step_runs_at_once_the_next_a_frame_later()
    {
        _node.RunRoutine(Steps(null, null));
        Assert.Equal("0", Take());
        Frames(1);
        Assert.Equal("1", Take());
        Frames(1);
        Assert.Equal("end finally", Take());
    }

    /// <summary>
    /// A frame is a sixtieth of a second: 0.1 s takes 6 frames and 1 s takes 60, and rounding must
    /// not add another. Zero seconds still wait for one frame.
    /// </summary>
    [Theory]
    [InlineData(0f, 1)]
    [InlineData(0.1f, 6)]
    [InlineData(1f, 60)]
    public void Seconds_end_in_the_first_frame_that_reaches_them(float seconds, int frames)
    {
        _node.RunRoutine(Steps(Wait.Seconds(seconds)));
        Frames(frames - 1);
        Assert.Equal("0", Take());
        Frames(1);
        Assert.Equal("end finally", Take());
    }

    [Fact]
    public void Real_seconds_ignore_the_time_scale()
    {
        Time.Scale = 3;
        _node.RunRoutine(Steps(Wait.RealSeconds(0.5f)));
        _node.RunRoutine(Steps(Wait.Seconds(0.5f), "scaled"));
        // At scale 3 these frames make 10 × 3 / 60 = 0.5 scaled seconds, so the second routine
        // goes on to "1". The real wait needs 30 frames, the 20 below included.
        Frames(10);
        Assert.Equal("0 0 1", Take());
        Frames(20);
        Assert.Equal("end finally end finally", Take());
    }

    [Fact]
    public void A_condition_is_asked_in_the_next_routine_phase_and_nested_steps_run_through()
    {
        var open = true;
        _node.RunRoutine(Steps(Wait.Until(() => open), Steps(), Wait.Until(() => !open)));
        Assert.Equal("0", Take());
        Frames(1);
        // The condition held from the start but is asked only in the next frame. The nested steps
        // have no waits, so they end in that same frame and the outer routine reaches "2".
        Assert.Equal("1 end finally 2", Take());
        open = false;
        Frames(1);
        Assert.Equal("end finally", Take());
    }

    [Fact]
    public void A_loop_over_a_condition_that_holds_does_not_stop_the_game()
    {
        var turns = 0;
        _node.RunRoutine(Loop());
        Frames(2);
        // One turn at once and at least one in each of the two frames make 3. The upper limit
        // shows that a frame ends although the condition always holds.
        Assert.InRange(turns, 3, 1000);

        IEnumerator Loop()
        {
            while (true)
            {
                turns++;
                yield return Wait.Until(() => true);
            }
        }
    }

    [Fact]
    public void Switching_off_ends_routines_for_good_with_their_finally()
    {
        var routine = _node.RunRoutine(Steps(null, null));
        _node.Owner.SetActive(false);
        // The finally block runs during SetActive, not in the next frame. Switching on again does
        // not bring the routine back.
        Assert.Equal("0 finally", Take());
        _node.Owner.SetActive(true);
        Frames(2);
        Assert.False(routine.Running);
        Assert.Equal("", Take());
    }

    [Fact]
    public void An_inactive_item_runs_nothing_and_says_so()
    {
        _node.Owner.SetActive(false);
        Assert.False(_node.RunRoutine(Steps([null])).Running);
        Assert.Equal("", Take());
        Assert.Single(Errors);
        Errors.Clear();
    }

    [Fact]
    public void A_callback_of_a_dying_item_may_ask_for_a_routine_in_vain()
    {
        var child = new SceneItem("child", _node.Owner).Add<Recorder>();
        // Asks for a routine in each callback while the item is being destroyed. The first step
        // must not run, so no "0" appears.
        child.On = _ => _node.RunRoutine(Steps([null]));
        SceneObject.DestroyNow(_node.Owner);
        Assert.Equal("", Take());
    }

    [Fact]
    public void A_routine_can_stop_all_from_inside()
    {
        IEnumerator Stopper()
        {
            yield return null;
            // Stops the caller as well: it runs on to its next yield, writes "stopped", and never
            // comes back. The third routine is stopped before its turn in this frame, so only the
            // first one has written "1".
            _node.StopRoutines();
            _steps.Add("stopped");
            yield return null;
            _steps.Add("never");
        }

        _node.RunRoutine(Steps(null, null, null));
        _node.RunRoutine(Stopper());
        _node.RunRoutine(Steps(null, null));
        Frames(3);
        Assert.Equal("0 0 1 finally finally stopped", Take());
    }

    [Fact]
    public void A_routine_waits_for_another_and_a_failing_one_ends_alone()
    {
        IEnumerator Failing()
        {
            yield return null;
            throw new InvalidOperationException("broken");
        }

        var inner = _node.RunRoutine(Failing());
        // The wait for a routine ends when that one fails, too. The error is reported once and
        // does not spread to the waiting one.
        _node.RunRoutine(Steps(inner));
        Frames(2);
        Assert.Equal("0 end finally", Take());
        Assert.Single(Errors);
        Errors.Clear();
    }
}
