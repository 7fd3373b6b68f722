/*
 * Tries out canvas buttons: the pressed face, clicks, presses that are broken off, and three ways
 * to silence a button. Add wires each button to the one counter _clicks, and the checks compare it
 * with the running total. The total carries over from step to step, so a step that is added or
 * moved changes the numbers expected after it.
 */
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.CanvasButtons;
using ButtonEventListener = Tactorix.Ui.Framework.CanvasButtons.ButtonEventListener;

namespace Tactorix.Tools.Gallery.Canvases;

public sealed class CanvasButtons : GalleryScene
{
    /// <summary>
    /// Shared by all four buttons: 1 after the first release, 4 once the other three have been
    /// clicked, and still 4 at the end.
    /// </summary>
    private int _clicks;

    protected override void Build()
    {
        var play = Add(BackgroundButtonStates.Default, "Play", -130, 120);
        var buy = Add(BackgroundButtonStates.Yellow, "<sprite name=\"coin\"> 250", 130, 120);
        var leave = Add(BackgroundButtonStates.Negative, "Leave", -130, 10);
        var locked = Add(BackgroundButtonStates.Locked, "Locked", 130, 10);
        var face = play.GetInChildren<CanvasImage>()!;

        Step("pressed", () => Hand.Press(play.Transform));
        Check("shows its face sunk", () => play.IsPressed() && face.Sprite!.Name == "button_green_down");
        Step("released", () => Hand.Release());
        Check("is up again and has clicked", () => !play.IsPressed() && face.Sprite!.Name == "button_green" && _clicks == 1);
        Step("pressed and left", () =>
        {
            Hand.Press(play.Transform);
            // The pointer is over another button when it is let go, so neither of the two may
            // count a click.
            Hand.MoveTo(leave.Transform);
            Hand.Release();
        });
        Check("has not clicked", () => _clicks == 1);
        Step("the others in a row", () =>
        {
            Hand.Click(buy.Transform);
            Hand.Click(leave.Transform);
            // The locked state is a matter of looks here: this button still counts, which makes
            // the total 1 + 3 = 4.
            Hand.Click(locked.Transform);
        });
        Check("have all clicked", () => _clicks == 4);

        Step("more than the player has", () => buy.Get<DefaultButtonComponent>()!.SetNotEnoughColor(true));
        Step("locked while it is pressed", () =>
        {
            Hand.Press(buy.Transform);
            // Runs between press and release, so the lock meets a button that is held down and has
            // to bring it up by itself.
            Hand.Do(() => ButtonListener.SetAllButtonsInteractive(false));
            Hand.Release();
        });
        Check("comes up without a click", () => !buy.IsPressed() && _clicks == 4);
        // Lifted before the next steps, so that their silence comes from the group and the event
        // system and not from this lock.
        Step("open again", () => ButtonListener.SetAllButtonsInteractive(true));

        var group = locked.Owner.Add<CanvasGroup>();
        Step("a group that takes no events", () =>
        {
            group.Alpha = 0.5f;
            group.Interactable = false;
            Hand.Click(locked.Transform);
        });
        Check("doesn't hear", () => _clicks == 4);
        Step("the whole toolkit switched off", () =>
        {
            EventSystem.Current!.Enabled = false;
            Hand.Click(play.Transform);
        });
        Check("hears nothing", () => _clicks == 4);
    }

    private CNVSButtonListener Add(BackgroundButtonStates state, string text, float x, float y)
    {
        var button = Stage.Lay("Button", x, y);
        button.Get<DefaultButtonComponent>()!.SetBgState(state);
        button.GetInChildren<CanvasText>()!.Text = text;
        var listener = button.Get<CNVSButtonListener>()!;
        ButtonEventListener.SetFunctionToButton(listener, () => _clicks++);
        return listener;
    }
}
