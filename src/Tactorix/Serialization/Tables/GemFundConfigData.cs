using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One gem fund offer.</summary>
[Table("GemFund")]
public sealed class GemFundConfigData
{
    [Cell(Integer, Required = true)] public List<string> id { get; set; } = null!;
    [Cell(Integer, Required = true)] public List<string> available_time { get; set; } = null!; // seconds from when the player first sees it
    [Cell(Integer, Default = "86400")] public List<string> near_end_duration { get; set; } = null!; // seconds before its end from which the timer warns
    public List<string> unlock_type { get; set; } = null!;
    public List<string> unlock_value { get; set; } = null!;
    [Cell(Required = true)] public List<string> inapp_name { get; set; } = null!;
    [Cell(Default = "real"), OneOf(CellWords.Payments)] public List<string> price_resource { get; set; } = null!;
    [Cell(Number, Required = true)] public List<string> price { get; set; } = null!;
}
