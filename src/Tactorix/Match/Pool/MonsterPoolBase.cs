/*
 * Keeps the number of copies left of each monster and fills shops from them. A subclass fills the
 * pool with Clear and Add, and decides the weights, the choice within a rarity and the limit for
 * returns. Each place of a shop is either fixed by the caller or drawn by a weighted roll, and a
 * drawn copy leaves the pool at once, so that later places see the lower count.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Match.Pool;

/// <summary>What all pools have in common: an offer is drawn by its rarity first, then among the monsters of that rarity.</summary>
public abstract class MonsterPoolBase(IRandomProvider randomProvider, IModeDataProvider modeDataProvider) : ILocalMonsterPool
{
    private const int EmptyPlace = -1;

    // Monster to copies left, by rarity. The draws walk both in their order.
    private readonly SortedDictionary<Rarity, Dictionary<int, int>> _monsterPools = [];

    protected IModeDataProvider Mode => modeDataProvider;

    protected IRandomProvider Random => randomProvider;

    public abstract void GeneratePool(int currentRound);

    public List<int> DrawMonstersFromPool(int round, PveDrawMonstersData pveDrawMonstersData)
    {
        var army = pveDrawMonstersData.GetArmyActualMonsters?.Invoke() ?? [];
        var forced = pveDrawMonstersData.AddMonsters ?? [];
        var excluded = pveDrawMonstersData.ExcludeMonsters ?? [];
        var offers = new List<int>();
        for (var place = 0; place < modeDataProvider.GetShopSize(); place++)
        {
            if (place < forced.Count && forced[place] != 0)
            {
                // A fixed offer is passed on as it is, without a look at the pool and without
                // lowering any count.
                offers.Add(forced[place]);
                continue;
            }
            // Worked out anew for each place, since the draw before may have used up the last copy
            // of a rarity.
            var rarities = _monsterPools
                .Where(pool => pool.Value.Any(entry => entry.Value > 0) && pool.Value.Keys.Any(id => !excluded.Contains(id)))
                .ToList();
            if (rarities.Count == 0)
                return offers;
            offers.Add(DrawMonster(rarities, round, excluded, army));
        }
        return offers;
    }

    public void ReturnMonstersToPool(IReadOnlyList<int> monsters)
    {
        foreach (var id in monsters.Where(id => id != EmptyPlace))
        {
            // Read for the rarity, which tells the pool to look in. Monsters that this pool was
            // not filled with are passed over.
            var monster = MonsterDataHelper.GetMonsterStaticData(id, 1);
            if (_monsterPools.GetValueOrDefault(monster.rarity) is { } pool
                && pool.TryGetValue(id, out var copies) && HasRoomFor(monster, copies))
                pool[id]++;
        }
    }

    public void TakeMonsters(IReadOnlyList<int> monsters)
    {
        foreach (var id in monsters.Where(id => id != EmptyPlace))
            if (_monsterPools.GetValueOrDefault(MonsterDataHelper.GetMonsterStaticData(id, 1).rarity) is { } pool
                && pool.GetValueOrDefault(id) > 0)
                pool[id]--;
    }

    /// <summary>
    /// A refill must start with this, as Add doesn't overwrite the count of a monster that is
    /// already there.
    /// </summary>
    protected void Clear() => _monsterPools.Clear();

    protected void Add(Rarity rarity, int monsterId, int copies)
    {
        if (!_monsterPools.TryGetValue(rarity, out var pool))
            _monsterPools[rarity] = pool = [];
        pool.TryAdd(monsterId, copies);
    }

    /// <summary>
    /// Gets all monsters of the rarity, including excluded ones and those with 0 copies. Weights
    /// count relative to each other and need no fixed sum.
    /// </summary>
    protected abstract float GetRarityWeight(Rarity rarity, IReadOnlyDictionary<int, int> copies, int round);

    /// <summary>Chooses one of the monsters, given with the copies that are left.</summary>
    protected abstract int Choose(IReadOnlyList<KeyValuePair<int, int>> monsters, Rarity rarity, IReadOnlyList<int> army);

    /// <summary>Whether a copy may come back.</summary>
    protected abstract bool HasRoomFor(MonsterStaticData monster, int copies);

    private int DrawMonster(List<KeyValuePair<Rarity, Dictionary<int, int>>> rarities, int round, List<int> excluded, List<int> army)
    {
        var weights = rarities.ConvertAll(pool => GetRarityWeight(pool.Key, pool.Value, round));
        // Scaled by the sum of the weights. With 50, 30 and 20, a random 0.6 gives 60; the first
        // weight leaves 10, which is below 30, so the second rarity is taken.
        var roll = weights.Sum() * randomProvider.GetRangeFloat(0, 1, RandomDestination.Common);
        for (var i = 0; i < rarities.Count; i++)
        {
            // Because equality moves on, a rarity of weight 0 is not chosen, even by a roll of 0.
            if (roll >= weights[i])
            {
                roll -= weights[i];
                continue;
            }
            var (rarity, pool) = rarities[i];
            var monsters = pool.Where(entry => entry.Value > 0 && !excluded.Contains(entry.Key)).ToList();
            // Happens when the copies left are all of excluded monsters, while one that isn't
            // excluded has run out: the rarity passed the filter, but offers nothing.
            if (monsters.Count == 0)
                return EmptyPlace;
            // Must be one of the given monsters; an id that the pool lacks would throw in the next
            // line.
            var chosen = Choose(monsters, rarity, army);
            pool[chosen]--;
            return chosen;
        }
        return EmptyPlace; // the highest roll of all, or no weights
    }
}
