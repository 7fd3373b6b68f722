/*
 * Runs the waiting spinner in both toolkits side by side. The checks compare the alpha of one
 * sprite over time to see that it turns, even while the game's time stands still.
 */
using Tactorix.Ui.Framework.Waiting;

namespace Tactorix.Tools.Gallery.Controls;

public sealed class Spinners : GalleryScene
{
    protected override void Build()
    {
        Stage.Use("Blueprints/UIElements/FeltPanel", -150, 0);
        Stage.Lay("Panel", 210, 0).SizeDelta = new(330, 250);
        var widget = Stage.Use("Blueprints/UIElements/Spinner", -150, 0).Get<Spinner>()!;
        var canvas = Stage.Lay("Spinner", 210, 0).Get<Spinner>()!;
        // The spinner is hidden until it is started, so the search has to include inactive items.
        var first = widget.GetInChildren<SpriteWidget>(inactive: true)!;
        var alpha = 0f;

        Check("are hidden at first", () => !widget.Owner.ActiveSelf && !canvas.Owner.ActiveSelf);
        Step("started", () =>
        {
            widget.StartAnim();
            canvas.StartAnim();
            alpha = first.Alpha;
        }, 0.35f);
        Check("turn", () => first.Alpha != alpha);
        // Stops the game's time and takes a new alpha to compare with, both in one assignment.
        Step("while the game stands still", () => (Time.Scale, alpha) = (0, first.Alpha), 0.35f);
        Check("turn on", () => first.Alpha != alpha);
        Step("stopped", () =>
        {
            // Time has to run again before the scene ends. Only the widget is stopped, and the
            // canvas spinner must stay visible.
            Time.Scale = 1;
            widget.Stop();
        });
        Check("is hidden", () => !widget.Owner.ActiveSelf && canvas.Owner.ActiveSelf);
    }
}
