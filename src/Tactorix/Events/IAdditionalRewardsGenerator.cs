using System.Diagnostics.CodeAnalysis;
using Tactorix.Config.Activities;
using Tactorix.Economy.Rewards;

namespace Tactorix.Events;

/// <summary>What the running activities add to a chest.</summary>
public interface IAdditionalRewardsGenerator
{
    /// <summary>True when there is at least one. The caller applies and shows them.</summary>
    bool TryGetRewards(ActivityRewardModulation modulation, [NotNullWhen(true)] out List<IReward>? rewards);
}
