using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Match;

namespace Tactorix.Battle.Data.Synergies;

/// <summary>The number of distinct monsters of each race and class on each side. Copies of one monster count once.</summary>
public sealed class SynergisticMonstersData
{
    private readonly Counts _left = new();
    private readonly Counts _right = new();

    /// <summary>Counts the units on a board, each for its own side.</summary>
    public SynergisticMonstersData(IReadOnlyList<IFieldUnit> fieldUnits)
    {
        var seen = new HashSet<(ArmySide, int)>();
        foreach (var unit in fieldUnits)
            if (unit.GetData() is { } data && seen.Add((unit.GetSide(), data.monsterId)))
                AddUnit(data, unit.GetSide());
    }

    public SynergisticMonstersData(IReadOnlyList<IUnitDataProvider> unitData, ArmySide side) => AddDistinct(unitData, side);

    /// <summary>Counts every given monster, including copies.</summary>
    public SynergisticMonstersData(List<IHandMonster> unitData, ArmySide side) => unitData.ForEach(monster => AddUnit(monster, side));

    public SynergisticMonstersData(Dictionary<ArmySide, List<IUnitDataProvider>> unitData)
    {
        foreach (var (side, monsters) in unitData)
            AddDistinct(monsters, side);
    }

    /// <summary>Both sides together for <see cref="ArmySide.NoSide"/>.</summary>
    public int GetClassMonstersCount(ArmySide side, Class monsterClass) => side switch
    {
        ArmySide.Left => _left.OfClass[(int)monsterClass],
        ArmySide.Right => _right.OfClass[(int)monsterClass],
        _ => _left.OfClass[(int)monsterClass] + _right.OfClass[(int)monsterClass],
    };

    /// <summary>Both sides together for <see cref="ArmySide.NoSide"/>.</summary>
    public int GetRaceMonstersCount(ArmySide side, Race race) => side switch
    {
        ArmySide.Left => _left.OfRace[(int)race],
        ArmySide.Right => _right.OfRace[(int)race],
        _ => _left.OfRace[(int)race] + _right.OfRace[(int)race],
    };

    public void AddUnit(IUnitDataProvider unitData, ArmySide side)
    {
        var counts = OfSide(side);
        counts.OfClass[(int)unitData.GetClass()]++;
        counts.OfRace[(int)unitData.GetRace()]++;
    }

    public void AddUnit(IFieldUnit fieldUnit) => AddUnit(fieldUnit.GetData()!, fieldUnit.GetSide());

    /// <summary>Counts never fall below 0.</summary>
    public void RemoveUnit(IUnitDataProvider unitData, ArmySide side)
    {
        var counts = OfSide(side);
        Lower(ref counts.OfClass[(int)unitData.GetClass()]);
        Lower(ref counts.OfRace[(int)unitData.GetRace()]);

        static void Lower(ref int count) => count = Math.Max(count - 1, 0);
    }

    public void RemoveUnit(IFieldUnit fieldUnit) => RemoveUnit(fieldUnit.GetData()!, fieldUnit.GetSide());

    /// <summary>Returns a side's state of a synergy; null when none of its monsters count for it.</summary>
    public SynergyExportData? GetExportData(ArmySide side, SynergyData synergy)
    {
        var count = synergy.IsSynergyDataForRace() ? GetRaceMonstersCount(side, synergy.synergyForRace)
            : synergy.IsSynergyDataForClass() ? GetClassMonstersCount(side, synergy.synergyForClass)
            : 0;
        return count < 1 ? null : new SynergyExportData(synergy, count, synergy.GetClosestRuleCount(count), side);
    }

    /// <summary>The same for a monster in the shop. Null when the side already has it, because a copy changes nothing.</summary>
    public SynergyExportData? GetExportDataWithoutSameUnits(
        ArmySide side, SynergyData synergy, List<IUnitDataProvider> currentUnits, IShopMonster shopMonster) =>
        currentUnits.Exists(unit => unit.monsterId == shopMonster.Monster.monsterId) ? null : GetExportData(side, synergy);

    private void AddDistinct(IReadOnlyList<IUnitDataProvider> monsters, ArmySide side)
    {
        var seen = new HashSet<int>();
        foreach (var monster in monsters)
            if (seen.Add(monster.monsterId))
                AddUnit(monster, side);
    }

    private Counts OfSide(ArmySide side) => side switch
    {
        ArmySide.Left => _left,
        ArmySide.Right => _right,
        _ => throw new ArgumentException("Undefined field monster side detected."),
    };

    private sealed class Counts
    {
        public readonly int[] OfClass = new int[(int)Class.Summon + 1];
        public readonly int[] OfRace = new int[(int)Race.Summon + 1];
    }
}
