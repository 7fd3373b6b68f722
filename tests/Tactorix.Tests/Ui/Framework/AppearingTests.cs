/*
 * Checks components that bring elements in, send them off or change them while they do so.
 * Elements come from XML by way of Make, and time is stepped with Frames, often in steps of 0.1 or
 * 0.25 so that delays and durations are easy to add up. A recurring rule is that a component must
 * remember the element's true place, scale and alpha, and not a value that another animation or
 * its own unfinished round has set for the moment.
 */
using System.Numerics;
using Tactorix.Ui.Effects.Skeletons;
using Tactorix.Ui.Framework.Appearing;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Layout;
using Tactorix.Ui.Framework.VisualEvents;

namespace Tactorix.Tests.Ui.Framework;

public sealed class AppearingTests : ControlTest
{
    [Theory]
    [InlineData("")]
    [InlineData("DisableGO='true'")]
    [InlineData("Move='false' DisableGO='true'")]
    [InlineData("Move='false' HidePanelByAlpha='true'")]
    public void An_element_is_hidden_during_its_first_frames(string how)
    {
        var panel = Make<Panel>($"<node type='Panel'/><node type='MakeBeauty' {how}/>", "pos='0 30'");
        Assert.False(IsSeen());
        Frames(4);
        Assert.True(IsSeen());
        panel.Owner.SetActive(false);
        panel.Owner.SetActive(true);
        Assert.False(IsSeen());
        // Switching off during the hidden frames must not make the temporary place or alpha count
        // as the real one; the second round has to end at Y 30 and alpha 1 as well.
        panel.Owner.SetActive(false); // again, in the middle of the round
        panel.Owner.SetActive(true);
        Frames(4);
        Assert.True(IsSeen());

        // The variants hide by switching the item off, by alpha or by moving it away, so an
        // element counts as seen only if none of the three applies.
        bool IsSeen() => panel.Owner.ActiveSelf && panel.Alpha == 1 && panel.Transform.LocalPosition.Y == 30;
    }

    [Fact]
    public void An_element_that_has_left_returns_to_its_place_when_it_is_switched_off()
    {
        var thing = Make<Entrance>("<node type='Entrance' Shift='40 0' Scale='0.5 0.5' Seconds='0.4'/>", "pos='0 30'");
        Frames(10, 0.1f);
        var left = 0;
        thing.Leave(() => left++);
        // After 0.2 of 0.4 seconds the element is still on its way, so the callback must not have
        // come yet.
        Frames(2, 0.1f);
        Assert.Equal(0, left);
        Frames(10, 0.1f);
        Assert.Equal(1, left);
        Assert.Equal(new Vector3(40, 30, 0), thing.Transform.LocalPosition);
        // Switching off restores place and scale, but must not report a departure that has already
        // been reported.
        thing.Owner.SetActive(false);
        Assert.Equal(1, left);
        Assert.Equal(new Vector3(0, 30, 0), thing.Transform.LocalPosition);
        Assert.Equal(Vector3.One, thing.Transform.LocalScale);

        thing.Owner.SetActive(true);
        thing.Leave(() => left++);
        // Interrupting the departure reports it at once, so a caller waiting for the callback is
        // not left hanging; the place is restored here too.
        thing.Owner.SetActive(false); // in the middle
        Assert.Equal(2, left);
        Assert.Equal(new Vector3(0, 30, 0), thing.Transform.LocalPosition);
    }

