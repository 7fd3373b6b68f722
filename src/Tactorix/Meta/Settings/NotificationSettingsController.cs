/*
 * Links three things: the lines on the screen, the entries of the notifications table and the
 * switch for all in NotificationManager. CreateSettings makes a line per kind and listens to it,
 * and Clean ends that. A click on a line or on the switch for all changes line and table entry
 * together, then saves the preferences once. OnAllEnabledValueChanged tells the owner of the main
 * checkbox about each write to the switch for all.
 */
using Tactorix.Analytics;
using Tactorix.Config.Notifications;
using Tactorix.Meta.Hub;

namespace Tactorix.Meta.Settings;

/// <summary>Keeps the lines of the notification settings and the stored switches in step.</summary>
public interface INotificationSettingsController
{
    event Action<bool>? OnAllEnabledValueChanged;

    bool IsAllEnabled();

    /// <summary>Every line follows the switch for all.</summary>
    void SwitchEnableAllNotifications();

    void UpdateLocalizationSettings();

    void CreateSettings(NotificationSettingsLineView blueprint, Transform parent);

    void Clean();
}

/// <inheritdoc cref="INotificationSettingsController"/>
public sealed class NotificationSettingsController : INotificationSettingsController
{
    private const int MaxSettingsCount = 4;

    private readonly Dictionary<NotificationsName, INotificationSettingsLine> _listSettings = new(MaxSettingsCount);

    public event Action<bool>? OnAllEnabledValueChanged;

    public bool IsAllEnabled() => NotificationManager.IsNotificationEnabled;

    public void SwitchEnableAllNotifications()
    {
        // The switch is flipped before the loop, so IsAllEnabled gives the new value there and
        // each line takes it.
        SetAllEnabled(!IsAllEnabled());
        foreach (var name in _listSettings.Keys)
            SetEnableNotification(name, IsAllEnabled());
        Preferences.Save();
    }

    public void UpdateLocalizationSettings()
    {
        foreach (var line in _listSettings.Values)
            line.UpdateLocalization();
    }

    public void CreateSettings(NotificationSettingsLineView blueprint, Transform parent)
    {
        // Needs an empty dictionary: a second run without Clean would meet the same names, and Add
        // throws on a duplicate key.
        foreach (var kind in NotificationsDataHelper.Notifications.Values.Where(kind => kind.IsInSettings))
        {
            // Kinds beyond the limit get no line, and each one is reported: with six marked kinds,
            // two reports.
            if (_listSettings.Count == MaxSettingsCount)
            {
                Report($"Cannot create more than {MaxSettingsCount} notification settings!");
                continue;
            }
            var line = Blueprint.Clone(blueprint, parent);
            line.Owner.SetActive(true);
            line.Init(kind.Name, kind.IsAvailable);
            line.OnClickActive += HandleClickSettings;
            _listSettings.Add(kind.Name, line);
        }
    }

    public void Clean()
    {
        foreach (var line in _listSettings.Values)
            line.OnClickActive -= HandleClickSettings;
        _listSettings.Clear();
    }

    /// <summary>A line that is on switches the switch for all on; switching lines off never switches it off.</summary>
    private void HandleClickSettings(NotificationsName name)
    {
        // The line still holds its old state here, as a click only raises the event. With
        // everything off, a click on one line turns it on and then the switch for all; turning
        // that line off again leaves the switch on.
        SetEnableNotification(name, !_listSettings[name].IsActive);
        if (!IsAllEnabled() && _listSettings.Values.Any(line => line.IsActive))
            SetAllEnabled(true);
        Preferences.Save();
    }

    private void SetAllEnabled(bool isEnabled)
    {
        NotificationManager.IsNotificationEnabled = isEnabled;
        OnAllEnabledValueChanged?.Invoke(isEnabled);
    }

    private void SetEnableNotification(NotificationsName name, bool isActive)
    {
        // One assignment feeds both the table entry and the line, so they can't differ. A name
        // that the table lacks changes neither.
        if (NotificationsDataHelper.Notifications.TryGetValue(name, out var kind))
            _listSettings[name].IsActive = kind.IsAvailable = isActive;
        else
            Report($"Cannot found Notification {name} in Config!");
    }

    private void Report(string message) => ExceptionDirectiveSolver.GenerateException(new InvalidOperationException(message), this);
}
