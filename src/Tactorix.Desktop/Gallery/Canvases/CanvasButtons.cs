/*
 * Walks four canvas buttons through presses, clicks and two ways of being switched off. Build lays
 * them out through Add, then lists steps that move the scripted hand, with checks after them. The
 * checks share one click counter and expect running totals, so the steps depend on their order.
 */
namespace Tactorix.Desktop.Gallery.Canvases;

public sealed class CanvasButtons : GalleryScene
{
    private int _clicks;

    protected override void Build()
    {
        var play = Add("button_green", "Play", -130, 120);
        var buy = Add("button_yellow", "<sprite name=\"coin\"> 250", 130, 120);
        var leave = Add("button_red", "Leave", -130, 10);
        var locked = Add("button_grey", "Locked", 130, 10);

        Step("pressed", () => Hand.Press(play.Transform));
        Check("shows its face sunk", () => play.IsPressed);
        Step("released", () => Hand.Release());
        Check("is up again and has clicked", () => !play.IsPressed && _clicks == 1);
        // The pointer goes down on one button and up on another, which must count for neither; the
        // shared counter would show both.
        Step("pressed and left", () =>
        {
            Hand.Press(play.Transform);
            Hand.MoveTo(leave.Transform);
            Hand.Release();
        });
        Check("has not clicked", () => _clicks == 1);
        Step("the others in a row", () =>
        {
            Hand.Click(buy.Transform);
            Hand.Click(leave.Transform);
            Hand.Click(locked.Transform);
        });
        // One click is left from the first press, and these three add one each; a grey face alone
        // doesn't lock a button.
        Check("have all clicked", () => _clicks == 4);

        var group = locked.Owner.Add<CanvasGroup>();
        Step("a group that takes no events", () =>
        {
            (group.Alpha, group.Interactable) = (0.5f, false);
            Hand.Click(locked.Transform);
        });
        Check("doesn't hear", () => _clicks == 4);
        Step("the whole toolkit switched off", () =>
        {
            // Comes last, since no later step could click.
            EventSystem.Current!.Enabled = false;
            Hand.Click(play.Transform);
        });
        Check("hears nothing", () => _clicks == 4);
    }

    private PressedFace Add(string face, string text, float x, float y)
    {
        var button = Stage.Lay("Button", x, y);
        // PressedFace finds the sunk picture by adding _down to this sprite's name.
        button.Get<CanvasImage>()!.Sprite = Resources.Load<SpriteAtlas>("Atlases/ui")!.GetSprite(face);
        button.GetInChildren<CanvasText>()!.Text = text;
        var listener = button.Owner.Add<PressedFace>();
        listener.Clicked = () => _clicks++;
        return listener;
    }
}
