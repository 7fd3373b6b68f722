/*
 * Lays out the EquipSets table, whose rows are identified by set_id, the first column, because the
 * attribute names no Key.
 */
using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>A set of equipment and what wearing all of it gives.</summary>
[Table("EquipSets")]
public sealed class ItemSetConfigData
{
    [Cell(Required = true)] public List<string> set_id { get; set; } = null!;
    [Cell(Required = true), OneOf(CellWords.ItemRarities)] public List<string> set_rarity { get; set; } = null!;
    [Cell(List = ',', Required = true), RefersTo("Equip")] public List<string> set_items { get; set; } = null!;
    [Cell(List = ','), OneOf(CellWords.Stats)] public List<string> set_bonuses { get; set; } = null!;
    /// <summary>
    /// Each comma-separated entry is a decimal with or without "%", so "5%,10" holds two entries.
    /// </summary>
    [Cell(Percent, List = ',')] public List<string> set_values { get; set; } = null!;
    [Cell(Number, Default = "1.05")] public List<string> set_might { get; set; } = null!;
}
