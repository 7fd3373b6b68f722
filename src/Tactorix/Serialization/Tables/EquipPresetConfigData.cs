namespace Tactorix.Serialization.Tables;

/// <summary>What an enemy monster wears.</summary>
[Table("EquipPresets")]
public sealed class EquipPresetConfigData
{
    [Cell(Required = true)] public List<string> uid { get; set; } = null!;
    [RefersTo("Equip")] public List<string> helmet { get; set; } = null!; // item uid of slot 1
    [RefersTo("Equip")] public List<string> armor { get; set; } = null!; // item uid of slot 2
    [RefersTo("Equip")] public List<string> boots { get; set; } = null!; // item uid of slot 3
    [RefersTo("Equip")] public List<string> necklace { get; set; } = null!; // item uid of slot 4
    [RefersTo("Equip")] public List<string> weapon { get; set; } = null!; // item uid of slot 5
    [RefersTo("Equip")] public List<string> ring { get; set; } = null!; // item uid of slot 6
}
