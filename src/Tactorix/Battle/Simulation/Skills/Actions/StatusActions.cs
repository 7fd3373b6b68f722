/*
 * Applies and removes statuses, and directs whom units attack. SetStatusAction relies on the base
 * class to call it per target and to end the status with the activation. The other actions
 * implement MakeAction themselves, because they pass on different parameters or treat the targets
 * as a group. Taunts and set targets return their condition's trigger as the undo callback, while
 * removals return none.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills.Actions;

internal sealed class SetStatusAction(IFieldController controller, StatusSkillType status) : TargetAction(controller)
{
    protected override bool IsLasting => true;

    protected override void Affect(in Effect effect) =>
        effect.Target.ApplySkillStatus(status, effect.Condition, effect.AnimationData.DebuffNames);
}

/// <summary>Removes statuses permanently, from the units and from those on the cells.</summary>
internal class UnsetStatusAction(IFieldController controller, IReadOnlyList<StatusSkillType> statuses) : ISkillAction
{
    public SkillActionResult MakeAction(ISkillParameters parameters, ISkillValue value, ActionAnimationData actionAnimationData)
    {
        // A new list, so adding the units found on cells does not touch the parameters' own
        // collection. A unit named both directly and by its cell is listed twice.
        var units = new List<IFieldUnit>(parameters.GetFieldUnits());
        foreach (var position in parameters.GetBattlePositions())
        {
            if (controller.GetUnitAtPosition(position) is { } unit)
                units.Add(unit);
        }
        foreach (var unit in units)
        {
            foreach (var status in statuses)
                unit.RemoveSkillStatus(status, null);
        }
        // The next action gets the units alone, including those that had none of the statuses.
        return new(null, new SkillParameters(units));
    }
}

/// <summary>
/// Differs from its base only in its fixed list of statuses.
/// </summary>
internal sealed class CleanseAction(IFieldController controller) : UnsetStatusAction(controller, MonsterDataUtils.CleansableStatuses);

/// <summary>Forces the targets to attack the skill's owner, which becomes the target of the next action.</summary>
internal sealed class TauntAction(IFieldController controller, IFieldElement owner) : ISkillAction
{
    public SkillActionResult MakeAction(ISkillParameters parameters, ISkillValue value, ActionAnimationData actionAnimationData)
    {
        var targets = parameters.GetTargetUnits(controller);
        // Without targets, or when the owner is not a unit, nothing is forced and the next action
        // gets the input unchanged.
        if (targets.Count == 0 || owner is not IFieldUnit taunter)
            return new(null, parameters);
        // One condition serves the whole group, so a single trigger frees all taunted units
        // together.
        var condition = new CustomExpireCondition();
        var result = new SkillParameters();
        foreach (var target in targets)
        {
            target.SetPriorityTarget(new(taunter, PriorityTargetType.Taunt), condition);
            result.Add(taunter);
        }
        return new(condition.Trigger, result);
    }
}

/// <summary>Makes the skill's owner attack the first target.</summary>
internal sealed class SetTargetAction(IFieldController controller, IFieldElement owner) : ISkillAction
{
    public SkillActionResult MakeAction(ISkillParameters parameters, ISkillValue value, ActionAnimationData actionAnimationData)
    {
        var targets = parameters.GetTargetUnits(controller);
        if (targets.Count == 0 || owner is not IFieldUnit attacker)
            return new(null, parameters);
        var condition = new CustomExpireCondition();
        // The priority is set on the owner here, whereas a taunt sets it on the targets. Further
        // targets are ignored and not passed on.
        attacker.SetPriorityTarget(new(targets[0], PriorityTargetType.SetTarget), condition);
        return new(condition.Trigger, new SkillParameters([targets[0]]));
    }
}
