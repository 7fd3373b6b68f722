using Tactorix.Battle.Simulation.Units;
using Tactorix.Meta.Equipment;

namespace Tactorix.Battle.Data.Monsters;

/// <summary>Equipping and removing items.</summary>
public sealed partial class MonsterData
{
    private const float delayUntilShowSetBonus = 1.2f;

    /// <summary>The stat changes of the last change of equipment or promotion, for display.</summary>
    public Dictionary<StatType, float> statsItemDelta { get; } = [];

    /// <summary>The stat changes caused by item sets, for display.</summary>
    public Dictionary<StatType, float> statsSetItemDelta { get; } = [];

    public void EquipItem(int slot, IEquipData equipData) => EquipItem(new Dictionary<int, IEquipData> { [slot] = equipData });

    /// <summary>
    /// Equips items; items that they replace go back to the player's inventory. An item that does not fit, or whose
    /// predecessor is unknown, aborts the operation.
    /// </summary>
    public void EquipItem(IReadOnlyDictionary<int, IEquipData> slotEquipData)
    {
        ClearDeltas();
        foreach (var (slot, item) in slotEquipData)
        {
            if (item.SlotId != slot)
            {
                Log.Error($"Item {item.UID} not fit in slot type{slot}");
                return;
            }
            SaveData.applied_items.TryGetValue(slot, out var oldUid);
            var old = oldUid == null ? null : FindItem(oldUid);
            if (oldUid != null && old == null)
            {
                Log.Error("Replaced item not found!");
                return;
            }
            if (Exchange(item.UID, oldUid, old))
                Dress(slot, item, old);
        }
        AnnounceDeltas(1);
    }

    public void RemoveItem(int slot) => RemoveItem([slot]);

    /// <summary>Removes items. An empty slot or an unknown item aborts the operation.</summary>
    public void RemoveItem(IReadOnlyList<int> slots)
    {
        ClearDeltas();
        foreach (var slot in slots)
        {
            if (!SaveData.applied_items.TryGetValue(slot, out var uid))
            {
                Log.Error("No item in slot!");
                return;
            }
            if (FindItem(uid) is not { } item)
            {
                Log.Error($"Item {uid} not found!");
                return;
            }
            GiveBack(uid, item);
            SaveData.applied_items.Remove(slot);
            ResetEquippedData();
            item.RemoveBoosts(this);
            NoteSets(1);
            EquipmentChanged();
            NoteSets(-1);
            foreach (var bonus in item.ItemStatUpgrades)
                Add(statsItemDelta, bonus, 1);
        }
        AnnounceDeltas(-1);
    }

    // Returns the old item first, because the new one may be the same kind and otherwise be missing from the inventory.
    private bool Exchange(string uid, string? oldUid, IEquipDataProvider? old)
    {
        if (old != null)
            GiveBack(oldUid!, old);
        if (ForgeModule!.EquipItem(uid))
            return true;
        Log.Error("Failed to equip item " + uid);
        if (old != null)
            ForgeModule.EquipItem(oldUid!);
        return false;
    }

    private void Dress(int slot, IEquipData item, IEquipDataProvider? old)
    {
        NoteSets(-1);
        old?.RemoveBoosts(this);
        SaveData.applied_items[slot] = item.UID;
        ResetEquippedData();
        CountDressedItems++;
        item.ApplyBoosts(this);
        EquipmentChanged();
        foreach (var bonus in item.ItemStatUpgrades)
            Add(statsItemDelta, bonus, 1);
        foreach (var bonus in old?.ItemStatUpgrades ?? [])
            if (statsItemDelta.ContainsKey(bonus.GetPromoteStat()))
                Add(statsItemDelta, bonus, -1);
            else
                statsItemDelta[bonus.GetPromoteStat()] = -MathF.Ceiling(ValueOf(bonus));
        NoteSets(1);
    }

    private static void GiveBack(string uid, IEquipDataProvider item)
    {
        if (item.IsMagical)
            Owner?.UnequipMagicItem(uid);
        else
            ForgeModule!.UnequipItem(uid);
    }

    private void EquipmentChanged()
    {
        ItemsChanged = true;
        Owner?.EquipChanged(this);
        CheckSets();
        OnUpdated?.Invoke();
    }

    private float ValueOf(IPromoteEntity<float> bonus) => bonus.GetPromoteValue(GetSelfStatValue(bonus.GetPromoteStat()));

    private void Add(Dictionary<StatType, float> delta, IPromoteEntity<float> bonus, int sign) =>
        delta[bonus.GetPromoteStat()] = delta.GetValueOrDefault(bonus.GetPromoteStat()) + sign * ValueOf(bonus);

    private void NoteSets(int sign)
    {
        foreach (var bonus in appliedSets.SelectMany(set => set.Boosts))
            Add(statsSetItemDelta, bonus, sign);
    }

    private void ClearDeltas()
    {
        statsItemDelta.Clear();
        statsSetItemDelta.Clear();
    }

    // Changes by item sets are raised with a delay, so that the player sees both. Until then the next change may have begun.
    private void AnnounceDeltas(int sign)
    {
        Announce([.. statsItemDelta], sign);
        List<KeyValuePair<StatType, float>> bySets = [.. statsSetItemDelta];
        if (bySets.Count > 0)
            Initializer.WaitForSeconds(delayUntilShowSetBonus, () => Announce(bySets, sign));
    }

    private void Announce(List<KeyValuePair<StatType, float>> delta, int sign)
    {
        foreach (var (stat, change) in delta)
            OnStatChange?.Invoke(stat, sign * MonsterDataUtils.GetForVisualFloatValue(change, stat));
    }
}
