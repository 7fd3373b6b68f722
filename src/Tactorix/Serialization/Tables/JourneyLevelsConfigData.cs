using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One cell of the campaign map, in campaign order.</summary>
[Table("JourneyLevels", Key = "island sector level")]
public sealed class JourneyLevelsConfigData
{
    [Cell(Integer, Required = true)] public List<string> island = null!;
    [Cell(Integer, Required = true)] public List<string> sector = null!; // sector number within the island
    [Cell(Integer, Required = true)] public List<string> level = null!; // level number within the sector
    [Cell(Required = true), RefersTo("Rewards")] public List<string> reward_id = null!; // id of the chest won with the level
    [Cell(YesNo, Default = "false")] public List<string> is_boss = null!;
    [Cell(Default = "SmoothMove")] public List<string> move_type = null!; // how the map moves to the cell
    [Cell(Required = true), RefersTo("Levels", Except = "creative_*")] public List<string> level_id = null!;
    [Cell(Integer), RefersTo("Dialogs", Except = "0")] public List<string> dialog_id = null!; // shown once the cell is passed; 0 is none
    public List<string> unlock_type = null!;
    public List<string> unlock_value = null!;
}
