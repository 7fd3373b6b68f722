/*
 * Plays the animations of a small skeleton through an AnimationState and checks poses, mixing and
 * the order of events. The constructor parses the Frog text, builds one skeleton and one state
 * from it, and lets the state's listeners write into a shared log. The tests set or queue
 * animations and then call Run, which advances the state, poses the skeleton and hands back what
 * was logged. The last test does without the skeleton, because events and completions come from
 * Update alone.
 */
using System.Text;

namespace Enginekit.Tests.Skeletons;

public class AnimationStateTests
{
    /// <summary>
    /// The expected numbers follow from this text. The body rests at y 10 and "idle" lifts it by 4
    /// at half time, and the arm sits 5 to the right, turned by 90 degrees. "hit" gives no duration
    /// and never moves the body. The mesh tests load the same text.
    /// </summary>
    internal const string Frog = """
        {
          "bones": [{"name": "root"}, {"name": "body", "parent": "root", "y": 10}, {"name": "arm", "parent": "body", "x": 5, "rotation": 90}],
          "slots": [{"name": "body", "bone": "body", "picture": "body"}, {"name": "eyes", "bone": "arm", "picture": "open"}],
          "skins": {"default": {"body": {"body": {"width": 4, "height": 2}}, "eyes": {"open": {"width": 1, "height": 1, "x": 2}, "closed": {"width": 1, "height": 1}}},
                    "gold": {"body": {"body": {"sprite": "body_gold", "width": 4, "height": 2}}}},
          "animations": {
            "idle": {"duration": 1, "bones": {"body": {"move": [[0, 0, 0], [0.5, 0, 4], [1, 0, 0]]}}},
            "hit": {"bones": {"arm": {"turn": [[0, 0], [0.5, -90], [1, 0]]}}, "slots": {"eyes": {"picture": [[0.5, "closed"]]}}, "events": [[0, "begin"], [0.5, "hit"]]}
          },
          "mixes": {"default": 0, "idle>hit": 0.5}
        }
        """;

    private readonly SkeletonData _data = SkeletonReader.Read("frog", Encoding.UTF8.GetBytes(Frog));
    private readonly List<string> _heard = [];
    private readonly Skeleton _frog;
    private readonly AnimationState _state;

    public AnimationStateTests()
    {
        _frog = new(_data);
        _state = new(new(_data));
        _state.Event += (_, name) => _heard.Add(name);
        _state.Complete += e => _heard.Add($"{e.Animation.Name} complete");
        _state.End += e => _heard.Add($"{e.Animation.Name} end");
    }

    /// <summary>
    /// The order matters: Apply writes local values for the time set by Update, and only
    /// UpdateWorldTransform carries them to world positions such as arm.Y. The log is emptied on
    /// return, so a result holds what was heard since the last call.
    /// </summary>
    private string Run(float dt)
    {
        _state.Update(dt);
        _state.Apply(_frog);
        _frog.UpdateWorldTransform();
        var heard = string.Join(", ", _heard);
        _heard.Clear();
        return heard;
    }

    [Fact]
    public void Bones_follow_their_parents_and_keys()
    {
        var arm = _frog.FindBone("arm")!;
        Assert.Equal((5f, 10f), (arm.X, arm.Y));
        _state.SetAnimation(0, "idle", true);
        Run(2.25f);
        // 2.25 seconds is a quarter into the third round, halfway to the peak, so the body is
        // lifted by 2 and carries the arm from 10 to 12.
        Assert.Equal((5f, 12f), (arm.X, arm.Y));
        _frog.SetSkin("gold");
        Assert.Equal("body_gold", _frog.FindSlot("body")!.Region!.Sprite);
        // "gold" has no eyes, so that slot falls back to the default skin.
        Assert.Equal("open", _frog.FindSlot("eyes")!.Region!.Sprite);
    }

    [Fact]
    public void Events_and_ends_come_once_and_in_order_and_the_last_pose_stays()
    {
        // Without a stated duration the last key counts, here the arm's key at 1.
        Assert.Equal(1f, _data.FindAnimation("hit")!.Duration);
        Assert.Equal(0f, _data.FindAnimation("hit")!.FirstEventTime);
        _state.SetAnimation(0, "hit", false);
        Assert.Equal("begin", Run(0));
        // One large step passes the event at 0.5 and the end at 1, and must still tell them in the
        // order of time.
        Assert.Equal("hit, hit complete, hit end", Run(3));
        Assert.Equal("closed", _frog.FindSlot("eyes")!.Region!.Name);
        Assert.Equal("", Run(3));
        Assert.Equal("hit", _state.GetCurrent(0)!.Animation.Name);

        _state.SetAnimation(0, "hit", true);
        // Two seconds end exactly where the third round starts, so its "begin" is already due
        // while its "hit" is not.
        Assert.Equal("begin, hit, hit complete, begin, hit, hit complete, begin", Run(2));
        _state.SetAnimation(0, "idle", true);
        // The replaced entry's end is told by the next Run, even if no time passes.
        Assert.Equal("hit end", Run(0));
    }

