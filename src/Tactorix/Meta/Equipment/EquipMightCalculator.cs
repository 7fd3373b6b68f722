/*
 * Rates an item by setting its boosts against the owner's raw stats. CalculateEquipMight fetches
 * the boosts, asks for the two gains and applies them to the raw might. The subclass replaces only
 * the staying-power part, so damage and rounding are common to both variants.
 */
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Meta.Equipment;

/// <summary>
/// Turns item bonuses into might: the relative gains in staying power and in damage, multiplied. Here staying power is health alone.
/// Decimal, so that every machine gets the same number.
/// </summary>
public class EquipMightCalculator : IEquipMightCalculator
{
    /// <summary>
    /// Division can leave a product just under a whole number, which the cast to int would cut: a
    /// might of 3 with a gain of 100/300 comes to 3.999..., and this lifts it over 4.
    /// </summary>
    private const decimal Eps = 0.000000000001m;

    public int CalculateEquipMight(IStatBoostProvider boostProvider, IEquipMightOwner owner)
    {
        var boosts = boostProvider.GetBoosts();
        if (boosts.Count == 0)
            return 0;
        var staying = StayingPowerGain(boosts, owner);
        var damage = DamageGain(boosts, owner);
        var might = owner.GetRawMight();
        // Expands (1 + staying) * (1 + damage): gains of 0.1 and 0.2 on a might of 1000 make 1320,
        // so the result is 320.
        return (int)(might * (1 + staying + damage + staying * damage) + Eps) - might;
    }

    protected virtual decimal StayingPowerGain(IReadOnlyList<IStatBoost> boosts, IEquipMightOwner owner)
    {
        var health = owner.GetRawStatValue(StatType.Health);
        return health == 0 ? 0 : Sum(boosts, StatType.Health, owner) / health;
    }

    protected static decimal Sum(IReadOnlyList<IStatBoost> boosts, StatType stat, IEquipMightOwner owner)
    {
        var sum = 0m;
        for (var i = 0; i < boosts.Count; i++)
            if (boosts[i].Type == stat)
                sum += boosts[i].GetValue(owner);
        return sum;
    }

    private static decimal DamageGain(IReadOnlyList<IStatBoost> boosts, IEquipMightOwner owner)
    {
        var attack = Sum(boosts, StatType.Attack, owner);
        var magicAttack = Sum(boosts, StatType.MagicAttack, owner);
        if (attack == 0 && magicAttack == 0)
            return 0;
        var speed = owner.GetRawStatValue(StatType.AttackSpeed);
        // Attack 100, speed 2 and magic attack 50 make 100; boosts of 20 and 10 then gain 0.2. A
        // speed of zero makes this zero, which keeps the next line from dividing by it.
        var before = speed == 0 ? 0 : owner.GetRawStatValue(StatType.Attack) / speed + owner.GetRawStatValue(StatType.MagicAttack);
        return before == 0 ? 0 : (attack / speed + magicAttack) / before;
    }
}

/// <summary>The variant that ranks and rewards all equipment: both defences count towards staying power.</summary>
public sealed class MagicEquipMightCalculator : EquipMightCalculator
{
    protected override decimal StayingPowerGain(IReadOnlyList<IStatBoost> boosts, IEquipMightOwner owner)
    {
        var moreHealth = Sum(boosts, StatType.Health, owner);
        var moreDefence = Sum(boosts, StatType.Defence, owner);
        var moreMagicDefence = Sum(boosts, StatType.MagicDefence, owner);
        if (moreHealth == 0 && moreDefence == 0 && moreMagicDefence == 0)
            return 0;
        var health = owner.GetRawStatValue(StatType.Health);
        var defence = owner.GetRawStatValue(StatType.Defence);
        var magicDefence = owner.GetRawStatValue(StatType.MagicDefence);
        var before = StayingPower(health, defence, magicDefence);
        var after = StayingPower(health + moreHealth, defence + moreDefence, magicDefence + moreMagicDefence);
        return before == 0 ? 0 : (after - before) / before;
    }

    /// <summary>
    /// Each defence from 0 up adds less than half the health: with both at 100 each adds a quarter,
    /// so 1000 health counts as 1500. A defence of -100 would divide by zero.
    /// </summary>
    private static decimal StayingPower(decimal health, decimal defence, decimal magicDefence) =>
        health * ((1 - 100 / (100 + defence)) / 2 + (1 - 100 / (100 + magicDefence)) / 2 + 1);
}
