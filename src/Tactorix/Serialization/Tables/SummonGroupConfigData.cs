using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>What the lots of one summon page share: prices and free draws.</summary>
[Table("SummonGroups", Key = "group_id")]
public sealed class SummonGroupConfigData
{
    [Cell(Required = true)] public List<string> group_type = null!;
    [Cell(Required = true)] public List<string> group_id = null!;
    [Cell(Required = true), OneOf("monster equip majormonster no")] public List<string> page = null!;
    [Cell(Integer, Required = true)] public List<string> position = null!; // position of the group's lots on their page
    [OneOf(CellWords.Resources)] public List<string> resource_type = null!; // resource that pays a summon; none where only the essence does
    [Cell(Integer, List = ',')] public List<string> prices = null!;
    [Cell(Number)] public List<string> prev_base_price = null!; // former price of one summon, shown crossed out
    public List<string> essence_type = null!; // essence that can pay a summon instead of the price
    [Cell(Integer, Default = "0")] public List<string> essence_value = null!;
    [Cell(Integer, Default = "10")] public List<string> multiplier = null!; // number of summons in one multi-summon
    [Cell(Integer, List = ',')] public List<string> multiplier_prices = null!; // prices of one multi-summon, as prices
    [Cell(Number)] public List<string> prev_base_multiplier_price = null!; // former price of one multi-summon, as prev_base_price
    [Cell(Integer)] public List<string> free_buy_times = null!;
    [Cell(Integer)] public List<string> free_buy_times_refresh = null!; // period of the free summons in seconds
    [Cell(Required = true)] public List<string> background = null!;
}
