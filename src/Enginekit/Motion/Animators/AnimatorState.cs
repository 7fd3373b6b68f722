namespace Enginekit;

/// <summary>One state of an animator: what moves, what is called, and where it leads.</summary>
internal sealed class AnimatorState
{
    public required string Name { get; init; }
    public required int Hash { get; init; }
    public required int FullHash { get; init; }
    public required int Layer { get; init; }
    public required float Length { get; init; }
    public bool IsDefault { get; init; }
    public bool Loop { get; init; }
    public bool DeactivateAtEnd { get; init; }
    public string? Next { get; init; }
    public StateBehaviour? Behaviour { get; init; }
    public required Track[] Tracks { get; init; }

    /// <summary>By time.</summary>
    public required AnimatorEvent[] Events { get; init; }

    public required Transition[] Transitions { get; init; }

    /// <summary>Where <see cref="Next"/> leads; set when all states are known.</summary>
    public AnimatorState? NextState { get; set; }
}

/// <summary>Leads to a state while a trigger is set, or while a bool has the wanted value.</summary>
internal sealed record Transition(int Parameter, bool IsTrigger, bool Wanted, string Go)
{
    public AnimatorState? Target { get; set; }
}
