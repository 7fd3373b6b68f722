/*
 * Compares quests for the lists that show them. Sort applies its criteria in turn, each deciding
 * only where the earlier ones tie: listed type, standing, progress, then id. CompareProgress falls
 * back on CompareQuestTypeModulation, which turns filter texts into numbers so that they follow
 * the enums' order and not the alphabet.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Meta.Quests.Modulations;

namespace Tactorix.Meta.Quests;

// The orders of quest lists. A negative result puts the first quest first.
public static partial class QuestUtils
{
    /// <summary>Listed types come before others, in the list's order.</summary>
    public static int CompareQuestTypePriority(IQuestData d1, IQuestData d2, List<QuestType> questTypes) =>
        Priority(d1, questTypes).CompareTo(Priority(d2, questTypes));

    /// <summary>The order of the quest window. A collected quest has no priority: it would stay above what is left to do.</summary>
    public static int Sort(IQuestData d1, IQuestData d2, List<QuestType> questTypes)
    {
        // With the list [A, B], an open B quest has priority 1 and a collected A quest
        // int.MaxValue, so B comes first. Collected quests thus tie with unlisted types and are
        // told apart by standing.
        var order = (d1.IsCollected ? int.MaxValue : Priority(d1, questTypes)).CompareTo(
            d2.IsCollected ? int.MaxValue : Priority(d2, questTypes));
        // Among unlocked, active quests, a completed one that awaits collection gives (false,
        // false, false, false), an unfinished one (false, false, true, false) and a collected one
        // (false, false, true, true), so they appear in that order.
        if (order == 0)
            order = Standing(d1).CompareTo(Standing(d2));
        // Two completed quests skip the progress comparison and go straight to their ids.
        if (order == 0 && !(d1.IsCompleted && d2.IsCompleted))
            order = CompareProgress(d1, d2);
        // List sorting is not stable, so the id keeps tied quests from changing places between
        // sorts.
        return order != 0 ? order : d1.Id.CompareTo(d2.Id);

        // False sorts first.
        static (bool, bool, bool, bool) Standing(IQuestData quest) =>
            (!quest.Unlocked(), quest.IsInactive, !quest.IsCompleted || quest.IsCollected, quest.IsCompleted && quest.IsCollected);
    }

    /// <summary>By type; within some types by the filters that both quests have, then by target.</summary>
    public static int CompareQuestTypeModulation(IQuestData d1, IQuestData d2)
    {
        if (d1.QuestTypeValue != d2.QuestTypeValue)
            return d1.QuestTypeValue.CompareTo(d2.QuestTypeValue);
        var kinds = OrderingFilters(d1.QuestTypeValue);
        // A filter that either quest lacks or has empty decides nothing, and the next kind is
        // tried.
        foreach (var kind in kinds)
            if (d1.ModulationHandler.FirstValue(kind) is { Length: > 0 } first
                && d2.ModulationHandler.FirstValue(kind) is { Length: > 0 } second
                && FilterNumber(kind, first).CompareTo(FilterNumber(kind, second)) is not 0 and var order)
                return order;
        // Types without ordering filters tie even when their targets differ, which leaves the
        // decision to the caller.
        return kinds.Length == 0 ? 0 : d1.TargetValue.CompareTo(d2.TargetValue);
    }

    /// <summary>
    /// IndexOf gives -1 for an unlisted type, which would sort first if it were used as it is.
    /// </summary>
    private static int Priority(IQuestData quest, List<QuestType> questTypes) =>
        questTypes.IndexOf(quest.QuestTypeValue) is >= 0 and var index ? index : int.MaxValue;

    private static int CompareProgress(IQuestData d1, IQuestData d2)
    {
        // The progress values are swapped between the sides, so the quest further along comes
        // first: 0.8 against 0.3 compares 0.3 with 0.8 and gives a negative result.
        var order = (d1.IsCollected, d2.ProgressNormalized).CompareTo((d2.IsCollected, d1.ProgressNormalized));
        if (order == 0)
            order = CompareQuestTypeModulation(d1, d2);
        return order != 0 ? order : d2.Progress.CompareTo(d1.Progress);
    }

    /// <summary>
    /// The array's order is the order of precedence: an earlier kind outweighs all later ones.
    /// </summary>
    private static QuestModulation[] OrderingFilters(QuestType type) => type switch
    {
        QuestType.KillEnemy or QuestType.SpendCoinsForUnits or QuestType.MergeUnitsInFight
        or QuestType.BuyUnitInFight or QuestType.PutUpUnitInFight
            or QuestType.MonsterLevel or QuestType.MonsterLevelUp or QuestType.UnlockMonster =>
            [QuestModulation.MonsterRarity, QuestModulation.Race, QuestModulation.Class, QuestModulation.GradeNumOrMoreMonster],
        QuestType.EnterBattle or QuestType.TopMatch => [QuestModulation.MatchType],
        QuestType.SynergyActivation => [QuestModulation.SynergyRace, QuestModulation.SynergyClass],
        QuestType.SummonMonsters or QuestType.SummonEquip => [QuestModulation.SummonLotId],
        _ => [],
    };

    private static int FilterNumber(QuestModulation kind, string value) => kind switch
    {
        QuestModulation.MonsterRarity => (int)MonsterDataUtils.GetRarityByFullName(value),
        QuestModulation.Race or QuestModulation.SynergyRace => (int)MonsterDataUtils.GetRaceByString(value),
        QuestModulation.Class or QuestModulation.SynergyClass => (int)MonsterDataUtils.GetClassByString(value),
        QuestModulation.MatchType => Enum.TryParse<ModeType>(value, ignoreCase: true, out var mode) ? (int)mode : int.MaxValue,
        _ => MyUtil.SafeParseInt(value),
    };
}
