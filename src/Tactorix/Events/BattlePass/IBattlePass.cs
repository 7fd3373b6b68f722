using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop.Lots;
using Tactorix.Net;

namespace Tactorix.Events.BattlePass;

/// <summary>
/// One season with the player's progress in it. Levels run from 1 to <see cref="MaxLevel"/>; those beyond are "endless", if the season
/// has them. Points count from the season's start.
/// </summary>
public interface IBattlePass
{
    /// <summary>Gets level and points.</summary>
    event Action<int, int>? OnPointsUpdated;

    event Action<IBattlePassLot>? OnLotBought;

    int Level { get; }
    int BattlePoints { get; }
    int MaxLevel { get; }
    bool IsPremium { get; }
    DateTime StartTime { get; }
    bool HasFinalReward { get; }
    bool HasEndlessReward { get; }
    int ClaimedEndlessRewards { get; }
    bool HasUnclaimedEndless { get; }

    /// <summary>The total of points at which a level starts; -1 when there is no such level.</summary>
    int GetRequiredBattlePoints(int level);

    /// <summary>The total at which the next level above this one starts; -1 when there is none.</summary>
    int GetNextLevelThreshold(int level);

    IBattlePassData GetData();

    IBattlePassUserData GetUserData();

    /// <summary>Adds points inside the caller's action.</summary>
    void ApplyBattlePointReward(int pointCount, ProfileUpdateData updateData);

    /// <summary>Claims one lot.</summary>
    void BuyLot(IBattlePassLot lot);

    bool IsLotBought(IBattlePassLot lot);

    /// <summary>Buys levels for gems, with all that they give.</summary>
    /// <returns>Null when it was refused.</returns>
    List<IReward>? BuyLevels(int levelCount);

    IReward? GetFinalReward();

    IReward? GetEndlessReward();

    ILotSyncProvider GetSyncProvider();

    /// <summary>Buys the premium track as a lot of the bank. Resolves with what it paid at once.</summary>
    IPromise<IReadOnlyList<IReward>> BuyPremium();

    /// <summary>Opens the premium track inside the caller's action.</summary>
    void ApplyPremiumReward(ProfileUpdateData updateData);

    /// <summary>What can be claimed now.</summary>
    List<IBattlePassLot> GetUnclaimedLots();

    BattlePassBankLot? GetPremiumOfferLot();

    bool TryClaimFinalReward();

    bool TryClaimEndlessReward();

    /// <summary>The number of levels without a lot, from this one up to the one below the highest.</summary>
    int GetCompletelyEmptyStepsCount(int currentLevel);

    /// <summary>What the premium track would pay at once.</summary>
    List<IReward> GetCurrentPremiumRewards();

    /// <summary>What the premium track holds above the present level.</summary>
    List<IReward> GetNextPremiumRewards();

    /// <summary>Claims all that can be claimed on a track, or on both for <see cref="LotType.None"/>.</summary>
    List<IReward> ApplyUnclaimedRewards(LotType type);

    int GetLevelByPoints(int points);

    /// <summary>Whether the season is too near its end to sell its premium track.</summary>
    bool BattlePassExpired();

    /// <summary>Whether the highest level is reached.</summary>
    bool EndlessRewardOpened();

    int GetEndlessRewardCost();

    /// <returns>What they gave; null when it was refused.</returns>
    List<IReward>? BuyEndlessLevels(int amount);

    void TestChangeMode();
}
