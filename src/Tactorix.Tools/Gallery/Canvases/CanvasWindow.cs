/*
 * Opens, closes and reopens a window and checks that its animator reports both ends. Build gives a
 * panel a CanvasGroup, a SampleWindow and a close button that calls Hide. The waits belong to the
 * checks: they look first at the middle of the animation and then past its end.
 */
using Tactorix.Ui.Framework.CanvasButtons;

namespace Tactorix.Tools.Gallery.Canvases;

/// <summary>A canvas window that opens and closes through the events of its animator.</summary>
public sealed class CanvasWindow : GalleryScene
{
    protected override void Build()
    {
        var frame = Stage.Lay("Panel", 0, 0);
        frame.SizeDelta = new(640, 420);
        var group = frame.Owner.Add<CanvasGroup>();
        // Starts unseen, so that an alpha above 0 proves that the opening has begun.
        group.Alpha = 0;
        var window = frame.Owner.Add<Widgets.SampleWindow>();
        window.Controller = "Animators/CanvasWindow";
        Stage.Write("A window", 0, 150, 40, frame);
        Stage.Write("Its buttons work as soon as they can be seen.", 0, 30, 24, frame).Rect.SizeDelta = new(560, 50);
        var clicks = 0;
        var close = Stage.Lay("Button", 0, -120, frame);
        close.GetInChildren<CanvasText>()!.Text = "Close";
        close.Get<CNVSButtonListener>()!.onClick = () =>
        {
            clicks++;
            window.Hide();
        };

        Step("opening", window.Show, 0.1f);
        Check("is on its way", () => group.Alpha > 0 && !window.IsShown);
        // Does nothing but give the animation time to end.
        Step("a moment later", () => { }, 0.3f);
        Check("has been told that it is shown", () => window.IsShown && frame.LocalScale.X == 1);
        Step("a click on its button", () => Hand.Click(close), 0.3f);
        Check("has been told that it is hidden", () => !window.IsShown && group.Alpha == 0);
        Step("a click where it was", () => Hand.Click(close));
        // The hidden button must not hear the second click, so the count stays at 1.
        Check("hits nothing", () => clicks == 1);
        Step("open again", window.Show, 0.4f);
        Check("is shown", () => window.IsShown);
    }
}
