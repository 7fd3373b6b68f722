/*
 * Shows the login buttons in a frame resized to fit them. ShowWindow stores the caller's action,
 * gives the buttons controller its success callback and sets the height before the window appears.
 * A login that works closes the window and runs the action; closing by hand calls
 * LoadingScreen.ShowButtons instead. Both ways set the event system state to WindowType.All.
 */
using Tactorix.Startup;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Settings;

/// <summary>Offers the accounts that the player can log in with, at the first start and from the settings.</summary>
public sealed class LoginWindow : CNVSBaseWindow<LoginWindow>
{
    // From the blueprint.
    private RectTransform _frame = null!;
    private VerticalLayout _buttons = null!;
    private float _heightWithoutButtons;
    private InGameLoginButtonsController _buttonsController = null!;
    private CNVSButtonListener hideButton = null!;

    private Action? _startLoadGameAction;

    /// <param name="startLoadGameAction">Runs after a login that has worked.</param>
    public static void ShowWindow(Action? startLoadGameAction)
    {
        var window = instance;
        window._startLoadGameAction = startLoadGameAction;
        window._buttonsController.Init(window.LoginCompletedSuccessfully);
        window._frame.SetSize(Axis.Vertical, window._heightWithoutButtons + window._buttons.Measure(freeWidth: true).Y);
        window.Show();
    }

    protected override void OnStarted() => ButtonEventListener.SetFunctionToButton(hideButton, CloseWindow);

    private void CloseWindow()
    {
        // A login under way keeps the window open, since its success callback is what closes it
        // and runs the action.
        if (!isShown || _buttonsController.IsLoggingIn)
            return;
        Close();
        LoadingScreen.ShowButtons();
        WindowManager.instance.SetEventSystemState(WindowType.All);
    }

    private void LoginCompletedSuccessfully()
    {
        Close();
        WindowManager.instance.SetEventSystemState(WindowType.All);
        _startLoadGameAction?.Invoke();
    }
}
