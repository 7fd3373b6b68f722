using System.Globalization;
using Tactorix.Serialization.Tables;

namespace Tactorix.Config.Notifications;

public enum NotificationsType
{
    classic = 0,
    immediately = 1,
}

/// <summary>One kind of notification, and whether the player wants it.</summary>
public sealed class NotificationsData(NotificationConfigData table, int i)
{
    public const string KeySaveAvailablePrefix = "enable_notification_";

    public NotificationsName Name { get; } = Exactly<NotificationsName>(table.name[i]);

    public NotificationsType Type { get; } = Exactly<NotificationsType>(table.type[i]);

    public int Order { get; } = int.Parse(table.order[i], CultureInfo.InvariantCulture);

    public int Cooldown { get; } = int.Parse(table.cooldown[i], CultureInfo.InvariantCulture);

    /// <summary>Whether the settings have a switch for it: any text in the table says yes.</summary>
    public bool IsInSettings { get; } = !string.IsNullOrEmpty(table.in_settings[i]);

    /// <summary>The player's own choice, kept on this device; yes until it was made.</summary>
    public bool IsAvailable
    {
        get => Preferences.GetString(GetIsAvailablePrefixKey(), "true").Equals("true", StringComparison.OrdinalIgnoreCase);
        set => Preferences.SetString(GetIsAvailablePrefixKey(), value.ToString());
    }

    public string GetIsAvailablePrefixKey() => KeySaveAvailablePrefix + Name.ToString().ToLowerInvariant();

    private static T Exactly<T>(string text) where T : struct, Enum => MyUtil.ParseEnum<T>(text, ignoreCase: false);
}
