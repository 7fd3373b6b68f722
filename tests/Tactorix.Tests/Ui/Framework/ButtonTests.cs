/*
 * Exercises the click paths of two kinds of button: widget buttons, driven here by calls on
 * ButtonListener, and canvas buttons, driven by pointer events. Bound actions add words to one
 * shared list, so the asserts check which actions ran and also in what order. The lock on all
 * buttons, its exceptions and the mask areas are set through static members, so the steps inside a
 * test depend on the ones before them.
 */
using Tactorix.Meta.Tutorial;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.CanvasButtons;
using CanvasBinder = Tactorix.Ui.Framework.CanvasButtons.ButtonEventListener;
using WidgetBinder = Tactorix.Ui.Framework.Buttons.ButtonEventListener;

namespace Tactorix.Tests.Ui.Framework;

public class ButtonTests : GameTest
{
    private readonly List<string> _told = [];
    private readonly ButtonListener _button;

    public ButtonTests() => _button = Place<ButtonListener>();

    [Fact]
    public void A_button_runs_its_last_bound_action_unless_it_is_locked()
    {
        // The second binding replaces this one, so "old" must never turn up in the list. Binding
        // through the owner item reaches the same button.
        WidgetBinder.AddFunctionToButton(_button, () => _told.Add("old"));
        WidgetBinder.AddFunctionToButton(_button.Owner, () => _told.Add("click"));
        WidgetBinder.AddFunctionToButtonDown(_button, () => _told.Add("down"));
        _button.OnPress(true);
        _button.OnPress(false);
        _button.OnClick();
        // The lock swallows the next FakeClick. The one after it passes because the button has
        // become an exception, and that gives the second "click".
        ButtonListener.SetAllButtonsInteractive(false);
        _button.FakeClick();
        ButtonListener.AddExceptionButton(_button.Owner);
        _button.FakeClick();
        ButtonListener.SetAllButtonsInteractive(true);
        ButtonListener.SetAllButtonsInteractive(false);
        _button.FakeClick(); // exceptions are forgotten with each opening
        Assert.Equal(["down", "click", "click"], _told);
    }

    [Theory]
    [InlineData(49, 1)]
    [InlineData(50, 0)]
    public void Buttons_in_lists_decide_by_the_way_of_the_finger(int pixels, int clicks)
    {
        // With this flag the distance between press and release decides: 49 pixels still make a
        // click, 50 make none. The click comes from the release, so the OnClick below must not
        // raise the count to 2.
        _button.modulateByDistance = true;
        WidgetBinder.AddFunctionToButton(_button, () => _told.Add("click"));
        Host.Press(new(100, 100));
        Frames(1);
        _button.OnPress(true);
        Host.MovePointer(new(100 + pixels, 100));
        Frames(1);
        _button.OnPress(false);
        _button.OnClick(); // the toolkit's own word does not count
        Assert.Equal(clicks, _told.Count);
    }

    [Fact]
    public void Mistakes_of_binding_are_told()
    {
        WidgetBinder.AddFunctionToButton((SceneItem?)null, () => { });
        ExpectLogged("BUTTON IS NULL");
        WidgetBinder.AddFunctionToButton(new SceneItem("Stone"), () => { });
        ExpectLogged("Stone is no button");
        CanvasBinder.SetFunctionToButton(null, () => { });
        ExpectLogged("BUTTON IS NULL");
        _button.SetClickEnabled(false);
        _button.FakeClick();
        ExpectLogged("Is Not Interactive");
    }

    [Fact]
    public void Tutorials_hear_of_clicks_before_the_action()
    {
        Locator.Register(Stub.Of<ITutorialController>(("ReceiveTrigger", args =>
        {
            // Removing the trigger from within its own call changes the button's triggers while
            // they are being sent, and the click must survive that. The second FakeClick then
            // finds no trigger and adds only "click".
            _told.Add((string)args[0]!);
            _button.RemoveTutorialTrigger(_told[^1]); // while the triggers are sent
            return null;
        })));
        WidgetBinder.AddFunctionToButton(_button, () => _told.Add("click"));
        _button.AddTutorialTrigger("tapped");
        _button.FakeClick();
        _button.FakeClick();
        Assert.Equal(["tapped", "click", "click"], _told);
    }

    [Fact]
    public void Canvas_buttons_obey_their_own_lock_and_the_mask()
    {
        new SceneItem("Camera") { Tag = "MainCamera" }.Add<Camera>();
        var button = Place<CNVSButtonListener>();
        CanvasBinder.SetFunctionToButton(button, () => _told.Add("bound"));
        button.onDown = () => _told.Add("down");
        var tap = new PointerEventData { PressPosition = new(640, 360) };
        Tap();
        // The lock stops the bound action but not onDown, so the locked tap adds a lone "down".
        // The tap made as an exception adds both words again.
        CanvasBinder.AllButtonsInteractive = false;
        Tap();
        CanvasBinder.AddExceptionButton(button);
        Tap();
        CanvasBinder.AllButtonsInteractive = true;
        Assert.Equal(["down", "bound", "down", "down", "bound"], _told);

        _told.Clear();
        // An area around 1000 does not hold the tap, and now even onDown is silent. The area
        // around 0 does hold it, so a press at 640, 360 reaches Contains with an x near 0, not as
        // raw pixels. One fitting area is enough, since the first is still registered.
        var elsewhere = new Spot(1000);
        RaycastMask.AddValidArea(elsewhere);
        Tap();
        RaycastMask.AddValidArea(new Spot(0));
        Tap();
        Assert.Equal(["down", "bound"], _told);
        // A tap with the right button adds nothing, so the count stays at the 2 words of the last
        // left tap.
        tap.Button = PointerButton.Right;
        Tap();
        Assert.Equal(2, _told.Count);

        void Tap()
        {
            button.OnPointerDown(tap);
            button.OnPointerUp(tap);
            button.OnPointerClick(tap);
        }
    }

    private sealed class Spot(float x) : IMaskArea
    {
        public bool Contains(System.Numerics.Vector2 coords) => MathF.Abs(coords.X - x) < 10;
    }
}
