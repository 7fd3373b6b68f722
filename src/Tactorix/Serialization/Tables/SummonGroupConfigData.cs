using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>What the lots of one summon page share: prices and free draws.</summary>
[Table("SummonGroups", Key = "group_id")]
public sealed class SummonGroupConfigData
{
    [Cell(Required = true)] public List<string> group_type { get; set; } = null!;
    [Cell(Required = true)] public List<string> group_id { get; set; } = null!;
    [Cell(Required = true), OneOf("monster equip majormonster no")] public List<string> page { get; set; } = null!;
    [Cell(Integer, Required = true)] public List<string> position { get; set; } = null!; // position of the group's lots on their page
    [Cell(Required = true), OneOf(CellWords.Resources)] public List<string> resource_type { get; set; } = null!; // resource that pays a summon
    [Cell(Integer, List = ',', Required = true)] public List<string> prices { get; set; } = null!;
    [Cell(Number)] public List<string> prev_base_price { get; set; } = null!; // former price of one summon, shown crossed out
    public List<string> essence_type { get; set; } = null!; // essence that can pay a summon instead of the price
    [Cell(Integer, Default = "0")] public List<string> essence_value { get; set; } = null!;
    [Cell(Integer, Default = "10")] public List<string> multiplier { get; set; } = null!; // number of summons in one multi-summon
    [Cell(Integer, List = ',')] public List<string> multiplier_prices { get; set; } = null!; // prices of one multi-summon, as prices
    [Cell(Number)] public List<string> prev_base_multiplier_price { get; set; } = null!; // former price of one multi-summon, as prev_base_price
    [Cell(Integer)] public List<string> free_buy_times { get; set; } = null!;
    [Cell(Integer)] public List<string> free_buy_times_refresh { get; set; } = null!; // period of the free summons in seconds
    [Cell(Required = true)] public List<string> background { get; set; } = null!;
}
