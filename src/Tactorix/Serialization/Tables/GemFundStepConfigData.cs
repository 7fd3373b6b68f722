using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One step of a gem fund.</summary>
[Table("GemFundSteps")]
public sealed class GemFundStepConfigData
{
    [Cell(Integer, Required = true)] public List<string> id { get; set; } = null!;
    [Cell(Integer, Required = true), RefersTo("GemFund")] public List<string> gemfund_id { get; set; } = null!; // id of the gem fund the step belongs to
    [Cell(Integer, Required = true)] public List<string> levels_to_win { get; set; } = null!; // number of campaign levels the player must have beaten to reach the step
    [Cell(Required = true), TextKey] public List<string> loc_key { get; set; } = null!; // localisation key of the step's title
    [Cell(Required = true)] public List<string> reward_type { get; set; } = null!;
    [Cell(Required = true)] public List<string> reward_id { get; set; } = null!;
    [Cell(Quantity, Required = true)] public List<string> reward_qty { get; set; } = null!;
}
