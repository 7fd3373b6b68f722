using Tactorix.Battle.View;

namespace Tactorix.Battle.Simulation.Skills;

/// <summary>Makes the pictures and sounds that skills name, such as effect_target:fire.</summary>
public static class AnimationFactory
{
    private static readonly Dictionary<string, Func<string, ISkillAnimation>> Makers = [];

    /// <summary>Teaches the factory a type of animation, made of the text behind the ":".</summary>
    public static void Register(string type, Func<string, ISkillAnimation> maker) => Makers[type] = maker;

    /// <summary>Null, and an entry in the log, for an unknown type.</summary>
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
