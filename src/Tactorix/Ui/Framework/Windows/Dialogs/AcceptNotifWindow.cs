using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Ui.Framework.Windows.Dialogs;

/// <summary>Informs the player that the game may send notifications.</summary>
public sealed class AcceptNotifWindow : WindowScriptCore<AcceptNotifWindow>
{
    // From the blueprint.
    private SceneItem CloseButton = null!;
    private SceneItem AcceptButton = null!;

    protected override void OnStarted()
    {
        ButtonEventListener.AddFunctionToButton(CloseButton, Close);
        ButtonEventListener.AddFunctionToButton(AcceptButton, Close);
    }

    private static void Close() => WindowManager.HideWindow(NAME);
}
