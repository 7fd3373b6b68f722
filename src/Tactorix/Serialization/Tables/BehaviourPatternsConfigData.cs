using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>The weights by which a unit chooses targets, and the pace of its turns.</summary>
[Table("BehaviorPatterns")]
public sealed class BehaviourPatternsConfigData
{
    [Cell(Required = true)] public List<string> name = null!;
    [Cell(Number, Required = true)] public List<string> distance = null!; // weight of the distance to the attack cell and on to the target
    [Cell(Number, Required = true)] public List<string> lethality = null!; // weight of the target's lethality
    [Cell(Number, Required = true)] public List<string> misshp = null!; // weight of the target's missing health
    [Cell(Number, Default = "0")] public List<string> mana = null!;
    [Cell(Number, Required = true)] public List<string> attacked = null!; // points a target scores when it has attacked the unit
    [Cell(Number, Default = "0.5")] public List<string> wait_move = null!; // factor of the unit's next turn interval after it moves
    [Cell(Number, Default = "0.5")]
    public List<string> wait_aim = null!; // factor of the unit's next turn interval after it neither moves nor attacks
    [Cell(Number, Default = "1")] public List<string> close_range_penalty = null!; // weight of cells nearer to the target than the reach
}
