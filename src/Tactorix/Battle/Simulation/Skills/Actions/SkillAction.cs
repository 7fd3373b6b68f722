using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills.Actions;

/// <summary>One effect of a skill.</summary>
public interface ISkillAction
{
    SkillActionResult MakeAction(ISkillParameters parameters, ISkillValue value, ActionAnimationData actionAnimationData);
}

/// <summary>The callback that undoes an action's lasting effects (null for none), and the parameters for the next action.</summary>
public readonly record struct SkillActionResult(Action? CancellationAction, ISkillParameters Parameters);

/// <summary>Base of actions that apply the same effect to every target unit.</summary>
internal abstract class TargetAction(IFieldController fieldController) : ISkillAction
{
    /// <summary>Whether the effect ends with the activation. All effects of one call then share one condition.</summary>
    protected virtual bool IsLasting => false;

    /// <summary>
    /// Whether the next action gets the unchanged parameters, including cells and event details, instead of only the target units.
    /// </summary>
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
        /// <summary>The value, or for a percentage that share of the target's full stat.</summary>
        public float AmountOf(StatType stat) => IsPercent ? Target.GetStatValue(stat) * Value : Value;
    }
}