    [Fact]
    public void A_button_that_is_pressed_while_it_enters_grows_to_its_size()
    {
        const string Growing = "<node type='Entrance' Scale='0.5 0.5' Seconds='0.4'/>";
        var canvas = Make<CNVSChangeStateElement>("<node type='CNVSChangeStateElement'/>" + Growing);
        var widget = Make<ChangeStateElement>(
            "<node type='ChangeStateElement' eventToRecieve='ButtonPressed' changeStateAction='LocalScale'/>" + Growing);
        // The press comes while the entrance is still growing the element from half size. If a
        // button took the scale of that moment for its normal one, releasing it would leave the
        // element too small.
        Press(true);
        Frames(1, 0.1f);
        Press(false);
        Frames(10, 0.1f);
        Assert.Equal(Vector3.One, canvas.Transform.LocalScale);
        Assert.Equal(Vector3.One, widget.Transform.LocalScale);

        void Press(bool isDown)
        {
            canvas.ReceiveEvent(Tactorix.Ui.Framework.CanvasButtons.ChangeStateEvent.ButtonPressed, isDown);
            widget.RecieveEvent(Tactorix.Ui.Framework.VisualEvents.ChangeStateEvent.ButtonPressed, isDown);
        }
    }

    [Fact]
    public void A_figure_waits_above_the_screen_and_fades_in_at_its_place()
    {
        var figure = Make<SkeletonAnimation>(
            "<node type='SkeletonAnimation'/><node type='TweenMonsterAlpha' StartAlpha='0.2' EndAlpha='1' Time='1' Delay='0.5'/>");
        // At 0.25 seconds the delay of 0.5 is still running, so the figure is kept out of sight at
        // 3000. At 0.5 it takes its place with the starting alpha, and one more second completes
        // the fade.
        Frames(1, 0.25f);
        Assert.Equal(3000, figure.Transform.Position.Y);
        Assert.Equal(0, figure.Alpha);
        Frames(1, 0.25f);
        Assert.Equal(0, figure.Transform.Position.Y);
        Assert.Equal(0.2f, figure.Alpha);
        Frames(4, 0.25f);
        Assert.Equal(0, figure.Transform.Position.Y);
        Assert.Equal(1, figure.Alpha);
    }

    [Fact]
    public void An_animation_fades_a_figure_and_switches_it_off_at_its_end()
    {
        // Fade lowers alpha from 1 to 0 within a second, and its behaviour switches the item off
        // when the state is left. The trigger therefore has to lead to another state, even an
        // empty one like Gone.
        File.WriteAllText(Path.Combine(Directory.CreateDirectory(Path.Combine(ContentFolder, "resources")).FullName, "Leaving.xml"), """
            <asset type="AnimatorController">
              <on trigger="Done" go="Gone"/>
              <state name="Fade" default="true" length="1" behaviour="DisableAfterAnimationBehaviour"><track field="RigkitAlpha.alpha" keys="0:1 1:0"/></state>
              <state name="Gone"/>
            </asset>
            """);
        var figure = Make<SkeletonAnimation>("""
            <node type="SkeletonAnimation"/><node type="AnimatedMonster" skeletonAnimation="@Item"/>
            <node type="RigkitAlpha"/><node type="Animator" Controller="res:Leaving"/>
            """);
        Frames(5, 0.1f);
        // Five steps of 0.1 reach the middle of the track, where alpha is about 0.5.
        Assert.InRange(figure.Alpha, 0.3f, 0.7f);
        Assert.True(figure.Owner.ActiveSelf);
        figure.Get<Animator>()!.SetTrigger(Animator.Hash("Done"));
        Frames(2);
        Assert.False(figure.Owner.ActiveSelf);
    }

    [Fact]
    public void A_collider_follows_its_widgets_every_third_frame()
    {
        var auto = Make<AutoCollider>(
            "<node type='AutoCollider' AutoUpdateTrigger='Update' UpdateFrames='3'/><item name='Part' pos='10 0'><node type='Widget'/></item>");
        auto.UpdateCollider();
        auto.GetInChildren<Widget>()!.Width = 40;
        // With UpdateFrames at 3, two frames still show the old width of 100; the third picks up
        // the 40 and centres the collider on the widget at X 10.
        Frames(2);
        Assert.Equal(100, auto.Collider.Size.X);
        Frames(1);
        Assert.Equal(new Vector3(10, 0, -1), auto.Collider.Center);
        Assert.Equal(new Vector3(40, 100, 1), auto.Collider.Size);
    }
}
