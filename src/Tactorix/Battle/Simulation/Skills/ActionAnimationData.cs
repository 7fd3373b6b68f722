namespace Tactorix.Battle.Simulation.Skills;

/// <summary>The effects that show the statuses applied by an activation of a skill.</summary>
public sealed record ActionAnimationData(IReadOnlyList<string> DebuffNames);
