using Tactorix.Battle.Data.Skills;
using Tactorix.Battle.Simulation.Skills.Actions;

namespace Tactorix.Battle.Simulation.Skills;

/// <summary>Loads the effects of skills that may come into a shown fight, before they are needed.</summary>
internal static class SkillPreloader
{
    /// <summary>Prepares the skill and all that it gives to units.</summary>
    public static void Prepare(SkillStaticData skill) => Prepare(skill, []);

    private static void Prepare(SkillStaticData skill, HashSet<SkillStaticData> done)
    {
        if (!done.Add(skill))
            return; // skills may give each other
        var animations = skill.GetAnimationData();
        string[] all = [.. animations.GetCastAnimations(), .. animations.GetPerformAnimations(), .. animations.GetActivationAnimations()];
        foreach (var animation in all)
            AnimationFactory.CreateAnimation(animation); // making one loads its effect
        foreach (var action in skill.GetActions())
        {
            if (action.IsAddSkillAction && SkillDataHelper.GetSkillByName(AddedSkill.Parse(action.ActionName).Name) is { } added)
                Prepare(added, done);
        }
    }
}
