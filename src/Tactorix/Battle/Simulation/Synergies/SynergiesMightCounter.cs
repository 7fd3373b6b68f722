using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Match;

namespace Tactorix.Battle.Simulation.Synergies;

/// <summary>Calculates the might of an army including its synergies.</summary>
public sealed class SynergiesMightCounter(IActiveSynergiesProvider activeSynergiesProvider)
{
    private readonly SynergiesMightHandler _synergiesMightHandler = new();
    private readonly Dictionary<string, int> _places = [];
    private readonly List<float> _mights = [];

    /// <param name="participant">Its board and hand also count for synergies in modes that include the hand.</param>
    /// <param name="rawMight">The might without synergies.</param>
    public int CountSynergiesMight(
        IParticipant participant, IReadOnlyList<IHandMonster> potentialArmy, int rawMight, SynergyType synergyType)
    {
        if (synergyType == SynergyType.No)
            return rawMight;
        var monsters = new List<IUnitDataProvider>(potentialArmy);
        if (synergyType == SynergyType.WithHand)
            FillHandMonsters(participant, monsters);
        var entries = activeSynergiesProvider.GetActiveSynergyData(monsters, participant.GetInfo()?.GetWarlordStaticData());
        return entries.Count == 0 ? rawMight : GetSynergiesMight(potentialArmy, entries);
    }

    /// <summary>Adds the participant's monsters that are not in the list yet, compared by id and grade.</summary>
    public static void FillHandMonsters(IParticipant participant, List<IUnitDataProvider> monstersFroSynergy)
    {
        foreach (var monster in participant.GetArmy().Values.Concat(participant.GetHand().Values))
            if (!monstersFroSynergy.Exists(known => known.MonsterIdGrade == monster.MonsterIdGrade))
                monstersFroSynergy.Add(monster);
    }

    /// <summary>Returns the army's might with all bonuses applied. Monsters with the same id and grade count once.</summary>
    public int GetSynergiesMight(IReadOnlyList<IHandMonster> army, List<ActiveSynergyEntry> synergyEntries)
    {
        _synergiesMightHandler.Init(army);
        _places.Clear();
        _mights.Clear();
        foreach (var monster in army)
            if (_places.TryAdd(monster.MonsterIdGrade, _mights.Count))
                _mights.Add(monster.GetBattleMight());
        foreach (var entry in synergyEntries)
        {
            var factor = entry.Multiplier / 100 + 1;
            foreach (var unit in _synergiesMightHandler.UseFilter(entry.Filters))
                _mights[_places[unit.GetData()!.MonsterIdGrade]] *= factor;
        }
        var sum = 0f;
        foreach (var might in _mights)
            sum += might;
        return (int)sum;
    }
}
