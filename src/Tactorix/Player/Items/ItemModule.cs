using Tactorix.Config.Currencies;
using Tactorix.Economy.Rewards;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Heroes;
using Tactorix.Meta.Quests;
using Tactorix.Net;
using Tactorix.Player.SaveBits;
using Tactorix.Player.Wallet;

namespace Tactorix.Player.Items;

/// <summary>The player's consumables, arenas and warlords, and the list of owned magic items.</summary>
public sealed class ItemModule : PlayerModule<ItemModule>
{
    private readonly ItemBit _itemBit = new();
    private readonly Dictionary<string, List<Action>> _consumableDelegates = [];

    /// <summary>The full ids of the player's magic items. <see cref="MagicItemModule"/> looks after them.</summary>
    internal List<string> MagicItemsCollection => _itemBit.magicEquipCollection;

    /// <summary>For the forge, which looks after the equipment in it.</summary>
    internal ItemBit Bit => _itemBit;

    public void AddCustomizationItem(CustomizationType type, string id) => _itemBit.AddCustomizationItem(type, id);

    public bool HasCustomizationItem(CustomizationType type, string id) => _itemBit.HasCustomizationItem(type, id);

    public int GetAvailableConsumableCount(string id) => _itemBit.GetConsumableCount(id);

    /// <param name="metaInfo">How chance has chosen it, where it had a part in it.</param>
    public void AddConsumable(string id, int count, ProfileUpdateData updateData, IReadOnlyList<string>? metaInfo = null)
    {
        CheckExists(id);
        _itemBit.AddConsumable(id, count);
        Signal(QuestType.GetResourceItem, updateData, count, UserResourcesUtil.GetResourceTypeByString(id));
        Profile.AddReward(updateData, new() { type = RewardType.item, id = id, quantity = count, meta = metaInfo });
        Profile.SyncConsumable(updateData, id);
        OnConsumableChanged(id);
    }

    /// <summary>False, with nothing changed, when the player has fewer.</summary>
    public bool SpendConsumable(string id, int count, ProfileUpdateData updateData)
    {
        CheckExists(id);
        if (!_itemBit.SpendConsumable(id, count))
            return false;
        Signal(QuestType.UseItem, updateData, count, UserResourcesUtil.GetResourceTypeByString(id));
        Profile.UseItem(updateData, id, count);
        Profile.SyncConsumable(updateData, id);
        OnConsumableChanged(id);
        return true;
    }

    /// <summary>Removes all consumables of this id, without notifying the server.</summary>
    public void DeleteConsumable(string id)
    {
        CheckExists(id);
        if (_itemBit.DeleteConsumable(id))
            OnConsumableChanged(id);
    }

    public void AddConsumableChangedCallback(string id, Action callback)
    {
        if (!_consumableDelegates.TryGetValue(id, out var callbacks))
            _consumableDelegates[id] = callbacks = [];
        callbacks.Add(callback);
    }

    public void RemoveConsumableChangedCallback(string id, Action callback) => _consumableDelegates.GetValueOrDefault(id)?.Remove(callback);

    public bool ContainsAction(string id, Action callback) => _consumableDelegates.GetValueOrDefault(id)?.Contains(callback) == true;

    protected override void Init() => _itemBit.Load();

    private static void CheckExists(string id)
    {
        if (ConsumableDataHelper.GetConsumable(id) == null)
            throw new ArgumentOutOfRangeException(nameof(id), $"Consumable {id} not found!");
    }

    private void OnConsumableChanged(string id)
    {
        foreach (var callback in _consumableDelegates.GetValueOrDefault(id)?.ToList() ?? []) // one may remove itself
            callback();
        if (UserResourceModule.Inited && UserResourcesUtil.GetResourceTypeByString(id).IsItem())
            UserResourceModule.instance.Notify();
    }
}
