/*
 * Reads and changes the unit's stats. Lasting or conditional changes become modifiers through
 * AddModifier, while health and mana levels are moved directly by their current value. Changes
 * here that can lower health end in CheckDeath, so a unit can die without ApplyDamage.
 */
namespace Tactorix.Battle.Simulation.Units;

public sealed partial class BattleUnit
{
    // PERF: the stats that every step reads.
    private UnitStatCore _mana = null!;
    private UnitStatCore _attackSpeed = null!;
    private UnitStatCore _chargeTime = null!;

    /// <summary>
    /// Lets UpdateTime skip the ageing of modifiers until the first timed one is added; it stays
    /// true from then on.
    /// </summary>
    private bool _hasTimedModifiers;

    public IUnitStat GetStat(StatType stat) => Stat(stat);

    /// <summary>
    /// Applies the cap of the stat, which GetStat and the fields above leave out.
    /// </summary>
    public float GetStatValue(StatType stat) => FightUtils.CapStatValue(stat, Stat(stat).GetValue());

    public float GetCurrentValue(StatType stat) => Stat(stat).GetCurrentValue();

    public int GetMightValue() => _data.GetRawMight();

    public void ChangeStatValue(StatType stat, float delta, IExpireCondition? condition) =>
        AddModifier(stat, new StatModifierCore(delta, condition), condition);

    public void ChangeStatValuePercent(StatType stat, float delta, IExpireCondition? condition) =>
        AddModifier(stat, new PercentStatModifier(delta, condition), condition);

    public void SetStatValue(StatType stat, float value, IExpireCondition? condition) =>
        AddModifier(stat, new FixedStatValue(value, condition), condition);

    public void ChangeCurrentStatValue(StatType stat, float delta)
    {
        if (!FightUtils.StatUsesCurrentValue(stat))
            return;
        Stat(stat).ChangeCurrentValue(delta);
        // The unit is disposed within CheckDeath, as no damage events follow here.
        if (stat == StatType.Health && delta < 0)
            CheckDeath(true);
    }

    public void Heal(float healAmount)
    {
        if (healAmount > 0)
            Stat(StatType.Health).ChangeCurrentValue(healAmount);
    }

    public void ChangeMana(float delta)
    {
        // Only gains are refused, so a skill can still spend mana during a cast or under
        // RespiteFull.
        if (delta > 0 && (state == UnitState.Casting || _mana.isFull || HasStatus(StatusSkillType.RespiteFull)))
            return;
        _mana.ChangeCurrentValue(delta);
    }

    // PERF: returns the class instead of the interface, because each step reads several stats of each unit.
    private UnitStatCore Stat(StatType stat) => _stats[(int)stat]
        ?? throw new ArgumentException($"Units have no stat {stat}", nameof(stat));

    private void AddModifier(StatType stat, StatModifierCore modifier, IExpireCondition? condition)
    {
        if (IsDead)
            return;
        _hasTimedModifiers |= condition is TimedExpireCondition;
        modifier.AddTo(Stat(stat));
        // A modifier can bring the health stat itself down to zero, which is fatal too.
        if (stat == StatType.Health)
            CheckDeath(true);
    }

    private void LetModifiersAge(float time)
    {
        // Slots of stats that units don't have are null.
        foreach (var stat in _stats)
            stat?.UpdateTime(time);
    }
}
