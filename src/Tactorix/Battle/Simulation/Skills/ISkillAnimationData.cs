namespace Tactorix.Battle.Simulation.Skills;

/// <summary>How long a skill takes, in seconds. 0 or less is no wait.</summary>
public interface ISkillPerformerData
{
    float castTime { get; }
    float activationTime { get; }
}

/// <summary>How a skill looks: for each stage the animation keywords, such as effect_target:fire.</summary>
public interface ISkillAnimationData : ISkillPerformerData
{
    IReadOnlyList<string> GetCastAnimations();
    IReadOnlyList<string> GetActivationAnimations();
    IReadOnlyList<string> GetPerformAnimations();
}
