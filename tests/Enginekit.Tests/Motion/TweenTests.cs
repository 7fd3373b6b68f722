/*
 * Checks tweens and sequences on a clock that the tests advance with Frames. To makes a linear
 * tween of _value, so expected values can be worked out by hand, and Noted adds callbacks that
 * write to _calls. Take returns the calls since the last look and forgets them, so the expected
 * strings fix both which callbacks run and in what order.
 */
namespace Enginekit.Tests.Motion;

public class TweenTests : EngineTest
{
    private readonly List<string> _calls = [];
    private float _value;

    private Tween To(float end, float time) => Tween.Float(() => _value, v => _value = v, end, time).SetEase(Ease.Linear);

    /// <summary>
    /// The name is put before each call, to tell tweens apart that share the list.
    /// </summary>
    private Tween Noted(Tween tween, string name = "") => tween
        .OnStart(() => _calls.Add(name + "start"))
        .OnComplete(() => _calls.Add(name + "complete"))
        .OnKill(() => _calls.Add(name + "kill"));

    private string Take()
    {
        var all = string.Join(" ", _calls);
        _calls.Clear();
        return all;
    }

    [Fact]
    public void A_tween_starts_after_its_delay_and_ends_exactly()
    {
        var tween = Noted(To(0.3f, 0.5f)).SetDelay(0.5f);
        Frames(1, 0.25f);
        _value = 0.1f; // before the start: this is where it starts from
        Frames(2, 0.25f);
        Assert.Equal("start", Take());
        // The delay ends at 0.5 seconds, and the third frame ends at 0.75: half of the way from
        // 0.1 to 0.3.
        Assert.Equal(0.2f, _value, 5);
        Frames(1, 0.25f);
        Assert.Equal("complete kill", Take());
        Assert.Equal(0.3f, _value);
        Assert.False(tween.IsActive);
    }

    [Fact]
    public void Even_no_time_and_no_steps_end_in_the_next_tween_phase()
    {
        Noted(To(1, 0));
        Noted(new Sequence(), "s.");
        Assert.Equal("", Take());
        // A length of zero does not finish anything at creation; the callbacks wait for this
        // frame.
        Frames(1);
        Assert.Equal("start complete kill s.start s.complete s.kill", Take());
        Assert.Equal(1f, _value);
    }

    [Fact]
    public void Killing_a_tween_keeps_its_value_and_completing_sets_the_last_one()
    {
        var killed = Noted(To(8, 1));
        Frames(1, 0.25f);
        killed.Kill();
        // Completing a killed tween does nothing: the value stays at 8 / 4 = 2 and "complete" is
        // not called.
        killed.Complete();
        Assert.Equal("start kill", Take());
        Assert.Equal(2f, _value);

        Tween completed = null!;
        // This callback joins the one from Noted instead of replacing it. Its request to complete
        // comes during completion and must not start a second one.
        completed = Noted(To(4, 1)).OnComplete(() => completed.Kill(complete: true));
        completed.Complete();
        completed.Kill();
        Assert.Equal("start complete kill", Take());
        Assert.Equal(4f, _value);
        Frames(1);
        Assert.Equal("", Take());
    }

    [Fact]
    public void Loops_swing_pause_and_restart()
    {
        var tween = To(4, 1).SetLoops(-1, backAndForth: true);
        Frames(5, 0.25f);
        // After 1.25 seconds the tween has gone up to 4 and a quarter of the way back.
        Assert.Equal(3, _value);
        tween.Pause();
        Frames(5, 0.25f);
        tween.Play();
        Frames(1, 0.25f);
        Assert.Equal(2, _value);
        tween.Restart();
        Assert.Equal(0, _value);
        Frames(1, 0.25f);
        Assert.Equal(1, _value);
        tween.Kill();
        // Restart revives even a killed tween: it begins at 0 again, and half a second takes it to
        // 2.
        tween.Restart();
        Frames(2, 0.25f);
        Assert.Equal(2, _value);
    }

