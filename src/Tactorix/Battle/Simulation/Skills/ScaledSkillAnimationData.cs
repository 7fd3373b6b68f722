/*
 * Wraps the times of a skill so that a faster fight shortens its cast and activation, while the
 * animation names pass through unchanged.
 */
using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Battle.Simulation.Skills;

/// <summary>Divides a skill's durations by the fight's timescale.</summary>
public sealed class ScaledSkillAnimationData(ISkillAnimationData data, IBattleTimescaleProvider timescale) : ISkillAnimationData
{
    /// <summary>
    /// Divided on each read, so a new timescale counts from the next read: 1.5 seconds at timescale
    /// 2 give 0.75.
    /// </summary>
    public float castTime => data.castTime / timescale.GetCustomTimescale();

    public float activationTime => data.activationTime / timescale.GetCustomTimescale();

    public IReadOnlyList<string> GetCastAnimations() => data.GetCastAnimations();

    public IReadOnlyList<string> GetActivationAnimations() => data.GetActivationAnimations();

    public IReadOnlyList<string> GetPerformAnimations() => data.GetPerformAnimations();
}
