using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>What units of one race or class on the same side give each other, by level.</summary>
[Table("Synergy")]
public sealed class SynergyConfigData
{
    [Cell(Required = true)] public List<string> uid = null!; // "race:name" or "class:name"
    [Cell(List = ';', Required = true)] public List<string> activate_rules = null!; // one count or range of units for each level
    public List<string> deactivate_rules = null!; // the rule that switches the synergy off
    [Cell(List = ';'), RefersTo("Skills")] public List<string> skill_id = null!;
    [Cell(List = ';')] public List<string> skill_value = null!;
    [Cell(Number, List = ';', Required = true)] public List<string> might_multipliers = null!;
    [Cell(List = ';', Required = true)] public List<string> might_multipliers_filter = null!; // one filter group per bonus
    [Cell(List = ','), SpriteName] public List<string> synergy_pop_up_effect = null!;
}
