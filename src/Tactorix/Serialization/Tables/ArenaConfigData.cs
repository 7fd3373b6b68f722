using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One arena that a player can own.</summary>
[Table("Arenas")]
public sealed class ArenaConfigData
{
    [Cell(Required = true)] public List<string> id { get; set; } = null!;
    [Cell(Required = true)] public List<string> blueprint { get; set; } = null!;
    [Cell(Required = true)] public List<string> bundle { get; set; } = null!; // name of the asset package that holds the arena
    public List<string> unlock_type { get; set; } = null!;
    public List<string> unlock_value { get; set; } = null!;
    [Cell(Integer, Default = "0")] public List<string> gem_cost { get; set; } = null!;
    [Cell(Required = true)] public List<string> image_preview_small { get; set; } = null!;
    [Cell(Required = true)] public List<string> image_preview_big { get; set; } = null!;
    [Cell(Required = true), OneOf(CellWords.Rarities)] public List<string> rarity { get; set; } = null!;
    [Cell(YesNo, Default = "false")] public List<string> only_as_reward { get; set; } = null!; // locked until it is given as a reward
    [Cell(Required = true)] public List<string> image_preview_bundle { get; set; } = null!; // name of the asset package that holds the preview images
    public List<string> event_unlock { get; set; } = null!;
    [Cell(Flag)] public List<string> is_default { get; set; } = null!; // "1" marks the default arena
    [Cell(Flag)] public List<string> is_hidden { get; set; } = null!; // "1" hides the arena
}
