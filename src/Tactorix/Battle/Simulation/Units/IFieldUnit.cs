using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Skills;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Skills;
using Tactorix.Battle.Simulation.Skills.Actions;
using Tactorix.Battle.View;
using Tactorix.Match;

namespace Tactorix.Battle.Simulation.Units;

/// <summary>A fighting unit. One that doesn't fight needs none of the members that have a body here.</summary>
public interface IFieldUnit : IFieldElement, IStatProvider
{
    /// <summary>The unit begins a basic attack on the target.</summary>
    event Action<IFieldUnit> OnAttackPrepare { add { } remove { } }

    /// <summary>The unit's attack has hit the target; the damage is applied after this event.</summary>
    event Action<IFieldUnit, DamageExtraParameters> OnAttack { add { } remove { } }

    /// <summary>An attack of the given unit has hit this one.</summary>
    event Action<IFieldUnit, DamageExtraParameters> OnAttacked { add { } remove { } }

    /// <summary>The unit has damaged the given one.</summary>
    event Action<IFieldUnit, DamageExtraParameters> OnDamageDealt { add { } remove { } }

    /// <summary>The unit has been damaged; the source may be null.</summary>
    event Action<IFieldElement?, DamageExtraParameters> OnDamageReceived { add { } remove { } }

    /// <summary>The mana is full and the unit can cast.</summary>
    event Action OnSkillReady { add { } remove { } }

    event Action<StatusSkillType> OnStatusAdded { add { } remove { } }

    event Action<StatusSkillType> OnStatusRemoved { add { } remove { } }

    /// <summary>The shield was set, took damage, or was removed (null).</summary>
    event Action<IShield?> OnShieldChanged { add { } remove { } }

    /// <summary>The unit is about to transform from the first monster into the second.</summary>
    event Action<MonsterData, MonsterData> OnUnitTransformed { add { } remove { } }

    UnitState state { get; }

    int grade { get; }

    /// <summary>Applies damage. Returns true when it killed the unit.</summary>
    bool ApplyDamage(float damage, DamageType type, IFieldElement? source, PeriodicAction.Type periodicType) => false;

    void Heal(float healAmount) { }

    void ChangeMana(float delta) { }

    void Move(BattlePosition destination) { }

    void Attack(IFieldUnit target) { }

    void OnAttackReceived(IFieldUnit attacker, DamageExtraParameters damage) { }

    bool CanBeTargeted();

    IUnitAnimator? GetAnimator();

    /// <summary>The unit's monster; null for skill tokens.</summary>
    IHandMonster? GetData();

    /// <summary>Applies a status until the condition fires, or permanently without one.</summary>
    void ApplySkillStatus(StatusSkillType status, IExpireCondition? condition, IReadOnlyList<string>? debuffAnimationNames) { }

    /// <summary>Removes every entry of the status, whatever its condition.</summary>
    void RemoveSkillStatus(StatusSkillType status, IExpireCondition? condition) { }

    void ChangeStatValue(StatType stat, float delta, IExpireCondition? condition) { }

    /// <summary>Changes a stat by a fraction: 0.2 adds 20 %.</summary>
    void ChangeStatValuePercent(StatType stat, float delta, IExpireCondition? condition) { }

    void SetStatValue(StatType stat, float value, IExpireCondition? condition) { }

    /// <summary>Changes the current health or mana.</summary>
    void ChangeCurrentStatValue(StatType stat, float delta) { }

    bool HasStatus(StatusSkillType status) => false;

    void ApplyShield(IShield shield, IExpireCondition? condition) { }

    IShield? GetShield() => null;

    void SetPriorityTarget(PriorityTargetEntry entry, IExpireCondition? condition) { }

    /// <summary>Makes the unit choose a new target on its next turn.</summary>
    void InvalidateDecision() { }

    void StartBattle() { }

    /// <summary>
    /// Starts a cast of the given seconds. Null when the unit cannot cast now. The promise is rejected when the cast is
    /// interrupted.
    /// </summary>
    IPromise? Cast(float time);

    IFieldUnit? GetTargetUnit() => null;

    /// <summary>Adds a skill to the unit. Null when the skill cannot be built.</summary>
    IBattleSkill? AddSkill(
        IFieldElement skillParent, SkillStaticData skillData, string value, IReadOnlyDictionary<string, string> variables);

    void RemoveSkill(IBattleSkill battleSkill);

    IReadOnlyList<IBattleSkill> GetSkills();

    int GetKillsStreak() => 0;

    void UpKillsStreak() { }

    /// <summary>Transforms the unit into another monster until the condition fires. The ignored stats are not changed.</summary>
    void Transform(MonsterData newMonster, IReadOnlyList<StatType> ignoreStats, IExpireCondition? expireCondition) { }
}
