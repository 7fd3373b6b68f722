/*
 * Changes the health, shield or mana of units. Except for the dummy, the classes derive from
 * TargetAction and override only Affect, which turns one effect into a call on its target.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills.Actions;

internal sealed class DamageAction(IFieldController controller, IFieldElement skillParent, DamageType damageType) : TargetAction(controller)
{
    /// <summary>
    /// Passes the value as it is, unlike healing and mana, which obtain their amount for a stat
    /// through AmountOf. The parent goes along as the source.
    /// </summary>
    protected override void Affect(in Effect effect) =>
        effect.Target.ApplyDamage(effect.Value, damageType, skillParent, PeriodicAction.Type.None);
}

internal sealed class HealAction(IFieldController controller) : TargetAction(controller)
{
    protected override void Affect(in Effect effect) => effect.Target.Heal(effect.AmountOf(StatType.Health));
}

/// <summary>Heals by a share of the damage that triggered the skill.</summary>
internal sealed class VampiricAction(IFieldController controller) : TargetAction(controller)
{
    protected override void Affect(in Effect effect)
    {
        // Needs the damage event that triggered the skill, because the amount is a product: damage
        // 80 with value 0.25 heals 20.
        if (!effect.IsPercent || effect.Parameters.GetExtraParameters<DamageExtraParameters>() is not { } damage)
            throw new ArgumentException("VAMPIRIC triggered on something that is not dealing damage, or value is not %!!!");
        effect.Target.Heal(damage.value * effect.Value);
    }
}

internal sealed class AddShieldAction(IFieldController controller) : TargetAction(controller)
{
    protected override bool IsLasting => true;

    /// <summary>
    /// The effect's condition goes to the unit together with the shield.
    /// </summary>
    protected override void Affect(in Effect effect) => effect.Target.ApplyShield(new Shield(effect.Value), effect.Condition);
}

/// <summary>Gives mana, or burns it.</summary>
internal sealed class ChangeManaAction(IFieldController controller, bool isBurning) : TargetAction(controller)
{
    protected override void Affect(in Effect effect)
    {
        // The amount is the same in both modes and only the sign differs: 30 becomes -30 when
        // burning.
        var amount = effect.AmountOf(StatType.Mana);
        effect.Target.ChangeMana(isBurning ? -amount : amount);
    }
}

/// <summary>Does nothing; for skills that only play animations.</summary>
internal sealed class DummyAction : ISkillAction
{
    public SkillActionResult MakeAction(ISkillParameters parameters, ISkillValue value, ActionAnimationData actionAnimationData) =>
        new(null, parameters);
}
