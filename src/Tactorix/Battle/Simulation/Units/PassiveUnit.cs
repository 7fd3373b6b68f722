using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Skills;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Skills;
using Tactorix.Battle.Simulation.Skills.Actions;
using Tactorix.Battle.View;
using Tactorix.Match;

namespace Tactorix.Battle.Simulation.Units;

/// <summary>
/// A unit that does not fight: its stats never change, it takes no turns and ignores everything
/// that is done to it. Its events are never raised.
/// </summary>
public abstract class PassiveUnit : IFieldUnit
{
    private readonly IUnitStat?[] _stats = new IUnitStat?[(int)StatType.ChargeTime + 1];

    public event Action<IFieldUnit> OnAttackPrepare { add { } remove { } }
    public event Action<IFieldUnit, DamageExtraParameters> OnAttack { add { } remove { } }
    public event Action<IFieldUnit, DamageExtraParameters> OnAttacked { add { } remove { } }
    public event Action<IFieldUnit, DamageExtraParameters> OnDamageDealt { add { } remove { } }
    public event Action<IFieldElement?, DamageExtraParameters> OnDamageReceived { add { } remove { } }
    public event Action OnSkillReady { add { } remove { } }
    public event Action<StatusSkillType> OnStatusAdded { add { } remove { } }
    public event Action<StatusSkillType> OnStatusRemoved { add { } remove { } }
    public event Action<IShield?> OnShieldChanged { add { } remove { } }
    public event Action<MonsterData, MonsterData> OnUnitTransformed { add { } remove { } }

    public UnitState state => UnitState.Idle;

    public abstract int grade { get; }

    public abstract ArmySide GetSide();

    public abstract BattlePosition GetPosition();

    public abstract IFieldController GetController();

    public virtual IHandMonster? GetData() => null;

    public virtual IUnitAnimator? GetAnimator() => null;

    public virtual bool CanBeTargeted() => false;

    public virtual float GetTurnInterval() => 1;

    public IUnitStat GetStat(StatType stat) => _stats[(int)stat] ?? throw new ArgumentException($"Units have no stat {stat}", nameof(stat));

    public float GetStatValue(StatType stat) => FightUtils.CapStatValue(stat, GetStat(stat).GetValue());

    public float GetCurrentValue(StatType stat) => GetStat(stat).GetCurrentValue();

    public virtual int GetMightValue() => 0;

    public virtual IPromise? Cast(float time) => null;

    public virtual IBattleSkill? AddSkill(
        IFieldElement skillParent, SkillStaticData skillData, string value, IReadOnlyDictionary<string, string> variables) => null;

    public virtual void RemoveSkill(IBattleSkill battleSkill)
    {
    }

    public virtual IReadOnlyList<IBattleSkill> GetSkills() => [];

    public virtual void ChangePosition(BattlePosition newPosition)
    {
    }

    public virtual void Dispose()
    {
    }

    public void TurnAction()
    {
    }

    public void UpdateTime(float delta)
    {
    }

    public bool IsNotTimeFrozen() => true;

    public bool CanTakeTurns() => false;

    public bool ApplyDamage(float damage, DamageType type, IFieldElement? source, PeriodicAction.Type periodicType) => false;

    public void Heal(float healAmount)
    {
    }

    public void ChangeMana(float delta)
    {
    }

    public void Move(BattlePosition destination)
    {
    }

    public void Attack(IFieldUnit target)
    {
    }

    public void OnAttackReceived(IFieldUnit attacker, DamageExtraParameters damage)
    {
    }

    public void ApplySkillStatus(StatusSkillType status, IExpireCondition? condition, IReadOnlyList<string>? debuffAnimationNames)
    {
    }

    public void RemoveSkillStatus(StatusSkillType status, IExpireCondition? condition)
    {
    }

    public void ChangeStatValue(StatType stat, float delta, IExpireCondition? condition)
    {
    }

    public void ChangeStatValuePercent(StatType stat, float delta, IExpireCondition? condition)
    {
    }

    public void SetStatValue(StatType stat, float value, IExpireCondition? condition)
    {
    }

    public void ChangeCurrentStatValue(StatType stat, float delta)
    {
    }

    public bool HasStatus(StatusSkillType status) => false;

    public void ApplyShield(IShield shield, IExpireCondition? condition)
    {
    }

    public IShield? GetShield() => null;

    public void SetPriorityTarget(PriorityTargetEntry entry, IExpireCondition? condition)
    {
    }

    public void InvalidateDecision()
    {
    }

    public void StartBattle()
    {
    }

    public IFieldUnit? GetTargetUnit() => null;

    public int GetKillsStreak() => 0;

    public void UpKillsStreak()
    {
    }

    public void Transform(MonsterData newMonster, IReadOnlyList<StatType> ignoreStats, IExpireCondition? expireCondition)
    {
    }

    protected void SetStats(Func<StatType, float> getValue)
    {
        foreach (var stat in FightUtils.battleUnitStats)
            _stats[(int)stat] = new UnitStatCore(stat, getValue(stat), FightUtils.StatUsesCurrentValue(stat));
    }
}
