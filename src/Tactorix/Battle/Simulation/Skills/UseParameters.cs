namespace Tactorix.Battle.Simulation.Skills;

/// <summary>Marks an activation that spends mana: the share of the current mana, 1 for all of it.</summary>
public sealed record SpendManaParameters(float spendAmount)
{
    public static readonly SpendManaParameters All = new(1f);
}

/// <summary>Marks the activation of an active skill, which needs full mana.</summary>
public sealed record ActiveSkillParameters
{
    public static readonly ActiveSkillParameters Instance = new();
}
