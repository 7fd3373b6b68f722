/*
 * Chooses the sprite names of an ImageButton by type and state. SetUIButtonSprite gives the button
 * its ordinary set and may recolour a label, while SetButtonState pins one look by putting the
 * same sprite in several slots. Both end in SetSprites, and nothing is remembered between calls,
 * so the last call decides.
 */
namespace Tactorix.Foundation.Util;

public enum UIButtonType
{
    No = 0,
    Green = 1,
    Yellow = 2,
    Grey = 3,
    Brown = 4,
}

public enum UIButtonStateType
{
    Normal = 0,
    Pressed = 1,
    Disabled = 2,
}

// The sprites of the widget toolkit's buttons.
public static partial class MyUtil
{
    private const string ButtonOff = "button_disabled";

    /// <summary>Sets a button's sprites and the matching colour of its label.</summary>
    public static void SetUIButtonSprite(UIButtonType button_type, ImageButton button, LabelWidget? button_label = null)
    {
        // No and unlisted types give empty normal and pressed names and a null colour, so the
        // label keeps the colour it had.
        var (normal, pressed, label) = button_type switch
        {
            UIButtonType.Green => ("button_green_normal", "button_green_pressed", BUTTON_LABEL_GREEN_COLOR),
            UIButtonType.Yellow => ("button_yellow_normal", "button_yellow_pressed", BUTTON_LABEL_YELLOW_COLOR),
            UIButtonType.Grey => (ButtonOff, ButtonOff, BUTTON_LABEL_DISABLED),
            UIButtonType.Brown => ("button_tree_normal", "button_tree_pressed", BUTTON_LABEL_BROWN_COLOR),
            _ => ("", "", default(Color?)),
        };
        SetSprites(button, normal, pressed, ButtonOff);
        if (button_label != null && label is { } color)
            button_label.Color = color;
    }

    /// <summary>Shows a green, yellow or brown button in this state, whatever the pointer does. Other types stay unchanged.</summary>
    public static void SetButtonState(UIButtonType button_type, UIButtonStateType button_state, ImageButton button)
    {
        var name = button_type switch
        {
            UIButtonType.Green => "button_green",
            UIButtonType.Yellow => "button_yellow",
            UIButtonType.Brown => "button_tree",
            _ => "",
        };
        // No and Grey end here with their sprites untouched.
        if (name.Length == 0)
            return;
        var pressed = $"{name}_pressed";
        switch (button_state)
        {
            case UIButtonStateType.Normal:
                SetSprites(button, $"{name}_normal", pressed, ButtonOff);
                break;
            case UIButtonStateType.Pressed:
                // The pressed sprite also fills the normal slot, so the look holds without a
                // pointer. Green keeps it in the disabled slot too; yellow and brown show
                // button_disabled there.
                SetSprites(button, pressed, pressed, button_type == UIButtonType.Green ? pressed : ButtonOff);
                break;
            case UIButtonStateType.Disabled:
                SetSprites(button, ButtonOff, ButtonOff, ButtonOff);
                break;
        }
    }

    public static void SetButtonStatePressed(bool pressed, UIButtonType button_type, ImageButton button) =>
        SetButtonState(button_type, pressed ? UIButtonStateType.Pressed : UIButtonStateType.Normal, button);

    private static void SetSprites(ImageButton button, string normal, string pressed, string disabled)
    {
        button.NormalSprite = normal;
        button.HoverSprite = normal;
        button.PressedSprite = pressed;
        button.DisabledSprite = disabled;
        // Target gets the normal name whatever state the button is in, so a pinned look has to
        // arrive as normal: Disabled passes button_disabled for it.
        if (button.Target != null)
            button.Target.SpriteName = normal;
    }
}
