using Tactorix.Battle.Data.Synergies;

namespace Tactorix.Battle.Simulation.Units;

public static partial class FightUtils
{
    /// <summary>Whether the monster's race or class is that of the synergy.</summary>
    public static bool IsFitForSynergy(IUnitDataProvider data, SynergyData synergy) =>
        synergy.IsSynergyDataForRace() ? data.GetRace() == synergy.synergyForRace
        : synergy.IsSynergyDataForClass() && data.GetClass() == synergy.synergyForClass;

    /// <inheritdoc cref="IsFitForSynergy(IUnitDataProvider, SynergyData)"/>
    public static bool IsFitForSynergy(IFieldUnit unit, SynergyData synergy) =>
        unit.GetData() is { } data && IsFitForSynergy(data, synergy);
}
