namespace Tactorix.Battle.Data.Modes;

/// <summary>The weights by which a unit chooses its target and paces its turns.</summary>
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

    /// <summary>Factor on the wait until the next turn after a turn spent moving.</summary>
    public float afterMoveIntervalModifier { get; init; }

    /// <summary>The same after a turn spent neither moving nor attacking.</summary>
    public float afterWaitIntervalModifier { get; init; }

    /// <summary>Factor on the distance of a cell from which a shooter would stand closer than its range.</summary>
    public float close_range_penalty { get; init; }
}
