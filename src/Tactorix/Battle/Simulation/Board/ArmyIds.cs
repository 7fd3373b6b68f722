using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Board;

/// <summary>Orders two armies independently of which side of the board they are on.</summary>
internal static class ArmyIds
{
    /// <summary>Compared by the sum of the monster ids, then by the greatest id.</summary>
    public static (int Sum, int Max) Of(IEnumerable<IUnitDataProvider> army) =>
        army.Aggregate((Sum: 0, Max: 0), (ids, monster) => (ids.Sum + monster.monsterId, Math.Max(ids.Max, monster.monsterId)));
}
