using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Battle.Data.Synergies;

/// <summary>A condition on the number of distinct monsters.</summary>
public interface ISynergyRule
{
    bool IsSatisfiedBy(SynergisticMonstersData synergisticMonstersData, ArmySide side);

    /// <summary>Whether a single count satisfies the condition. Always false for comparisons.</summary>
    bool IsSatisfiedBy(int potentialCountNewMonsters, ArmySide side);
}

/// <summary>An operand of a comparison.</summary>
public interface ISynergyRuleOperand
{
    /// <param name="side">The side that owns the synergy.</param>
    int GetInt(SynergisticMonstersData synergisticMonstersData, ArmySide side);
}
