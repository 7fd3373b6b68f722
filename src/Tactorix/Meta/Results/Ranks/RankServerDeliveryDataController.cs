/*
 * Puts the rewards and the new rank into one RankUp action of the profile, so that they are
 * finished together. RankModule calls it once the update that brought the experience is finished;
 * an empty list of rewards still reports the rank.
 */
using Tactorix.Economy.Rewards;
using Tactorix.Net;

namespace Tactorix.Meta.Results.Ranks;

public interface IRankServerDeliveryDataController
{
    /// <summary>Grants the rewards and reports the new rank to the server.</summary>
    void SendRankUpRequest(int newRank, IReadOnlyList<IReward> rewards);
}

public sealed class RankServerDeliveryDataController : IRankServerDeliveryDataController
{
    public void SendRankUpRequest(int newRank, IReadOnlyList<IReward> rewards)
    {
        var profile = Locator.GetService<IProfileHandler>()
            ?? throw new InvalidOperationException("There is no profile to raise the rank of");
        var action = profile.InitAction(UpdateActionType.RankUp);
        foreach (var reward in rewards)
            reward.ApplyReward(action);
        profile.AddData(action, "new_rank", newRank);
        profile.FinishAction(action);
    }
}
