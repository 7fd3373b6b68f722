namespace Tactorix.Serialization.Tables;

/// <summary>What an enemy monster wears.</summary>
[Table("EquipPresets")]
public sealed class EquipPresetConfigData
{
    [Cell(Required = true)] public List<string> uid = null!;
    [RefersTo("Equip")] public List<string> helmet = null!; // item uid of slot 1
    [RefersTo("Equip")] public List<string> armor = null!; // item uid of slot 2
    [RefersTo("Equip")] public List<string> boots = null!; // item uid of slot 3
    [RefersTo("Equip")] public List<string> necklace = null!; // item uid of slot 4
    [RefersTo("Equip")] public List<string> weapon = null!; // item uid of slot 5
    [RefersTo("Equip")] public List<string> ring = null!; // item uid of slot 6
}
