/*
 * Raises, lowers, sets or steals unit stats for skills. The base class's MakeAction collects the
 * targets and calls Affect for each, with that target's value and one condition for the whole
 * call. The classes attach their stat changes to this condition, whose trigger becomes the
 * callback that ends them. A steal of health or mana is made without the condition, so ending the
 * activation does not return it.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills.Actions;

/// <summary>Improves a stat. Attack speed is the time between two turns, so a buff lowers it.</summary>
internal sealed class BuffAction(IFieldController controller, StatType statType) : TargetAction(controller)
{
    protected override bool IsLasting => true;

    protected override void Affect(in Effect effect)
    {
        if (effect.IsPercent)
            effect.Target.ChangeStatValuePercent(statType, GetBuffPercent(effect.Value), effect.Condition);
        else
            effect.Target.ChangeStatValue(statType, GetBuffValue(effect.Value), effect.Condition);
    }

    /// <summary>
    /// A percentage counts as extra turns, so the time is divided by 1 + value: 0.25 gives 1 / 1.25
    /// - 1 = -0.2, a 20% shorter time and thus 25% more turns.
    /// </summary>
    private float GetBuffPercent(float skillValue) => statType == StatType.AttackSpeed ? (1 / (skillValue + 1)) - 1 : skillValue;

    private float GetBuffValue(float skillValue) => statType == StatType.AttackSpeed ? -skillValue : skillValue;
}

/// <summary>Reduces a stat.</summary>
internal sealed class DebuffAction(IFieldController controller, StatType statType) : TargetAction(controller)
{
    protected override bool IsLasting => true;

    protected override void Affect(in Effect effect)
    {
        if (effect.IsPercent)
            effect.Target.ChangeStatValuePercent(statType, GetDebuffPercent(effect.Value), effect.Condition);
        else
            effect.Target.ChangeStatValue(statType, GetDebuffValue(effect.Value, effect.Target), effect.Condition);
    }

    /// <summary>
    /// The time is divided by 1 - value: 0.2 gives 1 / 0.8 - 1 = 0.25, a 25% longer time and thus
    /// 20% fewer turns.
    /// </summary>
    private float GetDebuffPercent(float skillValue) => statType == StatType.AttackSpeed ? (1 / (1 - skillValue)) - 1 : -skillValue;

    /// <summary>
    /// Attack speed is the one stat that goes up here, because a longer time between turns is the
    /// loss.
    /// </summary>
    private float GetDebuffValue(float skillValue, IFieldUnit target) => statType switch
    {
        StatType.AttackSpeed => skillValue,
        // A debuff leaves at least 1 health.
        StatType.Health when skillValue >= target.GetStatValue(StatType.Health) => 1 - target.GetCurrentValue(StatType.Health),
        _ => -skillValue,
    };
}

/// <summary>Sets a stat to a fixed value.</summary>
internal sealed class SetAction(IFieldController controller, StatType statType) : TargetAction(controller)
{
    protected override bool IsLasting => true;

    protected override bool PassesInput => true;

    protected override void Affect(in Effect effect) => effect.Target.SetStatValue(statType, effect.Value, effect.Condition);
}

/// <summary>
/// Takes a stat from the targets and gives it to the skill's owner. Health and mana are taken permanently, and can raise
/// the owner's maximum when they exceed it.
/// </summary>
internal sealed class StealAction(IFieldController controller, IFieldElement owner, StatType statType, bool shouldExtendMaxValue)
    : TargetAction(controller)
{
    /// <summary>
    /// Checked on construction, so a skill whose owner is not a unit fails when it is built and not
    /// at its first use.
    /// </summary>
    private readonly IFieldUnit _thief = owner as IFieldUnit ?? throw new ArgumentException("Cant have steal action on not IFieldUnit!!!");

    protected override bool IsLasting => true;

    protected override void Affect(in Effect effect)
    {
        if (FightUtils.StatUsesCurrentValue(statType))
        {
            TakeCurrentValue(effect.Target, effect.Value);
            return;
        }
        // The owner gains the measured loss and not the requested value: if taking 30 brings a
        // stat from 20 to 0, the gain is 20. Both changes hang on the same condition, so they end
        // together.
        var before = effect.Target.GetStatValue(statType);
        effect.Target.ChangeStatValue(statType, -effect.Value, effect.Condition);
        _thief.ChangeStatValue(statType, before - effect.Target.GetStatValue(statType), effect.Condition);
    }

    private void TakeCurrentValue(IFieldUnit target, float value)
    {
        // Read before and after the change, so that the owner receives what the target really
        // lost.
        var before = target.GetCurrentValue(statType);
        target.ChangeCurrentStatValue(statType, -value);
        var taken = before - target.GetCurrentValue(statType);
        _thief.ChangeCurrentStatValue(statType, taken);
        var overflow = taken - (_thief.GetStatValue(statType) - _thief.GetCurrentValue(statType));
        if (shouldExtendMaxValue && overflow > 0)
            _thief.ChangeStatValue(statType, overflow, null);
    }
}
