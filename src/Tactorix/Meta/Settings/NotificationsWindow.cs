/*
 * Joins the controller of the notification switches to the widgets of the window. The lines are
 * built once, in OnCreated, and released in OnDestroyed, while their texts are set again at each
 * opening and so follow a change of language.
 */
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Settings;

/// <summary>One switch for all reminders, and one for each kind that the table marks for the settings.</summary>
public sealed class NotificationsWindow : CNVSBaseWindow<NotificationsWindow>
{
    private readonly NotificationSettingsController _controller = new();

    // From the blueprint.
    private CNVSButtonListener _closeButton = null!;
    private CNVSButtonListener _enableCheckbox = null!;
    private NotificationSettingsLineView _blueprintSettingsView = null!;
    private Transform _settingsContainer = null!;

    public static void ShowWindow()
    {
        instance.Show();
        instance._controller.UpdateLocalizationSettings();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _controller.CreateSettings(_blueprintSettingsView, _settingsContainer);
        _controller.OnAllEnabledValueChanged += _enableCheckbox.SetChosen;
        // The event only reports later changes, so the first state is read here. After that the
        // checkbox follows the event, also when a click on a line turns the switch for all on.
        _enableCheckbox.SetChosen(_controller.IsAllEnabled());
        ButtonEventListener.SetFunctionToButton(_enableCheckbox, _controller.SwitchEnableAllNotifications);
        ButtonEventListener.SetFunctionToButton(_closeButton, Close);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _controller.Clean();
    }
}
