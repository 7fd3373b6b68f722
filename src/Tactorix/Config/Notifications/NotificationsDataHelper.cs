/*
 * Loads the notifications that are switched on in the table and offers them by name, in the order
 * of their rows. The static property uses the helper created last and reads the table at first
 * access if the constructor didn't. Each row becomes a NotificationsData, which converts its own
 * cells.
 */
using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Config.Notifications;

/// <summary>The table "Notifications": what the game may remind of.</summary>
public sealed class NotificationsDataHelper : XMLHandler
{
    /// <summary>
    /// Null means not read yet. A table without usable rows gives an empty dictionary, which isn't
    /// read again at each access.
    /// </summary>
    private OrderedDictionary<NotificationsName, NotificationsData>? _notifications;

    public NotificationsDataHelper(bool read_xml)
    {
        _initPaths("Notifications");
        instance = this;
        if (read_xml)
            ReadObjectsListFromConfig();
    }

    public static NotificationsDataHelper? instance { get; private set; }

    /// <summary>In the table's order; reads the table when it hasn't been read yet.</summary>
    public static IReadOnlyDictionary<NotificationsName, NotificationsData> Notifications
    {
        get
        {
            if (instance is { _notifications: null })
                instance.ReadObjectsListFromConfig();
            return instance?._notifications ?? [];
        }
    }

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        var notifications = new OrderedDictionary<NotificationsName, NotificationsData>();
        if (ReadXmlObjectFromZipFile<NotificationConfigData>() is { } table)
            ReadRows(table.name, "Notification", i =>
            {
                // Any text in this cell leaves the row out. The check comes before the conversion,
                // so the other cells of such a row needn't be valid.
                if (!string.IsNullOrEmpty(table.not_available[i]))
                    return;
                var notification = new NotificationsData(table, i);
                // Throws when a name occurs twice.
                notifications.Add(notification.Name, notification);
            });
        // Assigned last, so that if a first read throws, the field stays null and the next access
        // tries again.
        _notifications = notifications;
    }
}
