/*
 * Lists the filter kinds a quest can carry, each tested by its own arm in
 * ModulationFitChecks.Fits. A new kind needs an arm there: without one it falls to the default,
 * which is false, and its quest never counts a signal.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Meta.Equipment;

namespace Tactorix.Meta.Quests.Modulations;

/// <summary>The kinds of filter that narrow down which deeds a quest counts.</summary>
public enum QuestModulation
{
    ChestId = 0,
    Resource = 1,
    MonsterRarity = 2,
    Race = 3,
    Gender = 4,
    Class = 5,
    MonsterId = 6,
    QuestMetatype = 7,
    QuestCategory = 8,
    PromoteNumOrMore = 9,
    ItemRarity = 10,
    ItemId = 11,
    ItemSlot = 12,
    FightPositionHigherThan = 13,
    StreakCount = 14,
    WinStreak = 15,
    StreakType = 16,
    SynergyClass = 17,
    SynergyRace = 18,
    LeagueNum = 19,
    MatchType = 20,
    SummonLotId = 21,
    SetRarity = 22,
    ArenaId = 23,
    WarlordId = 24,
    GradeNumOrMoreMonster = 25,
    GradeNumOrMoreItem = 26,
    SummonType = 27,
    Level = 28,
}
