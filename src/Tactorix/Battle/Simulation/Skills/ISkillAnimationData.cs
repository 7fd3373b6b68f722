namespace Tactorix.Battle.Simulation.Skills;

/// <summary>The durations of a skill in seconds. 0 or less means none.</summary>
public interface ISkillPerformerData
{
    float castTime { get; }
    float activationTime { get; }
}

/// <summary>The animations of a skill's stages, as texts such as effect_target:fire.</summary>
public interface ISkillAnimationData : ISkillPerformerData
{
    IReadOnlyList<string> GetCastAnimations();
    IReadOnlyList<string> GetActivationAnimations();
    IReadOnlyList<string> GetPerformAnimations();
}
