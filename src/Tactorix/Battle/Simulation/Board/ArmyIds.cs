using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Board;

/// <summary>Ranks armies in a way that doesn't depend on where they stand.</summary>
internal static class ArmyIds
{
    /// <summary>The sum of the monster ids decides, then the greatest.</summary>
    public static (int Sum, int Max) Of(IEnumerable<IUnitDataProvider> army) =>
        army.Aggregate((Sum: 0, Max: 0), (ids, monster) => (ids.Sum + monster.monsterId, Math.Max(ids.Max, monster.monsterId)));
}
