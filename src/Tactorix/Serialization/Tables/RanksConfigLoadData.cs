/*
 * Declares the columns of the "Ranks" table, pairing each rank with its experience threshold and
 * optional rewards, all held as raw text.
 */
using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One account rank.</summary>
[Table("Ranks")]
public sealed class RanksConfigLoadData
{
    [Cell(Integer, Required = true)] public List<string> rank { get; set; } = null!;
    [Cell(Integer, Required = true)] public List<string> exp { get; set; } = null!; // the experience at which the rank is reached
    /// <summary>
    /// The reward columns are not required, so a rank can leave them blank.
    /// </summary>
    [Cell(List = ',')] public List<string> reward_type { get; set; } = null!;
    [Cell(List = ',')] public List<string> reward_id { get; set; } = null!;
    [Cell(Quantity, List = ',')] public List<string> reward_qty { get; set; } = null!;
}
