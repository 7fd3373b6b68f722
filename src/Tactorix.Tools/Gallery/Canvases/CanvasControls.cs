/*
 * Works a slider, two text fields and a drop-down as a player would and checks what they report.
 * Build runs three independent parts, each with its own controls at its own place on the stage.
 * Within a part the steps lean on each other: focus, typed text and the chosen option carry over
 * to the next one.
 */
using System.Numerics;

namespace Tactorix.Tools.Gallery.Canvases;

public sealed class CanvasControls : GalleryScene
{
    protected override void Build()
    {
        Slider();
        TextField();
        Menu();
    }

    private void Slider()
    {
        Stage.Write("slider", -480, 200, 22);
        var slider = Stage.Lay("Slider", -480, 140).Get<CanvasSlider>()!;
        var bar = Stage.Lay("ProgressBar", -480, 60).Get<CanvasSlider>()!;
        // Hands the slider's own value on, which is why the checks can compare the two for exact
        // equality.
        slider.ValueChanged += value => bar.Value = value;
        Step("dragging the knob to the right", () => Hand.Drag(slider.Handle!, new(60, 0)));
        Check("moves the bar below too", () => slider.Value > 0.7f && bar.Value == slider.Value);
        Step("set by code", () => slider.Value = 0.3f);
        Check("is told like a drag", () => bar.Value == 0.3f);
    }

    private void TextField()
    {
        Stage.Write("text fields", 0, 200, 22);
        var name = Stage.Lay("TextField", 0, 140).Get<CanvasInput>()!;
        var code = Stage.Lay("TextField", 0, 50).Get<CanvasInput>()!;
        ((CanvasText)name.Placeholder!).Text = "Your name";
        ((CanvasText)code.Placeholder!).Text = "A code";
        name.CharacterLimit = 24;
        // A '\0' drops the character, so "Old 123Brockwyn" arrives as the 12 characters "Old
        // Brockwyn".
        name.Validator = (_, _, c) => char.IsDigit(c) ? '\0' : c;
        Step("typing", () =>
        {
            Hand.Click(name.Transform);
            Hand.Type("Old 123Brockwyn");
        }, 0.5f);
        Check("leaves out digits", () => name.IsSelected && name.Text == "Old Brockwyn");
        // Types without a new click and so needs the field to have kept the focus. 12 + 20
        // characters would make 32, and the limit stops them at 24.
        Step("more than it can show", () => Hand.Type(" of the Silver Spoon"), 0.5f);
        Check("ends at the limit", () => name.Text.Length == 24);
        Step("the other field", () =>
        {
            Hand.Click(code.Transform);
            Hand.Type("teapot");
            // Return ends the editing, so afterwards neither field is selected.
            Hand.Press(Key.Return);
        });
        Check("has had the keyboard", () => code.Text == "teapot" && !name.IsSelected && !code.IsSelected);
    }

    private void Menu()
    {
        Stage.Write("drop-down", 480, 200, 22);
        var menu = Stage.Lay("DropDown", 480, 140).Get<DropDown>()!;
        menu.Options = ["My purchase", "A fault in a match", "Something else"];
        Step("a click", () => Hand.Click(menu.Transform));
        Check("shows its options", () => menu.IsExpanded);
        // 105 below the middle of the menu lies the second option, whose Value is 1 as counting
        // starts at 0.
        Step("a click on the second", () => Hand.Click(menu.Transform, new Vector2(0, -105)));
        Check("has chosen it", () => menu is { Value: 1, IsExpanded: false } && menu.Caption!.Text == "A fault in a match");
        Step("opened once more", menu.Show);
        Step("an option less", () =>
        {
            menu.Options.RemoveAt(0);
            // The list is open already, so it has to be told that Options has changed.
            menu.Refresh();
        });
        Check("shows in the open list", () => menu.List!.GetInChildren<CanvasText>()!.Text == "A fault in a match");
        // Far from the menu at x 480, so the list closes and Value keeps its 1.
        Step("a click elsewhere", () => Hand.Click(Stage.Canvas.Transform, new(0, -200)));
        Check("closes it", () => menu is { Value: 1, IsExpanded: false });
    }
}
