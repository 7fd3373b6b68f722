using Tactorix.Config.Notifications;
using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One local notification.</summary>
[Table("Notifications")]
public sealed class NotificationConfigData
{
    [Cell(Required = true), OneOf(typeof(NotificationsName))] public List<string> name = null!;
    [Cell(Default = "classic"), OneOf(typeof(NotificationsType))] public List<string> type = null!;
    [Cell(Integer, Required = true)] public List<string> order = null!;
    [Cell(Integer, Default = "0")] public List<string> cooldown = null!;
    public List<string> not_available = null!; // any text switches the notification off
    public List<string> in_settings = null!; // any text lists the notification in the settings
}
