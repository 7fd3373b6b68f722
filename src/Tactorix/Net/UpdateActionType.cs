/*
 * Lists the kinds of profile change and sorts out which of them may bring rewards or chests. Code
 * that changes the profile opens an action with one of these types, and the two extension methods
 * classify that type by pattern. Some patterns are ranges over the numeric values, so the numbers
 * carry meaning beyond being distinct. A new member needs an unused number, and has to be named in
 * a pattern unless its number falls inside a range.
 */
using static Tactorix.Net.UpdateActionType;

namespace Tactorix.Net;

/// <summary>The kind of change to the profile. The names are sent to the server. One that brings rewards must be marked below.</summary>
public enum UpdateActionType
{
    None = 0,
    QAReward = 1,
    QuestCollected = 2,
    QuestCompleted = 3,
    CollectQuestPoints = 4,
    QuestCreate = 5,
    QuestRemove = 6,
    QuestRenew = 7,
    RestoreResource = 8,
    ChangeMonsterEquip = 9,
    /// <summary>
    /// Starts the range of reward types that runs through BuyInternalLot, 10 to 18. A type numbered
    /// between them counts as bringing rewards without being named.
    /// </summary>
    MultichestOpened = 10,
    CraftItem = 11,
    SummonApply = 12,
    ExchangeResource = 13,
    /// <summary>
    /// Starts the chest range, which runs through BuyExternalLot, 14 to 17. It lies inside the
    /// reward range, so these four types match both tests.
    /// </summary>
    RestoreLot = 14,
    LeagueUpReward = 15,
    ClaimReward = 16,
    BuyExternalLot = 17,
    BuyInternalLot = 18,
    SetLotSeen = 19,
    SetBundleGroupSeen = 20,
    Sync = 21,
    UpdateSummonFreeGroup = 22,
    FinishMission = 23,
    StartMission = 24,
    UseItem = 25,
    SetGameEnter = 26,
    SpendSummonBarPoints = 27,
    ActivateGuild = 28,
    PurchaseItem = 29,
    QuestUpdate = 30,
    FinishMatch = 31,
    UpdateNewbieFlow = 32,
    RecalculateTotalPower = 33,
    UnlockMatchModeTypes = 34,
    UnlockFeature = 35,
    DailyBonusRewardClaim = 36,
    RefreshCardCounter = 37,
    SetChestRandomCount = 38,
    SetRateWindowLastShownTime = 39,
    SetCloseWindowState = 40,
    ClaimSubscriptionRewards = 41,
    UpgradeMagicEquip = 42,
    DisassembleMagicEquip = 43,
    UpdateTutorial = 44,
    IncrementTutorialMatch = 45,
    MonsterUnlock = 46,
    AddMonstersInfoShown = 47,
    PromoteMonster = 48,
    /// <summary>
    /// Counts as a reward type because enabling a monster that the player lacks also adds it to the
    /// collection, which records a reward on this action.
    /// </summary>
    EnableToPromote = 49,
    GenerateBundleGroups = 50,
    ShowBundle = 51,
    RegenerateBundleRewards = 52,
    ActivateFreeBattlePass = 53,
    RecalculateBattlePassPoints = 54,
    /// <summary>
    /// Starts the battle pass ranges: rewards run through 60, chests only through 59.
    /// </summary>
    BuyBattlePassLevels = 55,
    BuyBattlePassEndlessLevels = 56,
    ClaimBattlePassReward = 57,
    ClaimAllBattlePassRewards = 58,
    ClaimFinalBattlePassReward = 59,
    ClaimBattlePassEndlessReward = 60,
    AcceptLicenseAgreement = 61,
    SetSendToStatistic = 62,
    AddAccount = 63,
    ChangeAccountData = 64,
    AddOSAccountData = 65,
    RefreshIdleRewards = 66,
    ClaimIdleReward = 67,
    ApplyPlaytime = 68,
    ClaimAvatar = 69,
    ClaimArena = 70,
    AddArenasSeen = 71,
    AddAvatarSeen = 72,
    ChangeName = 73,
    ChangeArena = 74,
    ChangeAvatar = 75,
    ChangeLanguage = 76,
    ChangeTimeZone = 77,
    ChangeCountry = 78,
    StartMiniEvent = 79,
    FinishMiniEvent = 80,
    RegenerateEventLotRewards = 81,
    SetSeenMiniEvent = 82,
    ClearEventEssence = 83,
    RefreshMiniEventLots = 84,
    ApplyRouletteSpinRewards = 85,
    SetRouletteSkipAnimation = 86,
    ClaimLoginBonusReward = 87,
    ClaimNewsRewards = 88,
    SeenNews = 89,
    RemoveNews = 90,
    StartActivity = 91,
    FinishActivity = 92,
    JourneyLevelComplete = 93,
    RankUp = 94,
    GemFundStart = 95,
    GemFundClaim = 96,
    TrophyUpdate = 97,
    TrophyClaim = 98,
    ClaimIdleChest = 99,
    InitIdleChest = 100,
    ClaimFastRewards = 101,
    RefreshFastRewards = 102,
    ShowJourneyDialog = 103,
    FinishPVEMatch = 104,
}

/// <summary>Defines which types of action may contain rewards.</summary>
public static class UpdateActionContents
{
    /// <summary>
    /// False for anything not matched, such as PromoteMonster (48), which only spends. UseItem (25)
    /// matches by name, ExchangeResource (13) by range.
    /// </summary>
    public static bool ServerExpectsRewards(this UpdateActionType type) => type is
        QAReward or QuestCollected or CollectQuestPoints or RestoreResource or (>= MultichestOpened and <= BuyInternalLot)
        or FinishMission or UseItem or SpendSummonBarPoints or PurchaseItem or FinishMatch
        or UnlockMatchModeTypes or UnlockFeature or DailyBonusRewardClaim
        or UpgradeMagicEquip or DisassembleMagicEquip or UpdateTutorial or MonsterUnlock or EnableToPromote or ActivateFreeBattlePass
        or (>= BuyBattlePassLevels and <= ClaimBattlePassEndlessReward) or ClaimIdleReward or ClaimAvatar or ClaimArena
        or ApplyRouletteSpinRewards or ClaimLoginBonusReward or ClaimNewsRewards
        or JourneyLevelComplete or RankUp or GemFundClaim or TrophyClaim or ClaimIdleChest or ClaimFastRewards;

    /// <summary>
    /// Not simply a narrower form of the reward test: ClaimSubscriptionRewards is matched here and
    /// not there.
    /// </summary>
    public static bool ServerExpectsChests(this UpdateActionType type) => type is
        QAReward or QuestCollected or CollectQuestPoints or (>= RestoreLot and <= BuyExternalLot)
        or FinishMission or UseItem or SpendSummonBarPoints or FinishMatch or UnlockMatchModeTypes or UnlockFeature
        or ClaimSubscriptionRewards or UpdateTutorial
        or (>= BuyBattlePassLevels and <= ClaimFinalBattlePassReward) or JourneyLevelComplete;
}