    [Fact]
    public void A_tween_dies_with_its_target_and_follows_the_right_clock()
    {
        var item = new SceneItem("a");
        Noted(Tween.LocalMoveX(item.Transform, 4, 9));
        Time.Scale = 2;
        // Real time ignores the scale: 0.25 seconds lead to 1 here, while the scaled tween below
        // has run 0.5 seconds and reaches 2.
        To(4, 1).SetRealTime();
        var scaled = 0f;
        Tween.Float(() => 0, v => scaled = v, 4, 1).SetEase(Ease.Linear);
        Frames(1, 0.25f);
        Assert.Equal(1f, _value);
        Assert.Equal(2f, scaled);
        // The move has most of its 9 seconds left; losing its target kills it without completing
        // it.
        SceneObject.Destroy(item);
        Frames(2, 0.25f);
        Assert.Equal("start kill", Take());
    }

    [Fact]
    public void A_sequence_runs_its_parts_in_order_however_long_the_frame()
    {
        // On the sequence's clock a runs from 0 to 1, b from 1 to 3, c from 1 to 2 beside b, and d
        // takes no time at 0.5.
        var sequence = new Sequence()
            .Append(Noted(To(1, 1), "a."))
            .AppendCallback(() => _calls.Add($"at {_value}"))
            .Append(Noted(To(5, 2), "b."))
            .Join(Noted(Tween.Float(() => 0, _ => { }, 1, 1), "c."))
            .Insert(0.5f, Noted(Tween.Float(() => 0, _ => { }, 1, 0), "d."));
        Noted(sequence, "s.");
        Frames(1, 0);
        Assert.Equal("s.start a.start", Take());
        Frames(1, 2);
        // Replace turns one order of a's and d's ends into the other, so both pass within this
        // long frame.
        Assert.Equal(
            "d.start d.complete a.complete at 1 b.start c.start c.complete",
            Take().Replace("a.complete d.start d.complete", "d.start d.complete a.complete"));
        // b reads its start when its turn comes, so it goes from 1 to 5 and is halfway at 2
        // seconds.
        Assert.Equal(3, _value);
        Frames(1, 1);
        // The parts are killed only after the sequence, by their place in time: d comes before b
        // though it was added last.
        Assert.Equal("b.complete s.complete s.kill a.kill d.kill b.kill c.kill", Take());
        Assert.Equal(5, _value);
    }

    [Theory]
    [InlineData(false, new[] { 1f, 0f, 1f, 0f, 1f })]
    [InlineData(true, new[] { 1f, 2f, 1f, 0f, 1f })]
    public void A_sequence_can_loop(bool backAndForth, float[] values)
    {
        new Sequence().Append(To(1, 0.25f)).Append(To(2, 0.25f)).SetLoops(-1, backAndForth);
        // Each expected value runs one frame as it is compared. The second frame ends exactly on
        // the loop's 0.5 seconds: a plain loop already shows its beginning, 0, while a swinging
        // one shows its peak, 2.
        Assert.Equal(values, values.Select(_ =>
        {
            Frames(1, 0.25f);
            return _value;
        }));
    }

    [Fact]
    public void A_failing_step_ends_only_its_tween()
    {
        Tween.Float(() => 0, _ => throw new InvalidOperationException("broken"), 1, 1).OnKill(() => _calls.Add("kill"));
        To(4, 1);
        Frames(2, 0.25f);
        Assert.Equal("kill", Take());
        Assert.Equal(2f, _value);
        // Two frames have run but there is one error, since the tween is killed at its first
        // failure.
        Assert.Single(Errors);
        Errors.Clear();
    }

    [Fact]
    public void Every_ease_begins_and_ends_where_it_should()
    {
        foreach (var ease in Enum.GetValues<Ease>().Where(e => e != Ease.INTERNAL_Zero))
        {
            // Samples close to both ends must lie within 0.02 of 0 and 1, which catches a curve
            // that jumps when it starts or stops.
            Assert.True(MathF.Abs(Easing.At(ease, 0.0001f)) < 0.02f && MathF.Abs(Easing.At(ease, 0.9999f) - 1) < 0.02f, $"{ease} jumps");
            if (ease.ToString().StartsWith("InOut", StringComparison.Ordinal))
                Assert.Equal(0.5f, Easing.At(ease, 0.5f), 0.01f);
        }
        Assert.True(Easing.At(Ease.InCubic, 0.5f) < Easing.At(Ease.InQuad, 0.5f));
        // OutBack shoots past its goal before it settles, so values above 1 are right.
        Assert.True(Easing.At(Ease.OutBack, 0.7f) > 1);
    }
}
