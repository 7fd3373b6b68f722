/*
 * Describes the TrophiesSteps table as text columns; a row ties one reward to a trophy, a step
 * number and a track, and even the quantity is held as an unparsed string.
 */
using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>The reward of one trophy step on one track.</summary>
[Table("TrophiesSteps")]
public sealed class TrophyRewardsConfigData
{
    [Cell(Integer, Required = true)] public List<string> id = null!;
    [Cell(Integer, Required = true), RefersTo("Trophies")] public List<string> trophy_id = null!;
    [Cell(Integer, Required = true)] public List<string> step_num = null!;
    /// <summary>
    /// A row that names no track falls to "Free" through this default.
    /// </summary>
    [Cell(Default = "Free"), OneOf(CellWords.Tracks)] public List<string> access_type = null!; // "Free" or "Premium"
    [Cell(Required = true)] public List<string> reward_type = null!;
    [Cell(Required = true)] public List<string> reward_id = null!;
    [Cell(Quantity, Required = true)] public List<string> reward_qty = null!;
    [Cell(YesNo, Default = "false")] public List<string> eye_catching = null!;
    public List<string> visual_data = null!;
}
