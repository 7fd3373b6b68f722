using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>The gift of one day.</summary>
[Table("DailyBonus", Key = "bonus_type day")]
public sealed class DailyBonusConfigData
{
    [Cell(Integer, Required = true)] public List<string> day = null!; // day number within its bonus kind, counted from 1
    [Cell(Required = true), OneOf("Novice Main Reengagement")] public List<string> bonus_type = null!;
    [Cell(List = ',', Required = true)] public List<string> reward_type = null!;
    [Cell(List = ',', Required = true)] public List<string> reward_id = null!;
    [Cell(Quantity, List = ',', Required = true)] public List<string> reward_count = null!;
    public List<string> blueprint = null!; // name of the background picture of the day's reward card
}
