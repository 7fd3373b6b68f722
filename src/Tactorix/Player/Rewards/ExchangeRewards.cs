using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop;
using Tactorix.Net;

namespace Tactorix.Player.Rewards;

/// <summary>A reward that the server gives for a code.</summary>
public sealed class ExchangeRewardServerData
{
    public string id { get; set; } = "";
    public int count { get; set; }
    public string reward_id { get; set; } = "";
    public string reward_type { get; set; } = "";
}

/// <summary>Gives the player what a code is worth.</summary>
public interface IExchangeRewardsClaimer
{
    void ApplyRewards(IReadOnlyList<ExchangeRewardServerData> rewards);
}

public sealed partial class ServerRewardModule : IExchangeRewardsClaimer
{
    public void ApplyRewards(IReadOnlyList<ExchangeRewardServerData> rewards)
    {
        // All are made before the first is given: one that can't be stops the others too.
        var claims = rewards.Select(record =>
            (record.id, Reward: RewardFactory.CreateExistingReward(record.reward_type, record.reward_id, record.count))).ToList();
        foreach (var (id, reward) in claims)
        {
            var action = StartClaim("exchange", id);
            reward.ApplyReward(action);
            Profile.FinishAction(action);
        }
        Locator.GetService<IRewardWindow>()?.ShowRewards(claims.ConvertAll(claim => claim.Reward));
    }

    private static ProfileUpdateData StartClaim(string source, string rewardId)
    {
        var action = Profile.InitAction(UpdateActionType.ClaimReward);
        Profile.AddInfo(action, "source", source);
        Profile.AddData(action, "reward_id", rewardId);
        return action;
    }
}
