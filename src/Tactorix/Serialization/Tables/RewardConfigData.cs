using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>A reward container: a pool to draw from and rewards that are always in it.</summary>
[Table("Rewards")]
public sealed class RewardConfigData
{
    [Cell(Required = true)] public List<string> reward_id = null!;
    [Cell(Required = true)] public List<string> reward_type = null!; // "from_pool:N" or "by_chance"
    [OneOf("chest multichest")] public List<string> chest_type = null!;
    [PackageName] public List<string> chest_image = null!;
    public List<string> chest_animation = null!;
    [OneOf(CellWords.Rarities)] public List<string> rarity = null!;
    [Cell(List = ',')] public List<string> rew_type = null!;
    [Cell(List = ',')] public List<string> rew_id = null!;
    [Cell(Quantity, List = ',')] public List<string> rew_qty = null!;
    [Cell(Number, List = ',')] public List<string> rew_chance = null!;
    [Cell(List = ',')] public List<string> guaranteed_type = null!;
    [Cell(List = ',')] public List<string> guaranteed_id = null!;
    [Cell(Quantity, List = ',')] public List<string> guaranteed_qty = null!;
    [Cell(Integer, List = ',')] public List<string> guaranteed_order = null!; // place among the cards of a multichest
}
