using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Battle.Simulation.Skills;

/// <summary>Keeps a skill's times in step with the speed of the fight.</summary>
public sealed class ScaledSkillAnimationData(ISkillAnimationData data, IBattleTimescaleProvider timescale) : ISkillAnimationData
{
    public float castTime => data.castTime / timescale.GetCustomTimescale();

    public float activationTime => data.activationTime / timescale.GetCustomTimescale();

    public IReadOnlyList<string> GetCastAnimations() => data.GetCastAnimations();

    public IReadOnlyList<string> GetActivationAnimations() => data.GetActivationAnimations();

    public IReadOnlyList<string> GetPerformAnimations() => data.GetPerformAnimations();
}
