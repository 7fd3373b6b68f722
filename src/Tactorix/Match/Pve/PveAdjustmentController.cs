/*
 * Turns the player's collection into draw weights for the campaign shop. The constructor derives
 * two numbers per rarity, the average promotion and a coefficient for missing monsters, and both
 * stay fixed afterwards. For a draw, GetRandomMonster multiplies the copies of each candidate by
 * GetRandomWeightForMonster, which compares the monster's promotion with the average of its rarity
 * and then applies the coefficient and the round's multiplier where they fit.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Pve;

namespace Tactorix.Match.Pve;

/// <summary>
/// Weighs the monsters of a campaign shop by the player's collection at the start of the fight: by how far each is promoted,
/// compared with its rarity, and by how many monsters of the rarity are missing.
/// </summary>
public sealed class PveAdjustmentController
{
    private readonly IPveRoundProvider _roundProvider;
    private readonly IPoolPresetDataHelper _poolPresetData;
    private readonly IPveConstants _pveConstants;
    private readonly IReadOnlyDictionary<int, MonsterSaveData> _playerCollection;
    private readonly Dictionary<Rarity, float> _averageMonsterPromotes = [];
    private readonly Dictionary<Rarity, float> _maxPromoteChanceCoefficients = [];

    /// <param name="playerCollection">The player's monsters by their ids.</param>
    public PveAdjustmentController(
        IPveRoundProvider roundProvider, IPoolPresetDataHelper poolPresetData, IMonsterDataHelper monsterDataHelper,
        IPveConstants pveConstants, IReadOnlyDictionary<int, MonsterSaveData> playerCollection)
    {
        _roundProvider = roundProvider;
        _poolPresetData = poolPresetData;
        _pveConstants = pveConstants;
        _playerCollection = playerCollection;
        foreach (var monsters in monsterDataHelper.MonstersCanCollect.GroupBy(monster => monster.rarity))
        {
            // A float, so that both divisions below keep their fractions. GroupBy yields no empty
            // groups, so it is at least 1. A rarity without collectable monsters gets no entry,
            // and asking for a weight in it throws.
            float total = monsters.Count();
            var missing = monsters.Count(monster => !playerCollection.ContainsKey(monster.monsterId));
            // Missing monsters count with promotion 1 and pull the average down: promotions 3 and
            // 5 with one monster missing give (3 + 5 + 1) / 3 = 3.
            _averageMonsterPromotes[monsters.Key] = monsters.Sum(monster => PromoteOf(monster.monsterId)) / total;
            _maxPromoteChanceCoefficients[monsters.Key] = missing == 0 ? 1 : MaxPromoteChance(monsters.Key, missing / total);
        }
    }

    public IReadOnlyDictionary<Rarity, float> AverageMonsterPromotes => _averageMonsterPromotes;

    public IReadOnlyDictionary<Rarity, float> MaxPromoteChanceCoefficients => _maxPromoteChanceCoefficients;

    public IPoolPresetData GetPoolPreset(int round) => _poolPresetData.GetPoolPresetDataViaId(_roundProvider.GetRound(round).PoolPreset);

    /// <summary>Draws one of the monsters, given with their copies.</summary>
    public int GetRandomMonster(
        IReadOnlyList<KeyValuePair<int, int>> monstersToChoose, Rarity chosenRarity, IReadOnlyList<int> currentArmy) =>
        monstersToChoose.GetRandomByWeight(entry => entry.Value * GetRandomWeightForMonster(entry.Key, chosenRarity, currentArmy)).Key;

    /// <summary>The weight of one copy.</summary>
    public float GetRandomWeightForMonster(int id, Rarity currentRarity, IReadOnlyList<int> currentArmy)
    {
        var average = _averageMonsterPromotes[currentRarity];
        float own = PromoteOf(id);
        // Own 3 against an average of 2 gives 50, own 2 against an average of 4 gives -100, and
        // equal values give 0.
        var deviation = own > average ? 100 * ((own / average) - 1) : 100 * (1 - (average / own)); // in percent of the smaller one
        // Takes the first end above the deviation, so the ends must ascend. With ends -50, 0 and
        // 50, a deviation of 0 falls into index 2; one of 50 or more finds none and gets the last
        // weight.
        var band = _pveConstants.JourneyShopAvgPromoteRange.FindIndex(end => deviation < end);
        var weights = _pveConstants.JourneyShopAvgPromoteValue;
        var weight = band < 0 ? weights[^1] : weights[band];
        if (own > average)
            weight *= _maxPromoteChanceCoefficients[currentRarity];
        // Monsters already in the army are scaled by the round being played, whatever round the
        // pool was filled for.
        if (currentArmy.Contains(id))
            weight *= _roundProvider.GetCurrentRound().DropMultiplier;
        return weight;
    }

    /// <summary>From and to, in percent.</summary>
    public (int Min, int Max) GetCurrentConstant(Rarity rarity) => rarity switch
    {
        Rarity.COMMON => _pveConstants.JourneyMaxPromoteChanceCommon,
        Rarity.UNCOMMON => _pveConstants.JourneyMaxPromoteChanceUncommon,
        Rarity.RARE => _pveConstants.JourneyMaxPromoteChanceRare,
        Rarity.EPIC => _pveConstants.JourneyMaxPromoteChanceEpic,
        Rarity.LEGENDARY => _pveConstants.JourneyMaxPromoteChanceLegendary,
        _ => throw new ArgumentOutOfRangeException(nameof(rarity)),
    };

    private int PromoteOf(int monsterId) => _playerCollection.GetValueOrDefault(monsterId)?.promote_num ?? 1;

    private float MaxPromoteChance(Rarity rarity, float missing)
    {
        var (min, max) = GetCurrentConstant(rarity);
        // The share of missing monsters moves the percentage from min to max: with 10 to 50 and a
        // quarter missing it is 20, so the factor is 1.2.
        return 1 + ((min + (missing * (max - min))) / 100);
    }
}