    [Fact]
    public void Listeners_may_set_and_clear_and_removed_ones_are_silent()
    {
        var entry = _state.SetAnimation(0, "hit", false);
        entry.End += _ => _state.SetAnimation(0, "idle", true);
        Assert.Equal("begin, hit, hit complete, hit end", Run(5));
        Assert.Equal("idle", _state.GetCurrent(0)!.Animation.Name);
        // The listener sets "idle" in the middle of an update. The rest of the five seconds isn't
        // spent on it, so it starts at 0.
        Assert.Equal(0f, _state.GetCurrent(0)!.Time);

        entry = _state.SetAnimation(0, "hit", false);
        entry.End += _ => _heard.Add("never");
        _heard.Clear();
        _state.RemoveEndListeners(0);
        _state.ClearTracks();
        // Neither the entry's own "never" nor the shared "hit end" may be heard after these two
        // calls.
        Assert.Equal("", Run(1));
        Assert.Null(_state.GetCurrent(0));
        Assert.Throws<ArgumentException>(() => _state.SetAnimation(0, "swim", true));
    }

    [Fact]
    public void One_animation_passes_into_the_next()
    {
        var body = _frog.FindBone("body")!;
        _state.SetAnimation(0, "idle", false);
        _state.AddAnimation(0, "hit", false, -0.5f); // half a second before its end, where the body is highest
        // The two steps add up to 0.5, the moment at which "hit" takes over, so the mix has hardly
        // begun when it is measured below.
        Run(0.499f);
        Run(0.001f);
        Assert.Equal("hit", _state.GetCurrent(0)!.Animation.Name);
        Run(0.25f);
        // Half of the 0.5 second mix has passed, and 12 lies halfway between the peak of 14 and
        // the rest of 10.
        Assert.Equal(12, body.LocalY, 0.01f);
        Run(0.25f);
        Assert.Equal(10, body.LocalY, 3);
    }

    [Fact]
    public void A_cleared_track_goes_on_from_its_pose_and_a_set_time_shows_at_once()
    {
        var body = _frog.FindBone("body")!;
        _state.SetAnimation(0, "idle", false);
        Run(0.5f);
        _state.ClearTracks();
        _state.SetAnimation(0, "hit", false);
        Run(0.25f);
        Run(0.25f);
        // The track was cleared with the body at 14. "hit" has no key for the body, yet brings it
        // back to its rest of 10 within half a second.
        Assert.Equal(10, body.LocalY, 3);

        _state.SetAnimation(0, "idle", false);
        Run(0.5f);
        _state.ClearTracks();
        _state.SetAnimation(0, "hit", false);
        Run(0);
        Assert.Equal(14, body.LocalY, 3);
        // Assigning the time cuts the mix short even though the value is already 0: the body goes
        // from 14 to 10 with no time passing.
        _state.GetCurrent(0)!.Time = 0;
        Run(0);
        Assert.Equal(10, body.LocalY, 3);
    }

    [Theory]
    [InlineData(0.6f)]
    [InlineData(0.7f)]
    [InlineData(1.3f)]
    public void Each_round_of_a_long_loop_is_told_once(float duration)
    {
        // Three dollar signs make three braces the mark of an inserted value, so the single and
        // double braces of the JSON stay as they are.
        var json = $$$"""{"bones": [{"name": "root"}], "animations": {"step": {"duration": {{{duration}}}, "events": [[0, "left"], [{{{duration}}}, "right"]] } } }""";
        var state = new AnimationState(new(SkeletonReader.Read("walker", Encoding.UTF8.GetBytes(json))));
        var told = new List<string>();
        state.Event += (_, name) => told.Add(name);
        state.Complete += _ => told.Add("round");
        state.SetAnimation(0, "step", loop: true);
        // Steps of 1/60 mixed with sixths of the duration make rounding errors pile up over many
        // rounds. An event at 0 and one at the very end are the ones such errors could drop or
        // repeat.
        for (var i = 0; i < 60 * 600; i++)
            state.Update(i % 7 == 0 ? duration / 6 : 1 / 60f); // now and then exactly at the end
        // Every round must give the same three entries, so the index modulo 3 tells which one
        // belongs at each place.
        for (var i = 0; i < told.Count; i++)
            Assert.Equal((i % 3) switch { 0 => "left", 1 => "right", _ => "round" }, told[i]);
    }
}
