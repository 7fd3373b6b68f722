using Tactorix.Economy.Rewards;
using Tactorix.Net;

namespace Tactorix.Events;

/// <summary>A reward as live events see it. Every <see cref="IReward"/> is one.</summary>
public interface IMiniEventReward
{
    RewardType RewardType { get; }

    string typeStr { get; }

    /// <summary>The id as it was configured: for a random reward, its parameters.</summary>
    string idStr { get; }

    string qtyStr { get; }

    /// <summary>Gives the reward to the player and records it in the open action.</summary>
    void ApplyReward(ProfileUpdateData updateData);
}
