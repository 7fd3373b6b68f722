using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills.Actions;

/// <summary>Improves a stat. Attack speed is the time between two turns, so a buff lowers it.</summary>
internal sealed class BuffAction(IFieldController controller, StatType statType) : TargetAction(controller)
{
    protected override bool IsLasting => true;

    protected override void Affect(in Effect effect)
    {
        var isSpeed = statType == StatType.AttackSpeed;
        if (effect.IsPercent)
            effect.Target.ChangeStatValuePercent(statType, isSpeed ? (1 / (effect.Value + 1)) - 1 : effect.Value, effect.Condition);
        else
            effect.Target.ChangeStatValue(statType, isSpeed ? -effect.Value : effect.Value, effect.Condition);
    }
}

/// <summary>Reduces a stat.</summary>
internal sealed class DebuffAction(IFieldController controller, StatType statType) : TargetAction(controller)
{
    protected override bool IsLasting => true;

    protected override void Affect(in Effect effect)
    {
        if (effect.IsPercent)
        {
            var change = statType == StatType.AttackSpeed ? (1 / (1 - effect.Value)) - 1 : -effect.Value;
            effect.Target.ChangeStatValuePercent(statType, change, effect.Condition);
            return;
        }
        effect.Target.ChangeStatValue(statType, GetChange(effect), effect.Condition);
    }

    private float GetChange(in Effect effect) => statType switch
    {
        StatType.AttackSpeed => effect.Value,
        // A debuff leaves at least 1 health.
        StatType.Health when effect.Value >= effect.Target.GetStatValue(StatType.Health) => 1 - effect.Target.GetCurrentValue(StatType.Health),
        _ => -effect.Value,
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
    private readonly IFieldUnit _thief = owner as IFieldUnit ?? throw new ArgumentException("Cant have steal action on not IFieldUnit!!!");

    protected override bool IsLasting => true;

    protected override void Affect(in Effect effect)
    {
        if (FightUtils.StatUsesCurrentValue(statType))
        {
            TakeCurrentValue(effect.Target, effect.Value);
            return;
        }
        var before = effect.Target.GetStatValue(statType);
        effect.Target.ChangeStatValue(statType, -effect.Value, effect.Condition);
        _thief.ChangeStatValue(statType, before - effect.Target.GetStatValue(statType), effect.Condition);
    }

    private void TakeCurrentValue(IFieldUnit target, float value)
    {
        var before = target.GetCurrentValue(statType);
        target.ChangeCurrentStatValue(statType, -value);
        var taken = before - target.GetCurrentValue(statType);
        _thief.ChangeCurrentStatValue(statType, taken);
        var overflow = taken - (_thief.GetStatValue(statType) - _thief.GetCurrentValue(statType));
        if (shouldExtendMaxValue && overflow > 0)
            _thief.ChangeStatValue(statType, overflow, null);
    }
}
