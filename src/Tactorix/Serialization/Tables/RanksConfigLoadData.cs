using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One account rank.</summary>
[Table("Ranks")]
public sealed class RanksConfigLoadData
{
    [Cell(Integer, Required = true)] public List<string> rank = null!;
    [Cell(Integer, Required = true)] public List<string> exp = null!; // the experience at which the rank is reached
    [Cell(List = ',')] public List<string> reward_type = null!;
    [Cell(List = ',')] public List<string> reward_id = null!;
    [Cell(Quantity, List = ',')] public List<string> reward_qty = null!;
}
