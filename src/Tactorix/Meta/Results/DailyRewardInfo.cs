using Tactorix.Config.GameConstants;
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

/// <summary>The chest that ranked matches win once a day.</summary>
/// <param name="reward">What the server keeps for the player; null when he has not won it.</param>
/// <param name="isErrorWithReward">Whether the server has not answered.</param>
public sealed class DailyRewardInfo(ServerReward? reward, bool isErrorWithReward)
{
    public ServerReward? LastReward => reward;

    /// <summary>By the server's clock, when a claimed chest can be won again; the smallest date otherwise.</summary>
    public DateTime NextRewardTime => reward is { IsClaimed: true } ? PvpConstantsDataHelper.NextDailyReward(reward.ClaimTime) : DateTime.MinValue;

    public RewardState State =>
        isErrorWithReward ? RewardState.Loading
        : reward == null ? RewardState.FightToGet
        : !reward.IsClaimed ? RewardState.ReadyForClaim
        : DateTimeModule.ServerNow < NextRewardTime ? RewardState.WaitForNext
        : RewardState.FightToGet;

    public bool CanClaim => State == RewardState.ReadyForClaim;
}
