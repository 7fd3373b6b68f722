namespace Tactorix.Journey.FastRewards;

public enum FastRewardsState
{
    Free = 0,
    Priced = 1,
    Unavailable = 2,
}

/// <summary>Pays some hours of the idle chest at once, a few times a day: first for free, then for gems.</summary>
public interface IFastRewardsController
{
    /// <summary>Does not refill the uses; see <see cref="UpdateRewards"/>.</summary>
    FastRewardsState GetRewardsState();

    /// <param name="forShowingHighestRarities">For the preview: the best that each kind of reward can be.</param>
    List<IRewardInfo> CalculateRewards(bool forShowingHighestRarities);

    /// <summary>Uses left.</summary>
    int FastRewardsCount();

    /// <summary>Until the uses are refilled.</summary>
    TimeSpan GetLeftTime();

    /// <summary>Offers gems when the player has too few.</summary>
    /// <returns>Whether the rewards were granted.</returns>
    IPromise<bool> CollectRewards(IReadOnlyList<IRewardInfo> rewards);

    int GemPrice();

    /// <summary>Refills the uses when that is due, and returns whether it did.</summary>
    bool UpdateRewards();
}
