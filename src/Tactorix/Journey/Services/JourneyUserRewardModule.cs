using Tactorix.Net;

namespace Tactorix.Journey.Services;

public interface IJourneyUserRewardModule
{
    /// <summary>Grants the game reward inside an <see cref="AbstractRewardInfo"/>; anything else is ignored.</summary>
    void ApplyReward(IRewardInfo reward, ProfileUpdateData updateData);
}

public sealed class JourneyUserRewardModule : IJourneyUserRewardModule
{
    public void ApplyReward(IRewardInfo reward, ProfileUpdateData updateData) =>
        (reward as AbstractRewardInfo)?.Reward.ApplyReward(updateData);
}
