/*
 * Sends presses and moves of a simulated pointer through MonsterActionListener and checks which
 * actions reach the registered behaviours. Each Taker writes its name and the action into the
 * shared list, so the order of the texts shows both who was asked and when. Frames must run
 * between the steps, because the listener works frame by frame.
 */
using System.Numerics;
using Tactorix.Battle.View.Gestures;
using Tactorix.Meta.Tutorial.Elements;

namespace Tactorix.Tests.Battle.View;

public sealed class GestureTests : GameTest
{
    private static readonly Vector2 Start = new(100, 100);

    private readonly List<string> _told = [];

    public GestureTests()
    {
        Place<MonsterActionListener>();
        MonsterActionListener.SetMonsterActionsEnabled(true);
    }

    /// <summary>
    /// The pointer rests for the given frames and then moves, so a hold is decided before the way
    /// counts. A way of 7 is still a click and 7.5 a drag. In the last case the drag takes over
    /// from the hold, and HoldingEnds is not told.
    /// </summary>
    [Theory]
    [InlineData(0, 5, "MouseDown Click")]
    [InlineData(7, 5, "MouseDown Click")] // just near enough
    [InlineData(7.5, 5, "MouseDown DragStarts DragEnds")]
    [InlineData(0, 30, "MouseDown HoldingStarts HoldingEnds")]
    [InlineData(8, 30, "MouseDown HoldingStarts DragStarts DragEnds")] // moved at the end of the hold
    public void Clicks_holds_and_drags_are_distinguished(float way, int frames, string expected)
    {
        MonsterActionListener.RegisterBehaviour(new Taker(this, ""));
        Host.Press(Start);
        Frames(frames);
        Host.MovePointer(Start + new Vector2(way, 0));
        Frames(1);
        Host.Release();
        Frames(2);
        Assert.Equal(expected, string.Join(' ', _told));
    }

    [Fact]
    public void The_first_behaviour_that_accepts_a_touch_gets_it()
    {
        // The choice is made anew for each action. Taker a refuses MouseDown, which goes on to b,
        // but then gets the click, because it was registered first.
        MonsterActionListener.RegisterBehaviour(new Taker(this, "a", ActionType.Click));
        MonsterActionListener.RegisterBehaviour(new Taker(this, "b"));
        Tap();
        Assert.Equal(["bMouseDown", "aClick"], _told);
    }

    [Fact]
    public void A_behaviour_registered_during_a_touch_hears_of_the_next_one()
    {
        Host.Press(Start);
        Frames(1);
        // The press has already happened, so the newcomer must not get a click without its
        // MouseDown.
        MonsterActionListener.RegisterBehaviour(new Taker(this, ""));
        Host.Release();
        Frames(2);
        Assert.Empty(_told);
        Tap();
        Assert.Equal(["MouseDown", "Click"], _told);
    }

    [Fact]
    public void Covered_and_forbidden_places_swallow_touches()
    {
        MonsterActionListener.RegisterBehaviour(new Taker(this, ""));
        var cover = new Cover();
        MonsterActionListener.RegisterIgnoreBehaviourCollider(cover);
        // The two obstacles are tried one at a time: first the cover, which includes Start at x
        // 100, then the general switch with the cover gone.
        Tap();
        MonsterActionListener.UnregisterIgnoreBehaviourCollider(cover);
        MonsterActionListener.SetMonsterActionsEnabled(false);
        Tap();
        Assert.Empty(_told);
        MonsterActionListener.SetMonsterActionsEnabled(true);
        Tap();
        Assert.Equal(["MouseDown", "Click"], _told);
    }

    [Fact]
    public void A_press_is_no_click_when_a_lesson_has_limited_presses_to_another_place_meanwhile()
    {
        MonsterActionListener.RegisterBehaviour(new Taker(this, ""));
        Host.Press(Start);
        Frames(1);
        // Start lies outside the area that is allowed from now on, so the release there must not
        // complete a click.
        MonsterActionListener.RegisterAllowedArea(new RectangleArea(500, 500, 50, 50));
        Host.Release();
        Frames(2);
        Assert.DoesNotContain("Click", _told);
    }

    private void Tap()
    {
        Host.Press(Start);
        Frames(1);
        Host.Release();
        Frames(2);
    }

    private sealed class Cover : IIgnoreBehaviourCollider
    {
        public bool Collide(Vector3 screenPosition) => screenPosition.X < 200;
    }

    private sealed class Taker(GestureTests test, string name, ActionType only = ActionType.None) : MonsterActionCore
    {
        /// <summary>
        /// None stands for no restriction, so such a taker accepts every action.
        /// </summary>
        public override bool SignalAndObjectFitsBehaviour(ActionType action, Vector3 coords) => only is ActionType.None || only == action;

        public override void ProcessAction(ActionType action, Vector3 coords, bool forced) => test._told.Add(name + action);
    }
}
