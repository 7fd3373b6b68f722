/*
 * Turns the basic attack events of one unit into skill triggers. Each concrete class adds its
 * handler in StartListening and must remove the same one in StopListening. The handler puts the
 * other unit into a bag and hands it to InvokeOnTrigger. HitTrigger holds the outcome check that
 * attacks made and attacks received share.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills.Triggers;

/// <summary>The unit starts a basic attack.</summary>
internal sealed class AttackPrepareTrigger(IFieldUnit unit) : SkillTriggerBase
{
    protected override void StartListening() => unit.OnAttackPrepare += OnAttackPrepare;

    protected override void StopListening() => unit.OnAttackPrepare -= OnAttackPrepare;

    private void OnAttackPrepare(IFieldUnit target) => InvokeOnTrigger(Bag(target));
}

/// <summary>A basic attack with one of the given outcomes, or with any when none are given.</summary>
internal abstract class HitTrigger(IRandomProvider random, HitResult[] hitResults) : SkillTriggerBase(random)
{
    protected void OnHit(IFieldUnit other, DamageExtraParameters details)
    {
        // With only CriticalHit given, a regular hit is dropped here, before InvokeOnTrigger hears
        // of it.
        if (hitResults.Length > 0 && !hitResults.Contains(details.hitResult))
            return;
        // For other outcomes the trigger still goes on with the details of the attack, but the bag
        // gets no unit.
        var bag = Bag(details.hitResult is HitResult.RegularHit or HitResult.CriticalHit ? other : null);
        bag.SetExtraParameters(details);
        InvokeOnTrigger(bag);
    }
}

/// <summary>The unit's attack lands.</summary>
internal sealed class AttackTrigger(IFieldUnit unit, IRandomProvider random, HitResult[] hitResults) : HitTrigger(random, hitResults)
{
    protected override void StartListening() => unit.OnAttack += OnHit;

    protected override void StopListening() => unit.OnAttack -= OnHit;
}

/// <summary>An attack lands on the unit.</summary>
internal sealed class AttackedTrigger(IFieldUnit unit, IRandomProvider random, HitResult[] hitResults) : HitTrigger(random, hitResults)
{
    protected override void StartListening() => unit.OnAttacked += OnHit;

    protected override void StopListening() => unit.OnAttacked -= OnHit;
}
