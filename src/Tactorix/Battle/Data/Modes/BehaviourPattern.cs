namespace Tactorix.Battle.Data.Modes;

/// <summary>The weights of a unit's target choice, and its waiting times between turns.</summary>
public sealed record BehaviourPattern
{
    public required string patternName { get; init; }
    public float distanceCoef { get; init; }
    public float lethalityCoef { get; init; }

    /// <summary>Weight of the target's missing health, in percent.</summary>
    public float missHpCoef { get; init; }

    /// <summary>Weight of the target's mana, in percent of its full bar.</summary>
    public float manaCoef { get; init; }

    /// <summary>Points for a target that attacks the unit itself.</summary>
    public float attackedCoef { get; init; }

    /// <summary>Factor for the next turn interval after moving.</summary>
    public float afterMoveIntervalModifier { get; init; }

    /// <summary>Factor for the next turn interval after neither moving nor attacking.</summary>
    public float afterWaitIntervalModifier { get; init; }

    /// <summary>Factor for the distance to cells that are closer to the target than a ranged unit's range.</summary>
    public float close_range_penalty { get; init; }
}
