using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>The reward of one trophy step on one track.</summary>
[Table("TrophiesSteps")]
public sealed class TrophyRewardsConfigData
{
    [Cell(Integer, Required = true)] public List<string> id { get; set; } = null!;
    [Cell(Integer, Required = true), RefersTo("Trophies")] public List<string> trophy_id { get; set; } = null!;
    [Cell(Integer, Required = true)] public List<string> step_num { get; set; } = null!;
    [Cell(Default = "Free"), OneOf(CellWords.Tracks)] public List<string> access_type { get; set; } = null!; // "Free" or "Premium"
    [Cell(Required = true)] public List<string> reward_type { get; set; } = null!;
    [Cell(Required = true)] public List<string> reward_id { get; set; } = null!;
    [Cell(Quantity, Required = true)] public List<string> reward_qty { get; set; } = null!;
    [Cell(YesNo, Default = "false")] public List<string> eye_catching { get; set; } = null!;
    public List<string> visual_data { get; set; } = null!;
}
