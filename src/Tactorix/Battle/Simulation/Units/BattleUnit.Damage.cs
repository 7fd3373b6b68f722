/*
 * Turns incoming damage into lost health, gained mana and possibly death, and keeps the unit's one
 * shield. ApplyDamage carries a hit through all its steps, and CheckDeath, which the stat changes
 * also use, marks the death and informs the board. A shield can end by its promise, its condition,
 * a replacement or the unit's disposal, and each of these leads to DisposeShield.
 */
using Tactorix.Battle.Simulation.Skills;
using Tactorix.Battle.Simulation.Skills.Actions;

namespace Tactorix.Battle.Simulation.Units;

public sealed partial class BattleUnit
{
    private IShield? _currentShield;

    public event Action<IFieldUnit, DamageExtraParameters>? OnDamageDealt;
    public event Action<IFieldElement?, DamageExtraParameters>? OnDamageReceived;
    public event Action<IShield?>? OnShieldChanged;

    /// <summary>
    /// Returns true only when this damage killed the unit. The negated comparison also turns away
    /// NaN.
    /// </summary>
    public bool ApplyDamage(float damage, DamageType type, IFieldElement? source, PeriodicAction.Type periodicType)
    {
        if (IsDead || !(damage > 0) || HasStatus(StatusSkillType.Intact))
            return false;
        // With damage 100 and a source boost of 0.2, 120 reaches the shield. If 70 is left after
        // the shield and CalculateIncomingDamage, an own boost of 0.1 makes the health loss 63.
        var dealt = source == null ? damage : damage * (1 + _controller.GetBoostByMight(source.GetSide()));
        if (_currentShield is { } shield)
        {
            dealt = shield.PerformShield(dealt, type);
            OnShieldChanged?.Invoke(shield);
        }
        dealt = FightUtils.CalculateIncomingDamage(dealt, this, type) * (1 - _controller.GetBoostByMight(_side));
        if (!(dealt > 0))
            return false;
        Stat(StatType.Health).ChangeCurrentValue(-dealt);
        // Mana is based on the damage before boosts and shield, but a hit that was reduced to
        // nothing has already returned and gives none.
        if (!HasStatus(StatusSkillType.Respite))
            ChangeMana(FightUtils.GetManaFromReceivedDamage(damage, this));
        // Disposal waits until the events below are raised, because it stops the skills that may
        // listen to them.
        var died = CheckDeath(false);
        var parameters = new DamageExtraParameters(HitResult.RegularHit, type, dealt);
        (source as BattleUnit)?.OnDamageDealt?.Invoke(this, parameters);
        OnDamageReceived?.Invoke(source, parameters);
        if (!ReferenceEquals(source, this) && !PeriodicAction.IsDamage(periodicType))
            Picture?.AnimateDamaged(dealt, type);
        if (!died)
            return false;
        Dispose();
        if (source is IFieldUnit killer)
            Credit(killer);
        return true;
    }

    public IShield? GetShield() => _currentShield;

    public void ApplyShield(IShield shield, IExpireCondition? condition)
    {
        if (IsDead)
            return;
        if (_currentShield is { } current && current.CanStack(shield))
        {
            current.Add(shield); // the sum ends when the first shield's condition fires
            OnShieldChanged?.Invoke(current);
            return;
        }
        DisposeShield();
        _currentShield = shield;
        // Both callbacks remember their own shield, so the late end of a replaced one fails the
        // check in End and leaves the current shield in place.
        shield.GetPromise().Done(() => End(shield));
        condition?.SetCallback(() => End(shield));
        OnShieldChanged?.Invoke(shield);
    }

    private void Credit(IFieldUnit killer)
    {
        // Killing a summon doesn't raise the streak, but it still gives mana.
        if (!_data.MonsterData.IsSummon)
        {
            killer.UpKillsStreak();
            (killer as BattleUnit)?.Picture?.TryAnimateKillStreak();
        }
        if (!killer.HasStatus(StatusSkillType.Respite))
            killer.ChangeMana(killer.GetStatValue(StatType.ChargeKill));
    }

    /// <summary>Takes the unit off the board when it has no health left. Returns true when it died in this call.</summary>
    private bool CheckDeath(bool dispose)
    {
        var health = Stat(StatType.Health);
        // Either value at zero kills: the current health by damage, or the stat's own value by a
        // modifier.
        if (IsDead || (health.GetCurrentValue() > 0 && health.GetValue() > 0))
            return false;
        OnControlLost();
        GiveUpDestination();
        SetState(UnitState.Death); // before skills react to the death, because they could kill the unit again
        _controller.OnUnitDead(this);
        Picture?.AnimateDeath();
        // An attack past its wind-up was not broken above and still holds its target, which must
        // be free to move again.
        ReleaseTarget();
        if (dispose)
            Dispose();
        return true;
    }

    private void End(IShield shield)
    {
        if (ReferenceEquals(shield, _currentShield))
            DisposeShield();
    }

    private void DisposeShield()
    {
        if (_currentShield is not { } shield)
            return;
        // Cleared before disposal, so that an End called meanwhile finds no match and cannot
        // dispose the shield twice.
        _currentShield = null;
        shield.Dispose();
        OnShieldChanged?.Invoke(null);
    }
}
