/*
 * Shows one kind of notification as a label and a checkbox. A click changes nothing here: it
 * raises OnClickActive with the name that Init stored, and the listener decides and sets IsActive.
 */
using Tactorix.Config.Notifications;
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.CanvasButtons;

namespace Tactorix.Meta.Settings;

public interface INotificationSettingsLine
{
    event Action<NotificationsName>? OnClickActive;

    bool IsActive { get; set; }

    void UpdateLocalization();
}

/// <summary>The switch of one kind of reminder.</summary>
public sealed class NotificationSettingsLineView : SceneNode, INotificationSettingsLine
{
    // From the blueprint.
    private CanvasText _label = null!;
    private CNVSButtonListener _checkbox = null!;

    private NotificationsName _name;

    public event Action<NotificationsName>? OnClickActive;

    bool INotificationSettingsLine.IsActive
    {
        get => _checkbox.chosenState;
        set => _checkbox.SetChosen(value);
    }

    public void Init(NotificationsName name, bool isActive)
    {
        _name = name;
        _checkbox.SetChosen(isActive);
        ButtonEventListener.SetFunctionToButton(_checkbox, () => OnClickActive?.Invoke(_name));
    }

    /// <summary>
    /// Init leaves the label alone, so the text comes from here. Lower case by the invariant
    /// culture keeps the key the same on every device: Daily would give
    /// #notification_daily_settings.
    /// </summary>
    public void UpdateLocalization() => Localization.Localize(_label, $"#notification_{_name.ToString().ToLowerInvariant()}_settings");
}
