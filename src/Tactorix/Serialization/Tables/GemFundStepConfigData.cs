using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One step of a gem fund.</summary>
[Table("GemFundSteps")]
public sealed class GemFundStepConfigData
{
    [Cell(Integer, Required = true)] public List<string> id = null!;
    [Cell(Integer, Required = true), RefersTo("GemFund")] public List<string> gemfund_id = null!; // id of the gem fund the step belongs to
    [Cell(Integer, Required = true)]
    public List<string> levels_to_win = null!; // number of campaign levels the player must have beaten to reach the step
    [Cell(Required = true), TextKey] public List<string> loc_key = null!; // localisation key of the step's title
    [Cell(Required = true)] public List<string> reward_type = null!;
    [Cell(Required = true)] public List<string> reward_id = null!;
    [Cell(Quantity, Required = true)] public List<string> reward_qty = null!;
}
