using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Battle.Data.Synergies;

/// <summary>A condition on how many distinct monsters take part.</summary>
public interface ISynergyRule
{
    bool IsSatisfiedBy(SynergisticMonstersData synergisticMonstersData, ArmySide side);

    /// <summary>Whether a given count would do. Conditions on more than one count never say yes.</summary>
    bool IsSatisfiedBy(int potentialCountNewMonsters, ArmySide side);
}

/// <summary>A number that a condition compares.</summary>
public interface ISynergyRuleOperand
{
    /// <param name="side">The side that asks.</param>
    int GetInt(SynergisticMonstersData synergisticMonstersData, ArmySide side);
}
