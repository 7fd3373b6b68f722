using System.Globalization;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Notifications;
using Tactorix.Economy.Rewards;
using Tactorix.Meta.Hub;
using Tactorix.Net.Rewards;
using Tactorix.Player.Rewards;

namespace Tactorix.Meta.Results;

public enum RewardState
{
    Loading = 0,

    /// <summary>A victory in a ranked match wins it.</summary>
    FightToGet = 1,
    ReadyForClaim = 2,
    WaitForNext = 3,
}

/// <summary>The chest that ranked matches win once a day. Each server response creates a new object.</summary>
public sealed class DailyRewardInfo
{
    private readonly bool _isErrorWithReward;
    private bool _isBeingClaimed;

    /// <param name="reward">What the server keeps for the player; null when it has not been won.</param>
    /// <param name="isErrorWithReward">Whether the request has failed.</param>
    public DailyRewardInfo(ServerReward? reward, bool isErrorWithReward)
    {
        LastReward = reward;
        _isErrorWithReward = isErrorWithReward;

        // The first registration stays until a restart, so it must read the latest info, not this object.
        Locator.GetService<INotificationManager>()?.AddNotificationFunction(
            NotificationsName.pvp_chest_refreshed, limit => RewardsHandler.Instance.DailyRewardInfo?.GetRefreshTimes(limit) ?? []);
    }

    public ServerReward? LastReward { get; }

    /// <summary>By the server's clock, when a claimed chest can be won again; the smallest date otherwise.</summary>
    public DateTime NextRewardTime =>
        LastReward is { IsClaimed: true } ? PvpConstantsDataHelper.NextDailyReward(LastReward.ClaimTime) : DateTime.MinValue;

    public RewardState State =>
        _isErrorWithReward ? RewardState.Loading
        : LastReward == null ? RewardState.FightToGet
        : !LastReward.IsClaimed ? RewardState.ReadyForClaim
        : DateTimeModule.ServerNow > NextRewardTime ? RewardState.FightToGet
        : RewardState.WaitForNext;

    public bool CanClaim => !_isBeingClaimed && State == RewardState.ReadyForClaim;

    /// <summary>Lets a day's chest hold what its tooltip shows before it is won.</summary>
    /// <param name="won">When it is won, by the server's clock.</param>
    internal static IReward Promise(IReward chest, DateTime won) => chest.PromisedFor(
        string.Create(CultureInfo.InvariantCulture, $"daily chest {PvpConstantsDataHelper.NextDailyReward(won):yyyy-MM-dd}"));

    public void SetClaimed() => _isBeingClaimed = true;

    private List<DateTime> GetRefreshTimes(DateTime limit) =>
        LastReward is { IsClaimed: true } && NextRewardTime < limit ? [NextRewardTime] : [];
}
