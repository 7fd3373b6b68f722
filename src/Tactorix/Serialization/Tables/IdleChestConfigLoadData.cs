using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>What the idle chest yields from one campaign cell on.</summary>
[Table("IdleChest", Key = "island sector level")]
public sealed class IdleChestConfigLoadData
{
    [Cell(Integer, Required = true)] public List<string> id = null!;
    [Cell(Integer, Required = true)] public List<string> island = null!;
    [Cell(Integer, Required = true)] public List<string> sector = null!;
    [Cell(Integer, Required = true)] public List<string> level = null!; // level number within the sector
    [Cell(List = ',')] public List<string> monster_rarities = null!; // monster rarities that random monster rewards are drawn from
    [Cell(PresetReference, Required = true)] public List<string> monster_slots_curve = null!;
    [Cell(PresetReference, Required = true)] public List<string> monster_rarity_curve = null!;
    [Cell(Number, Required = true)]
    public List<string> souls_per_minute = null!; // quantity per minute of chest time shared by the random monster rewards
    [Cell(Percent, Default = "10%")] public List<string> scatter_percent = null!; // random spread of the monster reward quantities
    [Cell(List = ',')] public List<string> equip_grades = null!; // equipment grades that random equipment rewards are drawn from
    [Cell(PresetReference, Required = true)] public List<string> equip_slots_curve = null!;
    [Cell(PresetReference, Required = true)] public List<string> equip_grade_curve = null!;
    [Cell(List = ',', Required = true)] public List<string> reward_type = null!;
    [Cell(List = ',', Required = true)] public List<string> reward_id = null!;
    [Cell(Number, List = ',', Required = true)]
    public List<string> reward_qty_per_min = null!; // quantity per minute of chest time of each fixed reward
    [Cell(Integer, List = ',', Required = true)]
    public List<string> reward_after_time = null!; // for each fixed reward, the chest time in seconds from which it is given
    [Cell(Integer, Default = "28800")] public List<string> max_reward_time = null!; // longest chest time in seconds
}
