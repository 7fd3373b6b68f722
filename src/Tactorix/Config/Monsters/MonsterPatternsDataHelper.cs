/*
 * Keeps the shared values of monsters by rarity and by class, read from two tables into two static
 * dictionaries. ReadObjectsListFromConfig runs one method for each table; each of them selects its
 * table, fills a new dictionary and then publishes it. Instance and static getters look into the
 * same dictionaries, so it doesn't matter through which helper they were filled.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Config.Monsters;

public interface IMonsterPatternsDataHelper : IService
{
    /// <summary>Throws for a class without a row.</summary>
    MonsterClassPattern GetClassPattern(Class monsterClass);

    /// <summary>Throws for a rarity without a row.</summary>
    MonsterRarityPattern GetRarityPattern(Rarity monsterRarity);
}

/// <summary>The tables "RarityPatterns" and "ClassPatterns".</summary>
public sealed class MonsterPatternsDataHelper : XMLHandler, IMonsterPatternsDataHelper
{
    public const string RarityPatternsName = "RarityPatterns";
    public const string ClassPatternsName = "ClassPatterns";

    public MonsterPatternsDataHelper(bool read_xml)
    {
        // Only a common name is set here, as this helper covers two tables; the paths are chosen
        // by each reading method.
        Config_Name = "Patterns";
        instance = this;
        if (read_xml)
            ReadObjectsListFromConfig();
    }

    public static MonsterPatternsDataHelper? instance { get; private set; }

    public static Dictionary<Rarity, MonsterRarityPattern> RarityPatterns { get; private set; } = [];

    public static Dictionary<Class, MonsterClassPattern> ClassPatterns { get; private set; } = [];

    /// <summary>
    /// Throws an ArgumentException that names the class if it has no row, as does the multiplier
    /// below.
    /// </summary>
    public static float GetCritChanceByClass(Class monsterClass) => PatternOf(monsterClass).critChance;

    public static float GetCritMultiplierByClass(Class monsterClass) => PatternOf(monsterClass).critMultiplier;

    public MonsterRarityPattern GetRarityPattern(Rarity monsterRarity) => RarityPatterns[monsterRarity];

    /// <summary>
    /// The plain indexer throws a KeyNotFoundException for a missing class, unlike the static
    /// getters, so callers that catch must know which way they came.
    /// </summary>
    public MonsterClassPattern GetClassPattern(Class monsterClass) => ClassPatterns[monsterClass];

    public int GetWarlordDamage(Rarity rarity) => GetRarityPattern(rarity).warlordDamage;

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        ReadRarityPatterns();
        ReadClassPatterns();
    }

    public void ReadRarityPatterns()
    {
        // Must come before the read below, because the paths may still be those of the class table
        // from an earlier read.
        _initPaths(RarityPatternsName);
        // Filled aside and assigned at the end, so an exception on the way leaves the former
        // patterns in place. When there is no table, the empty dictionary replaces them.
        var patterns = new Dictionary<Rarity, MonsterRarityPattern>();
        // Add throws when a rarity occurs a second time, instead of overwriting the first. Rows
        // are read with skipBad here, but without it for the classes.
        if (ReadXmlObjectFromZipFile<MonsterRarityPatternConfigData>() is { } table)
            ReadRows(table.rarity, "MonsterRarityPattern", i =>
                patterns.Add(MonsterDataUtils.GetRarityByFullName(table.rarity[i]), new MonsterRarityPattern(table, i)), skipBad: true);
        RarityPatterns = patterns;
    }

    public void ReadClassPatterns()
    {
        _initPaths(ClassPatternsName);
        var patterns = new Dictionary<Class, MonsterClassPattern>();
        // A class that occurs twice makes Add throw. Both crit columns go through PercentPoints,
        // so they share one scale.
        if (ReadXmlObjectFromZipFile<MonsterClassPatternConfigData>() is { } table)
            ReadRows(table.monster_class, "MonsterClassPattern", i => patterns.Add(
                MonsterDataUtils.GetClassByString(table.monster_class[i]),
                new MonsterClassPattern(Cells.PercentPoints(table.crit_chance[i]), Cells.PercentPoints(table.crit_multiplier[i]))));
        ClassPatterns = patterns;
    }

    private static MonsterClassPattern PatternOf(Class monsterClass) => ClassPatterns.TryGetValue(monsterClass, out var pattern)
        ? pattern
        : throw new ArgumentException($"No pattern for the class {monsterClass}");
}
