using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>A chest on the progress bar of a roulette.</summary>
[Table("RouletteChests", Key = "chest_id")]
public sealed class EventRouletteChestsConfigData
{
    [Cell(Required = true), RefersTo("Roulette")]
    public List<string> roulette_id = null!; // roulette_id of the roulette whose progress bar holds the chest
    [Cell(Integer, Required = true)] public List<string> chest_id = null!;
    [Cell(Integer, Required = true)] public List<string> points = null!; // progress points at which the chest opens
    [Cell(Required = true)] public List<string> icon = null!;
    [Cell(Required = true), RefersTo("Rewards")] public List<string> reward = null!;
}
