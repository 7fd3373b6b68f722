using Tactorix.Player.SaveBits;

namespace Tactorix.Events.MiniEvents;

// New events, as they are sent to the server.

/// <param name="lots">By "V" and the lot's id.</param>
public sealed record EventShopDeliveryData(int id, Dictionary<string, RewardsSendData> lots);

/// <param name="lots">By "C" and the lot's id.</param>
public sealed record EventChainDeliveryData(int id, Dictionary<string, EventChainLotSaveData> lots);

public sealed record EventRouletteDeliveryData(
    int id, Dictionary<string, RewardsSendData> chests, Dictionary<string, RewardsSendData> lots);

public sealed record EventStartQuestDeliveryData(int id, string category, DateTime startTime, List<int> quest_ids);

/// <param name="rewards_sync">By the rows of the days.</param>
/// <param name="start_activity">When the first day begins.</param>
public sealed record LoginBonusDeliveryData(int id, Dictionary<string, RewardsSendData> rewards_sync, DateTime start_activity);
