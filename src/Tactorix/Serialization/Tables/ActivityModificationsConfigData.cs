/*
 * Keeps the table by column, so one index across the lists makes one row. Four columns form the
 * key together, which lets an activity carry several rewards for the same chest type.
 */
using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>An extra reward while an activity runs.</summary>
[Table("ActivityModifications", Key = "activity_id mod_type rew_type rew_id")]
public sealed class ActivityModificationsConfigData
{
    [Cell(Required = true), RefersTo("Activities")] public List<string> activity_id = null!;
    [Cell(Required = true), OneOf("PvpChest IdleChest")] public List<string> mod_type = null!;
    [Cell(Required = true)] public List<string> rew_type = null!;
    [Cell(Required = true)] public List<string> rew_id = null!;
    [Cell(Integer, Required = true)] public List<string> rew_qty = null!;
}
