/*
 * Splits each stat into the monster's own value, the equipment bonus and the foil bonus, and adds
 * the three on request. Two lists hold the active bonus entities, and each change to a list
 * recomputes its part for all stats. Since percentages are taken from the own value, UpdateStats
 * writes the own values first and then both bonus parts. It must be called again when the
 * monster's grade or promotion changes; the lists survive that call.
 */
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Data.Monsters;

/// <summary>The parts of one stat.</summary>
public struct MonsterValueUnit
{
    /// <summary>From items and item sets.</summary>
    public float equippedValue;

    /// <summary>The monster's own value at its grade and promotion.</summary>
    public float selfValue;

    public float foilValue;
}

/// <summary>A monster's stats and their bonuses. Percentages apply to the monster's own value and not to other bonuses.</summary>
public sealed class MonsterStatData
{
    /// <summary>
    /// Indexed by the number of the StatType, so the enum's values must run from 0 without gaps; a
    /// number outside the array throws.
    /// </summary>
    private readonly MonsterValueUnit[] _statValues = new MonsterValueUnit[MonsterDataUtils.AllStatsList.Count];
    private readonly List<IPromoteEntity<float>> _promoteStat = [];
    private readonly List<IPromoteEntity<float>> _foilStat = [];

    public MonsterStatData(MonsterData monster) => UpdateStats(monster);

    public void UpdateStats(MonsterData monster)
    {
        // Must come before the two bonus updates, which read selfValue; otherwise percentages
        // would use the old own values.
        for (var stat = 0; stat < _statValues.Length; stat++)
            _statValues[stat].selfValue = OwnValue((StatType)stat, monster);
        UpdatePromoteStats();
        UpdateFoilStats();
    }

    public void ApplyPromoteStat(IPromoteEntity<float> entity)
    {
        _promoteStat.Add(entity);
        UpdatePromoteStats();
    }

    public void RemovePromoteStat(IPromoteEntity<float> entity)
    {
        // Takes out one matching entry. A PromoteEntity matches only by reference, so pass the
        // same object that was applied; an unknown one changes nothing.
        _promoteStat.Remove(entity);
        UpdatePromoteStats();
    }

    public void ApplyFoilStat(IPromoteEntity<float> entity)
    {
        _foilStat.Add(entity);
        UpdateFoilStats();
    }

    public void RemoveFoilStat(IPromoteEntity<float> entity)
    {
        _foilStat.Remove(entity);
        UpdateFoilStats();
    }

    public float GetFullStatValue(StatType stat)
    {
        ref var value = ref _statValues[(int)stat];
        return value.equippedValue + value.selfValue + value.foilValue;
    }

    public float GetSelfStatValue(StatType stat) => _statValues[(int)stat].selfValue;

    public float GetEquipStatValue(StatType stat) => _statValues[(int)stat].equippedValue;

    public float GetFoilStatValue(StatType stat) => _statValues[(int)stat].foilValue;

    private void UpdatePromoteStats()
    {
        // Clears every stat, because a stat whose last bonus was just removed is not visited by
        // the loop below.
        for (var stat = 0; stat < _statValues.Length; stat++)
            _statValues[stat].equippedValue = 0;
        foreach (var entity in _promoteStat)
        {
            // The ref makes the addition land in the array; a plain local would change only a copy
            // of the struct.
            ref var value = ref _statValues[(int)entity.GetPromoteStat()];
            // With an own value of 200, the bonuses "15" and "10%" add 15 + 20 = 35, in whatever
            // order they were applied.
            value.equippedValue += entity.GetPromoteValue(value.selfValue);
        }
    }

    private void UpdateFoilStats()
    {
        for (var stat = 0; stat < _statValues.Length; stat++)
            _statValues[stat].foilValue = 0;
        // Reads only selfValue, so foil percentages do not grow with equipment.
        foreach (var entity in _foilStat)
        {
            ref var value = ref _statValues[(int)entity.GetPromoteStat()];
            value.foilValue += entity.GetPromoteValue(value.selfValue);
        }
    }

    // Only three stats grow with promotion. Accuracy, evasion and the charges come from MonsterData.GetBaseStatValue.
    private static float OwnValue(StatType stat, MonsterData monster)
    {
        var record = monster.staticData;
        return stat switch
        {
            StatType.Attack => (float)monster.Grown(record.attackVal),
            StatType.Health => (float)monster.Grown(record.healthVal),
            StatType.MagicAttack => (float)monster.Grown(record.magicAttackVal),
            StatType.Mana => record.manaVal,
            StatType.Defence => record.armorVal,
            StatType.MagicDefence => record.magicDefenceVal,
            StatType.CriticalChance => record.critChance,
            StatType.CriticalMultiplier => record.critMultiplier,
            StatType.AttackSpeed => record.attackSpeedVal,
            StatType.AttackRange => record.attackRangeVal,
            _ => 0,
        };
    }
}
