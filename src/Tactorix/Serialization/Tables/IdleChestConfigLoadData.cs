using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>What the idle chest yields from one campaign cell on.</summary>
[Table("IdleChest", Key = "island sector level")]
public sealed class IdleChestConfigLoadData
{
    [Cell(Integer, Required = true)] public List<string> id { get; set; } = null!;
    [Cell(Integer, Required = true)] public List<string> island { get; set; } = null!;
    [Cell(Integer, Required = true)] public List<string> sector { get; set; } = null!;
    [Cell(Integer, Required = true)] public List<string> level { get; set; } = null!; // level number within the sector
    [Cell(List = ',')] public List<string> monster_rarities { get; set; } = null!; // monster rarities that random monster rewards are drawn from
    [Cell(PresetReference, Required = true)] public List<string> monster_slots_curve { get; set; } = null!;
    [Cell(PresetReference, Required = true)] public List<string> monster_rarity_curve { get; set; } = null!;
    [Cell(Number, Required = true)] public List<string> souls_per_minute { get; set; } = null!; // quantity per minute of chest time shared by the random monster rewards
    [Cell(Percent, Default = "10%")] public List<string> scatter_percent { get; set; } = null!; // random spread of the monster reward quantities
    [Cell(List = ',')] public List<string> equip_grades { get; set; } = null!; // equipment grades that random equipment rewards are drawn from
    [Cell(PresetReference, Required = true)] public List<string> equip_slots_curve { get; set; } = null!;
    [Cell(PresetReference, Required = true)] public List<string> equip_grade_curve { get; set; } = null!;
    [Cell(List = ',', Required = true)] public List<string> reward_type { get; set; } = null!;
    [Cell(List = ',', Required = true)] public List<string> reward_id { get; set; } = null!;
    [Cell(Number, List = ',', Required = true)] public List<string> reward_qty_per_min { get; set; } = null!; // quantity per minute of chest time of each fixed reward
    [Cell(Number, List = ',', Required = true)] public List<string> reward_after_time { get; set; } = null!; // for each fixed reward, the chest time in seconds from which it is given
    [Cell(Integer, Default = "28800")] public List<string> max_reward_time { get; set; } = null!; // longest chest time in seconds
}
