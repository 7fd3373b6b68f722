using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One of a new player's first steps.</summary>
[Table("NewbieFlow")]
public sealed class NewbieFlowConfigData
{
    [Cell(Integer, Required = true)] public List<string> id = null!;
    [Cell(Default = "Fight")] public List<string> type = null!;
    public List<string> mode = null!;
    public List<string> bar_unlock = null!; // what the newbie progress bar shows for the step
    public List<string> level = null!; // the level of a "Creative" step
}
