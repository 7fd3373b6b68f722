using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One live event of an activity.</summary>
[Table("MiniEvents")]
public sealed class MiniEventConfigData
{
    [Cell(Integer, Required = true)] public List<string> id = null!;
    [Cell(Required = true), RefersTo("Activities")] public List<string> activity_id = null!;
    public List<string> name = null!;
    [Cell(Required = true)] public List<string> type = null!; // name of the section of the events window that shows the event
    [Cell(Required = true), OneOf("quest quest_chain lot_chain shop roulette login_bonus")] public List<string> event_type = null!;
    [Cell(Required = true)] public List<string> category = null!; // links the event to its content
    [Cell(Integer)] public List<string> pool = null!; // how many quests are drawn
    [Cell(Integer, Required = true)] public List<string> order = null!; // position of the event's page in the events window, ascending
    [Cell(List = ',')] public List<string> unlock_type = null!;
    [Cell(List = ',')] public List<string> unlock_value = null!;
    [Cell(Required = true)] public List<string> background = null!;
    [Cell(Required = true), SpriteName] public List<string> page_button_sprite = null!;
    [Cell(Date)] public List<string> regenerate_date = null!; // an event that started earlier is restarted after this date
    public List<string> time_to_reset = null!; // "HH:mm"
}
