using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One arena that a player can own.</summary>
[Table("Arenas")]
public sealed class ArenaConfigData
{
    [Cell(Required = true)] public List<string> id = null!;
    [Cell(Required = true)] public List<string> blueprint = null!;
    [Cell(Required = true), PackageName] public List<string> bundle = null!; // name of the asset package that holds the arena
    public List<string> unlock_type = null!;
    public List<string> unlock_value = null!;
    [Cell(Integer, Default = "0")] public List<string> gem_cost = null!;
    [Cell(Required = true), SpriteName] public List<string> image_preview_small = null!;
    [Cell(Required = true), SpriteName] public List<string> image_preview_big = null!;
    [Cell(Required = true), OneOf(CellWords.Rarities)] public List<string> rarity = null!;
    [Cell(YesNo, Default = "false")] public List<string> only_as_reward = null!; // locked until it is given as a reward
    [Cell(Required = true)] public List<string> image_preview_bundle = null!; // name of the asset package that holds the preview images
    public List<string> event_unlock = null!;
    [Cell(Flag)] public List<string> is_default = null!; // "1" marks the default arena
    [Cell(Flag)] public List<string> is_hidden = null!; // "1" hides the arena
}
