/*
 * Works out how much might a set of boosts is worth to one owner. CalculateEquipMight takes the
 * boosts from the provider, compares the owner's raw stats with the boosted ones in
 * StayingPowerGain and DamageGain, and scales the raw might by both gains. It holds no state, so
 * one instance can serve many callers.
 */
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Meta.Equipment;

/// <summary>
/// Turns item bonuses into might: the relative gains in staying power and in damage, multiplied. Decimal, so that the
/// server's numbers are met exactly.
/// </summary>
public sealed class MagicEquipMightCalculator : IEquipMightCalculator
{
    /// <summary>
    /// Makes up for rounded divisions before the cast cuts off the fraction: might 3 with a gain of
    /// 1/3 gives 3.999…, which would become 3 instead of 4.
    /// </summary>
    private const decimal Eps = 0.000000000001m;

    public int CalculateEquipMight(IStatBoostProvider boostProvider, IEquipMightOwner owner)
    {
        var boosts = boostProvider.GetBoosts();
        if (boosts.Count == 0)
            return 0;
        var (staying, damage) = (StayingPowerGain(boosts, owner), DamageGain(boosts, owner));
        var might = owner.GetRawMight();
        // The bracket equals (1 + staying) * (1 + damage). With might 1000 and gains of 0.1 and
        // 0.2 it is 1.32, so the result is 320.
        return (int)(might * (1 + staying + damage + staying * damage) + Eps) - might;
    }

    private static decimal StayingPowerGain(IReadOnlyList<IStatBoost> boosts, IEquipMightOwner owner)
    {
        var health = owner.GetRawStatValue(StatType.Health);
        var defence = owner.GetRawStatValue(StatType.Defence);
        var magicDefence = owner.GetRawStatValue(StatType.MagicDefence);
        var before = StayingPower(health, defence, magicDefence);
        var after = StayingPower(
            health + Sum(boosts, StatType.Health, owner),
            defence + Sum(boosts, StatType.Defence, owner),
            magicDefence + Sum(boosts, StatType.MagicDefence, owner));
        return before == 0 ? 0 : (after - before) / before;
    }

    /// <summary>
    /// Each defence adds up to half of the health: 100 in both gives 0.25 + 0.25 + 1, so 1.5 times
    /// the health.
    /// </summary>
    private static decimal StayingPower(decimal health, decimal defence, decimal magicDefence) =>
        health * ((1 - 100 / (100 + defence)) / 2 + (1 - 100 / (100 + magicDefence)) / 2 + 1);

    private static decimal DamageGain(IReadOnlyList<IStatBoost> boosts, IEquipMightOwner owner)
    {
        var speed = owner.GetRawStatValue(StatType.AttackSpeed);
        var before = speed == 0 ? 0 : owner.GetRawStatValue(StatType.Attack) / speed + owner.GetRawStatValue(StatType.MagicAttack);
        // A speed of 0 makes before 0 too, so the division by speed is not reached. Boosts to
        // attack speed are left out, as both sides use the raw speed.
        return before == 0 ? 0 : (Sum(boosts, StatType.Attack, owner) / speed + Sum(boosts, StatType.MagicAttack, owner)) / before;
    }

    private static decimal Sum(IReadOnlyList<IStatBoost> boosts, StatType stat, IEquipMightOwner owner)
    {
        var sum = 0m;
        for (var i = 0; i < boosts.Count; i++)
            if (boosts[i].Type == stat)
                sum += boosts[i].GetValue(owner);
        return sum;
    }
}
