using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Synergies;

/// <summary>What the battle view last showed of a synergy, to notice changes.</summary>
public sealed class SynergyEffectUpdateData(Class synergyClass, Race synergyRace)
{
    public Class SynergyClass { get; } = synergyClass;

    public Race SynergyRace { get; } = synergyRace;

    public int SynergyLevel { get; set; }

    public int UnitsCount { get; set; }

    public List<IFieldUnit> TempUnits { get; set; } = [];
}
