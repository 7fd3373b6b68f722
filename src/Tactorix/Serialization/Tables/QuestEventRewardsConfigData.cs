using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>What the first places of a contest of errands get.</summary>
[Table("QuestEventRewards", Key = "place")]
public sealed class QuestEventRewardsConfigData
{
    [Cell(Required = true)] public List<string> place = null!; // "3", or "4-10"
    [Cell(Required = true)] public List<string> reward_type = null!;
    [Cell(Required = true)] public List<string> reward_name = null!;
    [Cell(Quantity, Required = true)] public List<string> reward_value = null!;
}
