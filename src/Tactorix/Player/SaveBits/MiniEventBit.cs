/*
 * Keeps the saved state of live events, with one dictionary for each kind, keyed by the event's id
 * as text. An event enters through a Start method, which also counts the start in EventsHistory,
 * and leaves through the Finish method of its kind, which leaves that count alone. In between,
 * purchases raise the counters of shop and chain lots, and a refresh sets them back to 0. The
 * history is shared by the kinds, so it can tell how often an id was started even after its record
 * is gone.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using Tactorix.Economy.Rewards;
using Tactorix.Events.MiniEvents;

namespace Tactorix.Player.SaveBits;

/// <summary>The live events that run for the player, by kind and id.</summary>
public sealed class MiniEventBit : UserDataSaveBit
{
    public override string name => "MiniEventBit";

    /// <summary>
    /// Saves are read by the name in the attribute: the property can be renamed freely, but another
    /// text here would leave the stored events unread.
    /// </summary>
    [JsonPropertyName("quest_events")]
    public Dictionary<string, EventQuestSaveData> QuestEvents { get; set; } = [];

    [JsonPropertyName("quest_chain_events")]
    public Dictionary<string, EventQuestSaveData> QuestChainEvents { get; set; } = [];

    [JsonPropertyName("shop_events")]
    public Dictionary<string, EventShopSaveData> ShopEvents { get; set; } = [];

    [JsonPropertyName("lot_chain_events")]
    public Dictionary<string, EventChainSaveData> ChainEvents { get; set; } = [];

    [JsonPropertyName("roulette_events")]
    public Dictionary<string, EventRouletteSaveData> RouletteEvents { get; set; } = [];

    /// <summary>Of older versions; kept as it is.</summary>
    [JsonPropertyName("bundle_events")]
    public Dictionary<string, JsonNode?> BundleEvents { get; set; } = [];

    /// <summary>Also of events that are over.</summary>
    [JsonPropertyName("events_history")]
    public Dictionary<string, EventHistorySaveData> EventsHistory { get; set; } = [];

    [JsonPropertyName("login_bonus_events")]
    public Dictionary<string, LoginBonusSaveData> LoginBonusEvents { get; set; } = [];

    public void StartQuestMiniEvents(IReadOnlyDictionary<string, EventQuestSaveData> questEvents) => Start(QuestEvents, questEvents);

    /// <summary>
    /// Quest chains use the same record type as plain quests but a dictionary of their own, so
    /// finish them with FinishQuestChainMiniEvents.
    /// </summary>
    public void StartQuestChainMiniEvents(IReadOnlyDictionary<string, EventQuestSaveData> questChainEvents) =>
        Start(QuestChainEvents, questChainEvents);

    public void StartShopMiniEvents(IReadOnlyDictionary<string, EventShopSaveData> shopEvents) => Start(ShopEvents, shopEvents);

    public void StartChainMiniEvents(IReadOnlyDictionary<string, EventChainSaveData> chainEvents) => Start(ChainEvents, chainEvents);

    public void StartRouletteMiniEvents(IReadOnlyDictionary<string, EventRouletteSaveData> rouletteEvents) =>
        Start(RouletteEvents, rouletteEvents);

    /// <summary>
    /// Wraps the single event in a dictionary so that it takes the same path as the others and is
    /// counted in the history.
    /// </summary>
    public void StartLoginBonusMiniEvent(string id, LoginBonusSaveData data) =>
        Start(LoginBonusEvents, new Dictionary<string, LoginBonusSaveData> { [id] = data });

    public void FinishQuestMiniEvents(IEnumerable<string> questEvents) => Finish(QuestEvents, questEvents);

    public void FinishQuestChainMiniEvents(IEnumerable<string> questChainEvents) => Finish(QuestChainEvents, questChainEvents);

    public void FinishShopMiniEvents(IEnumerable<string> shopEvents) => Finish(ShopEvents, shopEvents);

    public void FinishChainMiniEvents(IEnumerable<string> chainEvents) => Finish(ChainEvents, chainEvents);

    public void FinishRouletteMiniEvents(IEnumerable<string> rouletteEvents) => Finish(RouletteEvents, rouletteEvents);

    public void FinishLoginBonusMiniEvents(IEnumerable<string> events) => Finish(LoginBonusEvents, events);

    /// <summary>
    /// The event must be running and the lot must be in it, because both lookups throw on a missing
    /// key. The lot's key includes its prefix: lot 7 is "V7".
    /// </summary>
    public void IncreaseShopLotBuyTimes(string shopEventId, string shopLotId) => ShopEvents[shopEventId].lots[shopLotId].bought_times++;

    /// <summary>
    /// Throws on a missing event or lot, like the shop's counter, but here the prefix is "C": lot 7
    /// is "C7".
    /// </summary>
    public void IncreaseChainLotBuyTimes(string chainEventId, string shopLotId) => ChainEvents[chainEventId].lots[shopLotId].bought_times++;

    /// <summary>Marks the event as seen. False if none of this kind runs under the id.</summary>
    public bool SetShown(MiniEventType kind, int id)
    {
        // The dictionaries have text keys, so 12 becomes "12"; the invariant culture keeps the
        // form the same on any device.
        var key = id.ToString(CultureInfo.InvariantCulture);
        // The common base type lets one variable hold a record of whichever kind is found. An
        // unknown id and a kind without a case both end as null; LoginBonusEvents is not searched.
        EventSaveData? running = kind switch
        {
            MiniEventType.QuestMiniEvent => QuestEvents.GetValueOrDefault(key),
            MiniEventType.QuestChainMiniEvent => QuestChainEvents.GetValueOrDefault(key),
            MiniEventType.ShopMiniEvent => ShopEvents.GetValueOrDefault(key),
            MiniEventType.ChainMiniEvent => ChainEvents.GetValueOrDefault(key),
            MiniEventType.RouletteMiniEvent => RouletteEvents.GetValueOrDefault(key),
            _ => null,
        };
        // Does nothing on null. An event seen before is marked again without harm, and the result
        // is still true.
        running?.is_seen = true;
        return running != null;
    }

    /// <summary>Resets the purchase counts of the lots. Returns false if the event doesn't run.</summary>
    public bool RefreshShopEvent(string eventId, IEnumerable<string> lots, DateTime time)
    {
        // Leaves before anything is changed when the event isn't running.
        if (!ShopEvents.TryGetValue(eventId, out var shop))
            return false;
        shop.refresh = time;
        // Lots that aren't named keep their counts. A named one must exist in the event, or the
        // lookup throws.
        foreach (var lot in lots)
            shop.lots[lot].bought_times = 0;
        return true;
    }

    /// <inheritdoc cref="RefreshShopEvent"/>
    public bool RefreshChainEvent(string eventId, IEnumerable<string> lots, DateTime time)
    {
        if (!ChainEvents.TryGetValue(eventId, out var chain))
            return false;
        chain.refresh = time;
        // With counts of 2 for "C1" and 3 for "C2", passing only "C1" leaves 0 and 3.
        foreach (var lot in lots)
            chain.lots[lot].bought_times = 0;
        return true;
    }

    /// <summary>
    /// Ids that aren't running are skipped silently, so finishing twice does no harm. The player's
    /// progress in the event goes with the record; its history entry stays.
    /// </summary>
    private static void Finish<T>(Dictionary<string, T> running, IEnumerable<string> ids)
    {
        foreach (var id in ids)
            running.Remove(id);
    }

    /// <summary>
    /// Takes over the given records themselves, not copies, and counts one start for each. An id
    /// that starts, finishes and starts again has used_times 1 and then 2.
    /// </summary>
    private void Start<T>(Dictionary<string, T> running, IReadOnlyDictionary<string, T> started)
    {
        foreach (var (id, record) in started)
        {
            // Add throws when the id already runs in this dictionary, so a running event's
            // progress can't be overwritten. It comes before the counting, so a refused start
            // isn't counted.
            running.Add(id, record);
            // The history knows only the id, not the kind: events of two kinds with the same id
            // would raise one common count.
            if (EventsHistory.TryGetValue(id, out var history))
                history.used_times++;
            else
                EventsHistory[id] = new() { used_times = 1 };
        }
    }
}

/// <summary>What is kept of every running event.</summary>
public class EventSaveData
{
    /// <summary>
    /// Set by the code that creates the record; starting an event here doesn't fill it in.
    /// </summary>
    public DateTime start { get; set; }

    /// <summary>Whether the player has opened its page.</summary>
    public bool is_seen { get; set; }
}

/// <summary>
/// Serves both QuestEvents and QuestChainEvents.
/// </summary>
public sealed class EventQuestSaveData : EventSaveData
{
    /// <summary>The ids of the quests that were drawn for it.</summary>
    public List<string> quests { get; set; } = [];
}

public sealed class EventShopSaveData : EventSaveData
{
    /// <summary>By "V" and the lot's id.</summary>
    public Dictionary<string, EventShopLotSaveData> lots { get; set; } = [];
    public DateTime refresh { get; set; }
}

public sealed class EventChainSaveData : EventSaveData
{
    /// <summary>By "C" and the lot's id.</summary>
    public Dictionary<string, EventChainLotSaveData> lots { get; set; } = [];
    public DateTime refresh { get; set; }
}

/// <summary>
/// Also the base of shop lots, so that purchases are counted in the same field for both kinds.
/// </summary>
public class EventChainLotSaveData
{
    public List<RewardSaveData> rewards { get; set; } = [];

    /// <summary>Since the lots were last renewed.</summary>
    public int bought_times { get; set; }
}

public sealed class EventShopLotSaveData : EventChainLotSaveData
{
    public bool is_regenerated { get; set; }
    public string unique_id { get; set; } = "";
}

public sealed class EventRouletteSaveData : EventSaveData
{
    public bool skip_animation { get; set; }
    public int spin_count { get; set; }

    /// <summary>Points on the way to the chests.</summary>
    public int progress { get; set; }
    public DateTime last_free_spin { get; set; }

    /// <summary>
    /// The saved name is shorter than the property's, as with the lots below; keep it so that
    /// stored progress is still found.
    /// </summary>
    [JsonPropertyName("chests")]
    public Dictionary<string, CollectedRewardsSendData> chests_rewards { get; set; } = [];

    [JsonPropertyName("lots")]
    public Dictionary<string, RewardsSendData> lots_rewards { get; set; } = [];
}

public sealed class LoginBonusSaveData : EventSaveData
{
    /// <summary>By the rows of the table "LoginBonus".</summary>
    [JsonPropertyName("lots")]
    public Dictionary<string, CollectedRewardsSendData> RewardsOfDays { get; set; } = [];
}

public sealed class EventHistorySaveData
{
    /// <summary>
    /// Counts starts, not finishes, so it already includes a run that is still going.
    /// </summary>
    public int used_times { get; set; }
}

public class RewardsSendData
{
    public List<RewardSaveData> rewards { get; set; } = [];
}

/// <summary>
/// Adds the collected mark for rewards that are taken one by one, as chests and login days are; the
/// roulette's lots use the base type without it.
/// </summary>
public sealed class CollectedRewardsSendData : RewardsSendData
{
    public bool is_collected { get; set; }
}
