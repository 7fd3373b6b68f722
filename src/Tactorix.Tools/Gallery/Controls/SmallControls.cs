/*
 * Tries a tick box, a number field, a sliding bar and three ways to make a reward card look
 * unavailable. Build creates everything first and then plays the steps in order, each going on
 * from the state the last one left. The number therefore grows from 1 to 125 and 1250, and the box
 * is ticked and later unticked. Card supplies the three cards, Type the keyboard input.
 */
using Tactorix.Ui.Framework.Colors;
using Tactorix.Ui.Framework.SmallControls;

namespace Tactorix.Tools.Gallery.Controls;

/// <summary>A box to tick, a number to edit, a bar that glides, and the ways to show that something is not available.</summary>
public sealed class SmallControls : GalleryScene
{
    private const string Elements = "Blueprints/UIElements/";

    protected override void Build()
    {
        new SceneItem("Initializer", Stage.Root.Owner).Add<Initializer>();
        var frame = Stage.Use<SpriteWidget>(Elements + "FeltPanel", 0, 0);
        (frame.Width, frame.Height) = (640, 440);
        var box = Stage.Use<CheckMarkWithLabel>(Elements + "CheckMarkWithLabel", -240, 150);
        box.GetInChildren<LabelWidget>()!.Text = "Ask me again";
        var ticks = 0;
        box.SetAction(() => ticks++);
        var number = Stage.Use<InputIntWithLabel>(Elements + "NumberField", 190, 150);
        var bar = Stage.Use<CustomProgressBar>(Elements + "SlidingBar", 0, 80);
        var faded = Card(-170).Add<WidgetFade>();
        // The grey effect needs a panel to work on, so one is added to the card's own item, one
        // step deeper in the drawing order.
        var grey = Card(0).Add<GrayscalePanel>();
        (grey.effectPanel = grey.Owner.Add<Panel>()).DepthDelta = 1;
        // These effects sit on the Icon child, so they turn the picture grey and not the whole
        // card.
        var icon = Card(170).Transform.Child("Icon")!.Owner.Add<SpriteEffects>();

        // The offset of 120 to the right hits the label instead of the box.
        Step("a click on the label", () => Hand.Click(box.Transform, new(120, 0)));
        Check("ticks the box", () => box.Checked && ticks == 1);
        // The field starts with 1 and typing adds to the end, so 25 makes 125, and the 0 typed
        // later makes 1250.
        Step("typing behind the 1", () => Type("25"));
        Step("return", () => Hand.Press(Key.Return));
        Check("takes the number", () => number.Quantity == 125);
        Step("typing again", () => Type("0"));
        // This click does two things: it leaves the field, which takes the number, and it unticks
        // the box.
        Step("a click elsewhere", () => Hand.Click(box.Transform));
        Check("takes it as well", () => number.Quantity == 1250 && !box.Checked);
        Step("typing nonsense", () => Type("x"));
        Step("return", () => Hand.Press(Key.Return));
        Check("keeps the number, and shows it", () => number.Quantity == 1250 && number.GetInChildren<LabelWidget>()!.Text == "1250");
        Step("three quarters", () => bar.Value = 0.75f, 0.4f);
        // The comparison is exact, so the bar must have finished gliding within the 0.4 seconds of
        // the step.
        Check("has got there", () => bar.GetInChildren<Panel>()!.ClipOffset.X == -55);
        Step("dimmed, grey, and with a grey picture", () =>
        {
            // The icons are gathered before the first fading; the way back needs only SetFaded.
            faded.GetIcons();
            faded.SetFaded(true);
            grey.Apply();
            icon.ApplyGrayscale(1);
        });
        Step("as before", () =>
        {
            faded.SetFaded(false);
            grey.Restore();
            icon.ApplyGrayscale(0);
        });

        // Clicks the field first so that the keys go to it, which matters after return or a click
        // elsewhere has ended the last input.
        void Type(string text)
        {
            Hand.Click(number.Transform);
            Hand.Type(text);
        }
    }

    private SceneItem Card(float x)
    {
        var card = Stage.Use(Elements + "RewardCard", x, -70);
        Lists.Prize.Many(3)[2].ShowOnCard(card.Transform);
        return card;
    }
}
