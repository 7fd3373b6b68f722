/*
 * Puts the frame rate meter on the stage, clicks its two test buttons and its toggle, and reads
 * the results from its children by path.
 */
using Tactorix.Ui.Framework.Debugging;

namespace Tactorix.Tools.Gallery.Controls;

public sealed class FrameRates : GalleryScene
{
    protected override void Build()
    {
        var meter = Stage.Use<FPSMeter>("Blueprints/UIElements/FPSMeter", 0, 80);
        // Index 1 belongs to Inner/Test2, as its click writes this line; Inner/Test1 is clicked
        // with no action set.
        meter.SetButtonAction(1, () => meter.Log("The second test has run."));
        Step("a button without an action", () => Hand.Click(Find("Inner/Test1")));
        Step("and one with", () => Hand.Click(Find("Inner/Test2")));
        Check("writes its line", () => Text("Inner/Log") == "The second test has run." && Text("Inner/Current") is not ("" or "0"));
        Step("folded away", () => Hand.Click(Find("Toggle")));
        // Toggle lies outside Inner, so it stays when Inner is switched off.
        Check("leaves the button alone", () => !Find("Inner").Owner.ActiveSelf);

        Transform Find(string path) => meter.Transform.Child(path)!;
        string Text(string path) => Find(path).Get<LabelWidget>()!.Text;
    }
}
