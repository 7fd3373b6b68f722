using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>The rewards of one battle pass step on one track.</summary>
[Table("BattlePassSteps")]
public sealed class BattlePassLotConfigData
{
    [Cell(Integer, Required = true)] public List<string> id { get; set; } = null!;
    [Cell(List = ',', Required = true), RefersTo("BattlePass")] public List<string> use_in_bp { get; set; } = null!; // ids of the passes that contain this lot
    [Cell(Integer, Required = true)] public List<string> step_num { get; set; } = null!;
    [Cell(Integer, Required = true)] public List<string> battlepoints { get; set; } = null!; // battle points needed to reach the step
    [Cell(Required = true), OneOf(CellWords.Tracks)] public List<string> access_type { get; set; } = null!; // "Free" or "Premium"
    [Cell(List = ',', Required = true)] public List<string> reward_type { get; set; } = null!;
    [Cell(List = ',', Required = true)] public List<string> reward_id { get; set; } = null!;
    [Cell(Quantity, List = ',', Required = true)] public List<string> reward_qty { get; set; } = null!;
    [Cell(Flag)] public List<string> eye_catching { get; set; } = null!;
}
