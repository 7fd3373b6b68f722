/*
 * Implements the battle unit interface for a scene without a battle, so that skill animations have
 * a caster and a target. Side, position, animator and target come from the blueprint, and state
 * and grade can also be set from code. The remaining members return constants or do nothing, so
 * calling them does not change the unit.
 */
using Tactorix.Battle.Data.Skills;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Skills;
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

    /// <summary>
    /// The attribute is aimed at the backing field, because the blueprint data is stored in fields.
    /// </summary>
    [field: Data] public UnitState state { get; set; } = UnitState.Idle;
    [field: Data] public int grade { get; set; }

    public bool CanTakeTurns() => true;
    public ArmySide GetSide() => armySide;
    public BattlePosition GetPosition() => position;
    public bool CanBeTargeted() => true;
    public IUnitAnimator? GetAnimator() => unitAnimator;
    public IFieldUnit? GetTargetUnit() => targetUnit;

    // No board, no stats, no skills: everything below does nothing.
    public float GetTurnInterval() => 0;
    /// <summary>
    /// The null! merely quiets the compiler: callers do get null here and from GetStat, and must
    /// not dereference it. GetStatValue and GetCurrentValue can be called and give 0.
    /// </summary>
    public IFieldController GetController() => null!;
    public IUnitStat GetStat(StatType stat) => null!;
    public float GetStatValue(StatType stat) => 0;
    public float GetCurrentValue(StatType stat) => 0;
    public int GetMightValue() => 0;
    public IHandMonster? GetData() => null;
    /// <summary>
    /// Returns null, not a completed promise, so a caller has to check before chaining on it.
    /// </summary>
    public IPromise? Cast(float time) => null;
    public IBattleSkill? AddSkill(
        IFieldElement skillParent, SkillStaticData skillData, string value, IReadOnlyDictionary<string, string> variables) => null;
    public void RemoveSkill(IBattleSkill battleSkill) { }
    public IReadOnlyList<IBattleSkill> GetSkills() => [];
}
