using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One live event of an activity.</summary>
[Table("MiniEvents")]
public sealed class MiniEventConfigData
{
    [Cell(Integer, Required = true)] public List<string> id { get; set; } = null!;
    [Cell(Required = true), RefersTo("Activities")] public List<string> activity_id { get; set; } = null!;
    public List<string> name { get; set; } = null!;
    [Cell(Required = true)] public List<string> type { get; set; } = null!; // name of the section of the events window that shows the event
    [Cell(Required = true), OneOf("quest quest_chain lot_chain shop roulette login_bonus")] public List<string> event_type { get; set; } = null!;
    [Cell(Required = true)] public List<string> category { get; set; } = null!; // links the event to its content
    [Cell(Integer)] public List<string> pool { get; set; } = null!; // how many quests are drawn
    [Cell(Integer, Required = true)] public List<string> order { get; set; } = null!; // position of the event's page in the events window, ascending
    [Cell(List = ',')] public List<string> unlock_type { get; set; } = null!;
    [Cell(List = ',')] public List<string> unlock_value { get; set; } = null!;
    [Cell(Required = true)] public List<string> background { get; set; } = null!;
    [Cell(Required = true)] public List<string> page_button_sprite { get; set; } = null!;
    [Cell(Date)] public List<string> regenerate_date { get; set; } = null!; // an event that started earlier is started anew after this date
    public List<string> time_to_reset { get; set; } = null!; // "HH:mm:ss"
}
