/*
 * Answers questions about a match's mode from constants, a small streak table and properties that
 * the caller sets. The two streak methods share the table and count only won or lost fights. Many
 * other members throw NotImplementedException, so this mode suits only code that does not ask for
 * them.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Match;

namespace Tactorix.Battle.Simulation.Headless.Fixed;

/// <summary>A casual mode that needs no tables. Only incomes and settable values are supported.</summary>
public sealed class TestModeDataProvider : IModeDataProvider
{
    /// <summary>
    /// Must stay sorted by rising streak: one method takes the first row as the lowest threshold,
    /// the other takes the last row that was reached.
    /// </summary>
    private static readonly (int Streak, int Coins)[] StreakIncomes = [(3, 3), (6, 4), (9, 5)];

    public ModeType modeType => ModeType.Casual;

    public FoilMode FoilMode => FoilMode.All;

    /// <summary>
    /// Like the other settable numbers and flags here, this starts at 0 or false, so set what the
    /// code under trial reads.
    /// </summary>
    public int HandSize { get; set; }

    public int PauseBeforeStartRound { get; set; }

    public int StartSlotsCount { get; set; }

    public int MaxSlotCount { get; set; }

    public bool CanConcede { get; set; }

    public bool CanBuySlot { get; set; }

    public bool CanSellMonster { get; set; }

    public bool CanRefreshShop { get; set; }

    public bool CanLockShop { get; set; }

    public bool ShowPlayerInfo { get; set; }

    public bool ApplyMultichestReward => false;

    public bool CanShowMonsterInfo { get; set; }

    public bool CanShowShopMonsterInfo { get; set; }

    public bool IncludeWarlordSkills { get; set; }

    public bool IncludeSynergyHintAutoShow { get; set; }

    public bool ShowMightBonus { get; set; }

    public bool ShowOpponentUnits { get; set; }

    public int MaxRounds { get; set; }

    public string FieldId { get; set; } = "";

    public string PlayerName { get; set; } = "";

    public int PveRecommendedPromote { get; set; }

    public string? RewardId { get; set; }

    public int IncomeCoinsLimit() => 5;

    public float IncomeCoinsMultiplier() => 0.1f;

    public bool UseAutoCompleteForLocalPlayer() => false;

    public string GetRoundSubType() => "Casual_easy";

    /// <summary>
    /// Looks one fight ahead: a streak of 2 gives 2 + 1 = 3 and is active, a streak of 1 is not.
    /// </summary>
    public bool IsActiveNextStreak(int curStreak, BattleResultEnum matchResult) =>
        IsDecided(matchResult) && curStreak + 1 >= StreakIncomes[0].Streak;

    /// <summary>
    /// Uses the streak as given, without adding the current fight. A streak of 7 has passed the
    /// rows for 3 and 6 and gives 4 coins; 12 gives 5. Below 3 no row matches, and the default
    /// tuple gives 0.
    /// </summary>
    public int GetCoinsForStreak(int curStreak, BattleResultEnum matchResult) =>
        IsDecided(matchResult) ? StreakIncomes.LastOrDefault(income => income.Streak <= curStreak).Coins : 0;

    public SynergyType GetSynergyToUse() => SynergyType.No;

    public bool UseParticipantDelay() => false;

    public bool CloseShopOnBattle() => false;

    /// <summary>
    /// Returns null although the type does not say so, and the compiler will not warn a caller that
    /// uses the result.
    /// </summary>
    public RoundsData GetDataForRounds(int round) => null!;

    /// <summary>
    /// A new list on each call, so a caller may change it without affecting the next one.
    /// </summary>
    public List<Race> AvaliableRaces(int round) => [];

    public int GetId() => throw new NotImplementedException();

    public int GetWarlordStartHp() => throw new NotImplementedException();

    /// <summary>
    /// LocalTimeProvider reads this and the battle duration for its phase timers, so with this mode
    /// those two timers cannot be created. Its CreateTimer does not ask the mode and works.
    /// </summary>
    public int PreparePhaseDurationInSeconds() => throw new NotImplementedException();

    public int PrepareGapDurationInSeconds() => throw new NotImplementedException();

    /// <summary>
    /// BattleResultCalculator.CalculateBattleResult asks for this as its time limit and would
    /// throw. Its Fight method takes the seconds as an argument and does not need the mode.
    /// </summary>
    public int BattlePhaseDurationInSeconds() => throw new NotImplementedException();

    public int BattleGapDurationInSeconds() => throw new NotImplementedException();

    public int GetRefreshShopCost(int refreshCount) => throw new NotImplementedException();

    public int CoinsStartCount() => throw new NotImplementedException();

    public int GetShopSize() => throw new NotImplementedException();

    public int SlotConfigCost(int openSlots) => throw new NotImplementedException();

    public void CheckModeChanged(int newId) => throw new NotImplementedException();

    public int GetStreakUpgradeStep(int curStreak, BattleResultEnum matchResult) => throw new NotImplementedException();

    public int GetParticipantCount() => throw new NotImplementedException();

    public float GetRarityPoolMultiplier(Rarity rarity) => throw new NotImplementedException();

    public float GetRarityChance(Rarity rarity, int round) => throw new NotImplementedException();

    public int GetSlotDiscount(int round) => throw new NotImplementedException();

    /// <summary>
    /// This and the two flags below throw instead of returning false, so even asking whether the
    /// feature is on ends in an exception.
    /// </summary>
    public bool UsePromotes() => throw new NotImplementedException();

    public bool UseEquip() => throw new NotImplementedException();

    public bool UseFoil() => throw new NotImplementedException();

    /// <summary>
    /// With a result other than WIN or LOSE, both streak methods ignore the streak and return false
    /// or 0.
    /// </summary>
    private static bool IsDecided(BattleResultEnum result) => result is BattleResultEnum.WIN or BattleResultEnum.LOSE;
}
