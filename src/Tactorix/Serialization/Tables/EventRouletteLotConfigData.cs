using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One field of a roulette wheel.</summary>
[Table("RouletteLots", Key = "lot_id")]
public sealed class EventRouletteLotConfigData
{
    [Cell(Required = true), RefersTo("Roulette")]
    public List<string> roulette_id = null!; // roulette_id of the roulette whose wheel holds the lot
    [Cell(Integer, Required = true)] public List<string> lot_id = null!;
    [Cell(Required = true), RefersTo("Rewards")] public List<string> reward = null!;
    [Cell(Flag)] public List<string> is_special = null!; // exactly "1" marks the lot as special on the wheel
}
