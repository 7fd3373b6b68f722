using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One local notification.</summary>
[Table("Notifications")]
public sealed class NotificationConfigData
{
    [Cell(Required = true)] public List<string> name { get; set; } = null!;
    [Cell(Default = "classic")] public List<string> type { get; set; } = null!;
    [Cell(Integer, Required = true)] public List<string> order { get; set; } = null!;
    [Cell(Integer, Default = "0")] public List<string> cooldown { get; set; } = null!;
    public List<string> not_available { get; set; } = null!; // any text switches the notification off
    public List<string> in_settings { get; set; } = null!; // any text lists the notification in the settings
}
