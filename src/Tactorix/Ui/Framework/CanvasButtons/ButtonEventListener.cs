using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Ui.Framework.CanvasButtons;

/// <summary>Binds actions to canvas buttons; a new action replaces the old one. One lock stops all of them.</summary>
public static class ButtonEventListener
{
    private static readonly ButtonLock<CNVSButtonListener> Lock = new();

    /// <summary>While false, only the actions of exceptions run. Setting it to true clears the exceptions.</summary>
    public static bool AllButtonsInteractive
    {
        get => Lock.IsOpen;
        set => Lock.IsOpen = value;
    }

    public static void SetFunctionToButton(CNVSButtonListener? button, Action? callBack, EButtonAction buttonAction = EButtonAction.Click)
    {
        if (!IsThere(button))
            return;
        var locked = () =>
        {
            if (Lock.LetsThrough(button))
                callBack?.Invoke();
        };
        switch (buttonAction)
        {
            case EButtonAction.Click:
                button.onClick = locked;
                break;
            case EButtonAction.MouseDown:
                button.onDown = locked;
                break;
            case EButtonAction.MouseUp:
                button.onUp = locked;
                break;
            case EButtonAction.MouseExit:
                button.onExit = locked;
                break;
        }
    }

    /// <param name="callBack">Gets whether the button is pressed.</param>
    public static void AddPressFunctionToButton(CNVSButtonListener? button, Action<bool>? callBack)
    {
        if (!IsThere(button))
            return;
        button.onPress = pressed =>
        {
            if (Lock.LetsThrough(button))
                callBack?.Invoke(pressed);
        };
    }

    /// <summary>Removes all actions except the one for the pointer entering.</summary>
    public static void RemoveFunctionsFromButton(CNVSButtonListener? button)
    {
        if (button != null)
        {
            button.onClick = null;
            button.onDown = null;
            button.onUp = null;
            button.onExit = null;
            button.onPress = null;
        }
    }

    /// <summary>The button's actions run while the lock is closed, until it is opened the next time.</summary>
    public static void AddExceptionButton(CNVSButtonListener button) => Lock.Exceptions.Add(button);

    public static void AddExceptionButton(IEnumerable<CNVSButtonListener> buttons) => Lock.Exceptions.UnionWith(buttons);

    private static bool IsThere([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] CNVSButtonListener? button)
    {
        if (button != null)
            return true;
        Log.Error("BUTTON IS NULL");
        return false;
    }
}
