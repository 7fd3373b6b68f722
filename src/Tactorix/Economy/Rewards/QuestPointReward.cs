/*
 * Books quest points twice when applied: as a saved reward in the profile update, and in the quest
 * module under the period that the reward id names.
 */
using Tactorix.Meta.Quests;
using Tactorix.Net;

namespace Tactorix.Economy.Rewards;

/// <summary>Points towards the daily or the weekly chests.</summary>
public sealed class QuestPointReward(string rewardId, IRewardQuantity quantity) : RewardBase(rewardId, quantity)
{
    /// <summary>
    /// Resolved at construction, so a bad id throws there and not in ApplyReward.
    /// </summary>
    private readonly QuestMetatype _pointType = rewardId switch
    {
        "daily" or "Daily" => QuestMetatype.Daily,
        "weekly" or "Weekly" => QuestMetatype.Weekly,
        _ => throw new NotImplementedException("Unknown metatype " + rewardId),
    };

    public override RewardType RewardType => RewardType.quest_points;

    public override string GetSprite() => "i_coin";

    public override void ApplyReward(ProfileUpdateData updateData)
    {
        // Fetched first: a missing module throws before the profile is changed.
        var quests = Required<IQuestModule>();
        Profile.AddReward(updateData, GetSaveData());
        quests.AddPeriodicPoints(Quantity, _pointType);
    }
}
