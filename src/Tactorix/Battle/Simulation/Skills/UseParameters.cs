namespace Tactorix.Battle.Simulation.Skills;

/// <summary>Travels with a use that costs mana: the share of the mana at hand, 1 for all of it.</summary>
public sealed record SpendManaParameters(float spendAmount)
{
    public static readonly SpendManaParameters All = new(1f);
}

/// <summary>Marks the use of an active skill, one that waits for full mana.</summary>
public sealed record ActiveSkillParameters
{
    public static readonly ActiveSkillParameters Instance = new();
}
