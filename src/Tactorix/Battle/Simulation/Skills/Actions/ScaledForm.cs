using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills.Actions;

/// <summary>Scales the stats of a summoned or transformed unit to the skill's value.</summary>
internal static class ScaledForm
{
    /// <summary>Sets the magic attack, and scales health and attack in proportion. A value of 0 changes nothing.</summary>
    public static void Apply(IFieldUnit unit, float magicAttack, IExpireCondition? condition)
    {
        var own = unit.GetStatValue(StatType.MagicAttack);
        if (magicAttack <= 0.001f || own <= 0)
            return;
        var health = unit.GetStatValue(StatType.Health) / own * magicAttack;
        var attack = unit.GetStatValue(StatType.Attack) / own * magicAttack;
        unit.SetStatValue(StatType.MagicAttack, magicAttack, condition);
        unit.SetStatValue(StatType.Health, health, condition);
        unit.SetStatValue(StatType.Attack, attack, condition);
    }
}
