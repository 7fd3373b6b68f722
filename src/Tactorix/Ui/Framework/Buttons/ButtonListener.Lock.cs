namespace Tactorix.Ui.Framework.Buttons;

// The lock that all buttons of the game share, those of canvases too.
public sealed partial class ButtonListener
{
    private static readonly HashSet<SceneItem> ExceptionButtonsForDisable = [];

    /// <summary>Off while only exceptions may be pressed.</summary>
    public static bool AllButtonsInteractive { get; private set; } = true;

    /// <summary>Opening the lock forgets the exceptions.</summary>
    public static void SetAllButtonsInteractive(bool value)
    {
        AllButtonsInteractive = value;
        if (value)
            ExceptionButtonsForDisable.Clear();
    }

    /// <summary>The button works while the lock is closed, until it is opened the next time.</summary>
    public static void AddExceptionButton(SceneItem button) => ExceptionButtonsForDisable.Add(button);

    public static void AddExceptionButton(IEnumerable<SceneItem> buttons) => ExceptionButtonsForDisable.UnionWith(buttons);

    /// <summary>Whether the lock lets this button's taps through.</summary>
    public static bool IsLetThrough(SceneItem button) => AllButtonsInteractive || ExceptionButtonsForDisable.Contains(button);
}
