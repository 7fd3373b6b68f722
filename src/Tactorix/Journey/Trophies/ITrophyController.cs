using Tactorix.Economy.Shop.Lots;

namespace Tactorix.Journey.Trophies;

/// <summary>The rules of the running trophy. What was reached stays claimable after its end, until a new trophy replaces it.</summary>
public interface ITrophyController
{
    /// <summary>Those of the steps reached.</summary>
    List<ITrophyReward> GetCurrentPremiumRewards();

    /// <summary>Those of the steps ahead.</summary>
    List<ITrophyReward> GetNextPremiumRewards();

    IReadOnlyList<TrophyBankLot> GetPremiumTrophyLots();

    List<ITrophyReward> GetRewardsToClaim(int claimStep);

    /// <summary>Zero without a trophy. Asking is what notices the end: see <see cref="OutOfTime"/>.</summary>
    TimeSpan GetLeftTime();

    /// <inheritdoc cref="ITrophyGetUserData.OutOfTime"/>
    bool OutOfTime();

    string GetTrophyPremiumPrice();

    /// <summary>Buys the premium track, and claims its reached steps.</summary>
    void ApplyPremium(Action<bool>? onSuccess, Action? onFailure);

    bool IsPremium();

    int GetCurrentProgress();

    /// <summary>The last step of the premium track.</summary>
    int GetMaxProgress();

    /// <summary>Its id; 0 for none.</summary>
    int GetCurrentTrophy();

    int GetSecondsNearEnd();

    /// <summary>Starts the first trophy that is unlocked, if there is one.</summary>
    void SetNewTrophy();

    /// <summary>Ignored without a trophy, and after its end.</summary>
    void UpdateProgress(int progress);

    bool UnclaimedRewardExists();

    bool IsTrophyExists();

    ITrophyRewardsCollection GetCollection();

    /// <inheritdoc cref="ITrophyGetUserData.FreeLastClaimed"/>
    int GetLastClaimedStep();

    List<int> GetFreeClaimedSteps();

    List<int> GetPremiumClaimedSteps();

    List<ITrophyReward> GetUnclaimedRewards();

    /// <returns>What was granted.</returns>
    List<ITrophyReward> ClaimRewards(int claimStep);

    /// <param name="rewards">Unclaimed ones only.</param>
    void ClaimRewards(IEnumerable<ITrophyReward> rewards);

    /// <summary>The premium track has been paid for.</summary>
    void SetPremium();

    /// <summary>Whether <see cref="SetNewTrophy"/> would start another trophy than the running one.</summary>
    bool IsNewTrophyExists();

    bool IsPremiumLastShown();

    void SetPremiumLastShown();

    /// <inheritdoc cref="ITrophyGetUserData.FreeLastClaimed"/>
    int GetLastPremiumClaimed();

    int GetFirstRewardStep();

    /// <summary>Whether the last free step is reached.</summary>
    bool IsLastRewardAvailable();
}
