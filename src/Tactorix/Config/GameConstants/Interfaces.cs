/*
 * Groups the game's settings into read-only views by feature, so that a consumer can ask for just
 * the group it needs. IConstants takes in the rate-us and forge groups and, as an IService, is the
 * view that is looked up as a service. The other groups stand apart from it, so holding an
 * IConstants doesn't give access to them.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Quests;

namespace Tactorix.Config.GameConstants;

/// <summary>The game's constants that features look up as a service.</summary>
public interface IConstants : IService, IRateUsConstants, IForgeConstants
{
    int stack_cost { get; }
    string discord_url { get; }
    string exchange_rewards_icon { get; }
    string facebook_group_url { get; }
    string support_site_url { get; }
    int star_monsters_count { get; }
    bool useParticipantDelayLogic { get; }
    string BundleNextBundleGroupMap { get; }
    UpdateQuestsTime DailyQuestsUpdateTime { get; }
    UpdateQuestsTime WeeklyQuestsUpdateTime { get; }
    List<QuestType> QuestTypesPriority { get; }
    int assetBundlesStatisticsDataIsActualTime { get; }
    int BattlePassQueueSize { get; }
}

public interface IRateUsConstants
{
    int NewAttemptRefreshTime { get; }
    int AfterFeedbackRefreshTime { get; }
    bool WindowCanBeShown { get; }
}

public interface IForgeConstants
{
    float MaxCraftModifier { get; }
    int CraftRandomDecrease { get; }
    int CraftDefaultRandomWeight { get; }
    ItemRarity MaxActualGradeRarity { get; }
    int EquipActualGradeMinOffset { get; }
    ItemRarity ForgeDissolveWarningGrade { get; }
    /// <summary>
    /// A Rarity, the type that also keys the monster rarity patterns, whereas the two grades above
    /// are ItemRarity; the two scales need separate handling.
    /// </summary>
    Rarity EquipActualGradeMonsterRarity { get; }
    int EquipGradeAvailableRange { get; }
    int ActualGradeAutoEquip { get; }
}

public interface IExchangeRewardsConstants
{
    /// <summary>
    /// This and the next link have the same name and type as in IConstants, so one public property
    /// in a class can implement both interfaces.
    /// </summary>
    string discord_url { get; }
    string facebook_group_url { get; }
    int ExchangeCodeCharacterLimit { get; }
}

public interface IMiniEventConstants
{
    bool EventsWindowUnlocked { get; }
    int NewsRefreshRate { get; }
    int MaxNewsCount { get; }
    int MinMinutesToEventFinish { get; }
}

public interface IActivitiesConstants
{
    bool ActivitiesUnlocked { get; }
    int ActivitiesUpdateTime { get; }
}

public interface IBattlePassPremiumConstants
{
    int BattlePassMaxWindowPushPerSession { get; }
    bool BattlePassPushWindowUnlock { get; }
}
