using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One of a new player's first steps.</summary>
[Table("NewbieFlow")]
public sealed class NewbieFlowConfigData
{
    [Cell(Integer, Required = true)] public List<string> id { get; set; } = null!;
    [Cell(Default = "Fight")] public List<string> type { get; set; } = null!;
    public List<string> mode { get; set; } = null!;
    public List<string> bar_unlock { get; set; } = null!; // what the newbie progress bar shows for the step
    public List<string> level { get; set; } = null!; // the level of a "Creative" step
}
