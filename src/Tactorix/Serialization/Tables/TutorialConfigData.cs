using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One tutorial: what starts it and its steps.</summary>
[Table("Tutorial")]
public sealed class TutorialConfigData
{
    [Cell(Required = true)] public List<string> id = null!;
    [Cell(Required = true)] public List<string> start_trigger = null!;
    [Cell(Json, Required = true)] public List<string> steps = null!;
    public List<string> binary_unlock_type = null!;
    public List<string> binary_unlock_value = null!;
    [Cell(YesNo, Default = "false")] public List<string> is_repeatable = null!; // the tutorial can run again
    [RefersTo("Rewards")] public List<string> reward_id = null!;
    [Cell(List = ',')] public List<string> conditions = null!; // conditions on the parameters of the start trigger
    [Cell(YesNo, Default = "false")] public List<string> is_final_tutor = null!;
}
