using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One gem fund offer.</summary>
[Table("GemFund")]
public sealed class GemFundConfigData
{
    [Cell(Integer, Required = true)] public List<string> id = null!;
    [Cell(Integer, Required = true)] public List<string> available_time = null!; // seconds from when the player first sees it
    [Cell(Integer, Default = "86400")] public List<string> near_end_duration = null!; // seconds before its end from which the timer warns
    public List<string> unlock_type = null!;
    public List<string> unlock_value = null!;
    [Cell(Required = true)] public List<string> inapp_name = null!;
    [Cell(Default = "real"), OneOf(CellWords.Payments)] public List<string> price_resource = null!;
    [Cell(Number, Required = true)] public List<string> price = null!;
}
