using Tactorix.Battle.Data.Skills;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills.Actions;

/// <summary>Adds a skill to the targets until the activation ends.</summary>
internal class AddSkillAction(IFieldController controller, IFieldElement skillParent, SkillStaticData skillData, AddedSkill reference)
    : ISkillAction
{
    protected virtual bool IsLasting => true;

    protected string SkillName => reference.Name;

    public SkillActionResult MakeAction(ISkillParameters parameters, ISkillValue value, ActionAnimationData actionAnimationData)
    {
        var result = new SkillParameters();
        Action? cancellation = null;
        foreach (var target in parameters.GetTargetUnits(controller))
        {
            if (AddTo(target) is not { } skill)
                continue;
            result.Add(target);
            if (IsLasting)
                cancellation += () => target.RemoveSkill(skill);
        }
        return new(cancellation, result);
    }

    /// <returns>The new skill, if the unit accepts it.</returns>
    protected virtual IBattleSkill? AddTo(IFieldUnit unit) => unit.AddSkill(skillParent, skillData, reference.Value, reference.Variables);
}

/// <summary>Adds a skill to the targets for the rest of the fight.</summary>
internal sealed class AddSkillPermanentAction(
    IFieldController controller, IFieldElement skillParent, SkillStaticData skillData, AddedSkill reference)
    : AddSkillAction(controller, skillParent, skillData, reference)
{
    protected override bool IsLasting => false;
}

/// <summary>Adds a skill in place of one with the same name, which is not restored.</summary>
internal sealed class AddSkillReplaceAction(
    IFieldController controller, IFieldElement skillParent, SkillStaticData skillData, AddedSkill reference)
    : AddSkillAction(controller, skillParent, skillData, reference)
{
    protected override IBattleSkill? AddTo(IFieldUnit unit)
    {
        if (unit.GetSkills().FirstOrDefault(skill => skill.GetName() == SkillName) is { } old)
            unit.RemoveSkill(old);
        return base.AddTo(unit);
    }
}
