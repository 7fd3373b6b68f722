namespace Tactorix.Ui.Framework.Buttons;

// The lock that all buttons of the game share, those of canvases too.
public sealed partial class ButtonListener
{
    private static readonly ButtonLock<SceneItem> Lock = new();

    /// <summary>
    /// While set, only these can be pressed, whatever the lock does. For an error that has stopped the game: animations that still run may
    /// open and close the lock.
    /// </summary>
    public static IReadOnlyList<SceneItem>? OnlyButtons { get; set; }

    /// <summary>While false, only exceptions can be pressed.</summary>
    public static bool AllButtonsInteractive => Lock.IsOpen;

    /// <summary>Setting it to true clears the exceptions.</summary>
    public static void SetAllButtonsInteractive(bool value) => Lock.IsOpen = value;

    /// <summary>Lets the button work while the lock is closed. Valid until the lock is next opened.</summary>
    public static void AddExceptionButton(SceneItem button) => Lock.Exceptions.Add(button);

    public static void AddExceptionButton(IEnumerable<SceneItem> buttons) => Lock.Exceptions.UnionWith(buttons);

    /// <summary>Whether the lock lets this button's taps through.</summary>
    public static bool IsLetThrough(SceneItem button) => OnlyButtons?.Contains(button) ?? Lock.LetsThrough(button);
}
