using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Config.Unlocks;

namespace Tactorix.Battle.Data.Modes;

/// <summary>The rules of one game mode: a row of the table "ModesConfiguration".</summary>
public sealed partial class ModeData
{
    public int Id { get; init; }

    /// <summary>Conditions to play the mode; all must be met.</summary>
    public IReadOnlyList<IUnlockData> LockData { get; init; } = [];

    /// <summary>The condition to show the mode; null means always.</summary>
    public IUnlockData? ShowUnlockData { get; init; }

    public ModeType ModeType { get; init; }
    public IReadOnlyList<string> AIType { get; init; } = [];
    public SynergyType UsedSynergyType { get; init; }
    public int WarlordHp { get; init; }

    // Phase durations in seconds.
    public int PreparePhaseDuration { get; init; }
    public int BattlePhaseDuration { get; init; }
    public int PrepareGapDuration { get; init; }
    public int BattleGapDuration { get; init; }

    public int RefreshShopCost { get; init; }

    /// <summary>Coins added for each previous refresh.</summary>
    public int RefreshShopIncreaseCoef { get; init; }

    /// <summary>Coins by length of a winning streak. A streak earns the coins of the longest length it has reached.</summary>
    public IReadOnlyDictionary<int, int> StreakIncome { get; init; } = new Dictionary<int, int>();
    public IReadOnlyDictionary<int, int> LoseStreakIncome { get; init; } = new Dictionary<int, int>();

    public int HandSize { get; init; }
    public int CoinsStartCont { get; init; }
    public int ShopSize { get; init; }
    public int StartSlotsCount { get; init; }

    /// <summary>The price of a board slot by its number.</summary>
    public IReadOnlyList<int> SlotsCost { get; init; } = [];

    /// <summary>Interest on the coins held, up to <see cref="IncomeCoinsLimit"/>.</summary>
    public float IncomeCoinsCoef { get; init; }
    public int IncomeCoinsLimit { get; init; }

    public int ParticipantsCount { get; init; }
    public int MaxDeskSlots { get; init; }

    /// <summary>The subtype of the mode's rows in the table "Rounds".</summary>
    public string RoundsSubType { get; init; } = "";

    public bool UseAutocompleteForLocalPlayer { get; init; }
    public bool UsePromotes { get; init; }
    public bool UseEquip { get; init; }
    public bool CloseShopOnBattle { get; init; }
    public bool ShowPlayerInfo { get; init; }
    public bool IncludeFoils { get; init; }
    public bool ApplyMultichestReward { get; init; }
    public bool CanShowShopMonsterInfo { get; init; }
    public bool IncludeWarlordSkill { get; init; }
    public bool IncludeSynergyHintAutoShow { get; init; }
    public bool ShowMightBonus { get; init; }

    /// <summary>Copies of each monster in the shared pool per player, by rarity.</summary>
    public IReadOnlyDictionary<Rarity, float> CardPoolAmount { get; init; } = new Dictionary<Rarity, float>();

    public bool CanBuySlot { get; init; }
    public bool CanConcede { get; init; }
    public bool CanSellMonster { get; init; }
    public bool CanRefreshShop { get; init; }
    public bool CanLockShop { get; init; }
    public bool CanShowMonsterInfo { get; init; }

    public int GetCoinsForWinStreak(int curStreak) => CoinsFor(StreakIncome, curStreak);

    public int GetCoinsForLoseStreak(int curLoseStreak) => CoinsFor(LoseStreakIncome, curLoseStreak);

    /// <summary>The number of rewarded streak lengths that have been reached.</summary>
    public int GetStreakUpgradeStep(BattleResultEnum matchResult, int curStreak) =>
        IncomeFor(matchResult)?.Keys.Count(length => length <= curStreak) ?? 0;

    /// <summary>Whether the streak earns coins after one more result of the same kind.</summary>
    public bool IsActiveNextStreak(BattleResultEnum matchResult, int curStreak) =>
        IncomeFor(matchResult)?.Keys.Any(length => length <= curStreak + 1) ?? false;

    /// <summary>Slots beyond the end of the list cost the last price.</summary>
    public int SlotConfigCost(int slotId) => SlotsCost[Math.Min(slotId, SlotsCost.Count - 1)];

    private IReadOnlyDictionary<int, int>? IncomeFor(BattleResultEnum result) => result switch
    {
        BattleResultEnum.WIN => StreakIncome,
        BattleResultEnum.LOSE => LoseStreakIncome,
        _ => null,
    };

    private static int CoinsFor(IReadOnlyDictionary<int, int> income, int streak)
    {
        var (longest, coins) = (int.MinValue, 0);
        foreach (var (length, amount) in income)
            if (length <= streak && length > longest)
            {
                longest = length;
                coins = amount;
            }
        return coins;
    }
}
