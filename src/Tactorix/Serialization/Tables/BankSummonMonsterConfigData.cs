using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One summon of monsters: how many of each rarity, and how likely.</summary>
[Table("SummonMonsters")]
public sealed class BankSummonMonsterConfigData
{
    [Cell(Integer, Required = true)] public List<string> id { get; set; } = null!;
    [Cell(Required = true), RefersTo("SummonGroups")] public List<string> group { get; set; } = null!;
    [Cell(Integer)] public List<string> buy_times { get; set; } = null!; // purchase limit of the lot
    [Cell(List = ',')] public List<string> summon_races { get; set; } = null!;
    [Cell(List = ',')] public List<string> summon_classes { get; set; } = null!;
    [Cell(PresetReference, Default = "zero:1")] public List<string> guaranteed_common { get; set; } = null!;
    [Cell(PresetReference, Default = "zero:1")] public List<string> guaranteed_uncommon { get; set; } = null!;
    [Cell(PresetReference, Default = "zero:1")] public List<string> guaranteed_rare { get; set; } = null!;
    [Cell(PresetReference, Default = "zero:1")] public List<string> guaranteed_epic { get; set; } = null!;
    [Cell(PresetReference, Default = "zero:1")] public List<string> guaranteed_legendary { get; set; } = null!;
    [Cell(PresetReference, Default = "zero:1")] public List<string> random_common { get; set; } = null!;
    [Cell(PresetReference, Default = "zero:1")] public List<string> random_uncommon { get; set; } = null!;
    [Cell(PresetReference, Default = "zero:1")] public List<string> random_rare { get; set; } = null!;
    [Cell(PresetReference, Default = "zero:1")] public List<string> random_epic { get; set; } = null!;
    [Cell(PresetReference, Default = "zero:1")] public List<string> random_legendary { get; set; } = null!;
    [Cell(PresetReference, Default = "zero:1")] public List<string> chance_common { get; set; } = null!;
    [Cell(PresetReference, Default = "zero:1")] public List<string> chance_uncommon { get; set; } = null!;
    [Cell(PresetReference, Default = "zero:1")] public List<string> chance_rare { get; set; } = null!;
    [Cell(PresetReference, Default = "zero:1")] public List<string> chance_epic { get; set; } = null!;
    [Cell(PresetReference, Default = "zero:1")] public List<string> chance_legendary { get; set; } = null!;
    [Cell(Percent, Default = "10%")] public List<string> scatter_percent { get; set; } = null!; // spread of the drop values
    [Cell(List = ',')] public List<string> unlock_type { get; set; } = null!;
    [Cell(List = ',')] public List<string> unlock_value { get; set; } = null!;
    [Cell(Integer, Default = "1")] public List<string> summon_bar_value { get; set; } = null!;
}
