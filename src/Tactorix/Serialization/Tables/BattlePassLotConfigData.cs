using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>The rewards of one battle pass step on one track.</summary>
[Table("BattlePassSteps")]
public sealed class BattlePassLotConfigData
{
    [Cell(Integer, Required = true)] public List<string> id = null!;
    [Cell(List = ',', Required = true), RefersTo("BattlePass")]
    public List<string> use_in_bp = null!; // ids of the passes that contain this lot
    [Cell(Integer, Required = true)] public List<string> step_num = null!;
    [Cell(Integer, Required = true)] public List<string> battlepoints = null!; // battle points needed to reach the step
    [Cell(Required = true), OneOf(CellWords.Tracks)] public List<string> access_type = null!; // "Free" or "Premium"
    [Cell(List = ',', Required = true)] public List<string> reward_type = null!;
    [Cell(List = ',', Required = true)] public List<string> reward_id = null!;
    [Cell(Quantity, List = ',', Required = true)] public List<string> reward_qty = null!;
    [Cell(Flag)] public List<string> eye_catching = null!;
}
