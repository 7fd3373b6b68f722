using Tactorix.Config.Currencies;
using Tactorix.Economy.Rewards;
using Tactorix.Events;
using Tactorix.Journey;
using Tactorix.Meta.Guilds;
using Tactorix.Meta.Quests;
using Tactorix.Net;
using Tactorix.Player.Items;
using Tactorix.Player.SaveBits;

namespace Tactorix.Player.Wallet;

/// <summary>What the player has of each resource, wherever it is kept.</summary>
public sealed class UserResourceModule
    : PlayerModule<UserResourceModule>, IRestorableResources, IJourneyUserResourceModule, IMiniEventResourceModule
{
    private readonly ResourceBit _resourceBit = new();
    private readonly Dictionary<string, Action> _updates = [];

    bool IRestorableResources.Inited => Inited;

    public int this[ResourceType type] => GetResourceCount(type);

    public int GetResourceCount(ResourceType type) =>
        type.IsItem() ? ItemModule.instance.GetAvailableConsumableCount(type.ToString())
        : type == ResourceType.influence ? Locator.GetService<IGuildsModule>()?.GetGuild()?.influence ?? 0
        : _resourceBit.GetResource(type);

    public bool IsEnoughResource(ResourceType type, int amount) => GetResourceCount(type) >= amount;

    public bool ResourceHasMax(ResourceType type) => ResourceBit.ResourceHasMax(type);

    public int GetMaxResourceCount(ResourceType type) => ResourceBit.GetResourceMaxCount(type);

    public bool ResourceIsMax(ResourceType type) => ResourceHasMax(type) && GetResourceCount(type) == GetMaxResourceCount(type);

    /// <summary>The amount with the resource's icon, as a label shows it.</summary>
    public string GetCurrentResourceString(ResourceType type, bool full) =>
        UserResourcesUtil.GetResourceString(type, GetResourceCount(type), full);

    public string GetPlusCurrentResourceString(ResourceType type) => UserResourcesUtil.GetPlusResourceString(type, GetResourceCount(type));

    public string GetMinusCurrentResourceString(ResourceType type) =>
        UserResourcesUtil.GetMinusResourceString(type, GetResourceCount(type));

    public bool SpendResource(ResourceType type, int count, ProfileUpdateData action) => ChangeResource(type, -count, action);

    public bool ChangeResource(ResourceType type, int delta, ProfileUpdateData action)
    {
        if (!IsEnoughResource(type, -delta))
        {
            Log.Error($"{-delta} of {type} can't be spent: there are {GetResourceCount(type)}");
            return false;
        }
        if (type.IsItem())
            ChangeItem(type.ToString(), delta, action);
        else
            ChangeOwn(type, delta, action);
        Log.Info($"ChangeResource {type} {delta}");
        return true;
    }

    /// <summary>Sets the amount of a resource that is no item. Below 0 it stays as it is.</summary>
    public void SetResource(ResourceType type, int quantity, ProfileUpdateData action)
    {
        if (quantity >= 0)
        {
            _resourceBit.SetResource(type, quantity);
            Profile.AddData(action, type.ToString(), quantity);
        }
        Profile.SyncResource(action, type);
        Notify();
        Log.Info($"SetResource {type} {quantity}");
    }

    /// <summary>Lets the callback run after every change. A name that is taken keeps its first one.</summary>
    public void RegisterResourceListener(string name, Action callback) => _updates.TryAdd(name, callback);

    public void RemoveResourceListener(string name) => _updates.Remove(name);

    // No resource of this game grows back by itself.
    void IRestorableResources.CheckForRestoreResources() { }

    protected override void Init() => _resourceBit.Load();

    private static void ChangeItem(string id, int delta, ProfileUpdateData action)
    {
        if (delta > 0)
            ItemModule.instance.AddConsumable(id, delta, action);
        else
            ItemModule.instance.SpendConsumable(id, -delta, action);
    }

    private void ChangeOwn(ResourceType type, int delta, ProfileUpdateData action)
    {
        Signal(delta > 0 ? QuestType.CollectResource : QuestType.SpendResource, action, Math.Abs(delta), type);
        _resourceBit.ChangeResource(type, delta);
        if (delta > 0)
            Profile.AddReward(action, new() { type = RewardType.resource, id = type.ToString(), quantity = delta });
        else
            Profile.SpendResource(action, type, -delta);
        Profile.SyncResource(action, type);
        Notify();
    }

    /// <summary>Runs the listeners. The item module calls it too, because summons and event lots spend items without this module.</summary>
    internal void Notify()
    {
        foreach (var name in _updates.Keys.ToList()) // a listener may remove itself or others meanwhile
            if (_updates.TryGetValue(name, out var callback))
                callback();
    }
}
