using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Battle.Data.Synergies;

/// <summary>One side's state of one synergy.</summary>
public sealed class SynergyExportData(SynergyData synergy, int unitCount, int nextCount, ArmySide armySide)
{
    public SynergyData synergy { get; } = synergy;

    /// <summary>The levels reached, lowest first.</summary>
    public List<int> activeElements { get; } = [];

    public int unitCount { get; } = unitCount;

    /// <summary>The count that opens the next level, or the last one.</summary>
    public int nextCount { get; } = nextCount;

    /// <summary>Whether a level is reached. The synergy has no effect while it is <see cref="locked"/>.</summary>
    public bool active { get; set; }

    public bool locked { get; set; }

    /// <summary>The highest active level, or 0.</summary>
    public int ActiveLevel { get; set; }

    public ArmySide ArmySide { get; set; } = armySide;

    public void AddActiveLevel(int level)
    {
        ActiveLevel = level;
        activeElements.Add(level);
    }

    public void SetState(bool active, bool locked) => (this.active, this.locked) = (active, locked);
}
