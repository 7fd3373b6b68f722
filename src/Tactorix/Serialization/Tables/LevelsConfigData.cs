using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One campaign fight with its rounds and enemy armies.</summary>
[Table("Levels", Key = "sector_type sector level")]
public sealed class LevelsConfigData
{
    [Cell(Default = "journey")] public List<string> sector_type = null!;
    [Cell(Integer, Required = true)] public List<string> sector = null!;
    [Cell(Integer, Required = true)] public List<string> level = null!; // level number within the sector
    [Cell(Required = true), RefersTo("Arenas")] public List<string> setting = null!;
    [Cell(Integer, Required = true)] public List<string> pve_recommended_promote = null!; // recommended promotion grade
    [Cell(Json, Required = true)] public List<string> rounds_data = null!;
}
