using Tactorix.Economy.Rewards;
using Tactorix.Net;

namespace Tactorix.Events.BattlePass;

/// <summary>The steps whose rewards the player has taken.</summary>
public interface ILotSyncProvider
{
    IReadOnlyList<int> GetFreeLotsSync();

    IReadOnlyList<int> GetPremiumLotsSync();
}

/// <summary>
/// The player's progress. Every change is made here first, and then sent to the server. Invalid changes are logged and ignored.
/// </summary>
public interface IBattlePassUserData : ILotSyncProvider
{
    /// <summary>The running season; -1 for none.</summary>
    int battlePassId { get; }

    int battlePoints { get; }
    int battlePassLevel { get; }
    bool isPremium { get; }
    DateTime startTime { get; }

    /// <summary>Seasons whose final reward the player doesn't have.</summary>
    Queue<int> UncollectedQueue { get; }

    /// <summary>Seasons whose final reward the player has received.</summary>
    Queue<int> CollectedQueue { get; }

    /// <summary>The seasons that come next.</summary>
    Queue<int> ResultQueue { get; }

    /// <summary>How many rewards of levels beyond the highest were claimed or bought in this season.</summary>
    int AppliedEndlessRewards { get; }

    bool IsLotApplied(LotType lotType, int stepNumber);

    bool IsFinalRewardApplied();

    /// <summary>Pays what the ending season still owes, and begins the next. Without one, none runs.</summary>
    void StartBattlePass(
        IBattlePassData? nextBattlePassData, IReadOnlyList<IBattlePassLot> unclaimedLots, IBattlePass? currentBattlePass,
        IBattlePassRotationController battlePassRotationController);

    void ApplyPremium(ProfileUpdateData updateData);

    /// <summary>Claims many lots by one action.</summary>
    /// <param name="lotType">The track they are from; <see cref="LotType.None"/> for both.</param>
    void ApplyAllRewards(LotType lotType, IReadOnlyList<IReward> rewards, IReadOnlyList<IBattlePassLot> lots);

    void ApplyLot(IBattlePassLot lot);

    /// <param name="currentLevel">The level that the new total reaches.</param>
    void ApplyBattlePointReward(int delta, int currentLevel, ProfileUpdateData updateData);

    void RecalculateBattlePoints(int newLevel, int newPointCount);

    /// <returns>The rewards, equal ones merged; null when it was refused.</returns>
    List<IReward>? BuyLevels(int levelCount, int newLevel, int newPointCount, int gemCost, IReadOnlyList<IBattlePassLot> claimedLots);

    bool TryApplyFinalReward(IBattlePass battlePass);

    /// <summary>Claims one of them.</summary>
    bool TryApplyEndlessReward(IBattlePass battlePass);

    /// <returns>False when the gems don't suffice.</returns>
    bool BuyEndlessLevels(int levelCount, int newLevel, int newPointCount, int gemCost, IReadOnlyList<IReward> endlessRewards);
}

/// <summary>Decides which season comes next, and keeps the queues of the user data.</summary>
public interface IBattlePassRotationController
{
    /// <summary>Takes the next season out of the plan. Null when there is none that can run.</summary>
    IBattlePass? GetNewBattlePass();

    /// <summary>Moves the season that starts to the end of its queue.</summary>
    void RefreshUncollectedAndCollectedQueues(int nextId);

    void AddToCollectedQueue(int id);

    /// <summary>Fills the plan up.</summary>
    void AddNewBattlePassToResultQueue(int currentId);
}
