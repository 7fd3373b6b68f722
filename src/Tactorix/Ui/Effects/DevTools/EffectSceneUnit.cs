using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Skills;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Skills;
using Tactorix.Battle.Simulation.Skills.Actions;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Battle.View;
using Tactorix.Battle.View.Units;
using Tactorix.Match;

namespace Tactorix.Ui.Effects.DevTools;

/// <summary>A unit without behaviour, as a target for effects.</summary>
public sealed class EffectSceneUnit : SceneNode, IFieldUnit
{
    // Blueprints fill these by their names.
    [Data] private ArmySide armySide = ArmySide.Left;
    [Data] private BattlePosition position;
    [Data] private BattleUnitAnimator? unitAnimator;
    [Data] private EffectSceneUnit? targetUnit;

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

    [field: Data] public UnitState state { get; set; } = UnitState.Idle;
    [field: Data] public int grade { get; set; }

    public bool IsNotTimeFrozen() => true;
    public bool CanTakeTurns() => true;
    public ArmySide GetSide() => armySide;
    public BattlePosition GetPosition() => position;
    public bool CanBeTargeted() => true;
    public IUnitAnimator? GetAnimator() => unitAnimator;
    public IFieldUnit? GetTargetUnit() => targetUnit;

    // No board, no stats, no skills: everything below does nothing.
    public void TurnAction() { }
    public void UpdateTime(float delta) { }
    public float GetTurnInterval() => 0;
    public IFieldController GetController() => null!;
    public void ChangePosition(BattlePosition newPosition) { }
    public void Dispose() { }
    public IUnitStat GetStat(StatType stat) => null!;
    public float GetStatValue(StatType stat) => 0;
    public float GetCurrentValue(StatType stat) => 0;
    public int GetMightValue() => 0;
    public bool ApplyDamage(float damage, DamageType type, IFieldElement? source, PeriodicAction.Type periodicType) => false;
    public void Heal(float healAmount) { }
    public void ChangeMana(float delta) { }
    public void Move(BattlePosition destination) { }
    public void Attack(IFieldUnit target) { }
    public void OnAttackReceived(IFieldUnit attacker, DamageExtraParameters damage) { }
    public IHandMonster? GetData() => null;
    public void ApplySkillStatus(StatusSkillType status, IExpireCondition? condition, IReadOnlyList<string>? debuffAnimationNames) { }
    public void RemoveSkillStatus(StatusSkillType status, IExpireCondition? condition) { }
    public void ChangeStatValue(StatType stat, float delta, IExpireCondition? condition) { }
    public void ChangeStatValuePercent(StatType stat, float delta, IExpireCondition? condition) { }
    public void SetStatValue(StatType stat, float value, IExpireCondition? condition) { }
    public void ChangeCurrentStatValue(StatType stat, float delta) { }
    public bool HasStatus(StatusSkillType status) => false;
    public void ApplyShield(IShield shield, IExpireCondition? condition) { }
    public IShield? GetShield() => null;
    public void SetPriorityTarget(PriorityTargetEntry entry, IExpireCondition? condition) { }
    public void InvalidateDecision() { }
    public void StartBattle() { }
    public IPromise? Cast(float time) => null;
    public IBattleSkill? AddSkill(
        IFieldElement skillParent, SkillStaticData skillData, string value, IReadOnlyDictionary<string, string> variables) => null;
    public void RemoveSkill(IBattleSkill battleSkill) { }
    public IReadOnlyList<IBattleSkill> GetSkills() => [];
    public int GetKillsStreak() => 0;
    public void UpKillsStreak() { }
    void IFieldUnit.Transform(MonsterData newMonster, IReadOnlyList<StatType> ignoreStats, IExpireCondition? expireCondition) { }
}
