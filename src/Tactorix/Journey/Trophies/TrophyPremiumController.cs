/*
 * Narrows the trophy controller to what the offer of the premium track needs, turning reward rows
 * into plain reward infos. It stores nothing: the answers come from the controller and the
 * constants when asked. RemainTrophyTime can save the trophy's end as a side effect, while
 * OutOfTime only reads that mark.
 */
using Tactorix.Config.Unlocks;

namespace Tactorix.Journey.Trophies;

/// <summary>The running trophy, as the offer of its premium track sees it.</summary>
public interface ITrophyPremiumController
{
    bool PremiumExists();

    TimeSpan RemainTrophyTime();

    /// <summary>What the purchase pays at once.</summary>
    List<IRewardInfo> CurrentRewardsInfo();

    /// <summary>What can still be reached.</summary>
    List<IRewardInfo> NextRewardsInfo();

    int SecondsNearEnd();

    bool OutOfTime();

    string GetTrophyPremiumPrice();

    void BuyPremium(Action<bool>? onSuccess, Action? onFailure);

    /// <summary>Whether the offer may open by itself.</summary>
    bool CanPushTrophyPremium();

    bool IsLastRewardAvailable();

    bool IsNewTrophyExists();

    bool PremiumTrophyIsNearEnd();
}

/// <inheritdoc/>
public sealed class TrophyPremiumController(ITrophyController trophy, ITrophyConstants constants) : ITrophyPremiumController
{
    public bool PremiumExists() => trophy.IsPremium();

    public TimeSpan RemainTrophyTime() => trophy.GetLeftTime();

    public List<IRewardInfo> CurrentRewardsInfo() => trophy.GetCurrentPremiumRewards().ConvertAll(row => row.JourneyRewardInfo);

    /// <summary>
    /// After the end no further step can be reached, so the list is empty.
    /// </summary>
    public List<IRewardInfo> NextRewardsInfo() =>
        OutOfTime() ? [] : trophy.GetNextPremiumRewards().ConvertAll(row => row.JourneyRewardInfo);

    public int SecondsNearEnd() => trophy.GetSecondsNearEnd();

    public bool OutOfTime() => trophy.OutOfTime();

    public string GetTrophyPremiumPrice() => trophy.GetTrophyPremiumPrice();

    public void BuyPremium(Action<bool>? onSuccess, Action? onFailure) => trophy.ApplyPremium(onSuccess, onFailure);

    /// <summary>
    /// Once time is up the offer still makes sense if reached premium steps would be paid at once;
    /// with none reached there is nothing to sell.
    /// </summary>
    public bool CanPushTrophyPremium() =>
        UnlockDataUtils.Unlocked(constants.TrophyPremiumPushUnlock) && trophy.IsTrophyExists()
        && !PremiumExists() && (!OutOfTime() || CurrentRewardsInfo().Count > 0);

    public bool IsLastRewardAvailable() => trophy.IsLastRewardAvailable();

    public bool IsNewTrophyExists() => trophy.IsNewTrophyExists();

    /// <summary>
    /// Both bounds are exclusive: with a limit of 3600 seconds, 3599 left is near the end, while
    /// 3600 and 0 are not. This limit is separate from SecondsNearEnd, which comes from the
    /// trophy's own data.
    /// </summary>
    public bool PremiumTrophyIsNearEnd() =>
        RemainTrophyTime().TotalSeconds is > 0 and var left && left < constants.BuyPremiumPopUpTimeSeconds;
}
