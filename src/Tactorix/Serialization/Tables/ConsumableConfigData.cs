using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One item of the inventory.</summary>
[Table("Items")]
public sealed class ConsumableConfigData
{
    [Cell(Required = true)] public List<string> id { get; set; } = null!;
    [Cell(Required = true), OneOf(CellWords.ItemRarities)] public List<string> rarity { get; set; } = null!;
    [OneOf("reward essence")] public List<string> type { get; set; } = null!;
    [Cell(Integer, Default = "1")] public List<string> required_count { get; set; } = null!; // how many of the item one use spends
    [Cell(List = ',')] public List<string> value_1 { get; set; } = null!; // reward types, for a "reward" item only
    [Cell(List = ',')] public List<string> value_2 { get; set; } = null!; // reward ids
    [Cell(Quantity, List = ',')] public List<string> value_3 { get; set; } = null!; // reward quantities
    [Cell(Required = true)] public List<string> sprite_name { get; set; } = null!;
    public List<string> color_preset { get; set; } = null!; // name of the item's colour preset
    [Cell(Integer, Default = "-1")] public List<string> gem_cost { get; set; } = null!;
    public List<string> unlock_type { get; set; } = null!;
    public List<string> unlock_value { get; set; } = null!;
    public List<string> background_sprite { get; set; } = null!;
}
