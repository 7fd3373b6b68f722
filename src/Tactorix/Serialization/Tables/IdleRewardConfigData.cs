using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One reward for time played.</summary>
[Table("IdleRewards")]
public sealed class IdleRewardConfigData
{
    [Cell(Integer, Required = true)] public List<int> id = null!;
    [Cell(Integer, Required = true)] public List<string> order = null!; // slot of the reward in the playtime track
    [Cell(Integer, Required = true)]
    public List<string> required_playtime = null!; // playtime in seconds after which the reward can be claimed
    public List<string> unlock_type = null!;
    public List<string> unlock_value = null!;
    [Cell(Required = true)] public List<string> reward_type = null!;
    [Cell(Required = true)] public List<string> reward_id = null!;
    [Cell(Quantity, Required = true)] public List<string> reward_qty = null!;
    public List<string> reward_image = null!; // picture id handed to the reward view together with the reward
    [SpriteName] public List<string> amount_image = null!;
    [Cell(Flag)] public List<string> is_disabled = null!;
}
