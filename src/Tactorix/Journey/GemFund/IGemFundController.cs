namespace Tactorix.Journey.GemFund;

/// <summary>The rules of the player's gem fund. One whose id the table doesn't know counts as locked.</summary>
public interface IGemFundController
{
    int CurrentGemFundId { get; }

    /// <summary>The number of won campaign fights.</summary>
    int GemFundProgress { get; }

    bool IsGemFundBought { get; }

    /// <summary>Seconds.</summary>
    int NearEndDuration { get; }

    /// <summary>Once the player has seen a reached step, the unbought fund wears no badge any more.</summary>
    void OnGemFundShown();

    string GetGemFundPrice();

    int GetTotalGemCount();

    /// <summary>Starts the offer's clock, the first time that the fund is unlocked.</summary>
    void TrySetOfferStartShow();

    List<int> GetClaimedSteps();

    /// <summary>Of the offer; zero before it was shown.</summary>
    TimeSpan GetLeftTime();

    /// <summary>Whether it is on sale, or bought and not yet paid out.</summary>
    bool IsGemFundAvailable();

    /// <summary>Whether its window may open by itself.</summary>
    bool CanPushGemFund();

    bool GemFundIsNearEnd();

    void SetGemFundBought();

    /// <param name="onSuccess">
    /// Gets the recharge flag and the rewards of the steps already reached, which are granted right after it.
    /// </param>
    void BuyGemFund(Action<bool, IReadOnlyList<IRewardInfo>>? onSuccess, Action? onFailure);

    /// <summary>Whether a reached step waits, bought or not.</summary>
    bool IsUnclaimedRewardExists();

    bool ShouldShowPimp();

    bool IsAllRewardsClaimed();

    /// <summary>Summed up. A step that was claimed is logged and left out.</summary>
    List<IRewardInfo> GetRewardsForSteps(IReadOnlyList<int> stepIds);

    /// <param name="rewards">What <see cref="GetRewardsForSteps"/> has returned for these steps.</param>
    void ClaimRewardsOnSteps(IReadOnlyList<int> stepIds, IReadOnlyList<IRewardInfo> rewards);

    IReadOnlyList<GemFundBankLot> GemFundLots();
}
