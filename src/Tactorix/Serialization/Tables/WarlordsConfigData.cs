using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One warlord that a player can own.</summary>
[Table("Warlords")]
public sealed class WarlordsConfigData
{
    [Cell(Required = true)] public List<string> id { get; set; } = null!;
    [Cell(Required = true)] public List<string> image { get; set; } = null!;
    public List<string> portrait_image { get; set; } = null!;
    public List<string> appear_effect { get; set; } = null!;
    public List<string> disappear_effect { get; set; } = null!;
    public List<string> unlock_type { get; set; } = null!;
    public List<string> unlock_value { get; set; } = null!;
    [Cell(List = ',')] public List<string> greet_sounds { get; set; } = null!;
    [Cell(List = ',')] public List<string> victory_sounds { get; set; } = null!;
    [Cell(List = ',')] public List<string> farewell_sounds { get; set; } = null!;
    [Cell(List = ',')] public List<string> new_slot_sounds { get; set; } = null!;
    [Cell(Integer, Default = "0")] public List<string> gem_cost { get; set; } = null!;
    [Cell(YesNo, Default = "false")] public List<string> only_as_reward { get; set; } = null!; // locked until it is given as a reward
    [Cell(Required = true), OneOf(CellWords.Rarities)] public List<string> rarity { get; set; } = null!;
    public List<string> event_unlock { get; set; } = null!; // the live event that unlocks the warlord
    [Cell(Flag)] public List<string> is_default { get; set; } = null!; // "1" marks a default warlord
}
