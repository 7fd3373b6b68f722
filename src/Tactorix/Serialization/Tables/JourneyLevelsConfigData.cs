using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One cell of the campaign map, in campaign order.</summary>
[Table("JourneyLevels", Key = "island sector level")]
public sealed class JourneyLevelsConfigData
{
    [Cell(Integer, Required = true)] public List<string> island { get; set; } = null!;
    [Cell(Integer, Required = true)] public List<string> sector { get; set; } = null!; // sector number within the island
    [Cell(Integer, Required = true)] public List<string> level { get; set; } = null!; // level number within the sector
    [Cell(Required = true), RefersTo("Rewards")] public List<string> reward_id { get; set; } = null!; // id of the chest won with the level
    [Cell(YesNo, Default = "false")] public List<string> is_boss { get; set; } = null!;
    [Cell(Default = "SmoothMove")] public List<string> move_type { get; set; } = null!; // how the map moves to the cell
    [Cell(Required = true), RefersTo("Levels")] public List<string> level_id { get; set; } = null!;
    [Cell(Integer), RefersTo("Dialogs")] public List<string> dialog_id { get; set; } = null!; // shown once the cell is passed
    public List<string> unlock_type { get; set; } = null!;
    public List<string> unlock_value { get; set; } = null!;
}
