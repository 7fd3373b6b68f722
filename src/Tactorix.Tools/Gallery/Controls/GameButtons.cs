/*
 * Lays out three large buttons and three round ones and drives the large ones with simulated
 * clicks and presses. Add binds each large button to the same counter, so the checks tell from the
 * running total whether a click came through. The steps build on one another: a step added or
 * removed in between shifts the totals that later checks expect.
 */
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Tools.Gallery.Controls;

/// <summary>Buttons as screens use them: bound to actions, locked one by one and all together.</summary>
public sealed class GameButtons : GalleryScene
{
    /// <summary>
    /// Shared by the three large buttons. It goes 3 after the first clicks, 4 after the locked tap,
    /// 5 through the exception and 6 once all are open.
    /// </summary>
    private int _clicks;

    protected override void Build()
    {
        var play = Add("GreenButton", "Play", -190, 150);
        var buy = Add("YellowButton", "[coin] 250", 0, 150);
        var leave = Add("RedButton", "Leave", 190, 150);
        // The sprite on the button itself; its name shows which face is drawn, such as
        // button_grey_down for locked and pressed.
        var face = buy.Get<SpriteWidget>()!;
        Round("icon_gift", "Events", -190);
        Round("icon_basket", "Shop", 0);
        Round("icon_trophy", "Season", 190);

        Step("a click on each", () =>
        {
            Hand.Click(play.Transform);
            Hand.Click(buy.Transform);
            Hand.Click(leave.Transform);
        });
        Check("runs what is bound", () => _clicks == 3);
        Step("more than the player has", () => buy.SetNoFundsState(true));
        Step("enough again", () => buy.SetNoFundsState(false));
        Step("locked", () => buy.SetLocked(true));
        Check("shows the grey face", () => face.SpriteName == "button_grey");
        // SetLocked changes the look but still lets the action run: this press and the release
        // below raise the count from 3 to 4.
        Step("pressed all the same", () => Hand.Press(buy.Transform));
        Check("sinks", () => face.SpriteName == "button_grey_down" && buy.pressedState);
        Step("and released", () => Hand.Release());
        Check("answers the tap", () => _clicks == 4);
        Step("open again", () => buy.SetLocked(false));
        Check("is yellow again", () => face.SpriteName == "button_yellow");

        Step("all buttons locked but one", () =>
        {
            ButtonListener.SetAllButtonsInteractive(false);
            // Play is excepted from the lock on all buttons. Of the two clicks that follow only
            // the one on Play counts, so the total goes from 4 to 5.
            ButtonListener.AddExceptionButton(play.Owner);
            Hand.Click(leave.Transform);
            Hand.Click(play.Transform);
        });
        Check("lets the exception through", () => _clicks == 5);
        Step("the lock opened", () =>
        {
            ButtonListener.SetAllButtonsInteractive(true);
            Hand.Click(leave.Transform);
        });
        Check("hears again", () => _clicks == 6);

        Step("a button that scrolls away under the finger", () =>
        {
            Hand.Press(play.Transform);
            // The button moves 10 units while the hand still holds it, and that alone must end its
            // pressed state.
            Hand.Do(() => play.Transform.LocalPosition += new System.Numerics.Vector3(0, 10, 0));
        });
        Check("is no longer pressed", () => !play.pressedState);
        // The release comes after the check, which would otherwise pass without the movement
        // having done anything.
        Step("released", () => Hand.Release());
    }

    private ChangeStateButton Add(string blueprint, string text, float x, float y)
    {
        var button = Stage.Use<ChangeStateButton>("Blueprints/UIElements/" + blueprint, x, y);
        button.GetInChildren<LabelWidget>()!.Text = text;
        ButtonEventListener.AddFunctionToButton(button, () => _clicks++);
        return button;
    }

    /// <summary>
    /// Round buttons get no action, so they have no part in the click count.
    /// </summary>
    private void Round(string icon, string text, float x)
    {
        var button = Stage.Use("Blueprints/UIElements/RoundButton", x, 30).Transform;
        button.Child("Icon")!.Get<SpriteWidget>()!.SpriteName = icon;
        button.Child("Label")!.Get<LabelWidget>()!.Text = text;
        button.Child("Badge/Count")!.Get<LabelWidget>()!.Text = "3";
    }
}
