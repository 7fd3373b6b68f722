using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One lot of an event shop.</summary>
[Table("EventShopLots")]
public sealed class MiniEventShopLotLoadConfigData
{
    [Cell(Integer, Required = true)] public List<string> id = null!;
    [Cell(Required = true)] public List<string> category = null!;
    public List<string> name = null!;
    [Cell(Required = true), RefersTo("Rewards")] public List<string> reward = null!;
    [Cell(Default = "no"), OneOf("no " + CellWords.Payments)]
    public List<string> price_resource = null!; // "real" is a purchase in the store; "no" for a lot that is free or costs essence
    [Cell(Number, Default = "0")] public List<string> price = null!;
    [Cell(Number, Default = "0")] public List<string> prev_price = null!; // former price shown beside the price
    public List<string> sale = null!; // text of the sale sticker, shown unchanged
    [RefersTo("Items")] public List<string> essence_type = null!; // the event currency that can also pay for the lot
    [Cell(Integer, Default = "0")] public List<string> essence_value = null!;
    [Cell(Integer, Default = "0")] public List<string> prev_essence_value = null!; // former event-currency price shown beside it
    public List<string> visual = null!; // picture id of the lot's large reward card
    [Cell(Integer)] public List<string> buy_times = null!; // how many times the lot can be bought
    [Cell(List = ',')] public List<string> unlock_type = null!;
    [Cell(List = ',')] public List<string> unlock_value = null!;
}
