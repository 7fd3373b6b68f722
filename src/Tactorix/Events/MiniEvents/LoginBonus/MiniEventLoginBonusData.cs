using System.Globalization;
using Tactorix.Economy.Rewards;
using Tactorix.Events.MiniEvents.Tables;
using Tactorix.Player.SaveBits;

namespace Tactorix.Events.MiniEvents.LoginBonus;

/// <summary>A running event with a reward for each of its days.</summary>
/// <param name="canCollect">Returns whether the event has a reward to collect.</param>
public sealed class MiniEventLoginBonusData(
    MiniEventLoginBonusConfigData config, LoginBonusSaveData saveData,
    IReadOnlyDictionary<int, LoginBonusConfigData> days, Func<int, bool> canCollect) : MiniEventData
{
    public LoginBonusSaveData LoginBonusSaveData => saveData;

    /// <summary>Its days, by the ids of their rows.</summary>
    public IReadOnlyDictionary<int, LoginBonusConfigData> RewardsConfigData => days;

    public override MiniEventConfigData MiniEventConfigData => config;

    public override EventSaveData MiniEventSaveData => saveData;

    public override bool ShowPimp => !IsSeen || canCollect(Id);

    public override bool IsExhausted => saveData.RewardsOfDays.Values.All(day => day.is_collected);

    /// <param name="rewardId">The day's row.</param>
    public bool IsCollected(int rewardId) => Find(rewardId)?.is_collected == true;

    /// <summary>
    /// What a day gives, to show it: what was rolled when the event began. Of what chance has chosen, cards show the rarity only.
    /// </summary>
    /// <inheritdoc cref="IsCollected"/>
    public IReward GetReward(int rewardId)
    {
        var day = days[rewardId];
        var reward = RewardFactory.CreateReward(day.RewardType, day.RewardId, day.RewardQty);
        if (Find(rewardId)?.rewards is [var rolled, ..])
        {
            reward.SetQuantity(new FixedQuantity(rolled.quantity));
            reward.ApplyRandomizedID(rolled.id);
        }
        return reward;
    }

    private CollectedRewardsSendData? Find(int rewardId) =>
        saveData.RewardsOfDays.GetValueOrDefault(rewardId.ToString(CultureInfo.InvariantCulture));
}
