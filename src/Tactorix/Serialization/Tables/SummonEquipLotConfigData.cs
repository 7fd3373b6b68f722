/*
 * Describes the SummonEquip table as text columns, with attributes that state each cell's form and
 * whether it is required; the class has no logic, so numbers such as buy_times are held as
 * strings.
 */
using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One summon of equipment and the weights of its grades.</summary>
[Table("SummonEquip")]
public sealed class SummonEquipLotConfigData
{
    [Cell(Integer, Required = true)] public List<string> id { get; set; } = null!;
    /// <summary>
    /// SummonGroups is keyed by group_id, so this holds a group_id and not a group_type.
    /// </summary>
    [Cell(Required = true), RefersTo("SummonGroups")] public List<string> group { get; set; } = null!;
    [Cell(Integer)] public List<string> buy_times { get; set; } = null!;
    [Cell(Integer, List = ',', Required = true)] public List<string> items_grade_weights { get; set; } = null!; // draw weights of the equipment grades
    [Cell(List = ',')] public List<string> unlock_type { get; set; } = null!;
    [Cell(List = ',')] public List<string> unlock_value { get; set; } = null!;
    [Cell(Integer, Default = "1")] public List<string> summon_bar_value { get; set; } = null!;
}
