using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Match.Pool;

namespace Tactorix.Match.Pve;

/// <summary>The pool of a campaign fight: each round refills it, and monsters are weighted by the player's collection.</summary>
public sealed class PveMonsterPool(IRandomProvider randomProvider, IModeDataProvider modeDataProvider, PveAdjustmentController adjustment)
    : MonsterPoolBase(randomProvider, modeDataProvider)
{
    private IPoolPresetData? _poolPreset;

    public override void GeneratePool(int currentRound)
    {
        _poolPreset = adjustment.GetPoolPreset(currentRound);
        Clear();
        foreach (var monster in Locator.Require<IMonsterDataHelper>().MonstersCanCollect)
            Add(monster.rarity, monster.monsterId, CopiesOf(monster.rarity, monster.race));
    }

    protected override float GetRarityWeight(Rarity rarity, IReadOnlyDictionary<int, int> copies, int round) =>
        Mode.GetRarityChance(rarity, round) * copies.Values.Sum();

    protected override int Choose(IReadOnlyList<KeyValuePair<int, int>> monsters, Rarity rarity, IReadOnlyList<int> army) =>
        adjustment.GetRandomMonster(monsters, rarity, army);

    /// <summary>A pool that was refilled meanwhile may contain all copies already.</summary>
    protected override bool HasRoomFor(MonsterStaticData monster, int copies) => copies < CopiesOf(monster.rarity, monster.race);

    private int CopiesOf(Rarity rarity, Race race) => _poolPreset!.RarityPoolAmounts[rarity] * _poolPreset.FractionPoolAmounts[race];
}
