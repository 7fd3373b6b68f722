using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One lot of an event shop.</summary>
[Table("EventShopLots")]
public sealed class MiniEventShopLotLoadConfigData
{
    [Cell(Integer, Required = true)] public List<string> id { get; set; } = null!;
    [Cell(Required = true)] public List<string> category { get; set; } = null!;
    public List<string> name { get; set; } = null!;
    [Cell(Required = true), RefersTo("Rewards")] public List<string> reward { get; set; } = null!;
    [Cell(Default = "gems"), OneOf(CellWords.Payments)] public List<string> price_resource { get; set; } = null!; // "real" is a purchase in the store
    [Cell(Number, Default = "0")] public List<string> price { get; set; } = null!;
    [Cell(Number, Default = "0")] public List<string> prev_price { get; set; } = null!; // former price shown beside the price
    public List<string> sale { get; set; } = null!; // text of the sale sticker, shown unchanged
    [RefersTo("Items")] public List<string> essence_type { get; set; } = null!; // the event currency that can also pay for the lot
    [Cell(Integer, Default = "0")] public List<string> essence_value { get; set; } = null!;
    [Cell(Integer, Default = "0")] public List<string> prev_essence_value { get; set; } = null!; // former event-currency price shown beside it
    public List<string> visual { get; set; } = null!; // picture id of the lot's large reward card
    [Cell(Integer)] public List<string> buy_times { get; set; } = null!; // how many times the lot can be bought
    [Cell(List = ',')] public List<string> unlock_type { get; set; } = null!;
    [Cell(List = ',')] public List<string> unlock_value { get; set; } = null!;
}
