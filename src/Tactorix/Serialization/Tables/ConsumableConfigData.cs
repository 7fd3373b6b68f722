using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One item of the inventory.</summary>
[Table("Items")]
public sealed class ConsumableConfigData
{
    [Cell(Required = true)] public List<string> id = null!;
    [Cell(Required = true), OneOf(CellWords.ItemRarities)] public List<string> rarity = null!;
    [OneOf("reward essence")] public List<string> type = null!;
    [Cell(Integer, Default = "1")] public List<string> required_count = null!; // how many of the item one use spends
    [Cell(List = ',')] public List<string> value_1 = null!; // reward types, for a "reward" item only
    [Cell(List = ',')] public List<string> value_2 = null!; // reward ids
    [Cell(Quantity, List = ',')] public List<string> value_3 = null!; // reward quantities
    [Cell(Required = true), SpriteName] public List<string> sprite_name = null!;
    public List<string> color_preset = null!; // name of the item's colour preset
    [Cell(Integer, Default = "-1")] public List<string> gem_cost = null!;
    public List<string> unlock_type = null!;
    public List<string> unlock_value = null!;
    [SpriteName] public List<string> background_sprite = null!;
}
