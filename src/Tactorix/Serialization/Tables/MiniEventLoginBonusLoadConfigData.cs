using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>The reward of one day of a login bonus event.</summary>
[Table("LoginBonus")]
public sealed class MiniEventLoginBonusLoadConfigData
{
    [Cell(Integer, Required = true)] public List<string> id = null!;
    [Cell(Required = true)] public List<string> category = null!; // category of the login-bonus event the day belongs to
    [Cell(Integer, Required = true)]
    public List<string> day = null!; // day of the event on which the reward can be collected, counted from 1
    [Cell(Required = true)] public List<string> reward_type = null!;
    [Cell(Required = true)] public List<string> reward_id = null!;
    [Cell(Quantity, Required = true)] public List<string> reward_qty = null!;
    public List<string> blueprint = null!;
}
