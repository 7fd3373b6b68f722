/*
 * Keeps each open action in a dictionary from InitAction until Pack takes it for a batch,
 * RemoveAction drops it or it expires. The methods that fill an action find its entry by the
 * action's key. FinishAction only queues the entry, so it can still be filled until it is packed;
 * Complete then writes the collected rewards and chests into its data. Values given to AddData and
 * AddInfo are copied to JSON at once.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Tactorix.Config.Currencies;
using Tactorix.Economy.Rewards;
using Tactorix.Meta.Quests;

namespace Tactorix.Net;

// Open actions: their contents, and the methods with which features fill them.
public sealed partial class ProfileHandler
{
    private readonly Dictionary<string, UpdateProfileInfo> _updateElements = [];

    /// <summary>Raised with each new action.</summary>
    public event Action<ProfileUpdateData>? OnUpdateCreated;

    public ProfileUpdateData InitAction(UpdateActionType type)
    {
        // Takes the lowest number that is free for this type: with Sync_0 and Sync_2 held, the new
        // key is Sync_1. A key is free again once its action is packed, removed or expired.
        var number = 0;
        while (_updateElements.ContainsKey($"{type}_{number}"))
            number++;
        var action = new ProfileUpdateData($"{type}_{number}", type);
        // The up-time lets ClearExpiredActions drop an action that is still unfinished after 60
        // seconds; the Sync type is exempt.
        _updateElements.Add(action.actionKey, new(action, DateTimeModule.GetTicksCount()));
        OnUpdateCreated?.Invoke(action);
        return action;
    }

    public void RemoveAction(ProfileUpdateData action)
    {
        if (_updateElements.Remove(action.actionKey, out var held))
            held.updateData.OnRemoved();
    }

    /// <summary>
    /// Throws when the action is no longer held, for instance because it has been packed or has
    /// expired.
    /// </summary>
    public void AddData<T>(ProfileUpdateData action, string key, T value)
        where T : notnull
    {
        if (TakesData(action))
            (Held(action).primaryElement.data ??= [])[key] = Copy(value);
    }

    public void AddInfo<T>(ProfileUpdateData action, string key, T value)
        where T : notnull
    {
        if (TakesData(action))
            (Held(action).primaryElement.info ??= [])[key] = Copy(value);
    }

    /// <summary>
    /// Counts add up per resource: 5 and then 3 of the same one are sent as a single 8.
    /// </summary>
    public void SpendResource(ProfileUpdateData action, ResourceType resource, int count) =>
        AddUp(action, "resources_spent", resource.ToString(), count);

    public void UseItem(ProfileUpdateData action, string itemId, int count) => AddUp(action, "item_use", itemId, count);

    public void AddReward(ProfileUpdateData action, RewardSaveData reward)
    {
        if (!TakesData(action))
            return;
        // Rewards of an action with a chest id are grouped under that chest, the others go into
        // the action's own list. The type must be marked for the kind that is used, or this
        // throws.
        if (action.chestId.Length > 0)
            Chest(action).Rewards.Add(reward);
        else if (action.actionType.ServerExpectsRewards())
            Held(action).rewards.Add(reward);
        else
            throw new ArgumentException($"Action {action.actionType} is not marked for rewards!");
    }

    /// <summary>
    /// Enters the chest even without rewards, so that it is sent with an empty list. Repeating the
    /// call adds nothing.
    /// </summary>
    public void AddChest(ProfileUpdateData action)
    {
        if (TakesData(action))
            Chest(action);
    }

    public int GetChestsCount(ProfileUpdateData action) =>
        TakesData(action) && _updateElements.TryGetValue(action.actionKey, out var held) ? held.chests.Count : 0;

    public void UpdateQuest(QuestUpdateSaveData questData, ProfileUpdateData action)
    {
        if (action.IgnoreUpdate)
            return;
        var quests = Held(action).primaryElement.updated_quests ??= [];
        var known = quests.FindIndex(quest => quest.questId == questData.questId);
        if (known >= 0)
            quests[known] = questData;
        else
            quests.Add(questData);
    }

    public bool HasQuests(ProfileUpdateData action) => !action.IgnoreUpdate && Held(action).primaryElement.updated_quests is { Count: > 0 };

    /// <summary>
    /// Finishes the action only if a quest was put in and drops it otherwise, so that no empty
    /// update goes out.
    /// </summary>
    public bool TryToFinishQuestUpdateAction(ProfileUpdateData action)
    {
        var hasQuests = HasQuests(action);
        if (hasQuests)
            FinishAction(action);
        else
            RemoveAction(action);
        return hasQuests;
    }

    public bool TryAddQuestCreate<T>(T quest)
        where T : notnull
    {
        // Only the last action in the queue may take the quest, which keeps the order of the
        // actions. On false nothing was stored, and the caller has to send the quest in another
        // way.
        if (_elemsToSend is not [.., { updateData.actionType: UpdateActionType.QuestCreate } last])
            return false;
        var data = last.primaryElement.data ??= [];
        if (data["quests"] is not JsonArray quests)
            data["quests"] = quests = [];
        quests.Add(Copy(quest));
        return true;
    }

    private static bool TakesData(ProfileUpdateData action) => !action.IgnoreUpdate && !action.OnlySyncWithoutData;

    /// <summary>The value as it is now, in the form in which it is sent.</summary>
    private static JsonNode? Copy<T>(T value) => JsonNode.Parse(JsonSerializer.SerializeToUtf8Bytes(value, MyUtil.JsonSerializeSettings));

    private UpdateProfileInfo Held(ProfileUpdateData action) => _updateElements.TryGetValue(action.actionKey, out var held)
        ? held
        : throw new KeyNotFoundException($"Not found action with key {action.actionKey}!");

    /// <summary>
    /// Unlike AddData, ignores an action that is no longer held instead of throwing.
    /// </summary>
    private void AddUp(ProfileUpdateData action, string key, string name, int count)
    {
        if (!TakesData(action) || !_updateElements.TryGetValue(action.actionKey, out var held))
            return;
        var data = held.primaryElement.data ??= [];
        if (data[key] is not JsonObject sums)
            data[key] = sums = [];
        sums[name] = (sums[name]?.GetValue<int>() ?? 0) + count;
    }

    private ChestRewardsInfo Chest(ProfileUpdateData action)
    {
        if (!action.actionType.ServerExpectsChests())
            throw new ArgumentException($"Action {action.actionType} is not marked for chests!");
        var chests = Held(action).chests;
        // All three values must match: chests with the same id but the numbers 0 and 1 stay
        // separate entries.
        var chest = chests.Find(c => (c.Id, c.Uid, c.Number) == (action.chestId, action.chestUid, action.chestNum));
        if (chest == null)
            chests.Add(chest = new(action.chestId, action.chestUid, action.chestNum, []));
        return chest;
    }

    /// <summary>Rewards out of one chest. The id alone is sent: the rest only keeps equal chests apart.</summary>
    private sealed record ChestRewardsInfo(string Id, string Uid, int Number, List<RewardSaveData> Rewards);

    /// <summary>An action that has not been sent.</summary>
    private sealed class UpdateProfileInfo(ProfileUpdateData updateData, double createTime)
    {
        public ProfileUpdateData updateData { get; } = updateData;

        public UpdateProfileElement primaryElement { get; } = new()
        {
            action = updateData.actionType.ToString(),
            action_time = DateTimeModule.ServerNow,
        };

        public List<RewardSaveData> rewards { get; } = [];
        public List<ChestRewardsInfo> chests { get; } = [];

        /// <summary>The values to bring when the action is finished, in the order of their declaration.</summary>
        public List<(string Kind, string Key)> itemToSync { get; } = [];

        /// <summary>In milliseconds of up-time.</summary>
        public double createTime { get; } = createTime;

        /// <summary>
        /// Set by FinishAction. From then on the action does not expire, can't be finished again
        /// and no longer counts as open for synchronising.
        /// </summary>
        public bool IsFinished { get; set; }

        /// <summary>
        /// Runs when the batch is packed, so rewards added after FinishAction are included. For a
        /// marked type the list is written even when it is empty, and replaces a value that AddData
        /// stored under the same key.
        /// </summary>
        public UpdateProfileElement Complete()
        {
            if (updateData.actionType.ServerExpectsRewards())
                (primaryElement.data ??= [])["rewards"] = Copy(rewards);
            if (updateData.actionType.ServerExpectsChests())
                (primaryElement.data ??= [])["chests"] = Copy(
                    chests.ConvertAll(c => new ChestRewards { chest_id = c.Id, chest_rewards = c.Rewards }));
            return primaryElement;
        }
    }
}
