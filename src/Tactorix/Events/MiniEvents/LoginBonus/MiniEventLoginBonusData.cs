using Tactorix.Events.MiniEvents.Tables;
using Tactorix.Player.SaveBits;

namespace Tactorix.Events.MiniEvents.LoginBonus;

/// <summary>A running event with a reward for each of its days.</summary>
/// <param name="canCollect">Returns whether the event has a reward to collect.</param>
public sealed class MiniEventLoginBonusData(
    MiniEventLoginBonusConfigData config, LoginBonusSaveData saveData, IReadOnlyDictionary<int, LoginBonusConfigData> days, Func<int, bool> canCollect) : MiniEventData
{
    public LoginBonusSaveData LoginBonusSaveData => saveData;

    /// <summary>Its days, by the ids of their rows.</summary>
    public IReadOnlyDictionary<int, LoginBonusConfigData> RewardsConfigData => days;

    public override MiniEventConfigData MiniEventConfigData => config;

    public override EventSaveData MiniEventSaveData => saveData;

    public override bool ShowPimp => !IsSeen || canCollect(Id);

    public override bool IsExhausted => saveData.RewardsOfDays.Values.All(day => day.is_collected);
}
