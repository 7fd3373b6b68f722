using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Battle.Data.Synergies;

/// <summary>
/// Satisfied by <paramref name="from"/> to <paramref name="to"/> monsters of a class, or of a race when no class is given.
/// </summary>
public sealed class RangeRule(Class classCriteria, Race raceCriteria, int from, int to) : ISynergyRule
{
    public int GetMinUnitCount() => from;

    public bool IsClassRule() => classCriteria != Class.NoClass;

    public int GetInt(SynergisticMonstersData counts, ArmySide side) =>
        IsClassRule() ? counts.GetClassMonstersCount(side, classCriteria) : counts.GetRaceMonstersCount(side, raceCriteria);

    public bool IsSatisfiedBy(SynergisticMonstersData counts, ArmySide side) => IsSatisfiedBy(GetInt(counts, side), side);

    // A reversed range such as "5-2" accepts the counts between its ends.
    public bool IsSatisfiedBy(int count, ArmySide side) => from == to
        ? count == from
        : Math.Min(from, to + 1) <= count && count < Math.Max(from, to + 1);
}
