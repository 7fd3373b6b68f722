/*
 * Puts four buttons on the stage and tries them with scripted hovering, pressing, leaving and
 * clicking. Add gives each button a ClickCounter, whose callback raises the shared _clicks. The
 * checks compare that running total, so they depend on the order of the steps.
 */
namespace Tactorix.Tools.Gallery.Widgets;

public sealed class WidgetButtons : GalleryScene
{
    private int _clicks;

    protected override void Build()
    {
        var play = Add("GreenButton", "Play", -90, 90);
        var buy = Add("YellowButton", "[coin] 250", 90, 90);
        var leave = Add("RedButton", "Leave", -90, 10);
        var locked = Add("GreyButton", "Locked", 90, 10);
        var back = play.Get<SpriteWidget>()!;

        Step("under the pointer", () => Hand.MoveTo(play.Transform));
        Check("is hovered", () => WidgetTools.Hovered == play);
        Step("pressed", () => Hand.Press(play.Transform));
        Check("shows its face sunk", () => back.SpriteName == "button_green_down");
        Step("released", () => Hand.Release());
        Check("is up again and has clicked", () => back.SpriteName == "button_green" && _clicks == 1);
        // The release comes over another button than the press, so neither of the two may count it
        // and the total stays 1.
        Step("pressed and left", () =>
        {
            Hand.Press(play.Transform);
            Hand.MoveTo(leave.Transform);
            Hand.Release();
        });
        Check("has not clicked", () => _clicks == 1);
        // One click on each of three buttons takes the count from 1 to 4. The grey one counts too.
        Step("the others in a row", () =>
        {
            Hand.Click(buy.Transform);
            Hand.Click(leave.Transform);
            Hand.Click(locked.Transform);
        });
        Check("have all clicked", () => _clicks == 4);
        // Just the collider goes. The button stays in view, but the pointer no longer finds it.
        Step("switched off", () =>
        {
            play.Get<BoxCollider>()!.Enabled = false;
            Hand.Click(play.Transform);
        });
        Check("doesn't hear", () => _clicks == 4);
    }

    private SceneItem Add(string blueprint, string text, float x, float y)
    {
        var button = Stage.Use("Blueprints/UIElements/" + blueprint, x, y);
        button.GetInChildren<LabelWidget>()!.Text = text;
        button.Add<ClickCounter>().Clicked = () => _clicks++;
        return button;
    }
}

/// <summary>Passes on the clicks on its item.</summary>
public sealed class ClickCounter : SceneNode, IClick
{
    public Action? Clicked { get; set; }

    public void OnClick() => Clicked?.Invoke();
}
