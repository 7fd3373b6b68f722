using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Economy.Shop.Screens;

internal static class ButtonFace
{
    /// <summary>Gives a button another colour, such as "button_green" for what is free. A locked one stays grey.</summary>
    public static void SetFace(this ChangeStateButton button, string sprite)
    {
        if (button.lockedState || button.Get<ImageButton>() is not { } face || face.NormalSprite == sprite)
            return;
        face.NormalSprite = sprite;
        face.PressedSprite = sprite + "_down";
        face.Target!.SpriteName = sprite;
    }
}
