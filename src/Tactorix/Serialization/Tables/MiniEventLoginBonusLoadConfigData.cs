using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>The reward of one day of a login bonus event.</summary>
[Table("LoginBonus")]
public sealed class MiniEventLoginBonusLoadConfigData
{
    [Cell(Integer, Required = true)] public List<string> id { get; set; } = null!;
    [Cell(Required = true)] public List<string> category { get; set; } = null!; // category of the login-bonus event the day belongs to
    [Cell(Integer, Required = true)] public List<string> day { get; set; } = null!; // day of the event on which the reward can be collected, counted from 1
    [Cell(Required = true)] public List<string> reward_type { get; set; } = null!;
    [Cell(Required = true)] public List<string> reward_id { get; set; } = null!;
    [Cell(Quantity, Required = true)] public List<string> reward_qty { get; set; } = null!;
    public List<string> blueprint { get; set; } = null!;
}
