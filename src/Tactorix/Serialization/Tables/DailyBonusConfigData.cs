using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>The gift of one day.</summary>
[Table("DailyBonus", Key = "bonus_type day")]
public sealed class DailyBonusConfigData
{
    [Cell(Integer, Required = true)] public List<string> day { get; set; } = null!; // day number within its bonus kind, counted from 1
    [Cell(Required = true), OneOf("Novice Main Reengagement")] public List<string> bonus_type { get; set; } = null!;
    [Cell(List = ',', Required = true)] public List<string> reward_type { get; set; } = null!;
    [Cell(List = ',', Required = true)] public List<string> reward_id { get; set; } = null!;
    [Cell(Quantity, List = ',', Required = true)] public List<string> reward_count { get; set; } = null!;
    public List<string> blueprint { get; set; } = null!; // name of the background picture of the day's reward card
}
