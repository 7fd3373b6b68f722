using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Battle.Data.Monsters;

public interface IMonsterDataHelper : IService
{
    IReadOnlyList<MonsterData> MonstersCanCollect { get; }
}

/// <summary>
/// The monster tables: every stored table named "Monsters_" and a number. Skills and monster patterns must be read
/// before them.
/// </summary>
public sealed partial class MonsterDataHelper : XMLHandler, IMonsterDataHelper
{
    public const string ConfigName = "Monsters";

    private static readonly List<List<string>> AnimationGroups = [];

    private List<MonsterStaticData>? _monsters;
    private Dictionary<string, MonsterStaticData>? _index;

    public MonsterDataHelper(bool read_xml)
    {
        _initPaths(ConfigName);
        instance = this;
        if (read_xml)
            ReadObjectsListFromConfig();
        Locator.Register<IMonsterDataHelper>(this);
    }

    public static MonsterDataHelper? instance { get; private set; }

    /// <summary>Every monster at every grade, in table order. Reads the tables on first use.</summary>
    public static IReadOnlyList<MonsterStaticData> MonstersList
    {
        get
        {
            if (instance!._monsters == null)
                instance.ReadObjectsListFromConfig();
            return instance._monsters!;
        }
    }

    /// <summary>The animation assets of all monsters, without duplicates.</summary>
    public static IReadOnlyList<string> AllAnimationNames =>
        [.. MonstersList.SelectMany(monster => monster.GetAllAnimations()).Distinct().Order(StringComparer.Ordinal)];

    /// <summary>The key of a record: id and grade without a separator. Grades must be below 10.</summary>
    public static string ConvertToStrIndex(int monsterId, int starGrade) => $"{monsterId}{starGrade}";

    /// <summary>Whether a monster with this id exists.</summary>
    public static bool HasMonster(int monsterId) => instance!.monstersIndexedList.ContainsKey(ConvertToStrIndex(monsterId, 1));

    /// <summary>Throws when the monster has no record of that grade.</summary>
    public static MonsterStaticData GetMonsterStaticData(int monster_id, int starGrade) =>
        instance!.monstersIndexedList.GetValueOrDefault(ConvertToStrIndex(monster_id, starGrade))
        ?? throw new IOException($"GetMonsterDataById monster_id = {monster_id} starGrade = {starGrade}. Monster is null");

    /// <summary>The monsters that the battle shop of a mode can offer, at every grade.</summary>
    public static List<MonsterStaticData> GetMonstersForMode(int modeId) =>
        [.. MonstersList.Where(monster => monster.canCollect && monster.availableInModes.Contains(modeId))];

    /// <summary>The same, only at grade 1.</summary>
    public static List<MonsterStaticData> GetMonstersForModeWithoutGrade(int modeId) =>
        GetMonstersForMode(modeId).FindAll(monster => monster.starGrade == 1);

    /// <summary>
    /// Returns a loaded animation of the same group as a substitute for a missing one. No table defines groups, so
    /// the result is always null for now.
    /// </summary>
    public static string? GetSameClassAnimation(string animName, IReadOnlyList<string> animList) =>
        AnimationGroups.Where(group => group.Contains(animName)).SelectMany(group => group).FirstOrDefault(animList.Contains);

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        SetMonsters(ReadFromXML());
    }

    public List<MonsterStaticData> ReadFromXML()
    {
        var monsters = new List<MonsterStaticData>();
        foreach (var file in ConfigsStorageManager.GetAllMonsterConfigFiles())
            if (ReadXmlObjectFromZipFile<MonsterConfigData>(file) is { } table)
                for (var i = 0; i < table.id.Count; i++)
                    monsters.Add(ReadRow(table, i));
        return monsters;
    }

    // Also drops everything created from the old records.
    private void SetMonsters(List<MonsterStaticData> monsters)
    {
        _monsters = monsters;
        _index = null;
        ForgetCollectable();
    }

    public Dictionary<string, MonsterStaticData> monstersIndexedList
    {
        get
        {
            if (_index != null)
                return _index;
            _index = [];
            foreach (var monster in MonstersList)
                _index.TryAdd(ConvertToStrIndex(monster.monsterId, monster.starGrade), monster);
            return _index;
        }
    }
}
