/*
 * Reports a lost connection and offers a restart, plus another attempt if the caller supplied one.
 * ShowReconnect stores that callback, and Show picks the text and the buttons by whether it is
 * null. Show and Hide also put the window on the error layer and take it off again, so the two
 * belong together.
 */
using Tactorix.Config.Texts;
using Tactorix.Startup;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Battle.Screens.Settings;

/// <summary>Shown when the connection to a match is lost. Offers to restart the game or, if possible, to reconnect.</summary>
public sealed class ReconnectWindow : WindowScriptCore<ReconnectWindow>
{
    // From the blueprint.
    private LabelWidget message = null!;
    private WidgetGrid buttonsGrid = null!;
    private SceneItem tryAgainButton = null!;
    private SceneItem reloadButton = null!;

    private Action? _onTryAgain;

    public static void ShowReconnect(Action? onTryAgain)
    {
        // Set before showing, because Show reads it. Null replaces a callback of an earlier use.
        instance._onTryAgain = onTryAgain;
        WindowManager.ShowWindow(NAME, hide_other_windows: false, showFade: false);
    }

    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        base.Show(onAnimation, onHideAction);
        ErrorLayer.SetShown(this, true); // above the cloud transition and the loading screen
        Localization.Localize(message, _onTryAgain != null ? "#reconnect_text" : "#reconnect_text_reload");
        tryAgainButton.SetActive(_onTryAgain != null);
        // Follows the switching of the button, so that the grid arranges what is visible now.
        buttonsGrid.Reposition();
    }

    public override void Hide()
    {
        base.Hide();
        ErrorLayer.SetShown(this, false);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ButtonEventListener.AddFunctionToButton(tryAgainButton, OnTryAgain);
        ButtonEventListener.AddFunctionToButton(reloadButton, OnReload);
    }

    private static void OnReload() => Locator.GetService<IGameStart>()?.RestartGame(reload: true);

    private void OnTryAgain()
    {
        // Hidden before the callback, so that an attempt that fails immediately can show this
        // window again without it being closed afterwards.
        WindowManager.HideWindow(NAME);
        _onTryAgain?.Invoke();
    }
}
