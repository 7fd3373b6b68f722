using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One lot of a chain of event lots, each of which opens the next.</summary>
[Table("EventChainLots")]
public sealed class EventChainLotsConfigData
{
    [Cell(Integer, Required = true)] public List<string> id = null!;
    [Cell(Integer)] public List<string> next_lot = null!; // id of the lot that follows this one in the chain
    public List<string> name = null!;
    [Cell(Required = true)] public List<string> category = null!;
    [Cell(Required = true), RefersTo("Rewards")] public List<string> reward = null!;
    [Cell(Default = "no"), OneOf("no " + CellWords.Payments)]
    public List<string> price_resource = null!; // "real" is a purchase in the store; "no" for a lot that is free or costs essence
    [Cell(Number, Default = "0")] public List<string> price = null!;
    [RefersTo("Items")] public List<string> essence_type = null!; // the event currency that can also pay for the lot
    [Cell(Integer, Default = "0")] public List<string> essence_value = null!;
    [Cell(Integer, Default = "1")] public List<string> buy_times = null!; // how many times the lot can be bought
}
