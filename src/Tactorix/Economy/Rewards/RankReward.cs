/*
 * Passes its quantity to the rank module, which does the rest.
 */
using Tactorix.Meta.Results;
using Tactorix.Net;

namespace Tactorix.Economy.Rewards;

/// <summary>Experience towards the player's next rank.</summary>
public sealed class RankReward(string rewardId, IRewardQuantity quantity) : RewardBase(rewardId, quantity)
{
    public const string EXP_REWARD_ID = "exp";

    public override RewardType RewardType => RewardType.rank;

    /// <summary>
    /// The configured id is ignored here, so rank rewards with different ids can still merge and
    /// are saved as "exp".
    /// </summary>
    public override string GetID() => EXP_REWARD_ID;

    public override void ApplyReward(ProfileUpdateData updateData) => Required<IRankModule>().ApplyReward(Quantity, updateData);
}
