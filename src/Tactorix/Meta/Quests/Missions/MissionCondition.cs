using System.Globalization;
using Tactorix.Battle.Data.Monsters;

namespace Tactorix.Meta.Quests.Missions;

public enum MissionConditionType
{
    Race = 0,
    Class = 1,
    Promote = 2,
    Rarity = 3,
}

/// <summary>What a monster must be to take a place in a mission.</summary>
/// <param name="type">What is asked for.</param>
/// <param name="condition">The race, class, rarity or number of promotions, as the table names it.</param>
public sealed class MissionCondition(MissionConditionType type, string condition)
{
    public MissionConditionType type { get; } = type;

    public string condition { get; } = condition;

    /// <summary>How many monsters of the mission must meet it.</summary>
    public int requiredCount { get; private set; } = 1;

    // Each belongs to one type; for the others it says nothing.
    public Race requiredRace { get; } = type == MissionConditionType.Race ? MonsterDataUtils.GetRaceByString(condition) : default;

    public Class requiredClass { get; } = type == MissionConditionType.Class ? MonsterDataUtils.GetClassByString(condition) : default;

    public Rarity requiredRarity { get; } = type == MissionConditionType.Rarity ? MonsterDataUtils.GetRarityByFullName(condition) : default;

    public int requiredPromote { get; } = type == MissionConditionType.Promote ? int.Parse(condition, CultureInfo.InvariantCulture) : -1;

    /// <summary>Reads the table's word for a type: "race", "class", "promote" or "rarity".</summary>
    public static MissionConditionType GetTypeByString(string word) => word switch
    {
        "race" => MissionConditionType.Race,
        "class" => MissionConditionType.Class,
        "promote" => MissionConditionType.Promote,
        "rarity" => MissionConditionType.Rarity,
        _ => throw new FormatException($"'{word}' is no kind of mission condition"),
    };

    public void AddSameMission() => requiredCount++;

    /// <summary>No monster fits no condition.</summary>
    public bool MonsterFits(MonsterData? monster) => monster != null && type switch
    {
        MissionConditionType.Race => monster.race == requiredRace,
        MissionConditionType.Class => monster.monsterClass == requiredClass,
        MissionConditionType.Promote => monster.promote_num >= requiredPromote,
        MissionConditionType.Rarity => monster.rarity >= requiredRarity,
        _ => false,
    };
}
