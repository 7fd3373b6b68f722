/*
 * Checks how elements on or below a ChangeStateButton answer its state events by changing looks,
 * and how they go back when the state ends. Some tests raise the event through the button with
 * SetChosen or SetLocked, others hand it straight to the element with RecieveEvent. The animated
 * cases run frames between the event and the assert, because their values move over time, while
 * the cases without a duration are checked at once.
 */
using System.Numerics;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.VisualEvents;

namespace Tactorix.Tests.Ui.Framework;

public class ChangeStateTests : GameTest
{
    private readonly ChangeStateButton _button;

    public ChangeStateTests() => _button = Place<ChangeStateButton>();

    /// <summary>
    /// Tint multiplies red, green and blue by 0.5 but sets alpha to 1. Size and scale shrink to
    /// 0.95, with sizes rounded to whole numbers: 101 * 0.95 = 95.95 gives 96, and 40 gives 38.
    /// Position and depth are shifts: 0 - 3 = -3 and 4 + 2 = 6.
    /// </summary>
    [Theory]
    [InlineData(ChangeStateAction.ColorTint, "<1, 0.8, 0.4, 0.5>", "<0.5, 0.4, 0.2, 1>")]
    [InlineData(ChangeStateAction.WidgetSize, "101 40", "96 38")]
    [InlineData(ChangeStateAction.Sprite, "up", "down")]
    [InlineData(ChangeStateAction.LocalScale, "<2, 2, 1>", "<1.9, 1.9, 0.95>")]
    [InlineData(ChangeStateAction.LocalPosition, "<5, 0, 0>", "<5, -3, 0>")]
    [InlineData(ChangeStateAction.Depth, "4", "6")]
    public void A_state_element_applies_and_reverts_all_its_values(ChangeStateAction action, string normal, string changed)
    {
        // Each value differs from a plain default, so a revert that only resets to defaults would
        // be caught.
        var face = new SceneItem("Face", _button.Owner).Add<SpriteWidget>();
        face.Color = new(1, 0.8f, 0.4f, 0.5f);
        face.Width = 101;
        face.Height = 40;
        face.SpriteName = "up";
        face.Depth = 4;
        face.Transform.LocalScale = new(2, 2, 1);
        face.Transform.LocalPosition = new(5, 0, 0);
        var element = face.Owner.Add<ChangeStateElement>();
        element.SetData(new()
        {
            eventToRecieve = ChangeStateEvent.ElementChosen,
            changeStateAction = action,
            stateColorTint = 0.5f,
            statePositionShift = new(0, -3, 0),
            stateDepthShift = 2,
            stateSprite = "down",
        });
        _button.SetChosen(true); // the first event finds the element by itself
        Assert.Equal(changed, Look());
        // The element listens to ElementChosen alone. The lock stays on while the choice ends, and
        // the look must still go back to normal.
        _button.SetLocked(true); // not its business
        _button.SetChosen(false);
        Assert.Equal(normal, Look());

        string Look() => FormattableString.Invariant(action switch
        {
            ChangeStateAction.ColorTint => $"{new Vector4(face.Color.R, face.Color.G, face.Color.B, face.Color.A)}",
            ChangeStateAction.WidgetSize => $"{face.Width} {face.Height}",
            ChangeStateAction.Sprite => $"{face.SpriteName}",
            ChangeStateAction.LocalScale => $"{face.Transform.LocalScale}",
            ChangeStateAction.LocalPosition => $"{face.Transform.LocalPosition}",
            _ => $"{face.Depth}",
        });
    }

    [Fact]
    public void An_inactive_element_reacts_to_the_event_that_activates_it()
    {
        var mark = new SceneItem("Mark", _button.Owner);
        // The item is switched off before the element is added, so the button has to find elements
        // on inactive items too, or the lock could never switch this one on.
        mark.SetActive(false);
        var element = mark.Add<ChangeMultiStateElement>();
        element.eventToRecieve = ChangeStateEvent.ElementLocked;
        element.changeStateAction = ChangeStateAction.OnOff;
        element.stateActive = true;
        // One event drives both the element's own action and the entries of its list, so the mark
        // is switched on and also moved by one unit.
        element.dataList.Add(new()
        {
            eventToRecieve = ChangeStateEvent.ElementLocked,
            changeStateAction = ChangeStateAction.LocalPosition,
            statePositionShift = Vector3.UnitX,
        });
        _button.SetLocked(true);
        Assert.True(mark.ActiveInHierarchy);
        Assert.Equal(Vector3.UnitX, mark.Transform.LocalPosition);
        // While animations are ignored the button still changes its state, but its elements hear
        // nothing, so the mark stays on after the unlock.
        _button.IgnoreStateAnims(true);
        _button.SetLocked(false);
        Assert.False(_button.lockedState);
        Assert.True(mark.ActiveSelf);
    }

    [Fact]
    public void A_quick_tap_ends_in_the_normal_size()
    {
        var element = _button.Owner.Add<ChangeStateElement>();
        element.eventToRecieve = ChangeStateEvent.ButtonPressed;
        element.changeStateAction = ChangeStateAction.LocalScale;
        element.durationAnim = 0.2f;
        // The press shrinks the button towards 0.95 over 0.2 seconds. After five frames it must be
        // strictly between 0.95 and 1, which proves that the release below comes in the middle of
        // the way.
        element.RecieveEvent(ChangeStateEvent.ButtonPressed, true);
        Frames(5);
        Assert.InRange(_button.Transform.LocalScale.X, 0.951f, 0.999f);
        // The release interrupts the shrinking. The way back must end at exactly 1, not at the
        // half-shrunk size where it began.
        element.RecieveEvent(ChangeStateEvent.ButtonPressed, false);
        Frames(20);
        Assert.Equal(Vector3.One, _button.Transform.LocalScale);
    }

    [Fact]
    public void A_loop_is_told_of_no_end()
    {
        List<string> told = [];
        var element = _button.Owner.Add<EventAnimatorElement>();
        element.animationType = AnimationType.Position;
        element.endPosition = new(0, 50, 0);
        element.time = 0.1f;
        // The anti action runs the way backwards: the element jumps to the end position at once,
        // hence Y = 50 right after the event, and travels back to 0.
        element.antiAction = true;
        element.Loop = true;
        element.RegisterReciever(new DelegateReciever(() => told.Add("end"), ChangeStateEvent.AnimationCompleted));
        element.RecieveEvent(ChangeStateEvent.ElementChosen, true);
        Assert.Equal(50, element.Transform.LocalPosition.Y);
        Frames(30);
        Assert.Empty(told);
        // Clearing the flag lets the running round finish. Only then is the receiver told, once,
        // and the element rests at 0.
        element.Loop = false;
        Frames(10);
        Assert.Equal(["end"], told);
        Assert.Equal(0, element.Transform.LocalPosition.Y);
    }

    [Fact]
    public void A_curved_way_ends_at_its_goal()
    {
        var element = _button.Owner.Add<EventAnimatorElement>();
        // Only the goal is checked, not the bend. The end must be exact, since the vectors are
        // compared without tolerance.
        element.animationType = AnimationType.DoubleTwinnedPosition;
        element.endPosition = new(100, 50, 0);
        element.time = 0.1f;
        element.Animate();
        Frames(10);
        Assert.Equal(element.endPosition, element.Transform.LocalPosition);
    }
}
