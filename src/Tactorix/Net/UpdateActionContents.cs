/*
 * Decides from an action's type alone whether rewards or chests may come with it. Both tests are
 * constant patterns without state, and their ranges compare the numbers of UpdateActionType, so
 * renumbering that enum changes the answers.
 */
using static Tactorix.Net.UpdateActionType;

namespace Tactorix.Net;

/// <summary>Defines which types of action may contain rewards.</summary>
public static class UpdateActionContents
{
    /// <summary>
    /// The range from MultichestOpened to BuyInternalLot is 10 to 18, so CraftItem (11) matches
    /// without being named.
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
    /// The battle pass range stops at 59 here, so ClaimBattlePassEndlessReward (60) expects rewards
    /// but no chests.
    /// </summary>
    public static bool ServerExpectsChests(this UpdateActionType type) => type is
        QAReward or QuestCollected or CollectQuestPoints or (>= RestoreLot and <= BuyExternalLot)
        or FinishMission or UseItem or SpendSummonBarPoints or FinishMatch or UnlockMatchModeTypes or UnlockFeature
        or ClaimSubscriptionRewards or UpdateTutorial
        or (>= BuyBattlePassLevels and <= ClaimFinalBattlePassReward) or JourneyLevelComplete;
}
