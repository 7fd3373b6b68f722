/*
 * Collects the extra rewards that the running activities grant for one kind of modulation, by
 * matching the rows of the modification table to the active ids.
 */
using System.Diagnostics.CodeAnalysis;
using Tactorix.Config.Activities;
using Tactorix.Economy.Rewards;

namespace Tactorix.Events.Activities;

/// <inheritdoc cref="IAdditionalRewardsGenerator"/>
public sealed class AdditionalRewardsGenerator(IActivityModificationDataHelper table, IActivitiesController activities)
    : IAdditionalRewardsGenerator
{
    /// <summary>
    /// Rewards come in the order of the activities, then of the rows. On false the list is empty.
    /// </summary>
    public bool TryGetRewards(ActivityRewardModulation modulation, [NotNullWhen(true)] out List<IReward>? rewards)
    {
        rewards =
        [
            .. activities.ActiveActivities
                .SelectMany(id => table.ActivityModifications.Where(row => row.ActivityId == id && row.Modulation == modulation))
                .Select(row => RewardFactory.CreateReward(row.RewardType, row.RewardId, row.RewardQty)),
        ];
        return rewards.Count > 0;
    }
}
