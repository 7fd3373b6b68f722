namespace Tactorix.Battle.Simulation.Skills;

/// <summary>The effects by which a use of a skill shows the statuses it lays on units.</summary>
public sealed record ActionAnimationData(IReadOnlyList<string> DebuffNames);
