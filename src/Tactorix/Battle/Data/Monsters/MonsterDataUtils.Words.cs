using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Data.Monsters;

/// <summary>Parsing of races, classes, rarities and stats in tables.</summary>
public static partial class MonsterDataUtils
{
    /// <summary>The rarities that monsters have, common ones first.</summary>
    private static readonly Rarity[] MonsterRarities =
        [Rarity.COMMON, Rarity.UNCOMMON, Rarity.RARE, Rarity.EPIC, Rarity.LEGENDARY];

    private static readonly Dictionary<string, int> RaceWords = Words(typeof(Race));
    private static readonly Dictionary<string, int> ClassWords = Words(typeof(Class));

    /// <summary>Ignores case. Returns <see cref="Race.No"/> for an unknown word.</summary>
    public static Race GetRaceByString(string raceString) => (Race)RaceWords.GetValueOrDefault(raceString.ToLowerInvariant());

    /// <summary>Ignores case. Returns <see cref="Class.NoClass"/> for an unknown word.</summary>
    public static Class GetClassByString(string classString) => (Class)ClassWords.GetValueOrDefault(classString.ToLowerInvariant());

    /// <summary>Ignores case. Returns <see cref="Rarity.NO"/> for an unknown word and for the rarities of items.</summary>
    public static Rarity GetRarityByFullName(string str_type) => str_type.ToLowerInvariant() switch
    {
        "common" => Rarity.COMMON,
        "uncommon" => Rarity.UNCOMMON,
        "rare" => Rarity.RARE,
        "epic" => Rarity.EPIC,
        "legendary" => Rarity.LEGENDARY,
        _ => Rarity.NO,
    };

    /// <summary>Case-sensitive. Unknown words mean available.</summary>
    public static Availability GetAvailabilityByString(string text) => text switch
    {
        "not_available" => Availability.NotAvailable,
        "for_event" => Availability.ForEvent,
        "special" => Availability.Special,
        _ => Availability.Available,
    };

    /// <summary>Case-sensitive. Returns <see cref="StatType.No"/> for an unknown word.</summary>
    public static StatType GetStatByString(string stat_str) => stat_str switch
    {
        "ATTACK" => StatType.Attack,
        "HP" => StatType.Health,
        "MANA" => StatType.Mana,
        "DEFENCE" => StatType.Defence,
        "MAGIC_ATTACK" => StatType.MagicAttack,
        "MAGIC_DEFENCE" => StatType.MagicDefence,
        "CRIT_CHANCE" => StatType.CriticalChance,
        "CRIT_MULT" => StatType.CriticalMultiplier,
        "ATTACK_SPEED" => StatType.AttackSpeed,
        "ATTACK_RANGE" => StatType.AttackRange,
        "ACCURACY" => StatType.Accuracy,
        "EVASION" => StatType.Evasion,
        _ => StatType.No,
    };

    /// <summary>A new list of the rarities that monsters have, common ones first.</summary>
    public static List<Rarity> GetRaritiesMonsters() => [.. MonsterRarities];

    private static string Word<T>(T value) where T : struct, Enum => value.ToString().ToLowerInvariant();

    // PERF: maps words to numbers, because compiling a dictionary type for each enumeration takes longer than reading the table.
    private static Dictionary<string, int> Words(Type words)
    {
        var (names, numbers) = (Enum.GetNames(words), (int[])Enum.GetValuesAsUnderlyingType(words));
        var byWord = new Dictionary<string, int>(names.Length);
        for (var i = 0; i < names.Length; i++)
            byWord.Add(names[i].ToLowerInvariant(), numbers[i]);
        return byWord;
    }
}
