namespace Tactorix.Battle.Simulation.Units;

public enum PriorityTargetType
{
    SetTarget = 0,

    /// <summary>Also silences the unit.</summary>
    Taunt = 1,
}

/// <summary>A target that a skill forces on a unit.</summary>
public sealed record PriorityTargetEntry(IFieldUnit priorityTarget, PriorityTargetType type);
