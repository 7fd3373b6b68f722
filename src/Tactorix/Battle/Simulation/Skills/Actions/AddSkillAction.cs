using Tactorix.Battle.Data.Skills;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills.Actions;

internal enum AddSkillKind
{
    /// <summary>The skill is removed when the activation that added it ends.</summary>
    Temporary,
    Permanent,

    /// <summary>Replaces a skill of the same name, which is not restored.</summary>
    Replacing,
}

/// <summary>Adds a skill to the targets.</summary>
internal sealed class AddSkillAction(
    IFieldController controller,
    IFieldElement skillParent,
    AddSkillKind kind,
    SkillStaticData skillData,
    string skillValue,
    IReadOnlyDictionary<string, string> skillVariables) : ISkillAction
{
    public SkillActionResult MakeAction(ISkillParameters parameters, ISkillValue value, ActionAnimationData actionAnimationData)
    {
        var result = new SkillParameters();
        Action? cancellation = null;
        foreach (var target in parameters.GetTargetUnits(controller))
        {
            if (kind == AddSkillKind.Replacing)
                RemoveNamesake(target);
            if (target.AddSkill(skillParent, skillData, skillValue, skillVariables) is not { } skill)
                continue;
            result.Add(target);
            if (kind != AddSkillKind.Permanent)
                cancellation += () => target.RemoveSkill(skill);
        }
        return new(cancellation, result);
    }

    private void RemoveNamesake(IFieldUnit unit)
    {
        if (unit.GetSkills().FirstOrDefault(skill => skill.GetName() == skillData.NameId) is { } old)
            unit.RemoveSkill(old);
    }
}
