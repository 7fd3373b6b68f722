using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills.Actions;

/// <summary>One thing that a skill does.</summary>
public interface ISkillAction
{
    SkillActionResult MakeAction(ISkillParameters parameters, ISkillValue value, ActionAnimationData actionAnimationData);
}

/// <summary>What takes an action's lasting effects back (null for none), and the targets for the next action.</summary>
public readonly record struct SkillActionResult(Action? CancellationAction, ISkillParameters Parameters);

/// <summary>An action that treats every target unit alike and hands the units on.</summary>
internal abstract class TargetAction(IFieldController fieldController) : ISkillAction
{
    protected IFieldController FieldController => fieldController;

    /// <summary>Whether the effect goes when the skill ends it. Then all of one call hangs on one condition.</summary>
    protected virtual bool IsLasting => false;

    /// <summary>Whether the next action gets everything this one got, cells and details included, and not just the units.</summary>
    protected virtual bool PassesInput => false;

    public SkillActionResult MakeAction(ISkillParameters parameters, ISkillValue value, ActionAnimationData actionAnimationData)
    {
        var targets = parameters.GetTargetUnits(fieldController);
        var condition = IsLasting ? new CustomExpireCondition() : null;
        foreach (var target in targets)
            Affect(new(target, value.GetValue(parameters, target), value.IsPercent(), parameters, condition, actionAnimationData));
        return new(condition == null ? null : condition.Trigger, PassesInput ? parameters : new SkillParameters(targets));
    }

    protected abstract void Affect(in Effect effect);

    protected readonly record struct Effect(
        IFieldUnit Target,
        float Value,
        bool IsPercent,
        ISkillParameters Parameters,
        IExpireCondition? Condition,
        ActionAnimationData AnimationData)
    {
        /// <summary>The value itself, or that share of the target's full stat.</summary>
        public float AmountOf(StatType stat) => IsPercent ? Target.GetStatValue(stat) * Value : Value;
    }
}
