namespace Tactorix.Battle.Simulation.Units;

/// <summary>Adds to a stat until its condition fires, or for the rest of the fight without one.</summary>
public class StatModifierCore(float value, IExpireCondition? expireCondition = null)
{
    protected float Value { get; } = value;

    /// <summary>Returns the modified value of <paramref name="input"/>, the result of the modifiers before this one.</summary>
    public virtual float Modify(float input) => input + Value;

    public void UpdateTime(float deltaTime) => expireCondition?.UpdateTime(deltaTime);

    internal void AddTo(IUnitStat stat)
    {
        expireCondition?.SetCallback(() => stat.Remove(this));
        stat.Append(this);
    }
}

/// <summary>Changes a stat by a fraction: 0.2 is +20 %.</summary>
public sealed class PercentStatModifier(float value, IExpireCondition? expireCondition = null)
    : StatModifierCore(value, expireCondition)
{
    public override float Modify(float input) => input * (1 + Value);
}

/// <summary>Replaces the result of earlier modifiers; later modifiers still apply.</summary>
public sealed class FixedStatValue(float value, IExpireCondition? expireCondition = null)
    : StatModifierCore(value, expireCondition)
{
    public override float Modify(float input) => Value;
}
