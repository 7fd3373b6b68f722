using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One reward for time played.</summary>
[Table("IdleRewards")]
public sealed class IdleRewardConfigData
{
    [Cell(Integer, Required = true)] public List<int> id { get; set; } = null!;
    [Cell(Integer, Required = true)] public List<string> order { get; set; } = null!; // slot of the reward in the playtime track
    [Cell(Integer, Required = true)] public List<string> required_playtime { get; set; } = null!; // playtime in seconds after which the reward can be claimed
    public List<string> unlock_type { get; set; } = null!;
    public List<string> unlock_value { get; set; } = null!;
    [Cell(Required = true)] public List<string> reward_type { get; set; } = null!;
    [Cell(Required = true)] public List<string> reward_id { get; set; } = null!;
    [Cell(Quantity, Required = true)] public List<string> reward_qty { get; set; } = null!;
    public List<string> reward_image { get; set; } = null!; // picture id handed to the reward view together with the reward
    public List<string> amount_image { get; set; } = null!;
    [Cell(Flag)] public List<string> is_disabled { get; set; } = null!;
}
