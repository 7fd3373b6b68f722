using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One lot of a chain of event lots, each of which opens the next.</summary>
[Table("EventChainLots")]
public sealed class EventChainLotsConfigData
{
    [Cell(Integer, Required = true)] public List<string> id { get; set; } = null!;
    [Cell(Integer)] public List<string> next_lot { get; set; } = null!; // id of the lot that follows this one in the chain
    public List<string> name { get; set; } = null!;
    [Cell(Required = true)] public List<string> category { get; set; } = null!;
    [Cell(Required = true), RefersTo("Rewards")] public List<string> reward { get; set; } = null!;
    [Cell(Default = "gems"), OneOf(CellWords.Payments)] public List<string> price_resource { get; set; } = null!; // "real" is a purchase in the store
    [Cell(Number, Default = "0")] public List<string> price { get; set; } = null!;
    [RefersTo("Items")] public List<string> essence_type { get; set; } = null!; // the event currency that can also pay for the lot
    [Cell(Integer, Default = "0")] public List<string> essence_value { get; set; } = null!;
    [Cell(Integer, Default = "1")] public List<string> buy_times { get; set; } = null!; // how many times the lot can be bought
}
