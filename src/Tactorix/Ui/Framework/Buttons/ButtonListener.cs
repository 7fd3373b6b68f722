namespace Tactorix.Ui.Framework.Buttons;

/// <summary>The lock that all buttons of the game share.</summary>
public sealed class ButtonListener : SceneNodeExt
{
    /// <summary>Off while no button may be pressed.</summary>
    public static bool AllButtonsInteractive { get; private set; } = true;

    public static void SetAllButtonsInteractive(bool value) => AllButtonsInteractive = value;
}
