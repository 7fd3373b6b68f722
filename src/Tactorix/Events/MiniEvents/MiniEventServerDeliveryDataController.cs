/*
 * Rolls chests into save data for lots and wheels, draws quests, and reports changes to the server
 * as profile actions. Starting events spans several calls: BeginStart opens an action, the lot
 * creation methods record their keys under it, and the keys count as syncing until the action
 * completes or is removed. The caller gets that action back unfinished, whereas the other changes
 * go through Send, which opens, fills and finishes an action in one go. Roll supplies the contents
 * in all cases, so a lot's save data and the server get the same result of one roll.
 */
using System.Globalization;
using Tactorix.Config.Chests;
using Tactorix.Economy.Rewards;
using Tactorix.Events.MiniEvents.Tables;
using Tactorix.Meta.Quests.Tables;
using Tactorix.Net;
using Tactorix.Player.SaveBits;

namespace Tactorix.Events.MiniEvents;

/// <summary>Rolls the contents of events, and sends the server their changes. The server accepts the rolls unchecked.</summary>
public sealed class MiniEventServerDeliveryDataController(
    IProfileHandler profile, IMiniEventRewardDataHelper chests, IMiniEventQuestModule quests)
{
    /// <summary>The lots that the server doesn't know yet, by the action that sends them.</summary>
    private readonly Dictionary<ProfileUpdateData, HashSet<string>> _lotsInSyncing = [];

    /// <summary>Opens an action that starts events. Lots created until the next call belong to it.</summary>
    public ProfileUpdateData BeginStart()
    {
        var action = profile.InitAction(UpdateActionType.StartMiniEvent);
        // The entry must exist before a lot is created, since the creation methods index the
        // dictionary by the action and throw for one that isn't in it.
        _lotsInSyncing[action] = [];
        action.AddCompleteCallback(() => _lotsInSyncing.Remove(action));
        // A removed action won't complete, so without this its lots would count as syncing for
        // good.
        action.AddRemoveCallback(() => _lotsInSyncing.Remove(action));
        return action;
    }

    public bool LotCreationIsSyncingWithServer(string uid) => _lotsInSyncing.Values.Any(lots => lots.Contains(uid));

    /// <summary>Runs the callback when the server knows the lot; at once if it does.</summary>
    public void AddLotSyncingCallback(string uid, Action completeCallback)
    {
        // When no action holds the lot, FirstOrDefault gives a default pair whose Key is null, and
        // the callback runs at once.
        if (_lotsInSyncing.FirstOrDefault(start => start.Value.Contains(uid)).Key is { } action)
            action.AddCompleteCallback(completeCallback);
        else
            completeCallback();
    }

    /// <summary>
    /// The key is recorded under the action passed as start, and the same text is stored as
    /// unique_id, so callers can ask about syncing with it.
    /// </summary>
    public EventShopLotSaveData CreateLotSaveData(MiniEventShopLotConfigData lot, ProfileUpdateData start)
    {
        var key = Key(MiniEventUtils.MiniEvenShopLotPrefix, lot.Id);
        _lotsInSyncing[start].Add(key);
        return new() { rewards = Roll(lot.Reward), is_regenerated = true, unique_id = key };
    }

    public EventChainLotSaveData CreateChainLotSaveData(MiniEventChainLotConfigData lot, ProfileUpdateData start)
    {
        // The prefix keeps chain lots apart from shop lots with the same id. The key goes only
        // into the syncing set, not into the save data.
        _lotsInSyncing[start].Add(Key(MiniEventUtils.MiniEvenChainLotPrefix, lot.Id));
        return new() { rewards = Roll(lot.Reward) };
    }

    /// <summary>
    /// Everything on the wheel is rolled now, so a later spin only looks up saved contents. The
    /// keys are bare ids such as "12", the form in which MiniEventRouletteLotData looks up drawn
    /// fields. A repeated id makes ToDictionary throw.
    /// </summary>
    public EventRouletteSaveData CreateNewRouletteSaveData(
        IEnumerable<MiniEventRouletteLotConfigData> lots, IEnumerable<MiniEventRouletteChestsConfigData> progressChests) => new()
    {
        start = DateTimeModule.ServerNow,
        lots_rewards = lots.ToDictionary(lot => Key("", lot.Id), lot => new RewardsSendData { rewards = Roll(lot.Reward) }),
        chests_rewards = progressChests.ToDictionary(
            chest => Key("", chest.Id), chest => new CollectedRewardsSendData { rewards = Roll(chest.Reward) }),
    };

    /// <summary>
    /// Draws an event's quests from those that the player can do: as many as the event specifies, or otherwise the first.
    /// </summary>
    public List<QuestStaticData> CreateQuestsForEvent(MiniEventQuestConfigData config, IReadOnlyList<QuestStaticData> candidates)
    {
        var possible = candidates.Where(quests.QuestUnlockedAndCouldBeCompleted).ToList();
        // Takes the first in the order of the candidates, or gives an empty list if none is
        // possible.
        if (config.Pool == 0)
            return [.. possible.Take(1)];
        // There is nothing to choose, so the candidates keep their order and no random numbers are
        // used.
        if (config.Pool == possible.Count)
            return possible;
        var drawn = new List<QuestStaticData>();
        // Draws without putting back. A Pool of 3 with 5 possible quests gives three of them in
        // random order; a Pool of 5 with 3 possible gives all three and stops when none are left.
        while (drawn.Count < config.Pool && possible.Count > 0)
        {
            var quest = possible[EngineRandom.Int(0, possible.Count)];
            possible.Remove(quest);
            drawn.Add(quest);
        }
        return drawn;
    }

    /// <summary>Gives a shop's lot other goods.</summary>
    public void RegenerateReward(IMiniEventLotData lot)
    {
        // Rolled once and kept, because a second roll for the server could differ from what the
        // lot now holds.
        var rewards = Roll(lot.Reward);
        lot.SetLotSaveDataRewards(rewards);
        Send(UpdateActionType.RegenerateEventLotRewards, ("lot_id", lot.StringId), ("new_rewards", rewards));
    }

    /// <summary>Gives all lots of a shop other goods.</summary>
    public void RefreshShopEvent(IEnumerable<MiniEventShopLotData> lots, string eventId, DateTime time)
    {
        // Each roll is stored here and in the lot by one assignment, so what is sent matches what
        // the player sees.
        var rolled = new Dictionary<string, List<RewardSaveData>>();
        foreach (var lot in lots)
            lot.SetLotSaveDataRewards(rolled[lot.StringId] = Roll(lot.Reward));
        SendRefresh(rolled, eventId, time);
    }

    /// <summary>A chain keeps its goods.</summary>
    public void RefreshEvent(IEnumerable<string> lotsIds, string eventId, DateTime time) =>
        SendRefresh(lotsIds.ToDictionary(id => id, _ => new List<RewardSaveData>()), eventId, time);

    public void RemoveEssenceType(string essenceType) => Send(UpdateActionType.ClearEventEssence, ("essence_type", essenceType));

    /// <summary>
    /// KeyOf runs before the action is opened, so a kind without a name, such as ExchangeCode,
    /// throws and leaves no action behind.
    /// </summary>
    public void ApplyShownState(MiniEventType kind, int id) =>
        Send(UpdateActionType.SetSeenMiniEvent, (KeyOf(kind), new[] { Key("", id) }));

    /// <summary>The name of a kind in actions.</summary>
    public static string KeyOf(MiniEventType kind) => kind switch
    {
        MiniEventType.QuestMiniEvent => "quest",
        MiniEventType.QuestChainMiniEvent => "quest_chain",
        MiniEventType.ChainMiniEvent => "lot_chain",
        MiniEventType.ShopMiniEvent => "shop",
        MiniEventType.RouletteMiniEvent => "roulette",
        MiniEventType.LoginBonus => "login_bonus",
        _ => throw new ArgumentOutOfRangeException(nameof(kind), kind, null),
    };

    /// <summary>
    /// The invariant culture keeps keys the same on every device, as they are saved and compared as
    /// text.
    /// </summary>
    private static string Key(string prefix, int id) => string.Create(CultureInfo.InvariantCulture, $"{prefix}{id}");

    /// <summary>
    /// Shops and chains share this action. A chain's lots come with empty lists, which stand for no
    /// new goods.
    /// </summary>
    private void SendRefresh(Dictionary<string, List<RewardSaveData>> lots, string eventId, DateTime time) =>
        Send(UpdateActionType.RefreshMiniEventLots, ("lots", lots), ("refresh_time", time), ("event_id", eventId));

    private void Send(UpdateActionType type, params (string Key, object Value)[] data)
    {
        var action = profile.InitAction(type);
        foreach (var (key, value) in data)
            profile.AddData(action, key, value);
        profile.FinishAction(action);
    }

    /// <summary>What a chest gives this time.</summary>
    private List<RewardSaveData> Roll(string chest)
    {
        // A missing chest is logged and gives an empty list, so one wrong name in a table doesn't
        // stop the event from starting.
        if (chests.GetChestByName(chest) is not { } found)
        {
            Log.Error($"There is no chest {chest} for a live event");
            return [];
        }
        return found.GetRewards().ConvertAll(reward => reward.GetSaveData());
    }
}
