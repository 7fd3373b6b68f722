using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>A reward container: a pool to draw from and rewards that are always in it.</summary>
[Table("Rewards")]
public sealed class RewardConfigData
{
    [Cell(Required = true)] public List<string> reward_id { get; set; } = null!;
    [Cell(Required = true)] public List<string> reward_type { get; set; } = null!; // "from_pool:N" or "by_chance"
    [OneOf("chest multichest")] public List<string> chest_type { get; set; } = null!;
    public List<string> chest_image { get; set; } = null!;
    public List<string> chest_animation { get; set; } = null!;
    [OneOf(CellWords.Rarities)] public List<string> rarity { get; set; } = null!;
    [Cell(List = ',')] public List<string> rew_type { get; set; } = null!;
    [Cell(List = ',')] public List<string> rew_id { get; set; } = null!;
    [Cell(Quantity, List = ',')] public List<string> rew_qty { get; set; } = null!;
    [Cell(Number, List = ',')] public List<string> rew_chance { get; set; } = null!;
    [Cell(List = ',')] public List<string> guaranteed_type { get; set; } = null!;
    [Cell(List = ',')] public List<string> guaranteed_id { get; set; } = null!;
    [Cell(Quantity, List = ',')] public List<string> guaranteed_qty { get; set; } = null!;
    [Cell(Integer, List = ',')] public List<string> guaranteed_order { get; set; } = null!; // place among the cards of a multichest
}
