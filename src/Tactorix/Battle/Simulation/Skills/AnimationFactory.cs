using Tactorix.Battle.View;

namespace Tactorix.Battle.Simulation.Skills;

/// <summary>Creates the animations and sounds of skills from their texts, such as effect_target:fire.</summary>
public static class AnimationFactory
{
    private static readonly Dictionary<string, Func<string, ISkillAnimation>> Makers = [];

    /// <summary>Registers an animation type. The maker receives the text after the ":".</summary>
    public static void Register(string type, Func<string, ISkillAnimation> maker) => Makers[type] = maker;

    /// <summary>Logs an error and returns null for an unknown type.</summary>
    public static ISkillAnimation? CreateAnimation(string animation)
    {
        if (Makers.TryGetValue(GetAnimationType(animation), out var maker))
            return maker(GetStrippedAnimationName(animation));
        Log.Error($"[Skills] Failed to create animation {animation}");
        return null;
    }

    public static string GetAnimationType(string animationString) => animationString.Split(':')[0];

    public static string GetStrippedAnimationName(string animationString) => animationString.Split(':')[1];
}
