/*
 * Gives each unit a number by which a skill can choose one among several. GetValidationMetric
 * computes the number and ChooseByMin tells the caller whether the smallest or the largest wins,
 * so both must be used together. The abstract classes hold a shared metric, and their subclasses
 * differ only in the direction.
 */
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills.Validators;

/// <summary>Ranks units by a stat: health and mana by their current share, others by value.</summary>
public abstract class StatUnitPreferential(StatType statType) : IUnitPreferential
{
    /// <summary>
    /// Using shares makes units of different size comparable: 30 of 120 health gives 0.25 and ranks
    /// below 20 of 40, which gives 0.5.
    /// </summary>
    public float GetValidationMetric(IFieldUnit unit) => FightUtils.StatUsesCurrentValue(statType)
        ? unit.GetCurrentValue(statType) / unit.GetStatValue(statType)
        : unit.GetStatValue(statType);

    public abstract bool ChooseByMin();
}

public sealed class LeastStatUnitPreferential(StatType statType) : StatUnitPreferential(statType)
{
    public override bool ChooseByMin() => true;
}

public sealed class MostStatUnitPreferential(StatType statType) : StatUnitPreferential(statType)
{
    public override bool ChooseByMin() => false;
}

/// <summary>Prefers the highest damage of basic attacks over time.</summary>
public sealed class MostDangerousUnitPreferential : IUnitPreferential
{
    /// <summary>
    /// Attack speed is the divisor, so it acts as the time per attack: 60 damage at 1.5 gives 40,
    /// and a smaller value ranks higher.
    /// </summary>
    public float GetValidationMetric(IFieldUnit unit) =>
        unit.GetCurrentValue(StatType.Attack) / unit.GetCurrentValue(StatType.AttackSpeed);

    public bool ChooseByMin() => false;
}

public sealed class MostMightUnitPreferential : IUnitPreferential
{
    /// <summary>
    /// A unit without data ranks as 0.
    /// </summary>
    public float GetValidationMetric(IFieldUnit unit) => unit.GetData()?.MonsterData.GetBattleMight() ?? 0;

    public bool ChooseByMin() => false;
}

/// <summary>Ranks units by their distance from the skill's owner.</summary>
public abstract class DistanceUnitPreferential(IFieldUnit thisUnit) : IUnitPreferential
{
    /// <summary>
    /// Positions are read at each call, so the ranking follows units that move.
    /// </summary>
    public float GetValidationMetric(IFieldUnit unit) => FightUtils.GetDistanceByPatternRules(thisUnit.GetPosition(), unit.GetPosition());

    public abstract bool ChooseByMin();
}

public sealed class NearestUnitPreferential(IFieldUnit thisUnit) : DistanceUnitPreferential(thisUnit)
{
    public override bool ChooseByMin() => true;
}

public sealed class MostFarUnitPreferential(IFieldUnit thisUnit) : DistanceUnitPreferential(thisUnit)
{
    public override bool ChooseByMin() => false;
}
