/*
 * Runs damage, healing and mana changes as a repeating element on the battle timeline. MakeAction
 * claims a periodic slot from the skill budget, starts a Ticker and returns the callback that ends
 * it. Until then, each tick finds the targets and hands their share of the value to Affect, which
 * picks the unit call by type.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills.Actions;

/// <summary>Damages, heals or changes mana every half second until the activation ends. The value is an amount per second.</summary>
public sealed class PeriodicAction(IFieldController controller, IFieldElement skillParent, PeriodicAction.Type actionType) : ISkillAction
{
    private const float Interval = 0.5f;

    public enum Type
    {
        Physical_DOT = 0,
        Magic_DOT = 1,
        Regen = 2,
        ManaBurn_OT = 3,
        ManaRise_OT = 4,
        Pure_DOT = 5,

        /// <summary>Not periodic.</summary>
        None = 6,
    }

    public static bool IsDamage(Type type) => type is Type.Physical_DOT or Type.Magic_DOT or Type.Pure_DOT;

    public SkillActionResult MakeAction(ISkillParameters parameters, ISkillValue value, ActionAnimationData actionAnimationData)
    {
        // If the budget refuses, no ticker is started, so there is nothing to undo; the next
        // action still gets the input parameters.
        if (!controller.SkillBudget.TryBeginPeriodicEffect())
            return new(null, parameters);
        var element = new Ticker(Interval, () => Tick(parameters, value));
        controller.GetBattleTimeline().AddElement(element, false);
        return new(() => End(element), parameters);
    }

    /// <summary>
    /// Gives back the slot claimed in MakeAction, so it must run once for each ticker started.
    /// </summary>
    private void End(Ticker element)
    {
        controller.GetBattleTimeline().RemoveElement(element);
        controller.SkillBudget.EndPeriodicEffect();
    }

    private void Tick(ISkillParameters parameters, ISkillValue value)
    {
        // Targets and values are read anew at each tick, and dead units are skipped without ending
        // the ticker. A value of 30 applies 30 * 0.5 = 15 per tick.
        foreach (var target in parameters.GetTargetUnits(controller))
        {
            if (target.state != UnitState.Death)
                Affect(target, value.GetValue(parameters, target) * Interval);
        }
    }

    private void Affect(IFieldUnit target, float amount)
    {
        switch (actionType)
        {
            case Type.Physical_DOT:
                target.ApplyDamage(amount, DamageType.Physical, skillParent, actionType);
                break;
            case Type.Magic_DOT:
                target.ApplyDamage(amount, DamageType.Magic, skillParent, actionType);
                break;
            case Type.Pure_DOT:
                target.ApplyDamage(amount, DamageType.Pure, skillParent, actionType);
                break;
            case Type.Regen:
                target.Heal(amount);
                break;
            case Type.ManaBurn_OT:
                target.ChangeMana(-amount);
                break;
            case Type.ManaRise_OT:
                target.ChangeMana(amount);
                break;
        }
    }
}
