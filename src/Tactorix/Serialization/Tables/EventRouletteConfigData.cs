using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One roulette and the price of its spins.</summary>
[Table("Roulette")]
public sealed class EventRouletteConfigData
{
    [Cell(Required = true)] public List<string> roulette_id = null!;
    [Cell(Integer, Default = "0")]
    public List<string> free_spin_cooldown = null!; // seconds from the last free spin until the next spin is free
    [Cell(Integer, Default = "1")]
    public List<string> progress_step = null!; // progress points that one spin adds to the roulette's progress bar
    [Cell(Required = true), RefersTo("Items")] public List<string> essence_type = null!; // the currency of spins
    [Cell(Integer, Required = true)] public List<string> essence_value = null!; // price of one spin in that currency
    [Cell(Integer, Required = true)] public List<string> essence_value_x10 = null!; // price of a ten-spin in that currency
    public List<string> visual_type = null!;
}
