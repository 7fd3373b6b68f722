using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>The skills and might bonuses that a warlord brings into every battle.</summary>
[Table("WarlordSynergy")]
public sealed class WarlordsSynergiesConfigData
{
    [Cell(Required = true), RefersTo("Warlords")] public List<string> warlord_id { get; set; } = null!;
    [Cell(List = ';', Required = true), RefersTo("Skills")] public List<string> skill_id { get; set; } = null!;
    [Cell(List = ';', Required = true)] public List<string> skill_value { get; set; } = null!;
    [Cell(Number, List = ';', Required = true)] public List<string> might_multipliers { get; set; } = null!;
    [Cell(List = ';', Required = true)] public List<string> might_multipliers_filter { get; set; } = null!; // one filter group per bonus
}
