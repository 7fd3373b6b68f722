namespace Tactorix.Battle.Data.Skills;

/// <summary>
/// One skill as written in the table "Skills": the cells of a row. Unless said otherwise a cell is a list,
/// cut at ";", and its entries belong to those of its neighbour by position.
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

    /// <summary>What it does, and for each action the stat its value is a share of.</summary>
    public string Action { get; init; } = "";
    public string AffectingStat { get; init; } = "";

    /// <summary>The steps that choose the targets, run from left to right.</summary>
    public string Filter { get; init; } = "";

    /// <summary>Seconds, or empty for no wait.</summary>
    public string CastTime { get; init; } = "";
    public string ActivationTime { get; init; } = "";

    // Lists cut at ",".
    public string CastAnimations { get; init; } = "";
    public string ActivationAnimations { get; init; } = "";
    public string PerformAnimations { get; init; } = "";

    /// <summary>Empty, TOKEN, NO_REPEAT or a chain: how one activation becomes several.</summary>
    public string Modifiers { get; init; } = "";
}
