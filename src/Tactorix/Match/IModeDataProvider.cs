using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Match;

/// <summary>Whose foil monsters show as foils.</summary>
public enum FoilMode
{
    None = 0,
    All = 1,
    Player = 2,
}

/// <summary>The rules of a match.</summary>
public interface IModeDataProvider
{
    ModeType modeType { get; }

    FoilMode FoilMode { get; }

    int GetId();

    int GetWarlordStartHp();

    int PreparePhaseDurationInSeconds();

    int PrepareGapDurationInSeconds();

    int BattlePhaseDurationInSeconds();

    int BattleGapDurationInSeconds();

    /// <param name="refreshCount">The refreshes of this round before.</param>
    int GetRefreshShopCost(int refreshCount);

    int CoinsStartCount();

    int GetShopSize();

    /// <param name="openSlots">The number of the slot to buy: those open and one.</param>
    int SlotConfigCost(int openSlots);

    /// <summary>The most interest that is paid after a battle.</summary>
    int IncomeCoinsLimit();

    /// <summary>Interest on the coins held.</summary>
    float IncomeCoinsMultiplier();

    int HandSize { get; }

    /// <summary>Seconds before the shop opens at the start of a round; 0 opens it at once.</summary>
    int PauseBeforeStartRound { get; }

    int StartSlotsCount { get; }

    int MaxSlotCount { get; }

    bool CanConcede { get; }

    /// <summary>
    /// Whether the mode sells slots at all. Whether the player can buy one now is <see cref="IParticipantController.CanBuySlot"/>.
    /// </summary>
    bool CanBuySlot { get; }

    bool CanSellMonster { get; }

    bool CanRefreshShop { get; }

    bool CanLockShop { get; }

    bool ShowPlayerInfo { get; }

    bool ApplyMultichestReward { get; }

    bool CanShowMonsterInfo { get; }

    bool CanShowShopMonsterInfo { get; }

    bool IncludeWarlordSkills { get; }

    bool IncludeSynergyHintAutoShow { get; }

    bool ShowMightBonus { get; }

    /// <summary>Whether the board shows the opponent's units during preparation.</summary>
    bool ShowOpponentUnits { get; }

    /// <summary>-1 for as many as it takes.</summary>
    int MaxRounds { get; }

    /// <summary>The arena.</summary>
    string FieldId { get; }

    /// <summary>The text key of an enemy's name.</summary>
    string PlayerName { get; }

    /// <summary>The promotion that the campaign level is made for.</summary>
    int PveRecommendedPromote { get; }

    string? RewardId { get; }

    bool UseAutoCompleteForLocalPlayer();

    string GetRoundSubType();

    /// <summary>Follows a match that has moved to another mode.</summary>
    void CheckModeChanged(int newId);

    bool IsActiveNextStreak(int curStreak, BattleResultEnum matchResult);

    int GetStreakUpgradeStep(int curStreak, BattleResultEnum matchResult);

    int GetCoinsForStreak(int curStreak, BattleResultEnum matchResult);

    int GetParticipantCount();

    /// <summary>Copies of each monster in the shared pool, for each player.</summary>
    float GetRarityPoolMultiplier(Rarity rarity);

    /// <summary>The weight of a rarity in the shop.</summary>
    float GetRarityChance(Rarity rarity, int round);

    int GetSlotDiscount(int round);

    SynergyType GetSynergyToUse();

    bool UsePromotes();

    bool UseEquip();

    bool UseFoil();

    bool UseParticipantDelay();

    bool CloseShopOnBattle();

    RoundsData GetDataForRounds(int round);

    /// <summary>The races whose synergies the shop lists.</summary>
    List<Race> AvaliableRaces(int round);
}
