/*
 * Builds a MonsterData for each collectable static record on first demand and keeps the list;
 * Cached then filters it by race, rarity or class. The grouped lists hold the same objects as the
 * main list, so a change to one monster shows in both. SetMonsters calls ForgetCollectable when
 * new records arrive, and the next read builds again.
 */
namespace Tactorix.Battle.Data.Monsters;

/// <summary>The collectable monsters, at grade 1 and without promotions.</summary>
public sealed partial class MonsterDataHelper
{
    private static List<MonsterData> _collectable = [];
    private static Dictionary<Race, List<MonsterData>> _ofRace = [];
    private static Dictionary<Rarity, List<MonsterData>> _ofRarity = [];
    private static Dictionary<Class, List<MonsterData>> _ofClass = [];

    public static IReadOnlyList<MonsterData> MonstersCanCollect
    {
        get
        {
            // Empty means not built yet. The arguments 1, 1, 0 are grade, promotion and souls;
            // without souls, Unlocked rests on the static record alone.
            if (_collectable.Count == 0)
                _collectable = [.. MonstersList.Where(monster => monster.CanCollect)
                    .Select(monster => MonsterDataUtils.CreateMonster(monster.monsterId, 1, 1, 0, useFoil: true))];
            return _collectable;
        }
    }

    IReadOnlyList<MonsterData> IMonsterDataHelper.MonstersCanCollect => MonstersCanCollect;

    /// <summary>The collectable monsters whose unlock condition is met.</summary>
    public static IReadOnlyList<MonsterData> AvailableMonsters =>
        [.. MonstersCanCollect.Where(monster => monster.staticData is { Unlocked: true, canCollect: true })];

    public static IReadOnlyList<MonsterData> GetCollectableMonstersOfRace(Race race) =>
        Cached(_ofRace, race, monster => monster.race == race);

    public static IReadOnlyList<MonsterData> GetCollectableMonstersOfRarity(Rarity rarity) =>
        Cached(_ofRarity, rarity, monster => monster.rarity == rarity);

    public static IReadOnlyList<MonsterData> GetCollectableMonstersOfClass(Class monsterClass) =>
        Cached(_ofClass, monsterClass, monster => monster.monsterClass == monsterClass);

    /// <summary>Null when the monster cannot be collected.</summary>
    public static MonsterData? GetMonsterById(int monsterId) =>
        MonstersCanCollect.FirstOrDefault(monster => monster.monsterId == monsterId);

    /// <summary>
    /// A key that no monster matches gets an empty list, never null.
    /// </summary>
    private static List<MonsterData> Cached<T>(Dictionary<T, List<MonsterData>> cache, T key, Func<MonsterData, bool> belongs)
        where T : notnull
    {
        if (!cache.TryGetValue(key, out var monsters))
            cache[key] = monsters = [.. MonstersCanCollect.Where(belongs)];
        return monsters;
    }

    private static void ForgetCollectable()
    {
        // All four go together, or grouped lists would keep monsters of the old records. Assigning
        // new objects leaves lists already handed out intact.
        _collectable = [];
        _ofRace = [];
        _ofRarity = [];
        _ofClass = [];
    }
}
