/*
 * Runs attacks and casts as chains of timed steps. Attack starts the wind-up, and _pace then leads
 * to Strike, Land and the return to Idle, each when the step before has lasted its time, while
 * Picture only shows the matching animation. An attack can be broken only while _attackTarget is
 * set, and a cast only while _castPromise is. Hit decides the outcome, raises the events and
 * passes the damage to the target's ApplyDamage.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Skills.Actions;

namespace Tactorix.Battle.Simulation.Units;

public sealed partial class BattleUnit
{
    private IFieldUnit? _attackTarget; // set during the wind-up
    private IFieldUnit? _blowTarget; // target of the attack after the wind-up
    private Action? _strike, _land, _rest; // PERF: created once instead of for every attack
    /// <summary>
    /// The target whose movement blocker this unit still owes a release; null when there is none or
    /// the target is not a BattleUnit.
    /// </summary>
    private BattleUnit? _heldTarget;
    private Deferred? _castPromise;

    public event Action<IFieldUnit>? OnAttackPrepare;
    public event Action<IFieldUnit, DamageExtraParameters>? OnAttack;
    public event Action<IFieldUnit, DamageExtraParameters>? OnAttacked;
    public event Action? OnSkillReady;

    /// <summary>The unit that the latest landed attack of this one hit.</summary>
    internal IFieldUnit? LastAttackedUnit { get; private set; }

    private bool CanCast => _castPromise == null && CanTakeTurns() && !HasStatus(StatusSkillType.Silence);

    public void Attack(IFieldUnit target)
    {
        // Attacking lasts from the wind-up to the end of the recovery, so a second attack cannot
        // overlap the first.
        if (IsDead || state == UnitState.Attacking || HasStatus(StatusSkillType.Disarm))
            return;
        OnAttackPrepare?.Invoke(target);
        if (state != UnitState.Idle)
            return; // a skill has started casting
        _attackTarget = target;
        _heldTarget = target as BattleUnit;
        // Pins the target to its cell until the blow lands or the attack breaks; a move it has
        // already begun goes on.
        _heldTarget?.AddMovementBlocker();
        SetState(UnitState.Attacking);
        Picture?.AnimateAttackPrepare(target);
        _pace.AnimateAttackPrepare(target).Done(_strike ??= Strike);
    }

    public void OnAttackReceived(IFieldUnit attacker, DamageExtraParameters damage) => OnAttacked?.Invoke(attacker, damage);

    public IPromise? Cast(float time)
    {
        // Null tells the caller that the cast was refused and that nothing has changed.
        if (!CanCast)
            return null;
        var cast = _castPromise = new Deferred();
        var timer = _controller.GetTimeProvider.CreateTimer(TimerType.Battle, "");
        // Runs whether the timer resolves the promise or BreakCast rejects it, so both ends share
        // one cleanup. For a dead unit the change to Idle is ignored.
        cast.Always(() =>
        {
            _castPromise = null;
            SetState(UnitState.Idle);
            timer.Dispose();
        });
        SetState(UnitState.Casting);
        timer.SetTime(time);
        timer.StartTimer().Done(() => cast.Resolve());
        return cast;
    }

    /// <summary>From here on the attack cannot be interrupted, not even by the unit's death.</summary>
    private void Strike()
    {
        if (_attackTarget is not { } target)
            return; // the unit was taken off the board
        // Moving the target to the other field makes BreakAttack find null and leave this attack
        // alone.
        _blowTarget = target;
        _attackTarget = null;
        Picture?.AnimateAttackActivate(target);
        _pace.AnimateAttackActivate(target).Done(_land ??= Land);
    }

    private void Land()
    {
        // The hold ends before the damage; a move that the target has waiting starts in its next
        // UpdateTime once no other attacker holds it.
        ReleaseTarget();
        Hit(_blowTarget!);
        Recover();
    }

    private void Recover()
    {
        Picture?.AnimateAttackCooldown();
        _pace.AnimateAttackCooldown().Done(_rest ??= () => SetState(UnitState.Idle));
    }

    private void BreakAttack()
    {
        if (_attackTarget == null)
            return;
        _attackTarget = null;
        ReleaseTarget();
        // A living unit still pays the recovery time after a broken wind-up; a dead one starts no
        // further step.
        if (!IsDead)
            Recover();
    }

    private void BreakCast() => _castPromise?.Reject();

    private void ReleaseTarget()
    {
        _heldTarget?.RemoveMovementBlocker();
        _heldTarget = null;
    }

    private void Hit(IFieldUnit target)
    {
        var outcome = FightUtils.CalculateAttackOutcome(this, target, _controller.GetRandom());
        if (outcome is HitResult.Missed or HitResult.Evaded)
        {
            (target as BattleUnit)?.Picture?.AnimateAttackResult(new(outcome, DamageType.Physical, 0));
            return;
        }
        var damage = GetStatValue(StatType.Attack);
        // An attack of 50 with a critical multiplier of 1.5 deals 75, before the changes that
        // ApplyDamage makes.
        if (outcome == HitResult.CriticalHit)
            damage *= GetStatValue(StatType.CriticalMultiplier);
        var parameters = new DamageExtraParameters(outcome, DamageType.Physical, damage);
        // Set before the events so that their handlers can read it. A missed or evaded attack
        // leaves the earlier unit here.
        LastAttackedUnit = target;
        OnAttack?.Invoke(target, parameters);
        if (!HasStatus(StatusSkillType.Respite))
            ChangeMana(GetStatValue(StatType.ChargeAttack));
        (target as BattleUnit)?.Picture?.AnimateAttackResult(parameters);
        // Both attack events come before the health loss, so skills that react to them still see
        // the target as it was before this blow.
        target.OnAttackReceived(this, parameters);
        target.ApplyDamage(damage, DamageType.Physical, this, PeriodicAction.Type.None);
    }

    /// <summary>Raises <see cref="OnSkillReady"/>, and informs the board when a skill was used.</summary>
    private void TryPerformSkills()
    {
        if (GetTargetUnit()?.state == UnitState.Death)
            InvalidateDecision(); // otherwise the skill would be wasted on it
        OnSkillReady?.Invoke();
        // UpdateTime calls this with full mana and no cast, so a pending cast or mana that is no
        // longer full shows that a skill was used.
        if (_castPromise != null || !_mana.isFull)
            _controller.InformSkillUsed(this);
    }
}
