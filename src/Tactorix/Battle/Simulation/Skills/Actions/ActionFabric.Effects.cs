using Tactorix.Battle.Data.Skills;

namespace Tactorix.Battle.Simulation.Skills.Actions;

/// <summary>Preloads the effects of skills that can be used in a fight on screen.</summary>
public sealed partial class ActionFabric
{
    /// <summary>Loads the effects of a skill and of all skills that it adds to units.</summary>
    public static void PrepareAnimations(SkillStaticData skill) => PrepareAnimations(skill, []);

    public static void PreloadEffects(ISkillAnimationData animations)
    {
        string[] all = [.. animations.GetCastAnimations(), .. animations.GetPerformAnimations(), .. animations.GetActivationAnimations()];
        foreach (var animation in all)
            AnimationFactory.CreateAnimation(animation); // creating an animation loads its effect
    }

    private static void PrepareAnimations(SkillStaticData skill, HashSet<SkillStaticData> done)
    {
        if (!done.Add(skill))
            return; // skills can add each other
        PreloadEffects(skill.GetAnimationData());
        foreach (var action in skill.GetActions())
        {
            if (action.IsAddSkillAction
                && SkillDataHelper.GetSkillByName(AddedSkill.ParseAddSkillActionSignature(action.ActionName).Name) is { } added)
                PrepareAnimations(added, done);
        }
    }
}
