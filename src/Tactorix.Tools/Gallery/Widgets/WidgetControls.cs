/*
 * Tries a slider, a toggle and two text fields, each kind in a column of its own. Build calls one
 * method per kind, and each places its widgets and then adds its own steps and checks. Within a
 * method a step starts from the state that the step before has left, so their order matters.
 */
namespace Tactorix.Tools.Gallery.Widgets;

public sealed class WidgetControls : GalleryScene
{
    protected override void Build()
    {
        Slider();
        Toggle();
        TextField();
    }

    private void Slider()
    {
        Stage.Note("slider", -300, 130);
        var slider = Stage.Use<WidgetSlider>("Blueprints/UIElements/Slider", -300, 90);
        var bar = Stage.Use<WidgetSlider>("Blueprints/UIElements/ProgressBar", -300, 30);
        // The bar gets its value here alone, so the check that both are equal shows that dragging
        // raises OnChange.
        slider.OnChange += () => bar.Value = slider.Value;
        Step("dragging the knob to the right", () => Hand.Drag(slider.Thumb!, new(60, 0)));
        Check("moves the bar below too", () => slider.Value > 0.7f && bar.Value == slider.Value);
        // Five steps lie at 0, 0.25, 0.5, 0.75 and 1, so the value above 0.7 that the drag has
        // left snaps to 0.75.
        Step("with five steps", () => slider.Steps = 5);
        Check("sits on one", () => slider.Value is 0.75f);
    }

    private void Toggle()
    {
        Stage.Note("toggle", 0, 130);
        var toggle = Stage.Use<WidgetToggle>("Blueprints/UIElements/Toggle", 0, 80);
        Step("a click", () => Hand.Click(toggle.Transform));
        Check("is on", () => toggle.Value && toggle.Mark!.Enabled);
        Step("and another", () => Hand.Click(toggle.Transform));
        Check("is off", () => !toggle.Value && !toggle.Mark!.Enabled);
        Step("on by code", () => toggle.Value = true);
    }

    private void TextField()
    {
        Stage.Note("text fields", 300, 130);
        var name = Stage.Use<WidgetInput>("Blueprints/UIElements/TextField", 300, 90);
        var secret = Stage.Use<WidgetInput>("Blueprints/UIElements/TextField", 300, 30);
        name.DefaultText = "Your name";
        name.CharacterLimit = 24;
        // Returning '\0' drops the character, so "Old 123Brockwyn" arrives as "Old Brockwyn", 12
        // characters long.
        name.Validator = (text, at, c) => char.IsDigit(c) ? '\0' : c;
        secret.DefaultText = "Password";
        secret.Password = true;
        Check("shows what belongs there", () => name.Label!.Text == "Your name");
        Step("typing", () =>
        {
            Hand.Click(name.Transform);
            Hand.Type("Old 123Brockwyn");
        }, 0.5f);
        Check("leaves out digits", () => name.IsSelected && name.Value == "Old Brockwyn");
        // These 20 characters would make 32 with the 12 already there, so the last 8 are cut at
        // the limit of 24.
        Step("more than it can show", () => Hand.Type(" of the Silver Spoon"), 0.5f);
        Check("ends at the limit", () => name.Value.Length == 24);
        Step("going back", () =>
        {
            // Each key press takes a frame of its own. Twelve of them bring 24 characters back to
            // the first 12.
            for (var i = 0; i < 12; i++)
                Hand.Press(Key.Backspace);
        });
        Check("has the first words left", () => name.Value == "Old Brockwyn");
        Step("the other field", () =>
        {
            Hand.Click(secret.Transform);
            Hand.Type("teapot");
        });
        Check("hides its text and has the keyboard", () => !name.IsSelected && secret.Label!.Text == "••••••");
        Step("return", () => Hand.Press(Key.Return));
        Check("ends the typing", () => !secret.IsSelected);
    }
}
