/*
 * Gives units that only need to be looked at, not fought with, a common base of fixed answers and
 * readable stats. A subclass supplies side, cell, controller and grade, and calls SetStats before
 * a stat is read. Stat reads go through GetStat to an array that SetStats fills.
 */
using Tactorix.Battle.Data.Skills;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Skills;
using Tactorix.Battle.View;
using Tactorix.Match;

namespace Tactorix.Battle.Simulation.Units;

/// <summary>
/// A unit that does not fight: its stats never change, it takes no turns and ignores everything
/// that is done to it. Its events are never raised.
/// </summary>
public abstract class PassiveUnit : IFieldUnit
{
    /// <summary>
    /// Indexed by the numeric value of the stat, so ChargeTime must be the highest in
    /// battleUnitStats, or SetStats would write past the end.
    /// </summary>
    private readonly IUnitStat?[] _stats = new IUnitStat?[(int)StatType.ChargeTime + 1];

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

    /// <summary>
    /// The cap applies only here: a stored evasion of 120 reads as 95, while GetStat still exposes
    /// 120.
    /// </summary>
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

    /// <summary>
    /// Calling it again replaces the stat objects, so one obtained earlier from GetStat no longer
    /// belongs to the unit.
    /// </summary>
    protected void SetStats(Func<StatType, float> getValue)
    {
        foreach (var stat in FightUtils.battleUnitStats)
            _stats[(int)stat] = new UnitStatCore(stat, getValue(stat), FightUtils.StatUsesCurrentValue(stat));
    }
}
