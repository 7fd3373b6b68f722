using Tactorix.Battle.Data.Synergies;
using Tactorix.Config.Pve;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Match;

namespace Tactorix.Battle.Simulation.Synergies;

/// <summary>A might bonus in percent for the units that the filters select.</summary>
public sealed record ActiveSynergyEntry(float Multiplier, IReadOnlyList<string> Filters);

public interface IActiveSynergiesProvider
{
    /// <summary>Returns the might bonuses that the monsters earn together. Copies count once.</summary>
    List<ActiveSynergyEntry> GetActiveSynergyData(IReadOnlyList<IUnitDataProvider> playerMonsters, IBattleWarlordData? warlordData);
}

/// <summary>Determines the synergies of a set of monsters, whether they are on a board or not.</summary>
public sealed class ActiveSynergiesProvider(IModeDataProvider modeDataProvider) : IActiveSynergiesProvider
{
    public List<ActiveSynergyEntry> GetActiveSynergyData(IReadOnlyList<IUnitDataProvider> playerMonsters, IBattleWarlordData? warlordData)
    {
        var controller = new LocalSynergyController(new(playerMonsters, ArmySide.Left), modeDataProvider.IncludeWarlordSkills);
        controller.GetSynergyForArmy(ArmySide.Left, warlordData);
        var entries = new List<ActiveSynergyEntry>();
        foreach (var state in controller.GetData(ArmySide.Left))
        {
            var level = state.ActiveLevel; // 0 for a locked synergy, which gives no bonus
            if (level > 0 && level <= state.synergy.MightMultipliers.Count)
                Add(state.synergy.MightMultipliers[level - 1]);
        }
        foreach (var might in controller.GetWarlordSynergyMightMultipliers())
            Add(might);
        return entries;

        void Add(SynergyMightMultiplier might) => entries.Add(new ActiveSynergyEntry(might.MightMultiplier, might.MightMultiplierFilters));
    }

    /// <summary>Returns the active synergies. Copies count separately here.</summary>
    public List<SynergyExportData> GetSynergiesExportData(List<IHandMonster> playerMonsters, IBattleWarlordData? warlordData)
    {
        var controller = new LocalSynergyController(new(playerMonsters, ArmySide.Left), modeDataProvider.IncludeWarlordSkills);
        controller.GetSynergyForArmy(ArmySide.Left, warlordData);
        return [.. controller.GetData(ArmySide.Left).Where(state => state.active)];
    }

    /// <summary>The synergies of monsters that are not on a board.</summary>
    public sealed class LocalSynergyController : SynergyControllerCore
    {
        public LocalSynergyController(SynergisticMonstersData monsterData, bool useWarlordSynergy)
            : base(useWarlordSynergy) => SynergisticMonstersData = monsterData;
    }
}
