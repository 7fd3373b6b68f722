namespace Tactorix.Battle.Data.Skills;

/// <summary>
/// The cells of one row of the table "Skills". Unless noted otherwise a cell is a list,
/// separated by ";", and its entries have the same indexes as those of the cell it belongs to.
/// </summary>
public sealed record SkillRow
{
    public required string Name { get; init; }

    /// <summary>The events that start the skill, each with its parameter.</summary>
    public string Trigger { get; init; } = "";
    public string TriggerParam { get; init; } = "";

    /// <summary>The events that end its effects; without one they last for the whole fight.</summary>
    public string StopTrigger { get; init; } = "";
    public string StopTriggerParam { get; init; } = "";

    /// <summary>The actions, and for each the stat that its value is a share of.</summary>
    public string Action { get; init; } = "";
    public string AffectingStat { get; init; } = "";

    /// <summary>The steps that choose the targets, run from left to right.</summary>
    public string Filter { get; init; } = "";

    /// <summary>Seconds, or empty for no wait.</summary>
    public string CastTime { get; init; } = "";
    public string ActivationTime { get; init; } = "";

    // Lists separated by ",".
    public string CastAnimations { get; init; } = "";
    public string ActivationAnimations { get; init; } = "";
    public string PerformAnimations { get; init; } = "";

    /// <summary>How often an activation acts: empty, TOKEN, NO_REPEAT or a chain.</summary>
    public string Modifiers { get; init; } = "";
}
