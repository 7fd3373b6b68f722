/*
 * Turns damage dealt or received by a unit into skill triggers. DamageDealtTrigger and
 * DamageReceivedTrigger choose whose health counts and which unit goes into the bag, and leave the
 * summing and comparing to OnDamage. KillTrigger uses a damage event too, but looks at the state
 * of the damaged unit and not at the amount.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills.Triggers;

/// <summary>Compares damage with the full health of the damaged unit: each hit alone, or the sum since the trigger last fired.</summary>
internal abstract class DamageTrigger(IRandomProvider random, IValueComparator? comparator, bool shouldStack) : SkillTriggerBase(random)
{
    /// <summary>
    /// One sum per trigger, not per damaged unit.
    /// </summary>
    private float _stackValue;

    protected void OnDamage(IFieldUnit damaged, IFieldUnit? other, DamageExtraParameters details)
    {
        // With a comparator that accepts 200 or more of 1000 health, hits of 120 and 90 add up to
        // 210 and pass when stacking, while neither passes alone. Without a comparator, every hit
        // passes.
        _stackValue = shouldStack ? _stackValue + details.value : details.value;
        if (comparator != null && !comparator.IsValueFit(_stackValue, damaged.GetStatValue(StatType.Health)))
            return;
        // Cleared before InvokeOnTrigger, so that damage done by the skill itself starts a new
        // sum. The excess is dropped: 210 against 200 leaves 0, not 10.
        _stackValue = 0;
        var bag = Bag(other);
        bag.SetExtraParameters(details);
        InvokeOnTrigger(bag);
    }
}

internal sealed class DamageDealtTrigger(IFieldUnit unit, IRandomProvider random, IValueComparator? comparator, bool shouldStack)
    : DamageTrigger(random, comparator, shouldStack)
{
    protected override void StartListening() => unit.OnDamageDealt += OnDamageDealt;

    protected override void StopListening() => unit.OnDamageDealt -= OnDamageDealt;

    /// <summary>
    /// The damaged unit serves twice: its health is the measure, and it goes into the bag.
    /// </summary>
    private void OnDamageDealt(IFieldUnit damaged, DamageExtraParameters details) => OnDamage(damaged, damaged, details);
}

internal sealed class DamageReceivedTrigger(IFieldUnit unit, IRandomProvider random, IValueComparator? comparator, bool shouldStack)
    : DamageTrigger(random, comparator, shouldStack)
{
    protected override void StartListening() => unit.OnDamageReceived += OnDamageReceived;

    protected override void StopListening() => unit.OnDamageReceived -= OnDamageReceived;

    /// <summary>
    /// Here the listening unit's own health is the measure. Damage without a source, or from one
    /// that isn't a unit, still counts, but the bag gets no unit.
    /// </summary>
    private void OnDamageReceived(IFieldElement? source, DamageExtraParameters details) => OnDamage(unit, source as IFieldUnit, details);
}

/// <summary>The unit has killed another one that passes the validators.</summary>
internal sealed class KillTrigger(IFieldUnit unit, IRandomProvider random, IReadOnlyList<IUnitValidator> validators)
    : SkillTriggerBase(random)
{
    protected override void StartListening() => unit.OnDamageDealt += OnDamageDealt;

    protected override void StopListening() => unit.OnDamageDealt -= OnDamageDealt;

    private void OnDamageDealt(IFieldUnit damaged, DamageExtraParameters details)
    {
        // Relies on the state being Death already when OnDamageDealt is raised.
        if (damaged.state == UnitState.Death && validators.AllAccept(damaged))
            InvokeOnTrigger(Bag(damaged));
    }
}
