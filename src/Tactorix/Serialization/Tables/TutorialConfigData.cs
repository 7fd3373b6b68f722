using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One tutorial: what starts it and its steps.</summary>
[Table("Tutorial")]
public sealed class TutorialConfigData
{
    [Cell(Required = true)] public List<string> id { get; set; } = null!;
    [Cell(Required = true)] public List<string> start_trigger { get; set; } = null!;
    [Cell(Json, Required = true)] public List<string> steps { get; set; } = null!;
    public List<string> binary_unlock_type { get; set; } = null!;
    public List<string> binary_unlock_value { get; set; } = null!;
    [Cell(YesNo, Default = "false")] public List<string> is_repeatable { get; set; } = null!; // the tutorial can run again
    [RefersTo("Rewards")] public List<string> reward_id { get; set; } = null!;
    [Cell(List = ',')] public List<string> conditions { get; set; } = null!; // conditions on the parameters of the start trigger
    [Cell(YesNo, Default = "false")] public List<string> is_final_tutor { get; set; } = null!;
}
