using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Synergies;

/// <summary>The state of a synergy last shown by the battle view, used to detect changes.</summary>
public sealed class SynergyEffectUpdateData(Class synergyClass, Race synergyRace)
{
    public Class SynergyClass { get; } = synergyClass;

    public Race SynergyRace { get; } = synergyRace;

    public int SynergyLevel { get; set; }

    public int UnitsCount { get; set; }

    public List<IFieldUnit> TempUnits { get; set; } = [];
}
