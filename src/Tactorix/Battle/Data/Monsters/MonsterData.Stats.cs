using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Data.Monsters;

public sealed partial class MonsterData
{
    private MonsterStatData? statData;

    public float GetFullStatValue(StatType stat) => statData!.GetFullStatValue(stat);

    public float GetSelfStatValue(StatType stat) => statData!.GetSelfStatValue(stat);

    public float GetEquipStatValue(StatType stat) => statData!.GetEquipStatValue(stat);

    public float GetFoilStatValue(StatType stat) => statData!.GetFoilStatValue(stat);

    /// <summary>The stat at the start of a fight.</summary>
    public float GetBaseStatValue(StatType stat) => stat switch
    {
        StatType.Accuracy => 100,
        StatType.Evasion => 0,
        StatType.ChargeAttack => staticData.chargeAttackCoef,
        StatType.ChargeAttacked => staticData.chargeAttackedCoef,
        StatType.ChargeKill => staticData.chargeKillCoef,
        StatType.ChargeTime => staticData.chargeTime,
        _ => GetFullStatValue(stat),
    };

    /// <summary>The stat without any bonus.</summary>
    public decimal GetRawStatValue(StatType stat) => (decimal)GetSelfStatValue(stat);

    /// <summary>The sum of the rounded parts, as shown on the screens.</summary>
    public float GetForVisualFullStatValue(StatType stat) =>
        MonsterDataUtils.GetForVisualFloatValue(GetFoilStatValue(stat), stat)
        + MonsterDataUtils.GetForVisualFloatValue(GetSelfStatValue(stat), stat)
        + MonsterDataUtils.GetForVisualFloatValue(GetEquipStatValue(stat), stat);

    /// <summary>The foil's part plus the rounding error of the other parts, so that the shown parts add up to the full value.</summary>
    public float GetFoilStatValueRoundErrorCorrected(StatType stat) => Math.Max(0,
        GetFullStatValue(stat) - GetForVisualFullStatValue(stat) + MonsterDataUtils.GetForVisualFloatValue(GetFoilStatValue(stat), stat));

    public void ApplyPromoteStat(IPromoteEntity<float> entity) => statData!.ApplyPromoteStat(entity);

    public void RemovePromoteStat(IPromoteEntity<float> entity) => statData!.RemovePromoteStat(entity);

    public void ApplyFoilStat(IPromoteEntity<float> entity) => statData!.ApplyFoilStat(entity);

    public void RemoveFoilStat(IPromoteEntity<float> entity) => statData!.RemoveFoilStat(entity);

    /// <summary>Scales a base value to the current promotion.</summary>
    internal double Grown(double baseValue) => MonsterDataUtils.ApplyQuadraticEquation(
        baseValue, staticData.promoteCount, RarityPattern.statsFinalInflation, RarityPattern.statsStartIncrease, promote_num);
}
