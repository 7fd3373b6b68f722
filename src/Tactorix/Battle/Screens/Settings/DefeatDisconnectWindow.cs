/*
 * Tells the player after a disconnect that the match is lost and how fame has changed. The static
 * ShowWindow stores the number and the callbacks in the single instance, and Show then writes the
 * texts from them while the panel fades in. The button runs both callbacks and hides the window.
 */
using System.Globalization;
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Battle.Screens.Settings;

/// <summary>Shows after a disconnect that the match is lost, and the change of fame.</summary>
public sealed class DefeatDisconnectWindow : WindowScriptCore<DefeatDisconnectWindow>
{
    private const float FadeTime = 0.3f;

    // From the blueprint.
    private SceneItem _okButton = null!;
    private LabelWidget _title = null!;
    private LabelWidget _message = null!;
    private LabelWidget _count = null!;
    private LabelWidget _buttonText = null!;

    private float _fame;
    private Action? _onClose, _onButton;

    public static void ShowWindow(float fame, Action? onOk, Action? onClose)
    {
        // Stored before the window is shown, because Show reads it for the texts.
        instance._fame = fame;
        instance._onButton = onOk;
        instance._onClose = onClose;
        WindowManager.ShowWindow(NAME, hide_other_windows: false, showFade: false);
    }

    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        TweenPanelAlpha();
        base.Show(onAnimation);
        _count.Text = _fame.ToString(CultureInfo.InvariantCulture);
        // Reuses the counter's text, so that both places show the number in the same format.
        _message.Text = Localization.Localize("#info_window_battle_defeat_descr").Replace("%fame%", _count.Text);
        Localization.Localize(_title, "#info_window_battle_defeat_title");
        Localization.Localize(_buttonText, "#info_window_invitation_button_ok");
    }

    public void OnButtonClick()
    {
        // onOk runs before onClose, and both run while the window is still shown.
        _onButton?.Invoke();
        _onClose?.Invoke();
        WindowManager.HideWindow(NAME);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ButtonEventListener.AddFunctionToButton(_okButton, OnButtonClick);
    }

    private void TweenPanelAlpha()
    {
        var panel = MainPanel!;
        // Starts from transparent each time, since the last fade has left the panel at 1.
        panel.Alpha = 0;
        panel.FadeTo(1, FadeTime);
    }
}
