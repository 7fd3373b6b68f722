/*
 * Works out progress that is read from the player's state instead of being added up from signals.
 * RefreshSpecialProgress is the way in, called by StartQuest and GetSignal for the types in
 * StaticProgressQuestsTypes. It gets the present value from GetSpecialProgress and stores it if it
 * differs. Quests about completing other quests also take their target from here, by counting the
 * quests they watch.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Events.BattlePass;
using Tactorix.Journey;
using Tactorix.Meta.Heroes;
using Tactorix.Meta.Quests.Modulations;
using Tactorix.Meta.Quests.Views;
using Tactorix.Net;
using Tactorix.Player.Army;
using Tactorix.Player.Leagues;

namespace Tactorix.Meta.Quests;

// The quests whose progress is read from the player's state, and those whose target is counted from other quests.
public sealed partial class QuestDataFacade
{
    /// <summary>
    /// Means "can't tell now". It lies outside real progress, so a missing service leaves the old
    /// value alone and doesn't reset it to 0.
    /// </summary>
    private const int Unknown = -1;

    /// <summary>
    /// Each type here needs an arm in GetSpecialProgress; otherwise its progress stays Unknown and
    /// never moves.
    /// </summary>
    private static readonly QuestType[] StaticProgressQuestsTypes =
    [
        QuestType.GetToBattlePassLevel, QuestType.UnlockArena, QuestType.UnlockWarlord, QuestType.MonsterLevel,
        QuestType.GetSeveralMonstersToLevel, QuestType.AccountLifetime, QuestType.RankedLevel, QuestType.HaveEquippedSets,
        QuestType.CompleteMiniEventCategory, QuestType.CompleteAllQuestsInMetatype, QuestType.KillJourneyBoss,
    ];

    private static readonly QuestType[] DynamicTargetQuestTypes =
    [
        QuestType.CompleteMiniEventCategory, QuestType.CompleteAllQuestsInMetatype,
    ];

    /// <summary>
    /// Kept for the life of the object once a count is found, so quests added later don't move the
    /// target.
    /// </summary>
    private int _dynamicTargetCache = Unknown;

    private static IReadOnlyList<MonsterData> Collection => UserArmyModule.instance.GetCollection();

    private int GetDynamicTarget()
    {
        // The quest itself may be in the watched group and is left out: a group of six gives a
        // target of 5. A count of 0 isn't cached, so it is tried again next time.
        if (_dynamicTargetCache == Unknown && WatchedQuests()?.Count(quest => quest != this) is > 0 and var count)
            _dynamicTargetCache = count;
        // At least 1, which keeps ProgressNormalized from dividing by zero and an empty group from
        // counting as done.
        return Math.Max(_dynamicTargetCache, 1);
    }

    /// <summary>The quests that this one asks to complete; null without the filter that names them.</summary>
    private IEnumerable<IQuestData>? WatchedQuests()
    {
        var byMetatype = QuestTypeValue == QuestType.CompleteAllQuestsInMetatype;
        if (!ModulationHandler.TryGetModulationValue(
            byMetatype ? QuestModulation.QuestMetatype : QuestModulation.QuestCategory, out var values))
            return null;
        // Lazy: the groups are looked up again whenever the result is counted.
        return byMetatype
            ? values.Select(QuestUtils.GetQuestMetatypeByString).SelectMany(QuestUtils.GetAllQuestsOfMetatype)
            : values.SelectMany(QuestUtils.GetAllQuestsOfCategory);
    }

    private bool RefreshSpecialProgress()
    {
        // A completed quest is frozen, even if the player's state changes afterwards.
        if (IsCompleted)
            return false;
        var progress = GetSpecialProgress();
        if (progress == Unknown || progress == Progress)
            return false;
        // Replaces the old value, so progress can also go down.
        Progress = progress;
        QuestWindow.UpdateQuest(this);
        return true;
    }

    /// <summary>
    /// Convert.ToInt32 rounds, so an account of 2.6 days counts as 3. DefaultIfEmpty makes the
    /// highest level 0 when no monster fits, where Max alone would throw.
    /// </summary>
    private int GetSpecialProgress() => QuestTypeValue switch
    {
        QuestType.AccountLifetime => Locator.GetService<IProfileFacts>() is { } profile
            ? Convert.ToInt32((DateTimeModule.ServerNow - profile.CreatedProfileDatetime).TotalDays)
            : Unknown,
        QuestType.RankedLevel => LeagueModule.instance.MaxReachedLeagueEver,
        QuestType.MonsterLevel => Collection.Where(Fits).Select(monster => monster.promote_num).DefaultIfEmpty().Max(),
        QuestType.HaveEquippedSets => Collection.Sum(monster => monster.appliedSets.Count(Fits)),
        QuestType.GetSeveralMonstersToLevel => Collection.Count(Fits),
        QuestType.GetToBattlePassLevel => Locator.GetService<IBattlePassController>()?.GetCurrentBattlePass()?.Level ?? Unknown,
        QuestType.UnlockArena => CountCustomizations(CustomizationType.Arena),
        QuestType.UnlockWarlord => CountCustomizations(CustomizationType.Warlord),
        QuestType.CompleteAllQuestsInMetatype or QuestType.CompleteMiniEventCategory =>
            WatchedQuests()?.Count(quest => quest.IsCompleted) ?? Unknown,
        QuestType.KillJourneyBoss => IsCellWon() ? 1 : 0,
        _ => Unknown,
    };

    /// <summary>
    /// Items that everyone has by default don't count, unless they carry unlock data.
    /// </summary>
    private int CountCustomizations(CustomizationType type) =>
        Locator.GetService<ICustomizationModule>()
            ?.GetAvailableItems(type)
            .Count(item => (!item.IsDefault || item.UnlockDataList is { Count: > 0 }) && Fits(item)) ?? 0;

    /// <summary>
    /// A level is three numbers, as in "1_2_3" for island, sector and id; anything else isn't won.
    /// The comparison is strict, so the cell the player stands at doesn't count yet.
    /// </summary>
    private bool IsCellWon() =>
        ModulationHandler.FirstValue(QuestModulation.Level) is { } level && Locator.GetService<IJourneyModule>() is { } journey
        && MyUtil.StringToIntList(level, '_') is [var island, var sector, var id] && new Cell(island, sector, id) < journey.CurrentCell;

    private bool Fits(object subject) => ModulationHandler.ObjectFitsModulation([subject]);
}
