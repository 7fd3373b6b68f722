/*
 * Covers the helpers that call back later: the shared countdown timers, waits for animator states,
 * waits tied to a component, and chains of animations. Each test notes its callbacks in one list
 * and moves time by hand with Frames. Most of them also check the early end, when a delegate is
 * removed, an object goes away or a chain is broken.
 */
using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Motion;
using Tactorix.Ui.Framework.Waiting;

namespace Tactorix.Tests.Ui.Framework;

public class WaitingTests : GameTest
{
    private readonly List<string> _told = [];

    public WaitingTests() => Place<Initializer>();

    [Fact]
    public void Countdowns_are_redrawn_each_second_while_there_are_any()
    {
        void Once()
        {
            _told.Add("once");
            PvpTimers.RemoveDelegate(Once); // while the delegates run
        }
        void Always() => _told.Add("always");
        PvpTimers.AddDelegate(Once);
        PvpTimers.AddDelegate(Always);
        PvpTimers.AddDelegate(Always);
        // The 2.5 seconds hold two ticks. Once leaves during the first, and Always, though added
        // twice, is called once per tick.
        Frames(5, 0.5f);
        Assert.Equal(["once", "always", "always"], _told);
        PvpTimers.RemoveDelegate(Always);
        Frames(5, 0.5f);
        PvpTimers.AddDelegate(Always);
        Frames(3, 0.5f);
        // Nothing is told while the list of delegates is empty, and the last 1.5 seconds add a
        // single tick: 3 + 1 = 4.
        Assert.Equal(4, _told.Count);
    }

    [Fact]
    public void The_wait_for_an_animation_ends_with_its_animator()
    {
        var animator = Place<Animator>();
        // The wait cannot succeed here, so the callback is attached with Always to hear of an end
        // of either kind.
        AnimatorUtils.WaitForAnimationEnd(animator, Animator.Hash("Never")).Always(() => _told.Add("over"));
        Frames(3);
        Assert.Empty(_told);
        SceneObject.DestroyNow(animator.Owner);
        Frames(2);
        Assert.Equal(["over"], _told);
    }

    [Fact]
    public void The_wait_for_a_state_that_never_comes_ends()
    {
        var ended = AnimatorUtils.WaitForAnimationEnd(Place<Animator>(), Animator.Hash("Never"));
        // Ten frames of 0.1 seconds make a second, so this runs through the whole patience and two
        // frames more.
        Frames((int)Waits.Patience * 10 + 2, 0.1f);
        Assert.True(BaseDeferred.IsRejected(ended));
    }

    [Fact]
    public void Waits_end_with_the_component_that_started_them()
    {
        var (kept, gone, isReady) = (Place<Widget>(), Place<Widget>(), false);
        foreach (var widget in new[] { kept, gone })
        {
            widget.WaitForProcedure(1, () => _told.Add("time"));
            widget.WaitForCondition(() => isReady, () => _told.Add("ready"));
        }
        Frames(1, 0.5f);
        Assert.Empty(_told);
        // Switching the widget off is enough to end both of its waits. Each word is therefore told
        // once, by the widget that was kept.
        gone.Owner.SetActive(false);
        Frames(2, 0.5f);
        isReady = true;
        Frames(2);
        Assert.Equal(["time", "ready"], _told);
    }

    [Fact]
    public void Animations_run_one_after_another_until_they_are_cancelled()
    {
        // The callbacks for going on are collected, not called, so the test decides when each
        // animation ends. Entries 0 and 1 belong to the first run and 2 to the second, where after
        // Break it must start neither "b" nor the end.
        var (iterator, goOn) = (new AnimatedIterator(), new List<Action>());
        Run();
        goOn[0]();
        Assert.Equal(["a", "b"], _told);
        goOn[1]();
        Assert.Equal(["a", "b", "end"], _told);
        Run();
        iterator.Break();
        goOn[2]();
        Assert.Equal("a", _told[^1]);

        void Run() => iterator.IterateOnActions(["a", "b"], (element, next) =>
        {
            _told.Add(element);
            goOn.Add(next);
        }, () => _told.Add("end"));
    }
}
