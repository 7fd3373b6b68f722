/*
 * Describes summons as parallel columns: the entries at one index in all the lists make up one
 * summon. The drop settings form a grid of three kinds (guaranteed, random, chance) by five
 * rarities, and each of those cells refers to a preset instead of holding a plain number. Values
 * stay text here, and the attributes state the form each cell must have.
 */
using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One summon of monsters: how many of each rarity, and how likely.</summary>
[Table("SummonMonsters")]
public sealed class BankSummonMonsterConfigData
{
    [Cell(Integer, Required = true)] public List<string> id = null!;
    [Cell(Required = true), RefersTo("SummonGroups")] public List<string> group = null!;
    [Cell(Integer)] public List<string> buy_times = null!; // purchase limit of the lot
    /// <summary>
    /// A cell may name several races or classes, separated by commas.
    /// </summary>
    [Cell(List = ',')] public List<string> summon_races = null!;
    [Cell(List = ',')] public List<string> summon_classes = null!;
    /// <summary>
    /// These fifteen columns share one form and one default, so a row needs to fill only the
    /// rarities that differ from "zero:1". A new rarity would need a column in each of the three
    /// kinds.
    /// </summary>
    [Cell(PresetReference, Default = "zero:1")] public List<string> guaranteed_common = null!;
    [Cell(PresetReference, Default = "zero:1")] public List<string> guaranteed_uncommon = null!;
    [Cell(PresetReference, Default = "zero:1")] public List<string> guaranteed_rare = null!;
    [Cell(PresetReference, Default = "zero:1")] public List<string> guaranteed_epic = null!;
    [Cell(PresetReference, Default = "zero:1")] public List<string> guaranteed_legendary = null!;
    [Cell(PresetReference, Default = "zero:1")] public List<string> random_common = null!;
    [Cell(PresetReference, Default = "zero:1")] public List<string> random_uncommon = null!;
    [Cell(PresetReference, Default = "zero:1")] public List<string> random_rare = null!;
    [Cell(PresetReference, Default = "zero:1")] public List<string> random_epic = null!;
    [Cell(PresetReference, Default = "zero:1")] public List<string> random_legendary = null!;
    [Cell(PresetReference, Default = "zero:1")] public List<string> chance_common = null!;
    [Cell(PresetReference, Default = "zero:1")] public List<string> chance_uncommon = null!;
    [Cell(PresetReference, Default = "zero:1")] public List<string> chance_rare = null!;
    [Cell(PresetReference, Default = "zero:1")] public List<string> chance_epic = null!;
    [Cell(PresetReference, Default = "zero:1")] public List<string> chance_legendary = null!;
    [Cell(Percent, Default = "10%")] public List<string> scatter_percent = null!; // spread of the drop values
    /// <summary>
    /// Both are comma lists, so one summon can carry more than one condition.
    /// </summary>
    [Cell(List = ',')] public List<string> unlock_type = null!;
    [Cell(List = ',')] public List<string> unlock_value = null!;
    [Cell(Integer, Default = "1")] public List<string> summon_bar_value = null!;
}
